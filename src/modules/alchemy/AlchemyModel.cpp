#include "modules/alchemy/AlchemyModel.h"

namespace game {

void AlchemyModel::initialize() {
    for (const Ref<Model>& model : models())
        model->initialize();
}

void AlchemyModel::dispose() {
    for (const Ref<Model>& model : models())
        model->dispose();
    Model::dispose();
}

}
