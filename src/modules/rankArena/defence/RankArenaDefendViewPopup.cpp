/*
 * Builds the defence window: the boosts with their purchase buttons above, the buttons for the two
 * editors below. What depends on the server starts hidden or disabled, and setBuffData fills it in
 * whenever boosts arrive. The window sends no requests itself: taps and expired countdowns become
 * bubbling events. The deck editor and the purchase popup are made once and shown again each time.
 */
#include "modules/rankArena/defence/RankArenaDefendViewPopup.h"

#include "core/CustomPopUpManager.h"
#include "data/DataManager.h"
#include "modules/rankArena/RankArenaOffers.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr const char* atlas = "modulesUI3";
constexpr const char* boostPrice = "99";

constexpr double boostsLeft = 290;
constexpr double boostsWidth = 635;
constexpr double attackTop = 118;
constexpr double lifeTop = 208;
constexpr double editorsTop = 450;

/// The two largest units: "1 d 4 h", "59 min 3 sec".
std::string formatDuration(int seconds) {
    const auto write = [](int larger, const char* largerUnit, int smaller, const char* smallerUnit) {
        return std::to_string(larger) + text(largerUnit) + std::to_string(smaller) + text(smallerUnit);
    };
    const int minutes = seconds / 60;
    const int hours = minutes / 60;
    // 100000 seconds are 1666 minutes or 27 hours, which gives 1 day and 3 hours. Smaller units
    // are cut off, not rounded.
    if (hours >= 24)
        return write(hours / 24, "wishingWell_tian", hours % 24, "wishingWell_shi");
    // 3725 seconds give 1 hour and 2 minutes; the last 5 seconds are dropped.
    if (hours > 0)
        return write(hours, "wishingWell_shi", minutes % 60, "wishingWell_fen");
    return write(minutes, "wishingWell_fen", seconds % 60, "wishingWell_miao");
}

// Zero or less picks the fixed text, so formatDuration gets positive numbers only.
std::string describeBoost(int secondsLeft) {
    return secondsLeft > 0 ? text("rankArena_shengyushijian") + formatDuration(secondsLeft)
                           : text("rankArena_weishengxiao");
}

}

void RankArenaDefendViewPopup::initialize() {
    Window::initialize();
    putPicture(*this, "arenaRank/defend-bg", atlas, 62, 130);
    put(*this, make<Panel>(), {boostsLeft, 70, boostsWidth, 315});
    const Ref<Image> title = putPicture(*this, "arenaRank/defend-add", atlas, 0, 80);
    // The title is centred over the panel, not the window, and its width is known only once the
    // picture exists.
    title->setX(boostsLeft + centered(boostsWidth, title->width()));

    // Until the first reply neither the countdowns nor the line that replaces them is shown, since
    // it is not known which of them applies.
    _boosts->setVisible(false);
    addChild(_boosts);
    _attackTime = addBoost("arenaRank/txt-attack", "arenaRank/red-1", attackTop);
    _lifeTime = addBoost("arenaRank/txt-hp", "arenaRank/gre-3", lifeTop);
    _noBoost = put(*this, make<CustomLabel>(CustomLabel::FONT24), boostsLeft + 30, lifeTop - 20);
    _noBoost->setText(text("rankArena_weigoumai"));
    _noBoost->setVisible(false);
    addOffer(RankArenaDefendModel::Attack, "arenaRank/attack-up", attackTop);
    addOffer(RankArenaDefendModel::Health, "arenaRank/hp-up", lifeTop);
    const auto desc = put(*this, make<CustomLabel>(CustomLabel::FONT20), boostsLeft + 30, 310);
    desc->setWordWrap(true);
    desc->setWidth(boostsWidth - 60);
    desc->setText(text("rankArena_fangyuDesc"));

    putPicture(*this, "copy/light-line", "modulesUI", 35, 410)->setWidth(width() - 70);
    addEditor("rankArena_fangsoukazu", "rankArena_fangsoukazuDesc", 280,
              {this, &RankArenaDefendViewPopup::openCardSet});
    _btnBackup = addEditor("rankArena_fangsoushibinpeizhi", "rankArena_fangsoushibinpeizhiDesc", 680,
                           {this, [this] { dispatchEventWith("openBackup", true); }});
    // The level that opens the backup soldiers comes with the boosts, so the button waits for
    // setBuffData.
    _btnBackup->setEnabled(false);
    _backupLevel = putLabel(*this, {20, 0xFF0000}, {}, 0, editorsTop + 118);
}

Ref<CountdownLabel> RankArenaDefendViewPopup::addBoost(const char* name, const char* arrow, double y) {
    putPicture(*_boosts, name, atlas, boostsLeft + 30, y + 26);
    putPicture(*_boosts, arrow, atlas, boostsLeft + 125, y + 26);
    const auto time = put(*_boosts, make<CountdownLabel>("", &describeBoost), boostsLeft + 180, y + 25);
    time->setTextFormat(24);
    // When a boost runs out the server is asked again, and setBuffData then decides from the reply
    // whether the countdowns stay.
    time->addEventListener("complete", this, [this] {
        // Otherwise the next opening asks.
        if (isOnStage())
            dispatchEventWith("openDefendListRequest", true);
    });
    return time;
}

void RankArenaDefendViewPopup::addOffer(RankArenaDefendModel::Boost boost, const char* picture, double y) {
    const auto button = putButton(*this, CustomButton::RED80, {}, {this, [this, boost] { askToBuy(boost); }});
    button->setName(picture);
    button->setIcon(getTexture(picture, atlas));
    button->setSize(110, 80);
    // This gives x = 290 + 635 - 140 = 785. The button is 110 wide and so ends at 895, 30 short of
    // the panel's right edge.
    button->setPosition(boostsLeft + boostsWidth - 140, y);
}

Ref<CustomButton> RankArenaDefendViewPopup::addEditor(const char* name, const char* desc, double center,
                                                      Callback<> onTap) {
    const auto button = putButton(*this, CustomButton::BLUE80, text(name), std::move(onTap));
    button->setWidth(220);
    // Half the width of 220 is taken off: around a centre of 280 the button reaches from 170 to
    // 390.
    button->setPosition(center - 110, editorsTop);
    const auto caption = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, editorsTop + 90);
    caption->setText(text(desc));
    // A span of width 0 centres the caption on the point itself, so it may be wider than the
    // button.
    centerAcross(*caption, 0, center);
    return button;
}

// Needs the labels that initialize() makes, so it must not be called earlier.
void RankArenaDefendViewPopup::setBuffData(const DefendBuffVO& boosts, std::int32_t backupLevel) {
    const bool isAnyActive = boosts.attack_last_time > 0 || boosts.life_last_time > 0;
    _attackTime->start(boosts.attack_last_time);
    _lifeTime->start(boosts.life_last_time);
    // Both countdowns are shown or hidden together: with 3600 seconds of attack and 0 of health,
    // the health line stays visible too.
    _boosts->setVisible(isAnyActive);
    _noBoost->setVisible(!isAnyActive);

    // The level itself is enough: with 30 required, a player of level 30 gets the button, one of
    // 29 the text with the required level.
    const bool isBackupOpen = DataManager::userData->level >= backupLevel;
    _btnBackup->setEnabled(isBackupOpen);
    _backupLevel->setText(isBackupOpen ? "" : text("rank_jijinru") + std::to_string(backupLevel));
    // Repeated on each call because the text's width changes; 680 is the centre of the backup
    // button.
    centerAcross(*_backupLevel, 0, 680);
}

void RankArenaDefendViewPopup::askToBuy(RankArenaDefendModel::Boost boost) {
    // One popup serves both boosts, so the offer is set anew before each showing. The type sent is
    // 1 for attack and 2 for health.
    _purchase->show(
        offerMore("rankArena_zengjia24", boostPrice, "addBuffTimeRequest", Value::dictionary({{"type", boost}})));
    CustomPopUpManager::addDimmed(_purchase, this);
}

void RankArenaDefendViewPopup::openCardSet() {
    // The editor has to be on stage before the request goes out, as the controller ignores replies
    // and failures while it is not.
    CustomPopUpManager::addDimmed(cardSet, this);
    dispatchEventWith("openDefendKitRequest", true);
}

void RankArenaDefendViewPopup::onClose() {
    // The event has to bubble while the window still has its parent.
    dispatchEventWith("openRankArenaRequest", true);
    removeFromParent();
}

}
