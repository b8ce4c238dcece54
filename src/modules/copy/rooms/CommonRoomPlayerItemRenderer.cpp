/*
 * Draws one place of a room: its number, the player with his figure and wings, and a line for his
 * state. The sign of userId steers it: below 0 the place is closed, and at 0 a tap asks to move
 * there. commitData() runs on every change of the record, so showFigure() rebuilds the animated
 * clips only when the look differs. These clips are also registered with the UpdateManager, and
 * removeFigure() has to take them out again.
 */
#include "modules/copy/rooms/CommonRoomPlayerItemRenderer.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double margin = 10;
constexpr double bottomLine = CommonRoomPlayerItemRenderer::HEIGHT - 34;

}

CommonRoomPlayerItemRenderer::CommonRoomPlayerItemRenderer() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void CommonRoomPlayerItemRenderer::initialize() {
    const auto ground = put(*this, make<Panel>(Panel::PANEL_TWO), 0, 0);
    ground->setSize(WIDTH, HEIGHT);
    _figure->setTouchable(false);
    // The container's origin is the point on which addClip() centres the pictures, so it lies near
    // the middle of the place and not in its corner.
    put(*this, _figure, WIDTH / 2, HEIGHT / 2 + 4);
    _closed = putPicture(*this, "copy/close-pos", "modulesUI");
    centerIn(*_closed, {0, 0, WIDTH, HEIGHT});

    const auto addLabel = [this](const char* style, double y) {
        const auto label = put(*this, make<CustomLabel>(style), margin, y);
        label->setTouchable(false);
        return label;
    };
    _name = addLabel(CustomLabel::FONT20_BOLD, 6);
    _level = addLabel(CustomLabel::FONT18, 30);
    _number = addLabel(CustomLabel::FONT20, bottomLine + 2);
    _leader = addLabel(CustomLabel::FONT20, bottomLine + 2);
    _state = addLabel(CustomLabel::FONT20_BOLD, bottomLine);
    const auto close = [this] {
        // A place that is already closed cannot be closed again, so the tap sends nothing.
        if (data().as<RoomSmallUnitVO>()->userId >= 0)
            dispatchEventWith("closePos", true, data());
    };
    _close = putButton(*this, "", {}, {this, close});
    ResourceManager& assets = ResourceManager::instance();
    _close->setSkin(assets.getTexture("copy/close-button-up-skin", "modulesUI"));
    _close->setSkin(assets.getTexture("copy/close-button-down-skin", "modulesUI"), ButtonState::Down);
    _close->setSize(40, 40);
    // The button is drawn 40 wide, but takes touches on an area of 56.
    _close->setMinTouchSize(56, 56);
    _close->setPosition(WIDTH - 46, 6);
    _close->setName("closePos");
}

void CommonRoomPlayerItemRenderer::commitData() {
    const auto place = data().as<RoomSmallUnitVO>();
    setVisible(place != nullptr);
    // The figure goes as well, since its clips would otherwise be advanced while the row is
    // hidden.
    if (!place)
        return removeFigure();
    showFigure(*place);
    _closed->setVisible(place->userId < 0);
    _close->setVisible(place->close != 0);
    _name->setText(place->userName);
    // The close button must have its visibility by now: with it the name has 220 - 20 - 46 = 154
    // units, without it 200.
    shrinkToFit(*_name, WIDTH - 2 * margin - (_close->isVisible() ? 46 : 0));
    _level->setText(place->userLevel > 0 ? "Lvl." + std::to_string(place->userLevel) : "");
    _number->setText(std::to_string(place->pos));
    _leader->setText(place->isOwner ? ResourceManager::getLanguage("fangzhu") : "");
    // The label is set against the right margin, so its new text must be measured first.
    _leader->validate();
    _leader->setX(WIDTH - margin - _leader->width());
    showState(*place);
}

void CommonRoomPlayerItemRenderer::showState(const RoomSmallUnitVO& place) {
    // The owner is never shown as ready. Whoever is not ready gets his remaining time while it is
    // counting, and otherwise an empty line.
    const bool isReady = place.isTaken() && !place.isOwner && place.ready != 0;
    if (isReady)
        _state->setTextFormat(24, 0xFF6600, {.bold = true});
    else
        _state->setTextFormat(20, 0xFFFFFF, {.bold = true});
    _state->setText(isReady              ? ResourceManager::getLanguage("zhunbei")
                    : place.isCounting() ? std::to_string(place.time)
                                         : "");
    centerAcross(*_state, WIDTH);
}

// For career 2, sex 1 and item 7 the look is "2-1-7": the hero comes from "2-1/stand", the wings
// from "wing/7/wing" and their offset from the entry "2-1-wing-7". Career 0 has an empty look and
// no figure.
void CommonRoomPlayerItemRenderer::showFigure(const RoomSmallUnitVO& place) {
    const std::string key = std::to_string(place.career) + '-' + std::to_string(place.sex);
    const std::string wings = std::to_string(place.onload_item);
    const std::string look = place.career == 0 ? "" : key + '-' + wings;
    if (look == _look)
        return;
    removeFigure();
    _look = look;
    if (look.empty())
        return;
    const Ref<AssetConfig> offset = DataManager::tables.battleAssetConfig.find(key + "-wing-" + wings);
    // The wings are added before the hero so that they lie behind him, although their position can
    // only be set once he has his. Without an entry for the offset they are left out.
    const Ref<FrameClip> back =
        place.onload_item != 0 && offset ? addClip("wing/" + wings + "/wing", 4) : Ref<FrameClip>();
    const Ref<FrameClip> hero = addClip(key + "/stand", 8);
    if (back)
        back->setPosition(hero->x() + offset->offsetX, hero->y() + offset->offsetY);
}

// Enters the clip in three places, the container, the UpdateManager and _clips; removeFigure()
// relies on the last to undo the other two.
Ref<FrameClip> CommonRoomPlayerItemRenderer::addClip(const std::string& pictures, double fps) {
    const auto clip = make<FrameClip>(ResourceManager::instance().getTextures(pictures, "hero"), fps);
    clip->setPosition(-clip->width() / 2, -clip->height() / 2);
    _figure->addChild(clip);
    UpdateManager::instance().add(clip);
    _clips.push_back(clip);
    return clip;
}

void CommonRoomPlayerItemRenderer::removeFigure() {
    for (const Ref<FrameClip>& clip : std::exchange(_clips, {})) {
        UpdateManager::instance().remove(clip);
        clip->removeFromParent(true);
    }
    // An empty look makes the next showFigure() build the figure anew, even if the same player
    // returns.
    _look.clear();
}

void CommonRoomPlayerItemRenderer::onTap() {
    const auto place = data().as<RoomSmallUnitVO>();
    // A tap on a taken place does nothing. Of the others, 0 stands for an open place and a
    // negative number for a closed one.
    if (place && !place->isTaken())
        dispatchEventWith(place->userId == 0 ? "playerChangePos" : "openPos", true, data());
}

void CommonRoomPlayerItemRenderer::dispose() {
    removeFigure();
    BaseListItemRenderer::dispose();
}

}
