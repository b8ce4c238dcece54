/*
 * Connects the battle screen with the server and with the rest of the game: view events become
 * service requests, and module events start, stop or mark a battle. Module and view are listened
 * to from initialize on, the field and the buttons only from onStart, when the view reports
 * BattleStart. An end, be it told by the view, a lost line or a failed reload, goes through
 * finish, which returns what onStart borrowed, removes the module and opens the battle that the
 * model has kept back. The mark isReportPlaying decides which commands are left out in a replay.
 */
#include "modules/battle/BattleController.h"

#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/SoundManager.h"
#include "core/UpdateManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/battle/field/DropTipType.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/hud/ScrollTip.h"

namespace game {

namespace {

// The same text form as ActiveSkillData::area, so it can be compared with a skill's area and given
// to setTipsType in its place.
constexpr const char* oneCell = "1,1";
/// Soldiers of this class may stand on the wall.
constexpr const char* wallClass = "1";
/// How often, and how soon, the server is told again that a turn is on screen.
constexpr int mostRepeats = 3;
// Counted from each failure. With three repeats a turn is therefore requested at most four times.
constexpr double secondsUntilRepeated = 2;

/// The cells on which a skill card can be played.
DropTipType::Kind cellsFor(const ActiveSkillData& skill) {
    // A larger area may be aimed at any cell, whatever the skill's target says. Only a single cell
    // is narrowed down below.
    if (skill.area != oneCell)
        return DropTipType::UNLIMIT;
    const bool isForSoldiers = skill.target_type == 1;
    // Two fields decide together: target 2 with target_type 1 gives FRIEND_ARMY, with another
    // target_type FRIEND_USER. Target 3 does not look at target_type.
    switch (skill.target) {
    case 1:
        return isForSoldiers ? DropTipType::ENEMY_ARMY : DropTipType::ENEMY_USER;
    case 2:
        return isForSoldiers ? DropTipType::FRIEND_ARMY : DropTipType::FRIEND_USER;
    case 3:
        return DropTipType::ALL_ARMY;
    default:
        return DropTipType::UNLIMIT;
    }
}

}

void BattleController::initialize() {
    listenToModule();
    view()->addEventListener("BattleStart", this, &BattleController::onStart);
    view()->addEventListener("BattleFinish", this, [this](Event&, const Value& status) { finish(status); });
    // A new turn gets its own count of repeats. The turn is sent unchanged, and its "a2" is what
    // repeatBeginCount compares with the current round.
    view()->addEventListener("BeginCount", this, [this](Event&, const Value& turn) {
        _repeats = 0;
        if (!model()->isReportPlaying)
            model()->request("beginCount", turn);
    });
    view()->addEventListener("OwnRound", this, [this] {
        if (!model()->isReportPlaying)
            send("ownRound");
    });
    view()->addEventListener("EndRound", this, &BattleController::onEndRound);
    forward("UserShuffle", "userShuffle");
    forward("CompleteShuffle", "shuffleEnd");
}

void BattleController::listenToModule() {
    owner()->addEventListener(ModuleEvents::REPORT, this, &BattleController::onReport);
    owner()->addEventListener(ModuleEvents::EXPECT_REPORT, this, &BattleController::markReport);
    // The waiting feature claims the battle before the request goes out, so it already waits when
    // the answer, or the failure that leads to finish, arrives.
    owner()->addEventListener(ModuleEvents::RELOAD, this, [this] {
        AwaitedBattle::resumeInterrupted();
        send("reload");
    });
    owner()->addEventListener(ModuleEvents::CLOSE_BATTLE, this, &BattleController::onLineLost);
    owner()->addEventListener(ModuleEvents::CLOSE_RESULT, this, [this] {
        if (view()->finishPanel())
            view()->finishPanel()->closeBattle();
    });
    // Whoever has prepared a battle of his own meanwhile expects no replay.
    model()->addEventListener(BattleModel::REQUEST_GRANTED, this, [this](const std::string& service) {
        if (service == "report")
            markReport(true);
    });
    // The end carries the data that was sent, so "beginCount" is repeated for the very turn that
    // failed.
    model()->addEventListener(BattleModel::REQUEST_FAILED, this, [this](BattleModel::RequestEnd& end) {
        if (end.service == "beginCount")
            repeatBeginCount(end.sent);
        if (end.service == "report")
            markReport(false);
        // Where there is nothing to go on with, nobody may wait for it.
        if (end.service == "reload")
            finish({});
    });
}

// The position decides the key: second becomes "a2" and third "a3". An absent one leaves its key
// out instead of sending an empty value.
void BattleController::send(const std::string& service, const Value& second, const Value& third) {
    const Value data = Value::dictionary({{"a1", DataManager::userData->id}});
    if (!second.isAbsent())
        data.asDictionary()->set("a2", second);
    if (!third.isAbsent())
        data.asDictionary()->set("a3", third);
    model()->request(service, data);
}

// The checks run when the delay is over, because by then the battle may have ended or the round
// moved on, and an old turn must not be reported. After a fourth failure the delay still runs, but
// the count becomes 4 and nothing is sent.
void BattleController::repeatBeginCount(const Value& turn) {
    const auto repeat = [this, turn] {
        const bool isStillOn = BattleInfoData::current().isUnderWay && turn["a2"].toInt() == model()->curRound;
        if (isStillOn && ++_repeats <= mostRepeats)
            model()->request("beginCount", turn);
    };
    UpdateManager::instance().delayCall({this, repeat}, secondsUntilRepeated);
}

void BattleController::onStart() {
    // Lets finish tell a battle that reached the screen from one that ended before: only the first
    // has layers to show again and music to change back.
    _isStarted = true;
    // The hints are for the battle before, and would be there again after this one.
    ScrollTip::instance().hide();
    LayerManager::onlyShowLayer(LayerManager::battle());
    listenToField();
    listenToButtons();
    owner()->dispatchEventWith("BattleStart");
    BattleInfoData::current().isInBattle = true;
    // Has an effect only while isInBattle is set, so it must follow that line. A battle whose
    // whole stream came before the screen was there stops being under way here.
    model()->checkOutcome();
    if (!model()->isReportPlaying)
        model()->request("loadEnd", Value::dictionary({{"a1", model()->ownerID}}));
    // The panels are placed by the hand: with the hand at 100,500 the point is 166,492. They are
    // given back in finish.
    const Ref<BattleCardList>& hand = view()->cardList();
    const Point aboveHand{hand->x() + 66, hand->y() - 8};
    if (DataManager::userData->is_newer != 0)
        _borrowed.borrowChat(*view(), aboveHand, !model()->isKind("BTROOM_"));
    _borrowed.borrowBroadcast(*view(), view()->formation()->y(), aboveHand);
}

void BattleController::listenToField() {
    const Ref<BattleFormation>& formation = view()->formation();
    formation->addEventListener("AddRole", this, &BattleController::onAddRole);
    // The second entry of a cell goes first: {3, 7} is sent as "a2" 7 and "a3" 3. A played card
    // keeps the same order in "a3" and "a4".
    formation->addEventListener("DestroyArmy", this,
                                [this](const Value& cell) { send("removeArmy", cell[1], cell[0]); });
    view()->cardList()->addEventListener("SelectedCard", this, &BattleController::onSelectedCard);
    view()->cardList()->addEventListener("UnselectedCard", formation.get(), &BattleFormation::hideDropTips);
}

void BattleController::listenToButtons() {
    const BattleButtons& buttons = *view()->buttons();
    BattleMenuList& menu = buttons.menuList();
    buttons.btnEndRound().addEventListener("triggered", this, &BattleController::onEndRound);
    buttons.btnManualOrAuto().addEventListener("triggered", this, &BattleController::onManualOrAuto);
    menu.btnDestroy().addEventListener("triggered", this, &BattleController::onDestroy);
    menu.btnSurrender().addEventListener("triggered", this, &BattleController::onSurrender);
    // Here 1 asks for turns that end by themselves and 2 for ending them by hand, so a selected
    // button sends 2.
    menu.btnAutoEnd().addEventListener("triggered", this, [this, &menu] {
        menu.close();
        send("autoEnd", menu.btnAutoEnd().isSelected() ? 2 : 1);
    });
    buttons.destroyControl().addEventListener("Tap", this, &BattleController::endDestroying);
}

void BattleController::onSelectedCard(const Ref<BattleCardData>& card) {
    _selectedCardData = card;
    BattleFormation& formation = *view()->formation();
    // Destroying shows its tips on the same field, and ending it hides them. It has to end before
    // the tips of the card appear.
    if (formation.isDestroy)
        endDestroying();
    formation.setTipsType(oneCell);
    if (!card->isSkill)
        return formation.showDropTips(card->sub_career == wallClass ? DropTipType::SEND_WALL_CARD
                                                                    : DropTipType::SEND_CARD);
    const Ref<ActiveSkillData> skill = DataManager::getActiveSkillDataByID(card->id);
    // A skill without data keeps the single cell set above and may be played anywhere.
    if (skill)
        formation.setTipsType(skill->area);
    formation.showDropTips(skill ? cellsFor(*skill) : DropTipType::UNLIMIT);
}

// A cell means something only together with the card chosen before; without one it is ignored.
void BattleController::onAddRole(const Value& cell) {
    if (!_selectedCardData)
        return;
    view()->cardList()->waitForCard(_selectedCardData->tid);
    model()->request("sendCard", Value::dictionary({{"a1", DataManager::userData->id},
                                                    {"a2", _selectedCardData->tid},
                                                    {"a3", cell[1]},
                                                    {"a4", cell[0]},
                                                    {"a5", _selectedCardData->id}}));
}

void BattleController::onEndRound() {
    // Disabled before sending, so that a second press cannot ask for the end again.
    view()->buttons()->btnEndRound().setEnabled(false);
    send("endRound");
}

void BattleController::onManualOrAuto() {
    CustomButton& button = view()->buttons()->btnManualOrAuto();
    button.setEnabled(false);
    // The button's state is the present mode, so the opposite is requested. The model tells the
    // outcome with its own events.
    send(button.isSelected() ? "setManual" : "setAuto", model()->curRound);
}

void BattleController::onDestroy() {
    const BattleButtons& buttons = *view()->buttons();
    buttons.menuList().close();
    if (buttons.menuList().btnDestroy().isSelected())
        return endDestroying();
    BattleFormation& formation = *view()->formation();
    formation.isDestroy = true;
    formation.setTipsType(oneCell);
    // With a computer player on the own side its soldiers may be chosen too, otherwise just the
    // player's.
    formation.showDropTips(model()->isWithNPC ? DropTipType::FRIEND_ARMY : DropTipType::OWN_ARMY);
    view()->buttons()->setDestroying(true);
}

void BattleController::endDestroying() {
    view()->formation()->isDestroy = false;
    view()->formation()->hideDropTips();
    view()->buttons()->setDestroying(false);
}

void BattleController::onSurrender() {
    // While the model's count still runs, the player gets a hint and no question.
    if (model()->surrenderCount > 0) {
        view()->buttons()->menuList().close();
        CustomAlert::show(text("battle-surrender"));
        return;
    }
    // The result can arrive while the question is open, so it is checked again when the player
    // agrees.
    const auto giveUp = [this] {
        if (view()->isDecided())
            return;
        model()->request("giveup");
        view()->buttons()->menuList().close();
    };
    CustomAlert::ask(*view(), text("battle-touxiang"), {this, giveUp});
}

void BattleController::onReport(const std::string& key) {
    // Set before the request; a failed "report" takes the mark back.
    markReport(true);
    send("report", key);
}

void BattleController::markReport(bool isReport) {
    // This tells whether the next battle is a replay. One under way keeps its own mark.
    if (BattleInfoData::current().isUnderWay)
        return;
    model()->isReportPlaying = BattleInfoData::current().isReport = isReport;
}

void BattleController::onLineLost() {
    // A result that is known belongs to the player and to whoever began the battle.
    if (!view()->isDecided())
        finish({});
}

void BattleController::finish(const Value& status) {
    // Removing the module may release the last other reference to this controller, while the lines
    // after it still have to run.
    const Ref<BattleController> keepAlive(this);
    _borrowed.giveBack();
    BattleInfoData& info = BattleInfoData::current();
    info.isInBattle = info.isAutoFinish = false;
    if (_isStarted)
        LayerManager::showAllLayer();
    owner()->dispatchEventWith("BattleFinish", status);
    // Taken before the module goes, since the model goes with it. Listeners of the module have
    // heard "BattleFinish" by then.
    const BattleModel::NextBattle next = model()->takeNext();
    ModuleManager::removeModule("battle");
    if (_isStarted)
        SoundManager::playMusic("scene");
    // Preparing again comes before the kept battle begins, so that a feature already waits when
    // its opening is announced.
    AwaitedBattle::prepareAgain();
    if (!next.opening.isNull())
        static_cast<BattleModel*>(ModuleManager::registerModule("battle")->model())->begin(next);
}

}
