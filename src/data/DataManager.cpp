#include "data/DataManager.h"

namespace game {

Ref<AddImageLabelData> DataManager::getAddImageLabelDataByID(const std::string&) {
    return nullptr;
}

}
