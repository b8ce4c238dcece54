/*
 * Shows one tally as a tall cell with its hour, one large reward, a strip of smaller ones and a
 * button. initialize() builds the parts once, and commitData() fills them from the tally and
 * passes its rewards to showRewards(). The tally's flag decides both the look of the hour and
 * whether the button works.
 */
#include "modules/goddessRock/GodRockGetAwardItemRenderer.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/goddessRock/GodRockGetAwardbotItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

GodRockGetAwardItemRenderer::GodRockGetAwardItemRenderer() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void GodRockGetAwardItemRenderer::initialize() {
    for (const double x : {2.0, WIDTH}) {
        const Ref<Image> line = putPicture(*this, "goddess/line", "modulesUI3", x);
        // The line is turned by a quarter, so its width becomes its length down the cell.
        line->setWidth(HEIGHT);
        line->setRotation(std::numbers::pi / 2);
    }
    const auto panel = put(*this, make<Panel>(), {centered(WIDTH, 110), 2, 110, 72});
    _imgTime = put(*panel, make<Image>(), 10, 4);

    _mainReward = make<GoodsCardItremRenderer>();
    _mainReward->addEventListener(ControlsEvent::TAP, this, [this] { _mainReward->showTip(); });
    put(*this, _mainReward, centered(WIDTH, _mainReward->width()), 78);

    // Two pieces of 82 with a gap of 4 take 168 of the 188 available; a third one makes the strip
    // scroll.
    _otherRewards = putList<GodRockGetAwardbotItemRenderer>(
        *this, make<HorizontalLayout>(4, Align::Center), {10, 227, WIDTH - 20, GodRockGetAwardbotItemRenderer::SIZE});
    _otherRewards->setScrollBarDisplay(ScrollBarDisplay::None);

    // The data is read at the tap, so the event carries the tally that the cell shows at that
    // moment.
    _btnCollect = putButton(*this, CustomButton::RED40, text("goddessRock_lingqu"),
                            {this, [this] { dispatchEventWith("clickGetAward", data()); }});
    _btnCollect->setWidth(130);
    _btnCollect->setPosition(centered(WIDTH, 130), 314);
}

void GodRockGetAwardItemRenderer::commitData() {
    const auto tally = data().as<NvShenAwardListVO>();
    if (!tally)
        return;
    // Only Nothing greys the hour, and only Waiting enables the button. A claimed tally therefore
    // keeps its bright picture with a disabled button. For hour 12 the pictures are
    // "goddess/time12" and "goddess/time12-disabled".
    const auto state = static_cast<ClaimState>(tally->flag);
    const std::string picture = "goddess/time" + std::to_string(tally->curTime);
    _imgTime->setTexture(getTexture(state == ClaimState::Nothing ? picture + "-disabled" : picture, "modulesUI3"));
    _btnCollect->setName("collect" + std::to_string(tally->curTime));
    _btnCollect->setEnabled(state == ClaimState::Waiting);
    showRewards(*tally);
}

/// The last card has the large place, or else the first item. Whatever is neither stands below.
void GodRockGetAwardItemRenderer::showRewards(const NvShenAwardListVO& tally) {
    // Stays null until a card or an item takes the large place. The order of the rewards matters:
    // an item that follows a card finds the place taken and goes to the small ones.
    Value main;
    std::vector<Value> others;
    for (const Ref<BaseAwardData>& reward : tally.reward_data) {
        if (reward->type == "card")
            main = DataManager::getCardByID(reward->id);
        else if (reward->type == "item" && main.isNull())
            main = DataManager::getItemByID(reward->id);
        else
            others.emplace_back(reward);
    }
    _mainReward->setData(main);
    _otherRewards->setDataProvider(make<Collection>(std::move(others)));
}

}
