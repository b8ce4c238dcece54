/*
 * Covers the hand in a tutorial battle and shows the talks that belong to a turn. `play` runs as a
 * turn begins and decides by the round whether the hand stays covered. One stage tap serves two
 * ends: `onTap` hides the bubble and, in an own turn with a covered hand, also asks for the end of
 * the turn.
 */
#include "modules/battle/turn/BattleStory.h"

#include "core/GameConfig.h"
#include "core/LayerManager.h"
#include "core/UpdateManager.h"
#include "modules/battle/BattleState.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Above the lower edge, so that the bubble leaves the hand free.
constexpr double calloutHeight = 435;
/// The guide herself tells the stories.
constexpr std::int32_t guideHead = 6;

}

BattleStory::BattleStory(Ref<BattleStoryData> data, Control& screen, Ref<BattleButtons> buttons, Point hand)
    : _data(std::move(data)), _screen(&screen), _buttons(std::move(buttons)),
      _tap(make<StageTap>(Callback<>(this, &BattleStory::onTap))) {
    _imgMaskCardList = put(screen, make<Image>(getTexture("card-mask", "battle")), hand.x, hand.y);
    LayerManager::modal()->addChild(_callout);
    _callout->setY(GameConfig::gameHeight - calloutHeight);
}

BattleStory::~BattleStory() {
    _tap->stop();
    _callout->removeFromParent(true);
}

// With `mask` 3, rounds 1 and 2 hide the buttons, and a tap in an own turn ends it. The own turn
// of round 3 uncovers the hand.
void BattleStory::play(int round, bool isOwnRound) {
    if (round == _data->mask && isOwnRound && _imgMaskCardList)
        uncoverHand();
    if (round < _data->mask)
        showButtons(false);
    _isTapEndingRound = round < _data->mask && isOwnRound;
    if (_isTapEndingRound)
        _tap->start(_screen->stage());
    for (const Ref<BattleTalkData>& talk : _data->talks) {
        if (talk->round != round || talk->flag != (isOwnRound ? 1 : 2))
            continue;
        _callout->setData({text("guide-role5"), talk->talk, guideHead});
        _callout->show();
        _tap->start(_screen->stage());
    }
}

void BattleStory::uncoverHand() {
    const auto slide = make<Tween>(_imgMaskCardList, 0.3 / BattleState::playRate);
    slide->animate(property::y, GameConfig::gameHeight);
    // The exchange empties the member at once, so a later `play` cannot start a second slide; the
    // callback holds the image until the slide is over.
    slide->onComplete({this, [mask = std::exchange(_imgMaskCardList, nullptr)] { mask->removeFromParent(true); }});
    UpdateManager::instance().add(slide);
    showButtons(true);
}

void BattleStory::showButtons(bool visible) {
    _buttons->setMenuVisible(visible);
    _buttons->setEndRoundVisible(visible);
}

void BattleStory::onTap() {
    _tap->stop();
    _callout->hide();
    if (std::exchange(_isTapEndingRound, false))
        dispatchEventWith("EndRound");
}

}
