/*
 * Steers the guild war: it carries requests from the window to the model, and answers and news
 * from the model to the map, the details and the popups. Fights run in `_battle`, which is
 * prepared before the server is expected to start one. News may come while the window is closed or
 * a fight is on, so what must outlast that is kept in members such as `_strOpenCities`,
 * `_coreRecord` and `_isOver`. The end of the war is a chain of requests, from the cities through
 * the ranking to the reward, and finally leads back to the guild.
 */
#include "modules/armyGroupWar/ArmyGroupWarController.h"

#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "modules/armyGroupWar/signUp/CorpsBattleController.h"
#include "modules/corps/CorpsView.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void ArmyGroupWarController::initialize() {
    joinGuild();
    listenToView();
    listenToModel();
    listenToAnswers();
    listenToBattle();
    if (DataManager::userData->family_battle_online != 1)
        return;
    // Set before the request, so that `onShown` finds it when the answer opens the window. It is
    // cleared there, or in `onRequestFailed`.
    model()->isRejoining = true;
    model()->request("battle_action", Value::dictionary({{"battleAct", ArmyGroupWarModel::BACK_ONLINE}}));
}

void ArmyGroupWarController::joinGuild() {
    const auto page = make<CorpsBattleWin>();
    // The sign-up page gets its own controller but shares this model, so both see the same state
    // of the war.
    join<CorpsBattleController>(page.get(), model());
    if (auto* const guild = dynamic_cast<CorpsView*>(ModuleManager::getViewByName("corps")))
        guild->setBattleWin(page);
}

void ArmyGroupWarController::listenToView() {
    view()->addEventListener("addedToStage", this, &ArmyGroupWarController::onShown);
    view()->addEventListener("removedFromStage", this, &ArmyGroupWarController::onGone);
    view()->addEventListener("ExitBattleRequest", this, &ArmyGroupWarController::leave);
    forward("MyFamilyInfoDataRequest", "battle_my_family_info");
    forward("FactionInfoDataRequest", "battle_faction_info");
    view()->addEventListener("SaveWarReport", this, [this](const std::string& notice) {
        model()->request("change_notice", Value::dictionary({{"content", notice}}));
    });
    // Makes a handler that reads the chosen city when the event comes, not when the listener is
    // added.
    const auto askForCity = [this](const char* service) {
        return [this, service] { model()->request(service, Value::dictionary({{"areaid", view()->map().areaId()}})); };
    };
    view()->addEventListener("AreaArmyDataRequest", this, askForCity("battle_area_army"));
    view()->addEventListener("AreaOccupyDataRequest", this, askForCity("battle_area_occupy"));
    // One tap asks two things about the city: who stands there and who holds it.
    view()->map().addEventListener("TapCity", this, askForCity("battle_area_army"));
    view()->map().addEventListener("TapCity", this, askForCity("battle_area_occupy"));
    view()->map().addEventListener("EntryAreaRequest", this,
                                   [this](Event&, const Value& city) { model()->request("entry_area", city); });
    view()->addEventListener("BattleRankDataRequest", this, [this] {
        // After the war the ranking comes by itself.
        if (_awaitedRanking == Ranking::None)
            _awaitedRanking = Ranking::Asked;
        model()->request("battle_rank");
    });
    view()->armyGroupAfterWarPopup->addEventListener("CheckReward", this, [this] {
        // Only a war that ended with state 0 goes on to the reward; after others the player
        // returns to the guild at once.
        if (_stateOfWar == 0)
            model()->request("battle_reward");
        else
            backToGuild();
    });
    view()->armyGroupWarRewardPopup->addEventListener("CloseRewardPopup", this, &ArmyGroupWarController::backToGuild);
}

void ArmyGroupWarController::listenToModel() {
    model()->addEventListener("PushFamilyStatusResult", this, &ArmyGroupWarController::onNews);
    const auto open = [this] { ModuleManager::openByView(view(), false); };
    model()->addEventListener("JoinWarResult", this, open);
    model()->addEventListener("OpenArmyGroupWarModule", this, open);
    model()->addEventListener("ExitBattleResult", this, [this] {
        // The prepared fight is dropped even if the window is no longer on the screen.
        _battle->abandon();
        // Another window may have taken its place.
        if (isShown())
            view()->dispatchEventWith("Close");
    });
    model()->addEventListener("GetAllCitiesDataResult", this, &ArmyGroupWarController::onCities);
    model()->addEventListener("ArmyGroupWarRankDataResult", this, &ArmyGroupWarController::onRanks);
    model()->addEventListener("BattleRecordResult", this, [this](const Ref<FamilyBattleRecordVO>& record) {
        // The reward takes the place of the ranking after the war. If that popup is not up, the
        // record is ignored.
        if (!view()->armyGroupAfterWarPopup->parent())
            return;
        view()->armyGroupAfterWarPopup->removeFromParent();
        CustomPopUpManager::addDimmed(view()->armyGroupWarRewardPopup, view());
        view()->armyGroupWarRewardPopup->setData(*record);
    });
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &ArmyGroupWarController::onRequestFailed);
}

void ArmyGroupWarController::onRequestFailed(const std::string& service) {
    if (service == "battle_action")
        model()->isRejoining = false;
    // Only a failed ranking uses up what was awaited. If the player had merely asked for it, the
    // value is `Asked` and the failure does not lead him out.
    const Ranking awaited = service == "battle_rank" ? std::exchange(_awaitedRanking, Ranking::None) : Ranking::None;
    // Nothing else would lead out of a war that is over.
    const bool isLastStep = service == "battle_reward" || service == "cancel_family" || service == "get_areaInfo" ||
                            awaited == Ranking::AfterWar;
    // While a fight is still being shown, `onFightOver` takes care of the end instead.
    if (_isOver && !_isFighting && isShown() && isLastStep)
        backToGuild();
}

void ArmyGroupWarController::listenToAnswers() {
    // Wraps a handler so that answers are dropped until the window has been built, since the map
    // and the details belong to it.
    const auto whenBuilt = [this](const char* event, auto show) {
        model()->addEventListener(event, this, [this, show](Event&, const Value& data) {
            if (view()->isInitialized())
                show(data);
        });
    };
    // The event's own data is not used; the cities are taken from the model.
    whenBuilt("UpdateCities", [this](const Value&) { view()->map().updateCitiesInfo(model()->cities()); });
    whenBuilt("FactionResult", [this](const Value& data) {
        const auto faction = data.as<FamilyBattleFactionVO>();
        view()->details().setFaction(*faction);
        // Once the war is over, these are the times of the next one.
        if (_isOver)
            return;
        view()->map().clock().start(0, faction->familyTime, faction->familyTimeEnd);
        // A `familyTime` of 0 or less means that the war has begun. For a watcher the map has been
        // set as started in `onShown`, and that is left alone.
        if (!model()->isWatch)
            view()->map().setStarted(faction->familyTime <= 0);
    });
    whenBuilt("BattleAreaArmyResult", [this](const Value& data) {
        view()->details().setArmy(*data.as<FamilyBattleAreaArmVO>(), view()->map().areaId());
    });
    whenBuilt("BattleAreaAreaOccupyResult", [this](const Value& data) {
        view()->details().setCity(*data.as<FamilyBattleAreaOccupyVO>(), view()->map().areaId());
    });
    whenBuilt("UserDataResult", [this](const Value& data) { onUser(data.as<FamilyBattleUserInfoVO>()); });
    whenBuilt("OtherUserDataResult", [this](const Value& data) {
        view()->details().showCheckPeopleDetail(*data.as<FamilyBattleUserInfoVO>());
    });
}

// The window

void ArmyGroupWarController::onShown() {
    // Every time the window is shown it begins as if the war were on; `endWar` sets this again.
    _isOver = false;
    borrowChat();
    ArmyGroupWarCtiyCanvas& map = view()->map();
    map.updateCitiesInfo(model()->cities());
    // These may have come while the window was closed; `onNews` keeps them for this call.
    map.resetCitiesOpen(_strOpenCities);
    map.setWatching(model()->isWatch);
    // The flag holds for one showing only. It is cleared as it is read, so opening the window
    // again later does not count as coming back.
    const bool isRejoining = std::exchange(model()->isRejoining, false);
    map.setStarted(model()->isWatch || isRejoining);
    view()->details().begin(model()->isWatch);
    // The player picks up where he was: choosing a city, or waiting to be revived. In any other
    // state neither is shown.
    if (isRejoining && model()->openCoolTime == ArmyGroupWarModel::CHOOSING)
        map.chooseCity(ArmyGroupWarModel::CHOOSING);
    if (isRejoining && model()->openCoolTime == ArmyGroupWarModel::REVIVING)
        map.deadTimerPopup();
}

void ArmyGroupWarController::onGone() {
    _chat.giveBack();
    view()->map().reset();
    // A ranking that arrives after the window has gone then opens no popup.
    _awaitedRanking = Ranking::None;
    model()->isWatch = false;
}

void ArmyGroupWarController::leave() {
    // Three questions are possible: one for watchers, one while the clock is still ahead of the
    // start, and one for leaving during the war. The model is asked only after the player
    // confirms, and the window closes on "ExitBattleResult".
    const auto question = [this] {
        if (model()->isWatch)
            return "family_shifoulikai3";
        return view()->map().clock().isAhead() ? "family_shifoulikai" : "family_shifoulikai2";
    };
    CustomAlert::ask(*view(), text(question()), {this, [this] { model()->request("cancel_family"); }});
}

void ArmyGroupWarController::backToGuild() {
    auto* const guild = dynamic_cast<CorpsView*>(ModuleManager::getViewByName("corps"));
    // Whoever is there already is left where he is.
    if (!guild || guild->isOnStage())
        return;
    // Set before the view is opened, so that it is in place when the guild window appears.
    guild->flag = CorpsView::TO_BATTLE;
    ModuleManager::openByView(guild, false);
}

void ArmyGroupWarController::borrowChat() {
    constexpr double left = 30;
    constexpr double bottom = 12;
    // Puts the chat 30 from the left and 12 above the lower edge, so at y 628 in a window 640
    // high.
    _chat.borrowChat(*view(), {left, view()->height() - bottom});
}

// News

void ArmyGroupWarController::onNews(const Ref<FamilyComVO>& news) {
    // The order of the steps matters. What concerns the war as a whole is handled first, window or
    // not; what follows the check of `isShown` only draws on the map.
    const std::string& action = news->action;
    const bool isChoosing = action == FamilyComVO::WAR_BEGINS || action == FamilyComVO::NEXT_CHOICE;
    if (action == FamilyComVO::COME_BACK)
        return ModuleManager::openByView(view(), false);
    // Stored even without a window, for `onShown` to apply later.
    if (action == FamilyComVO::OPEN_CITIES)
        _strOpenCities = news->strAct;
    if (action == FamilyComVO::WAR_ENDS)
        return endWar(news->type);
    // Without a war there is nothing to watch or rank, so the player goes straight back and reads
    // the server's message there.
    if (action == FamilyComVO::NO_WAR) {
        _battle->abandon();
        backToGuild();
        return void(CustomAlert::show(news->strAct));
    }
    // Stands before the check of `isShown`, because a fight can begin while another window is
    // open.
    if (isChoosing)
        awaitFight();
    if (action == FamilyComVO::CITY_ENTERED)
        return enterCity(*news);
    if (action == FamilyComVO::OUT_OF_ATTEMPTS)
        return watch();
    if (!isShown())
        return;
    ArmyGroupWarCtiyCanvas& map = view()->map();
    if (action == FamilyComVO::OPEN_CITIES)
        map.resetCitiesOpen(_strOpenCities);
    if (isChoosing)
        map.chooseCity(news->type);
    if (action == FamilyComVO::WAR_BEGINS)
        map.showArrows();
    // `city` may return null for an unknown number, and the message is then dropped.
    if (action == FamilyComVO::ANY_CITY)
        if (ArmyGroupWarBulid* const city = map.city(news->type))
            city->addCoreMsg(news->strAct);
    if (action != FamilyComVO::OWN_CITY)
        return;
    // During a fight the map is out of sight, so the news waits for `onFightOver`. Only the latest
    // is kept.
    if (_isFighting)
        _coreRecord = news;
    else
        map.showCoreGet(news->strAct, news->type);
}

void ArmyGroupWarController::enterCity(const FamilyComVO& news) {
    if (isShown()) {
        view()->map().onAutoEntrtCity(news.type, news.strAct);
        view()->details().refresh();
    }
    // The battle is made ready before the server hears that the player is in the city, as a fight
    // may follow that message.
    awaitFight();
    model()->request("battle_action", Value::dictionary({{"battleAct", ArmyGroupWarModel::IN_CITY}}));
}

void ArmyGroupWarController::watch() {
    _battle->abandon();
    if (!isShown())
        return;
    // Set only while the window is shown, since `onGone`, which clears it, runs when the window
    // leaves.
    model()->isWatch = true;
    view()->map().setWatching(true);
}

// Fights

void ArmyGroupWarController::awaitFight() {
    _battle->prepare({.isAutoFinish = true});
}

void ArmyGroupWarController::listenToBattle() {
    _battle->addEventListener("BattleInit", this, &ArmyGroupWarController::onFightBegun);
    // The battle looks for the chat in the city.
    _battle->addEventListener("BattleStart", this, [this] { _chat.giveBack(); });
    _battle->addEventListener("BattleFinish", this, &ArmyGroupWarController::onFightOver);
}

void ArmyGroupWarController::onFightBegun() {
    // Set even without the window, because `endWar` must know that a fight is on and put off the
    // closing steps.
    _isFighting = true;
    // News left from an earlier fight, for instance one that was lost, must not appear after this
    // one.
    _coreRecord = nullptr;
    if (!isShown())
        return;
    view()->map().onCleanWaitingWar();
    view()->details().cleanPopup();
}

void ArmyGroupWarController::onFightOver(const std::string& result) {
    _isFighting = false;
    if (isShown())
        borrowChat();
    // Without a result the line was lost, and the server tells how the war goes on.
    if (result.empty())
        return _isOver ? showEnd() : void();
    model()->request("battle_action", Value::dictionary({{"battleAct", ArmyGroupWarModel::FIGHT_SHOWN}}));
    model()->request("battle_faction_info", Value::dictionary({{"userid", DataManager::userData->id}}));
    // The server has been told by now that the fight was shown; the steps for a win or a loss no
    // longer matter.
    if (_isOver)
        return showEnd();
    const bool isWon = result == "win";
    // Only noted here. The message waits for `onUser`, which knows how many attempts are left.
    _isShowLifeReduce = !isWon;
    if (!isShown())
        return;
    view()->details().refresh();
    ArmyGroupWarCtiyCanvas& map = view()->map();
    if (!isWon)
        return map.deadTimerPopup();
    map.setBattleWin();
    // Taken out as it is read, so that it is shown once. After a loss it is not shown at all.
    if (const Ref<FamilyComVO> news = std::exchange(_coreRecord, nullptr))
        map.showCoreGet(news->strAct, news->type);
}

void ArmyGroupWarController::onUser(const Ref<FamilyBattleUserInfoVO>& user) {
    ArmyGroupWarPersonalCanvas& personal = view()->details().personal();
    personal.setData(user);
    // The order of the two conditions counts: while the window is hidden the flag is not touched,
    // so the notice still comes with the next user data that finds it shown.
    if (isShown() && !std::exchange(model()->isCanAddCard, true))
        personal.showUnableToAddCard();
    // One message for each lost fight, however often the user data comes. With no attempts left
    // the text is a different one.
    if (std::exchange(_isShowLifeReduce, false))
        CustomAlert::alert(text(user->attemptsLeft() == 0 ? "family_meiyoushengming" : "family_siwangtishi"), {},
                           text("family_confirm"));
}

// The end

void ArmyGroupWarController::endWar(int state) {
    // The open cities belong to the war that is over and must not be applied when the next one is
    // shown.
    _strOpenCities.clear();
    // Kept for "CheckReward", which decides by it whether there is a reward to ask for.
    _stateOfWar = state;
    _isOver = true;
    _battle->abandon();
    // While a fight is on, `onFightOver` calls `showEnd` once it has finished.
    if (!_isFighting)
        showEnd();
}

void ArmyGroupWarController::showEnd() {
    // User data that arrives later must not bring up a message about lost attempts over the end of
    // the war.
    _isShowLifeReduce = false;
    watch();
    CustomAlert::show(text("family_juntuanzhanjieshu"));
    if (!isShown())
        return;
    view()->map().endWar();
    // First link of the chain: the answer goes to `onCities`, which asks for the ranking, and
    // `onRanks` opens the popup from which the reward is requested.
    model()->request("get_areaInfo");
}

void ArmyGroupWarController::onCities(const Ref<FamilyAreaListVO>& cities) {
    // City data that comes during the war is not meant for the closing steps.
    if (!isShown() || !_isOver)
        return;
    view()->map().setSmog(false);
    view()->map().updateCitiesInfo(cities->familyInfo);
    // Set before the request, so that `onRanks` opens the popup with the way to the reward.
    _awaitedRanking = Ranking::AfterWar;
    model()->request("battle_rank");
}

void ArmyGroupWarController::onRanks(const Ref<Collection>& ranks) {
    // Each expectation serves one answer. A ranking that nobody awaits, or that finds the window
    // gone, is dropped.
    const Ranking awaited = std::exchange(_awaitedRanking, Ranking::None);
    if (awaited == Ranking::None || !isShown())
        return;
    if (awaited == Ranking::Asked) {
        CustomPopUpManager::addDimmed(view()->armyGroupWarRankPopup, view());
        return view()->armyGroupWarRankPopup->setRanks(ranks);
    }
    // The popup after the war also gets the cities, unlike the plain ranking above.
    CustomPopUpManager::addDimmed(view()->armyGroupAfterWarPopup, view());
    view()->armyGroupAfterWarPopup->setRankData(ranks, model()->cities());
}

}
