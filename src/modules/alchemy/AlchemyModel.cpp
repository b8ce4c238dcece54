/*
 * Hands the six tab models to the base class as its parts, in one fixed order.
 */
#include "modules/alchemy/AlchemyModel.h"

namespace game {

void AlchemyModel::initialize() {
    for (const Ref<Model>& part : std::initializer_list<Ref<Model>>{evolutionModel, awakenModel, akReductionModel,
                                                                    decomposeModel, smeltingModel, assignSmeltingModel})
        addPart(part);
}

}
