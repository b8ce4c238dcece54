/*
 * Takes the server's messages about a battle, holds its state and tells the view and the
 * controller by events. An opening, new or resumed, passes through open and takeSides before it is
 * announced; the records after it go through receive into the stream, followed by "Action". When
 * another battle opens after the present one is decided but before its module is gone, it waits in
 * _next with its records until a new model gets them in begin. BattleInfoData is shared with the
 * rest of the game, and its marks isUnderWay and isInBattle decide what an incoming message may
 * change.
 */
#include "modules/battle/BattleModel.h"

#include "core/Module.h"
#include "core/ResourceManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "engine/base/Random.h"
#include "modules/battle/records/ResultRecords.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

/// Stands in a list of cards for one that has no picture.
constexpr std::int32_t emptyCard = 100000;
/// More do not fit the screen; a wrong number must not use up the memory.
constexpr std::int32_t mostRows = 8;
constexpr std::int32_t secondsUntilSurrender = 180;
constexpr std::int32_t firstScene = 3101;
constexpr std::size_t sceneCount = 10;

constexpr std::uint32_t ownColor = 0x00FF00;
constexpr std::uint32_t allyColor = 0xFFFFFF;
constexpr std::uint32_t enemyColor = 0xFF0000;

// A scene of 0 draws one of ten, from "scene-3101" to "scene-3110"; another number is used as it
// is.
std::string backgroundOf(std::int32_t scene) {
    if (scene == 0)
        scene = firstScene + static_cast<std::int32_t>(Random::below(sceneCount));
    return "scene-" + std::to_string(scene);
}

/// The name becomes a part of a path, and some come from the server.
bool isAtlasName(const std::string& name) {
    // The cast is needed because std::isalnum is undefined for negative values, which a char
    // beyond ASCII can have. Dots and slashes do not pass: "scene-3104" is accepted, "../battle"
    // is not.
    const auto isAllowed = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '-'; };
    return !name.empty() && std::ranges::all_of(name, isAllowed);
}

// Digits only, so an empty text and "-5" are no numbers here.
bool isNumber(const std::string& text) {
    return !text.empty() && text.find_first_not_of("0123456789") == std::string::npos;
}

}

void BattleModel::initialize() {
    // Created at rest: open starts it, and tick stops it when nothing is left to count.
    _timer = make<Timer>(Callback<>(this, &BattleModel::tick), 1000);
    addStreamServices();
    addCommandServices();
}

void BattleModel::addStreamServices() {
    constexpr Rules silent{.waiting = Waiting::Hidden};
    addService("init", BattlePushCmd::BATTLE_INIT, &BattleModel::onOpening, silent);
    addService("round", BattlePushCmd::BATTLE_NEXT_ROUND, &BattleModel::onCards, silent);
    addService("action", BattlePushCmd::BATTLE_ACTION, &BattleModel::onActions, silent);
    addService("result", BattlePushCmd::BATTLE_FINISH, &BattleModel::onResult, silent);
    addService("listCard", BattlePushCmd::BATTLE_LIST, &BattleModel::onExchange, silent);
    addService("readyUser", BattlePushCmd::BATTLE_READY, &BattleModel::onReadyUser, silent);
    addService("shuffleCard", BattlePushCmd::BATTLE_SHUFFLE_CARD, &BattleModel::onShuffleOffers, silent);
    addService("endShuffle", BattlePushCmd::BATTLE_END_SHUFFLE, &BattleModel::onShuffleEnded, silent);
    addService("surrender", BattlePushCmd::BATTLE_SURRENDER, &BattleModel::onSurrender, silent);
    addService("arenaReward", BattleFinishCmd::ARENA_FIGHT_FINISH, &BattleModel::onReward<BattleArenaRewardData>,
               silent);
    addService("arenaRankReward", BattleFinishCmd::ARENA_RANK_FINISH, &BattleModel::onReward<BattleArenaRankRewardData>,
               silent);
    addService("mapReward", BattleFinishCmd::FIGHT_NPC_FINISH, &BattleModel::onMapReward, silent);
    addService("skyReward", BattleFinishCmd::SKY_CITY_FINISH, &BattleModel::onSkyReward, silent);
}

// A handler with a second parameter also gets what was sent. That is how a failure can name its
// request and how onAutoEnd learns which mode was asked for.
void BattleModel::addCommandServices() {
    constexpr Rules silent{.waiting = Waiting::Hidden};
    addService("sendCard", BattleCmd::SEND_CARD, &BattleModel::onCardSent, silent);
    addService("endRound", BattleCmd::END_ROUND, &BattleModel::onRoundEnded, silent);
    addService("setAuto", BattleCmd::SET_AUTO, &BattleModel::onAuto, silent);
    addService("setManual", BattleCmd::SET_MANUAL, &BattleModel::onManual, silent);
    addService("removeArmy", BattleCmd::REMOVE_CARD, &BattleModel::onAnswer, silent);
    addService("giveup", BattleCmd::SURRENDER, &BattleModel::onAnswer, silent);
    addService("countDown", BattleCmd::COUNT_DOWN);
    addService("autoEnd", BattleCmd::AUTO_FIGHT, &BattleModel::onAutoEnd, silent);
    addService("beginCount", BattleCmd::BEGIN_COUNT, &BattleModel::onBeginCount, silent);
    addService("ownRound", BattleCmd::OWN_ROUND);
    // Nothing else may be begun while it is awaited.
    addService("report", BattleCmd::REPORT, &BattleModel::onReport);
    addService("userShuffle", BattleCmd::USER_SHUFFLE, &BattleModel::onShuffled, silent);
    addService("shuffleEnd", BattleCmd::SHUFFLE_END);
    addService("loadEnd", BattleCmd::LOAD_END);
    addService("reload", BattleCmd::RELOAD_INFO, &BattleModel::onReload);
}

// Clears the shared marks as well. The next battle may therefore open only after this model is
// disposed of, or its fresh state would be wiped.
void BattleModel::dispose() {
    _timer->stop();
    BattleInfoData::current().clear();
    ServerModel::dispose();
}

void BattleModel::onOpening(const Value& message) {
    if (!isOpen()) {
        open(message);
        return announceOpening();
    }
    // While the battle is undecided, no other may take its place, and the same key is just the
    // present opening told again.
    if (BattleInfoData::current().isUnderWay || message["key"].toText() == battleKey)
        return log("Another battle opens while this one is on");
    // Starts with an empty list of news; an opening that waited before is replaced together with
    // its records.
    _next = {message, {}};
}

// The opening must come first, because it sets the point after which the stream continues. The
// news follow in the order of their arrival, and as nothing waits in this model, receive stores
// them instead of putting them aside again.
void BattleModel::begin(const NextBattle& battle) {
    onOpening(battle.opening);
    for (const auto& [kind, message] : battle.news)
        receive(kind, message);
}

void BattleModel::open(const Value& message) {
    BattleInfoData::current().isUnderWay = true;
    // What came until now was for something else, such as a stage that was swept.
    reward = nullptr;
    BattleInfoData::current().type = 0;
    battleKey = message["key"].toText();
    shuffleFlag = message["shuffle_flag"].toBool();
    isTeach = message["is_teach"].toBool();
    // Kept between 1 and mostRows: 0 becomes 1 and 50 becomes 8.
    rowNum = std::clamp(message["newer_line"].toInt(), 1, mostRows);
    deadRound = message["dead_round"].toInt();
    countNum = message["count_down"].toInt();
    // Only room battles make the player wait before giving up. For a resumed battle onReload
    // replaces this with the time that is left.
    surrenderCount = isRoomBattle() ? secondsUntilSurrender : 0;
    _timer->start();
    _readyBattle = message["battle_vo"]["list"];
    _stream.continueAfter(message["sn_battle"].toInt());
    takeSides(message);
    // Reads the shared sceneID, so whoever wants a certain background must have set it before
    // open.
    battleBg = backgroundOf(BattleInfoData::current().sceneID);
    for (const std::string& atlas : {battleBg, std::string("battle"), std::string("battleEffect")})
        addResource(atlas);
}

// The order counts: addUsers finds the player's side, chooseOwner needs both lists, and paintNames
// and the search for readyStatus need the owner that was chosen.
void BattleModel::takeSides(const Value& message) {
    addCardResources(message["ak_card"]);
    addCardResources(message["df_card"]);
    addUsers(message["ak_user"], true);
    addUsers(message["df_user"], false);
    chooseOwner();
    paintNames();
    for (const char* side : {"ak_card_list", "df_card_list"})
        for (const Ref<BattleStatusData>& status : toRecords<BattleStatusData>(message[side]))
            if (!readyStatus && status->id == ownerID)
                readyStatus = status;
}

// Called last in both ways of opening, so that listeners find the state complete. The module is
// told only when somebody listens for it.
void BattleModel::announceOpening() {
    dispatchEventWith("InitView");
    if (owner() && owner()->hasEventListener("BattleInit"))
        owner()->dispatchEventWith("BattleInit");
}

void BattleModel::addCardResources(const Value& cards) {
    for (std::size_t i = 0; i < cards.size(); ++i) {
        const std::int32_t id = cards[i]["id"].toInt();
        // Placeholders and ids without a card are passed over, so one unknown card does not keep
        // the others from loading.
        const Ref<CardData> card = id == emptyCard ? nullptr : DataManager::getCardByID(id);
        if (!card)
            continue;
        // A skill card adds the pictures of its skills only, other cards their own as well.
        if (!card->isSkill)
            addResource(card->res);
        for (const Ref<SkillData>& skill : card->skills)
            addResource(skill->res);
    }
}

void BattleModel::addUsers(const Value& users, bool isAttackers) {
    std::vector<Ref<BattleUserData>>& side = isAttackers ? akUsers : dfUsers;
    side = toRecords<BattleUserData>(users);
    // A negative id belongs to a player that the computer plays.
    const bool hasComputer = std::ranges::any_of(side, [](const auto& user) { return user->id < 0; });
    for (const Ref<BattleUserData>& user : side) {
        // These marks describe the player's own side. In a replay of strangers nobody matches, and
        // chooseOwner settles isAttack instead.
        if (user->id == DataManager::userData->id) {
            isAttack = isAttackers;
            isAutoEnd = user->auto_flag == 1;
            isWithNPC = hasComputer;
        }
        if (isNumber(user->img_id) && textToNumber(user->img_id) != 0)
            addResource(user->img_id);
        if (!user->pet_info["name"].toText().empty())
            addPet(*user, isAttackers);
    }
}

void BattleModel::addPet(BattleUserData& user, bool isAttackers) {
    const Value& pet = user.pet_info;
    // Written into pet_info itself, so whoever reads the pet later finds its master's name there.
    if (Dictionary* const fields = pet.asDictionary())
        fields->set("host", user.name);
    const auto addSkill = [this](const Value& id) {
        // An id of 0 stands for no skill and is not looked up.
        if (const Ref<SkillData> skill = id.toInt() ? DataManager::getPetSkillByID(id.toInt()) : nullptr)
            addResource(skill->res);
    };
    for (std::size_t i = 0; i < pet["skill_info"].size(); ++i)
        addSkill(pet["skill_info"][i]["id"]);
    addSkill(pet["gift_info"]);
    addResource(pet["pid"].toText());

    // The pet enters as an action made here, in the form of the other battle actions. It gets its
    // master's position and direction 1 for attackers or -1 for defenders.
    const auto join = make<BattleActionData>();
    join->action = ActionStatus::PET_JOIN;
    join->card_type = CardType::PET;
    join->tid = pet["id"].toInt();
    join->id = pet["pid"].toInt();
    join->userid = pet["user_id"].toInt();
    join->pos_x = user.pos_x;
    join->pos_y = user.pos_y;
    join->direction = isAttackers ? 1 : -1;
    _pets.push_back(join);
}

void BattleModel::chooseOwner() {
    ownerID = DataManager::userData->id;
    // The player stays the owner in his own battles, in replays he took part in, and when a side
    // is empty and has no first user to offer.
    if (!isReportPlaying || getUserData(ownerID) || akUsers.empty() || dfUsers.empty())
        return;
    // A replay of strangers is seen from one side: from the attackers when the first defender is a
    // computer player, otherwise by an even draw.
    isAttack = dfUsers.front()->id < 0 || Random::below(2) == 0;
    ownerID = (isAttack ? akUsers : dfUsers).front()->id;
}

void BattleModel::paintNames() {
    for (const Ref<BattleUserData>& user : isAttack ? akUsers : dfUsers)
        user->name_color = user->id == ownerID ? ownColor : allyColor;
    for (const Ref<BattleUserData>& user : isAttack ? dfUsers : akUsers)
        user->name_color = enemyColor;
}

// Names that are no atlas names are dropped silently. Repeated ones are kept once, since many
// cards share a picture or a skill.
void BattleModel::addResource(const std::string& name) {
    if (isAtlasName(name) && std::ranges::find(_needLoadResource, name) == _needLoadResource.end())
        _needLoadResource.push_back(name);
}

void BattleModel::receive(BattleStream::Kind kind, const Value& message) {
    // Once another battle waits, new records belong to it and must not reach the stream of the
    // present one.
    if (!_next.opening.isNull())
        return void(_next.news.emplace_back(kind, message));
    _stream.store(kind, message);
    checkOutcome();
    dispatchEventWith("Action");
}

// A complete stream is not enough: until the battle is on screen it stays under way, and onStart
// asks again after setting isInBattle. Once the mark is gone, onOpening can accept the next
// battle.
void BattleModel::checkOutcome() {
    BattleInfoData& battle = BattleInfoData::current();
    if (battle.isInBattle && _stream.isComplete())
        battle.isUnderWay = false;
}

void BattleModel::onReadyUser(const Value& message) {
    const std::int32_t id = message["user_id"].toInt();
    readyUserMap.insert(id);
    // Before the screen is there the id is only remembered, and onBeginCount tells it later.
    if (BattleInfoData::current().isInBattle)
        dispatchEventWith("UpdateReadyUser", id);
    else
        _needReady = true;
    if (message["force_auto"].toBool() && id == ownerID)
        dispatchEventWith("SetAutoFight");
}

void BattleModel::onShuffleOffers(const Value& offers) {
    for (const Ref<BattleUserShuffle>& offer : toRecords<BattleUserShuffle>(offers))
        if (offer->user_id == DataManager::userData->id)
            return dispatchEventWith("ReturnUserShuffle", offer);
}

void BattleModel::onShuffleEnded(const Value& isEnded) {
    if (!isEnded.toBool())
        return;
    shuffleFlag = false;
    dispatchEventWith("EndShuffle");
}

void BattleModel::onSurrender(const Value& result) {
    // In a replay a surrender is the result itself. In a live battle it is only announced here,
    // and the result has its own service.
    if (isReportPlaying)
        return onResult(result);
    dispatchEventWith("Surrender", toRecord<BattleResultData>(result));
}

void BattleModel::onMapReward(const Value& message) {
    const auto given = toRecord<BattleMapRewardData>(message);
    if (!given)
        return;
    // Reward and type are stored before the event, so that its listeners can already read them.
    reward = given;
    BattleInfoData::current().type = given->battle_type;
    owner()->dispatchEventWith("MapRewardCallback", message);
}

void BattleModel::onSkyReward(const Value& message) {
    onReward<BattleSkyCityRewardData>(message);
    dispatchEventWith("skyCityFinishCallback", message);
}

void BattleModel::onCardSent(const Value& reply, const Value& sent) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    // Told for a refusal as well, with the sent data, so that listeners can see which card the
    // answer is about.
    dispatchEventWith("ReturnSendCard", Value::dictionary({{"data", head}, {"parameter", sent}}));
    if (!head->isSuccess())
        fail("sendCard", sent);
}

void BattleModel::setAutoFight(const Value& reply, bool isAuto) {
    // The mode changes only with the server's yes; a refusal leaves isAutoFight as it was.
    if (!isAgreed(reply))
        return dispatchEventWith("SetManualOrAutoFail");
    isAutoFight = isAuto;
    dispatchEventWith(isAuto ? "SetAutoFightSucc" : "SetManualFightSucc");
    CustomAlert::show(text(isAuto ? "battle-zidong" : "battle-shoudong"));
}

void BattleModel::onAutoEnd(const Value& reply, const Value& sent) {
    if (!isAgreed(reply, Success::One, Refusal::Logged))
        return;
    isAutoEnd = sent["a2"].toInt() == 1;
    CustomAlert::show(text(isAutoEnd ? "battle-zidongjieshu" : "battle-shoudongjieshu"));
    dispatchEventWith("ReturnAutoEnd");
}

void BattleModel::onBeginCount(const Value& reply, const Value& sent) {
    // A null reply counts as a yes. A refusal is reported with the sent turn, which the controller
    // needs to repeat it.
    if (!reply.isNull() && !isAgreed(reply, Success::AnyValue, Refusal::Logged))
        fail("beginCount", sent);
    // Read and cleared in one step, so the remembered ids are told once and later answers skip the
    // loop.
    if (!std::exchange(_needReady, false))
        return;
    // Walks over a copy: a listener that starts a new count would clear readyUserMap during the
    // loop, now that _needReady is false.
    for (const std::int32_t id : std::set(readyUserMap))
        dispatchEventWith("UpdateReadyUser", id);
}

void BattleModel::onReport(const Value& reply) {
    if (!ActionResult::headOf(reply)->isSuccess())
        fail("report");
}

void BattleModel::onShuffled(const Value& reply) {
    if (isAgreed(reply))
        dispatchEventWith("ReturnShuffleCard", reply);
}

void BattleModel::onReload(const Value& reply) {
    if (isOpen())
        return log("The battle that should be resumed is on");
    DataManager::reConectFight_flag = 0;
    const Value& exchange = reply["cardinfo"];
    // Both the opening and the board are needed. Without one of them the request fails before any
    // state is touched, and the controller ends the battle.
    if (reply["fightinfo"].isNull() || exchange.isNull())
        return fail("reload");
    // Must precede open, which chooses the background by it.
    BattleInfoData::current().sceneID = reply["bg_id"].toInt();
    open(reply["fightinfo"]);
    if (isRoomBattle())
        surrenderCount = reply["sur_time"].toInt();
    // The board is the one from before this exchange.
    _stream.store(BattleStream::Kind::Exchange, exchange);
    // Replaces the position that open has set. With an exchange numbered 12 the stream continues
    // after 11, so the exchange just stored is the next to be played.
    _stream.continueAfter(exchange["sn_battle"].toInt() - 1);
    takeDeadCards(exchange["list"]);
    announceOpening();
}

void BattleModel::takeDeadCards(const Value& statuses) {
    for (const Ref<BattleStatusData>& status : toRecords<BattleStatusData>(statuses)) {
        // Only the owner's first status with dead cards is used; the others are passed over.
        if (status->id != ownerID || status->dead_list.size() == 0)
            continue;
        for (std::size_t i = 0; i < status->dead_list.size(); ++i)
            if (const Ref<CardData> card = DataManager::getCardByID(status->dead_list[i]["id"].toInt(), true))
                addDeadCard(card);
        return;
    }
}

void BattleModel::resetCountDown() {
    // Ids that still wait for onBeginCount must outlast the new count; otherwise the old turn's
    // are dropped.
    if (!_needReady)
        readyUserMap.clear();
    curCount = countNum;
    isCountDown = true;
}

void BattleModel::tick() {
    if (isCountDown) {
        // Several ticks may be taken at once, so the rest is held at 0: 2 less 3 gives 0.
        curCount = std::max(0, curCount - Timer::tickCount());
        if (curCount == 0) {
            // Turned off before the request, so that one count asks the server once. The event
            // below still shows the 0.
            isCountDown = false;
            request("countDown", Value::dictionary({{"a1", DataManager::userData->id}, {"a2", curRound}}));
        }
        dispatchEventWith("UpdateCountDown");
    }
    if (surrenderCount > 0) {
        surrenderCount = std::max(0, surrenderCount - Timer::tickCount());
        dispatchEventWith("UpdateSurrenderCount");
    }
    // Here countNum is the full length of a turn, not what is left of it. The timer has to run on
    // between turns, because resetCountDown does not start it; it stops only where turns have no
    // limit and the wait for surrender is over.
    if (countNum == 0 && surrenderCount == 0)
        _timer->stop();
}

}
