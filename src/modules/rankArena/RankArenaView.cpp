/*
 * Switches between the choice of arenas, the ladder and the shop, and turns events from these
 * parts into popups or requests. The choice and the ladder stay children throughout and only
 * change visibility, while the shop is added and removed. Two of the model's events go straight to
 * the ladder, without a detour through this class.
 */
#include "modules/rankArena/RankArenaView.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "modules/rankArena/RankArenaOffers.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RankArenaView::initialize() {
    FullWindow::initialize();
    const double left = centered(width(), GameConfig::winWidth);
    const double top = centered(height(), GameConfig::winHeight);
    put(*this, choice, left, top);
    _ladder = put(*this, make<RankArenaCanvas>(*model()), left, top);
    _ladder->setVisible(false);
    shop->setPosition(left, top);
    // Above both.
    addChild(closeButton());

    addEventListener("arenaTimeOut", this, [this] { show(*choice); });
    addEventListener("enterRankArena", this, &RankArenaView::openLadder);
    addEventListener("openRankArenaShop", this, &RankArenaView::openShop);
    const std::pair<const char*, Ref<Control>> popups[] = {
        {"openDefence", defence}, {"openBackup", backup}, {"openReports", reports}, {"openRules", _rules}};
    // Each listener holds its own `Ref` by value, since `popups` is gone by the time an event
    // arrives.
    for (const auto& [event, popup] : popups)
        addEventListener(event, this, [this, popup = popup] { CustomPopUpManager::addDimmed(popup, this); });
    addEventListener("lookCardHandler", this, &RankArenaView::openDeckOf);
    addEventListener("buyChallenge", this, &RankArenaView::askForChallenge);
    addEventListener("athleticsBuyVipNumRequest", _ladder.get(), &RankArenaCanvas::awaitPrice);
    shop->setOffers(model()->allShopItemCollection());
    shop->addEventListener("closeShopWin", this, [this] { show(*_ladder); });

    model()->addEventListener("setRankArenaData", _ladder.get(), &RankArenaCanvas::showLadder);
    model()->addEventListener("athleticsBuyVipNumResult", _ladder.get(), &RankArenaCanvas::showAthletics);
}

void RankArenaView::onRemovedFromStage() {
    // The next visit begins at the door.
    choice->stopTime();
    shop->removeFromParent();
    show(*choice);
    FullWindow::onRemovedFromStage();
}

// Compares addresses, so passing one of the two parts hides the other. The shop is not touched
// here.
void RankArenaView::show(const Control& part) {
    choice->setVisible(&part == choice.get());
    _ladder->setVisible(&part == _ladder.get());
}

// Shows the ladder first and asks for its data afterwards, so it may be seen before the answer is
// there.
void RankArenaView::openLadder() {
    show(*_ladder);
    dispatchEventWith("openRankArenaRequest");
}

void RankArenaView::openShop() {
    _ladder->setVisible(false);
    addChild(shop);
}

// Reads `buy_gold` when the question is asked, so the athletics data must have arrived by then.
// The currency is the default "G" of `offerMore`.
void RankArenaView::askForChallenge() {
    const std::string price = std::to_string(model()->athleticsData()->buy_gold);
    _purchase->show(offerMore("rankArena_zengjia1", text("tarde_huafei") + price, "athleticsBuyVipNumRequest"));
    CustomPopUpManager::addDimmed(_purchase, this);
}

// The popup learns whose deck it shows and opens before the cards are requested.
void RankArenaView::openDeckOf(const Ref<DefianterInfoVO>& player) {
    opponentDeck->setOpponent(player);
    CustomPopUpManager::addDimmed(opponentDeck, this);
    dispatchEventWith("athleticSeeCardRequest", Value::dictionary({{"userid", player->userid}}));
}

}
