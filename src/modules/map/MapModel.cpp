/*
 * Turns the server's replies about the campaign into the world pages, the chapter in hand and the
 * star exchange list, and tells listeners of each change by events. A reply with the world leads
 * into initOpenMap, which may ask for a chapter; that one lands in onMap and is announced by
 * showChapter. A decided fight changes the held chapter in place and goes through showChapter too.
 * The chosen chapter and page are shared through FeatureLinks, and npc_id and fightType must name
 * the fought stage and difficulty before fightNpcFinishCallback runs.
 */
#include "modules/map/MapModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

#include <ranges>

namespace game {

namespace {

using Opening = FeatureLinks::MapOpening;

/// The campaign ends here; nobody has written the chapters beyond.
constexpr std::int32_t lastChapter = 160040;
/// The chapters before it open too fast to be worth a post.
constexpr std::int32_t firstSharedChapter = 160003;

}

void MapModel::initialize() {
    PlatformManager::line().addEventListener("Entered", this, [this] { ++_starBalances; });
    // A new level can open a difficulty whose lower one was beaten long ago, so the held chapter
    // is gone through again.
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, [this](const Value& change) {
        if (change["type"].toText() == "level" && _mapData)
            for (const Ref<ArmyInfoData>& stage : _mapData->armyInfo)
                openDifficulties(*stage);
    });
    // Without this the flag would outlive the failed request, and a chapter opened later could
    // jump on to a stage unasked.
    addEventListener(REQUEST_FAILED, this, [this](RequestEnd& end) {
        if (end.service == "openMap")
            _isStageAwaited = false;
    });
    addService("openWorldMap", MapCmd::OPEN_WORLD_MAP, &MapModel::onWorldMap);
    addService("openMap", MapCmd::OPEN_MAP, &MapModel::onMap,
               {.success = Success::AnyResult, .waiting = Waiting::Hidden});
    // Sends the same command as openMap, but its handler takes the star number alone and leaves
    // the chapter in hand untouched.
    addService("countStars", MapCmd::OPEN_MAP, &MapModel::onStarsCounted,
               {.success = Success::AnyResult, .waiting = Waiting::Hidden});
    addService("openAward", MapCmd::OPEN_AWARD_LIST, &MapModel::onAward);
    addService("fightNpc", MapCmd::FIGHT_NPC, &MapModel::onFight, {.once = ComesAsNews});
    addService("openBuyOrder", MapCmd::PRE_BUY_ORDERS, &MapModel::onPurchases);
    addService("buyOrder", MapCmd::BUY_ORESERS, &MapModel::onOrdersBought,
               {.success = Success::AnyResult, .once = "openBuyOrder"});
    addService("openQuickFight", MapCmd::PRE_FAST_BATTLE, &MapModel::onQuickFight);
    addService("quickFight", MapCmd::FAST_BATTLE, &MapModel::onQuickFought, {.once = ComesAsNews});
    addService("setStar", MapCmd::OPEN_STAR, &MapModel::onStars);
    addService("starChangeCard", MapCmd::CHANGE_CARD, &MapModel::onStarChanged,
               {.success = Success::AnyResult, .once = ListenerAsks});
}

// The world

void MapModel::onWorldMap(const Value& reply) {
    const Array* const chapters = reply["worldMapListArray"].asArray();
    if (!chapters)
        return fail("openWorldMap");
    FeatureLinks& links = FeatureLinks::current();
    // Read before the loop, since the loop itself sets mapId. Each open entry then overwrites the
    // one before: with 160001 and 160002 open in that order, the choice ends at 160002.
    const bool isFirst = links.mapId == 0;
    _worldPages.clear();
    for (const Value& entry : chapters->items) {
        const Ref<WorldMapData> chapter = DataManager::getWorldMapByID(entry["map_id"].toInt());
        if (!chapter || chapter->index < 0)
            continue;
        chapter->open_type = entry["open"].toInt();
        const auto page = static_cast<std::size_t>(chapter->index);
        // Entries may come in any page order. Index 2 in an empty world makes three pages, and the
        // first two stay empty until their chapters come. A negative index was skipped above, as
        // it would turn huge once unsigned.
        if (_worldPages.size() <= page)
            _worldPages.resize(page + 1);
        _worldPages[page].push_back(chapter);
        if (isFirst && chapter->open_type != 0) {
            links.mapId = chapter->id;
            links.worldIndex = chapter->index;
        }
    }
    initOpenMap();
}

// Without pages it asks for the world and returns true; onWorldMap calls it again when the reply
// is in.
bool MapModel::initOpenMap() {
    if (_worldPages.empty()) {
        request("openWorldMap");
        return true;
    }
    FeatureLinks& links = FeatureLinks::current();
    const Opening opening = links.mapOpening;
    if (opening == Opening::None)
        return false;
    const bool hasChapter = opening != Opening::World && links.mapId != 0;
    if (hasChapter) {
        if (opening != Opening::Chapter)
            chooseNewestChapter();
        _isStageAwaited = opening == Opening::NewestStage;
        request("openMap", Value::dictionary({{"map_id", links.mapId}}));
    }
    dispatchEventWith("openWorldMapResult");
    return hasChapter;
}

// Searches backwards from the last chapter of the last page and takes the first that is open and
// within the player's level. If none fits, the links keep their earlier choice.
void MapModel::chooseNewestChapter() const {
    for (const auto& page : _worldPages | std::views::reverse)
        for (const Ref<WorldMapData>& chapter : page | std::views::reverse)
            if (chapter->open_type != 0 && chapter->open_level <= DataManager::userData->level) {
                FeatureLinks::current().mapId = chapter->id;
                FeatureLinks::current().worldIndex = chapter->index;
                return;
            }
}

// The chapter

void MapModel::onMap(const Ref<ChapterData>& chapter) {
    // Empty entries go first, so that the numbers below have no gaps and stages can be used
    // without a null check. A chapter without stages is refused because isLast reads the final
    // one. Until these checks pass, the former chapter stays in hand.
    std::erase(chapter->armyInfo, nullptr);
    if (!chapter->mapData || chapter->armyInfo.empty())
        return fail("openMap");
    std::int32_t number = 0;
    for (const Ref<ArmyInfoData>& stage : chapter->armyInfo)
        stage->num_id = ++number;
    chapter->listData = make<Collection>(chapter->armyInfo);
    _mapData = chapter;
    ++_starBalances;
    showChapter();
}

void MapModel::showChapter() {
    Ref<ArmyInfoData> newest;
    for (const Ref<ArmyInfoData>& stage : _mapData->armyInfo) {
        // The last open stage in the list wins: open values of 1, 1, 0 give the second.
        if (stage->open != 0)
            newest = stage;
        if (stage->id == _mapData->keyStage() && stage->is_beat != 0)
            openNextChapter(*stage);
    }
    dispatchEventWith("openMapResult");
    // The flag is cleared even when no stage is open. This event follows "openMapResult" because
    // MapView::setWarpathWin takes the stage window away when it shows a chapter.
    if (std::exchange(_isStageAwaited, false) && newest)
        dispatchEventWith("openFightWinResult", newest);
}

void MapModel::openNextChapter(const ArmyInfoData& keyStage) {
    FeatureLinks& links = FeatureLinks::current();
    const BaseMapData& held = *_mapData->mapData;
    const bool isOnLastPage = links.worldIndex + 1 == static_cast<std::int32_t>(_worldPages.size());
    if (held.map_id == lastChapter && isOnLastPage && _mapData->isLast(keyStage))
        return;
    const Ref<WorldMapData> next = held.next_map_id ? DataManager::getWorldMapByID(held.next_map_id) : nullptr;
    if (!next)
        return;
    links.worldIndex = next->index;
    for (const auto& page : _worldPages)
        for (const Ref<WorldMapData>& chapter : page) {
            // showChapter comes here again whenever the key stage is already beaten. Skipping a
            // chapter that is open keeps the events and the share from being repeated.
            if (chapter->id != next->id || chapter->open_type == 1)
                continue;
            chapter->open_type = 1;
            // With 160002 in hand no share is due; with 160003 it is, provided that npc_id is the
            // chapter's last stage.
            _isShareDue = held.map_id >= firstSharedChapter && npc_id == _mapData->armyInfo.back()->id;
            dispatchEventWith("setMapLight");
            dispatchEventWith("openWorldMapResult");
        }
}

// A stage

void MapModel::onAward(const Value& reply) {
    if (reply.isNull())
        return;
    const auto awards = toRecord<StageAwards>(reply);
    awards->awardData = DataManager::getNpcAwardMapByID(npc_id);
    if (!awards->awardData)
        awards->awardData = make<NpcAwardData>();
    auto& difficulties = awards->awardData->AwardArr;
    // Gives each of the three difficulties a list, empty if the game data has none. The loop stops
    // at the shorter side, so a reply with two entries leaves the third difficulty's flags as they
    // were.
    difficulties.resize(3);
    for (std::size_t i = 0; i < std::min(difficulties.size(), reply["awardList"].size()); ++i)
        for (const Ref<BaseNpcAwardData>& award : difficulties[i])
            award->flag = reply["awardList"][i]["flag"].toInt();
    dispatchEventWith("openAwardResult", awards);
}

bool MapModel::isStarted(const Value& reply, const char* failure) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    if (head->result != 0)
        return true;
    dispatchEventWith(failure, head);
    return false;
}

void MapModel::onFight(const Value& reply, const Value& sent) {
    if (!isStarted(reply, "fightNpcFail"))
        return fail("fightNpc", sent);
    dispatchEventWith("fightNpcResult", sent);
}

void MapModel::fightNpcFinishCallback(const Value& reward) {
    if (!_mapData)
        return;
    const Ref<ArmyInfoData> stage = _mapData->stage(npc_id);
    if (stage && reward["win_flag"].toInt() != 0) {
        if (!_mapData->isLast(*stage)) {
            // num_id counts from 1 and the vector from 0, so it is already the index of the
            // following stage: the third has num_id 3, and index 3 is the fourth. The isLast check
            // keeps it in range.
            const Ref<ArmyInfoData>& next = _mapData->armyInfo[static_cast<std::size_t>(stage->num_id)];
            next->open = 1;
            if (!next->type_army.empty())
                next->type_army.front()->is_open = 1;
            _mapData->listData->updateItem(next);
        }
        stage->is_beat = 1;
        for (const Ref<ArmyLevelTypeData>& difficulty : stage->type_army)
            if (difficulty->army_type_level == fightType)
                difficulty->is_beat = 1;
        // Must follow the is_beat changes, which it reads. The list is told last, so that it
        // redraws the stage with its newly opened difficulties.
        openDifficulties(*stage);
        _mapData->listData->updateItem(stage);
    }
    // Stars may have been counted since the chapter came.
    _mapData->mapData->star_num = DataManager::userData->star_num;
    showChapter();
}

void MapModel::openDifficulties(const ArmyInfoData& stage) {
    const Ref<NpcInfoData> info = DataManager::getNpcInfoByID(stage.id);
    // The smaller size keeps both arrays in range, and a stage without game data gives 0, which
    // skips the loop. Index 0 is left alone, having no difficulty below it.
    const std::size_t known = info ? std::min(stage.type_army.size(), info->typeLevelArr.size()) : 0;
    for (std::size_t i = 1; i < known; ++i)
        if (stage.type_army[i - 1]->is_beat != 0 && DataManager::userData->level >= info->typeLevelArr[i])
            stage.type_army[i]->is_open = 1;
}

void MapModel::onQuickFight(const Value& reply) {
    if (!isStarted(reply, "openQuickFightFail"))
        return;
    if (const auto reward = toRecord<QuickRewardListData>(reply["quickRewardListVO"]))
        dispatchEventWith("quickFightResult", reward);
}

void MapModel::onQuickFought(const Value& reply) {
    if (isStarted(reply, "quickFightFail"))
        dispatchEventWith("quickFightFinishResult");
}

// Stamina

void MapModel::onPurchases(const Value& reply) {
    if (reply["proc"].isNull())
        return;
    _purchases = reply["proc"].toInt();
    dispatchEventWith("openBuyOrderResult", _purchases);
}

void MapModel::onOrdersBought(const Ref<ActionResult>& reply) {
    // Bought stamina arrives negative, so -20 is shown as 20.
    CustomAlert::show(text("map_buyOrderAlert1", reply->gold, -reply->orders));
    dispatchEventWith("openBuyOrderResult", ++_purchases);
    dispatchEventWith("buyOrderResult");
}

// Stars

void MapModel::onStars(const Value& reply) {
    if (!isAgreed(reply, Success::AnyResult))
        return;
    _starList->setItems(toRecords<MapChangeListVO>(reply["starListVO"]));
    dispatchEventWith("setStarResult");
}

void MapModel::onStarsCounted(const Ref<ChapterData>& chapter) {
    if (!chapter->mapData)
        return;
    // Counted before the value is stored, so that whoever reacts to the new number already finds
    // the higher count.
    ++_starBalances;
    DataManager::userData->updateValue("star_num", chapter->mapData->star_num);
}

void MapModel::onStarChanged(const Ref<ActionResult>&, const Value& sent) {
    for (const Value& item : _starList->items()) {
        const Ref<MapChangeListVO> chapter = item.as<MapChangeListVO>();
        if (chapter->map_id != sent["map_id"].toInt())
            continue;
        for (Ref<ChangeCardInfoVO>& card : chapter->card_list)
            if (card && card->cid == sent["cid"].toInt()) {
                // Lists within lists redraw only what is another record.
                card = clone(card);
                card->flag = ChangeCardInfoVO::Taken;
                // The price leaves the local balance at once: a card with p 30 lowers star_num by
                // 30.
                DataManager::userData->addValue("star_num", -card->p);
            }
        _starList->updateItem(item);
    }
    dispatchEventWith("setStarResult");
}

}
