#include "ui/lists/PickListItemRenderer.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"

namespace game {

void PickListItemRenderer::commitData() {
    DefaultListCell::commitData();
    const auto quality = static_cast<std::size_t>(data()["quality"].toInt());
    if (quality < DataManager::CARD_COLOR.size())
        face().setFormat(textFormat(20, DataManager::CARD_COLOR[quality]));
}

}
