/*
 * Animates one card of the hand: the pulse of its number, the flicker and the flight from the
 * deck. Each runs through `UpdateManager` and is held in a field that is null while it rests. Each
 * also has an ending method that may be called again without effect, so `dispose` simply calls all
 * three. The waiting time itself is kept in the card's record, not here.
 */
#include "modules/battle/hand/BattleCard.h"

#include "core/SharedObjects.h"
#include "core/UpdateManager.h"
#include "engine/lists/DragDropManager.h"
#include "ui/cards/CardDragAvatar.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double secondsOfZoom = 0.3;
constexpr double largestZoom = 3;
/// The corner of the card in which its number is centred.
constexpr double roundWidth = 25;
constexpr double roundTop = 2;

struct BattleCardDragAvatar : CardDragAvatar {
    BattleCardDragAvatar() {
        setSize(BaseCardItemRenderer::faceWidth, BaseCardItemRenderer::faceHeight);
        setAlpha(0.5);
    }
};

}

BattleCard::BattleCard(const Ref<BattleCardData>& card) {
    setTapEnabled(false);
    setData(card);
}

void BattleCard::initialize() {
    BaseCardItemRenderer::initialize();
    // The number lies on its own, so that it can grow without the rest being drawn anew.
    addChild(_lblCD);
}

void BattleCard::setRound(std::int32_t round) {
    // An unchanged number costs no redraw. The record is changed in place, so everyone who shares
    // it sees the new value.
    if (card()->round == round)
        return;
    card()->round = round;
    invalidate(Invalid::Data);
}

void BattleCard::zoom(std::uint32_t color) {
    if (!isInitialized())
        return;
    // A pulse still running is ended first, or two tweens would pull at the same scale.
    endZoom();
    _lblCD->setFormat(ResourceManager::instance().createBitmapFontTextFormat(24, color));
    _zoom = make<Tween>(_lblCD, secondsOfZoom);
    // Out and back are two runs of 0.3 seconds, so the pulse takes 0.6.
    _zoom->animate(property::scale, largestZoom)->setReverse(true)->setRepeatCount(2);
    _zoom->onUpdate({this, &BattleCard::placeRound});
    _zoom->onComplete({this, &BattleCard::endZoom});
    UpdateManager::instance().add(_zoom);
}

void BattleCard::placeRound() {
    _lblCD->validate();
    const double scale = _lblCD->scaleX();
    // Scaling grows from the top left corner, so the number is shifted to keep its middle. For 10
    // by 20 at scale 3 this gives x = -2 and y = 2 - 20 = -18; the middle stays at height 12.
    _lblCD->setPosition(std::trunc((roundWidth - _lblCD->width() * scale) / 2),
                        roundTop + std::trunc(_lblCD->height() * (1 - scale) / 2));
}

void BattleCard::endZoom() {
    if (!_zoom)
        return;
    UpdateManager::instance().remove(std::exchange(_zoom, nullptr));
    _lblCD->setFormat(ResourceManager::instance().createBitmapFontTextFormat(24));
    _lblCD->setScale(1);
    placeRound();
}

void BattleCard::updateFlicker() {
    if (!isPlayable())
        return hideFlicker();
    // A running flicker is kept, so repeated calls do not start it anew.
    if (_flicker)
        return;
    _flicker = make<FrameClip>(ResourceManager::instance().getTextures("card-flicker", "effect"));
    _flicker->setScale(ResourceManager::TEXTURE_SCALE);
    _flicker->setTouchable(false);
    put(*this, _flicker, -17.5, -15.5);
    UpdateManager::instance().add(_flicker);
}

void BattleCard::hideFlicker() {
    if (!_flicker)
        return;
    UpdateManager::instance().remove(_flicker);
    std::exchange(_flicker, nullptr)->removeFromParent(true);
}

void BattleCard::flyIn(Point from, double seconds) {
    setVisible(false);
    // The card must already have a parent, for its back flies as a sibling.
    _back = putPicture(*parent(), "default", "cardParts", from.x, from.y);
    _back->setSize(faceWidth, faceHeight);
    _flight = make<Tween>(this, seconds);
    // The card may move up meanwhile, so the way leads to wherever it is.
    const auto fly = [this, from](double ratio) {
        // From 5 to a card at 117, half the time gives 61.
        _back->setPosition(from.x + (x() - from.x) * ratio, from.y + (y() - from.y) * ratio);
    };
    _flight->animate([] { return 0.0; }, fly, 1);
    _flight->onComplete({this, &BattleCard::land});
    UpdateManager::instance().add(_flight);
}

void BattleCard::land() {
    // Also reached from `dispose`, when the card may have landed long ago or never flown.
    if (!_back)
        return;
    UpdateManager::instance().remove(std::exchange(_flight, nullptr));
    std::exchange(_back, nullptr)->removeFromParent(true);
    setVisible(true);
}

void BattleCard::drag(const Touch& touch) {
    auto& avatar = SharedObjects::get<BattleCardDragAvatar>();
    avatar.setSource(cardTexture(), boxTexture());
    // The offset of half a face holds the avatar by its middle.
    DragDropManager::start(this, touch, make<DragData>(DRAG_FORMAT, data()), &avatar, -faceWidth / 2, -faceHeight / 2);
}

void BattleCard::dispose() {
    // A drag must not go on with a source that is gone.
    if (DragDropManager::source() == this)
        DragDropManager::cancel();
    endZoom();
    hideFlicker();
    land();
    BaseCardItemRenderer::dispose();
}

}
