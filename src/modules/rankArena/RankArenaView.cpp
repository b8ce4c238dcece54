#include "modules/rankArena/RankArenaView.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RankArenaView::initialize() {
    FullWindow::initialize();
    const double left = centered(width(), GameConfig::winWidth);
    const double top = centered(height(), GameConfig::winHeight);
    put(*this, choice, left, top);
    _ladder = put(*this, make<RankArenaCanvas>(ranked()), left, top);
    _ladder->setVisible(false);
    shop->setPosition(left, top);
    // Above both.
    addChild(closeButton());

    addEventListener("arenaTimeOut", this, [this] { show(*choice); });
    addEventListener("enterRankArena", this, &RankArenaView::openLadder);
    addEventListener("openRankArenaShop", this, &RankArenaView::openShop);
    addEventListener("openDefence", this, &RankArenaView::openDefence);
    addEventListener("openBackup", this, &RankArenaView::openBackup);
    addEventListener("openReports", this, &RankArenaView::openReports);
    addEventListener("openRules", this, &RankArenaView::openRules);
    addEventListener("lookCardHandler", this, &RankArenaView::openDeckOf);
    addEventListener("buyChallenge", this, &RankArenaView::askForChallenge);
    _purchase->addEventListener("addNum", this, [this] { dispatchEventWith("athleticsBuyVipNumRequest"); });
    shop->setOffers(ranked().allShopItemCollection());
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

void RankArenaView::show(const Control& part) {
    choice->setVisible(&part == choice.get());
    _ladder->setVisible(&part == _ladder.get());
}

void RankArenaView::openLadder() {
    show(*_ladder);
    dispatchEventWith("openRankArenaRequest");
}

void RankArenaView::openShop() {
    _ladder->setVisible(false);
    addChild(shop);
}

void RankArenaView::askForChallenge() {
    const auto text = [](const char* key) { return ResourceManager::getLanguage(key); };
    _purchase->show({.desc = text("rankArena_zengjia1"),
                     .price = text("tarde_huafei") + std::to_string(ranked().athleticsData().buy_gold),
                     .confirm = text("rankArena_quedingzengjia"),
                     .btnLabel = text("rankArena_zengjia"),
                     .event = "addNum"});
    CustomPopUpManager::addDimmed(_purchase, this);
}

void RankArenaView::openDefence() {
    CustomPopUpManager::addDimmed(defence, this);
}

void RankArenaView::openBackup() {
    CustomPopUpManager::addDimmed(backup, this);
}

void RankArenaView::openReports() {
    CustomPopUpManager::addDimmed(reports, this);
}

void RankArenaView::openRules() {
    CustomPopUpManager::addDimmed(_rules, this);
}

void RankArenaView::openDeckOf(const Ref<DefianterInfoVO>& player) {
    opponentDeck->setOpponent(player);
    CustomPopUpManager::addDimmed(opponentDeck, this);
    dispatchEventWith("athleticSeeCardRequest", Value::dictionary({{"userid", player->userid}}));
}

}
