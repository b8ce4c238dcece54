/*
 * Shows one rank with its rewards and a claim button whose caption and state follow the record's
 * flag. GodRockRuleWin writes that flag before it hands over the rows, and it listens for the
 * claim.
 */
#include "modules/goddessRock/GodRockRuleItemRenderer.h"

#include "engine/lists/LinearLayout.h"
#include "modules/goddessRock/GodRockAwardtemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

GodRockRuleItemRenderer::GodRockRuleItemRenderer() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void GodRockRuleItemRenderer::initialize() {
    const auto panel = make<Panel>(Panel::PANEL_TWO);
    // Six less than the row, which leaves a strip free below each panel.
    panel->setSize(WIDTH, HEIGHT - 6);
    addChild(panel);
    _lblOrder = putLabel(*this, {36, 0xFFCF6B, {.bold = true, .align = TextAlign::Center}}, "", 0, 44, 110);
    putLabel(*this, {20, 0xFFFFFF, {.align = TextAlign::Center}}, text("goddessRock_ruleAward"), 0, 92, 110);
    // The strip ends at 4 + 150 = 154, just above the button at 156.
    _rewards = putList<GodRockAwardtemRenderer>(*this, make<HorizontalLayout>(5),
                                                {112, 4, WIDTH - 120, GodRockAwardtemRenderer::HEIGHT});
    _rewards->setScrollBarDisplay(ScrollBarDisplay::None);
    // The event carries no data, because the window adds the selected hour itself.
    _btnClaim = putButton(*this, CustomButton::RED48, text("goddessRock_weidadao"),
                          {this, [this] { dispatchEventWith("clickRward"); }});
    _btnClaim->setWidth(150);
    _btnClaim->setPosition(centered(WIDTH, 150), 156);
}

void GodRockRuleItemRenderer::commitData() {
    const auto row = data().as<RewardListVO>();
    if (!row)
        return;
    // Waiting is the one state that can be claimed. Any value other than Waiting or Claimed gets
    // the same caption as Nothing, and the button is disabled.
    const auto state = static_cast<ClaimState>(row->flag);
    _lblOrder->setText(text("goddessRock_di") + std::to_string(row->order) + text("goddessRock_ming"));
    _rewards->setDataProvider(make<Collection>(row->reward));
    _btnClaim->setName("claim" + std::to_string(row->order));
    _btnClaim->setLabel(text(state == ClaimState::Waiting   ? "goddessRock_lingjiang"
                             : state == ClaimState::Claimed ? "goddessRock_yilingqu"
                                                            : "goddessRock_weidadao"));
    _btnClaim->setEnabled(state == ClaimState::Waiting);
}

}
