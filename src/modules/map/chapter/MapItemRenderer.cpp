/*
 * Draws one stage as a round node with its stars, number or lock, and name. The parts are made
 * once in initialize, and commitData fills them anew from the stage's progress and its game data.
 */
#include "modules/map/chapter/MapItemRenderer.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double groundSize = 120;
constexpr std::uint32_t closedColor = 0x9A94B8;

Ref<Texture> picture(const std::string& name) {
    return getTexture("map/" + name, "modulesUI");
}

}

void MapItemRenderer::initialize() {
    _ground = putPicture(*this, "map/node-bg", "modulesUI");
    const auto addPicture = [this] {
        const auto image = put(*this, make<Image>(), 0, 0);
        image->setTouchable(false);
        return image;
    };
    _stars = addPicture();
    _node = addPicture();
    // Added after the node and before the number, so the light lies between them.
    _runningLight =
        put(*this, make<LoopingClip>(ResourceManager::instance().getTextures("map-node-effect", "effect")), 0, 0);
    centerIn(*_runningLight, {0, 0, groundSize, groundSize});
    _number = addPicture();
    _name = put(*this, make<CustomLabel>(CustomLabel::FONT18_BOLD), 0, 0);
    setQuickHitArea(true);
}

void MapItemRenderer::commitData() {
    const auto stage = data().as<ArmyInfoData>();
    const Ref<NpcInfoData> info = stage ? DataManager::getNpcInfoByID(stage->id) : nullptr;
    // An item without a stage, or with one unknown to the game data, is hidden and keeps its old
    // pictures.
    setVisible(info != nullptr);
    if (!info)
        return;
    const bool isOpen = stage->open != 0;
    const bool isBeaten = stage->is_beat != 0;
    setEnabled(isOpen);
    _runningLight->setVisible(isOpen && !isBeaten);

    // For typeArmy 2 this picks "level2" when beaten and "close-level2" otherwise.
    showPicture(*_stars, picture((isBeaten ? "level" : "close-level") + std::to_string(info->typeArmy)));
    _stars->setPosition(centered(groundSize, _stars->width()), groundSize - 2);
    showInMiddle(*_node, "node-" + info->res);
    showInMiddle(*_number, isOpen ? "num" + std::to_string(stage->num_id) : "node-lock");
    // White leaves the picture's own colours unchanged.
    for (Image* const part : {_ground.get(), _node.get()})
        part->setColor(isOpen ? 0xFFFFFF : closedColor);

    _name->setText(info->name);
    shrinkToFit(*_name, groundSize + 24);
    // The scaled width counts here, and a name may stick out on both sides: 144 wide on a ground
    // of 120 starts at -12.
    _name->setPosition((groundSize - _name->width() * _name->scaleX()) / 2,
                       _node->y() + _node->height() - _name->height() / 2);
}

void MapItemRenderer::showInMiddle(Image& image, const std::string& name) const {
    showPicture(image, picture(name));
    centerIn(image, {0, 0, groundSize, groundSize});
}

}
