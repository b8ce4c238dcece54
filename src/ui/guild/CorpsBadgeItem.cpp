/*
 * Turns a comma-separated list of part numbers into images stacked over one another. New data only
 * marks the control as stale; the pictures are exchanged when it is next drawn.
 */
#include "ui/guild/CorpsBadgeItem.h"

#include "core/ResourceManager.h"
#include "engine/base/Strings.h"

namespace game {

// The numbers are joined without a separator: layer 2 and part 13 make "ArmyGroup/213".
Ref<Texture> CorpsBadgeItem::partPicture(int layer, std::int32_t part) {
    return getTexture("ArmyGroup/" + std::to_string(layer) + std::to_string(part), "modulesUI5");
}

void CorpsBadgeItem::setData(std::string huid) {
    if (_data == huid)
        return;
    _data = std::move(huid);
    invalidate(Invalid::Data);
}

void CorpsBadgeItem::initialize() {
    // Ornaments reach out from behind the shield, its border lies around it, and the beast upon it.
    for (const int layer : {3, 4, 2, 1}) {
        // The array follows the order of the data, while the children follow the order of
        // stacking.
        Ref<Image>& part = _parts[static_cast<std::size_t>(layer - 1)];
        part = make<Image>();
        part->setTouchable(false);
        addChild(part);
    }
}

void CorpsBadgeItem::draw() {
    const std::vector<std::string> ids = split(_data, ",");
    for (std::size_t i = 0; i < _parts.size(); ++i) {
        // With "5,0,12" layer 1 shows part 5 and layer 3 part 12. Layer 2 is empty, and so is
        // layer 4, whose number is missing.
        const std::int32_t id = i < ids.size() ? Value(ids[i]).toInt() : 0;
        _parts[i]->setTexture(id > 0 ? partPicture(static_cast<int>(i) + 1, id) : nullptr);
        _parts[i]->setSize(width(), height());
    }
}

}
