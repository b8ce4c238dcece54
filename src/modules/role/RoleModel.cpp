/*
 * Holds the player's bag, worn equipment and role data, and keeps them in step with the server.
 * Opening and arranging lay everything out anew from a full list of items. Most other replies do
 * not bring the new state, so their handlers repeat the change locally from the request that was
 * sent, and call `reload()` when their data does not fit. Bag cells and equipment slots are
 * lasting objects: only their content changes, and `refresh()` has to follow for the lists to show
 * it. Events then tell the view what has happened.
 */
#include "modules/role/RoleModel.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

namespace {

// Swaps the contents, not the objects, because both places have to stay where they are in their
// collections. The temporary copy is needed since the first `copy()` overwrites `one`.
void exchange(RoleItemData& one, RoleItemData& other) {
    const auto kept = make<RoleItemData>();
    kept->copy(one);
    one.copy(other);
    other.copy(*kept);
}

/// One of the statistics that equipment raises.
struct Statistic {
    const char* label;
    std::int32_t ItemData::* base;
    std::int32_t ItemData::* perLevel;

    // A base of 100 with 20 per level makes 160 at level 3.
    std::int32_t totalOf(const RoleItemData& item) const { return item.*base + item.intensifyLv * item.*perLevel; }
};
constexpr Statistic statistics[] = {{"role_heroBaoji", &ItemData::h_baoji, &ItemData::i_h_baoji},
                                    {"role_heroHp", &ItemData::hp, &ItemData::i_hp},
                                    {"role_armyBaoji", &ItemData::s_baoji, &ItemData::i_s_baoji},
                                    {"role_armyGedang", &ItemData::s_gedang, &ItemData::i_s_gedang}};

Value changeLine(const Statistic& statistic, std::int32_t change, RoleEquipChangeData::Type type) {
    const auto line = make<RoleEquipChangeData>();
    // The sign follows from the type, which is why the number itself is written without one: a
    // loss of -20 reads " -20".
    const char* const sign = type == RoleEquipChangeData::LOSS ? " -" : " +";
    line->wordStr = text(statistic.label) + sign + std::to_string(std::abs(change));
    line->changeType = type;
    return line;
}

/// Broken wings do nothing for who wears them.
bool isWorking(const Ref<RoleItemData>& item) {
    // Null stands for an empty slot and counts as not working.
    return item && (item->equip_type != ItemData::WINGS || item->durable > 0);
}

/// The map that was used leads to a cave, which is a dungeon for one. False when the player must not enter yet.
bool enterTreasureCave(const UsedItemReward& row) {
    // Two special values of `tid` are answers rather than items, and have to be checked before the
    // cave is opened.
    constexpr int usedUpToday = 99999;
    constexpr int levelTooLow = 88888;
    if (row.tid == levelTooLow) {
        CustomAlert::show(text("role_caveLevelLow"));
        return false;
    }
    if (row.tid == usedUpToday) {
        CustomAlert::show(text("copy_jinrixunbaocishuyiyongwan"));
        // True although no cave opens, so that the caller goes on with the other rows.
        return true;
    }
    ModuleManager::closeAllModule();
    ModuleManager::openByName("copy");
    // For such a row `id` is the dungeon to enter.
    ModuleEvents::MAKE_DUNGEON_ROOM.send(Value::dictionary({{"copy_id", row.id}, {"room_pass", ""}}));
    return true;
}

}

// Creates all cells at once, locked ones included. With a `bag_num` of 30 the cells 0 to 29 are
// open and the rest wait for `openCells()`.
RoleModel::RoleModel() : _userBagNum(DataManager::userData->bag_num) {
    std::vector<Ref<RoleItemData>> cells;
    for (int i = 0; i < BAG_SIZE; ++i) {
        cells.push_back(make<RoleItemData>());
        cells.back()->isOpenGrid = i < _userBagNum;
    }
    _allItemCollection = make<Collection>(cells);
}

void RoleModel::initialize() {
    addService("openRole", RoleCmd::OPEN_USER_BAG_ITEM, &RoleModel::onOpened, {.refusal = Refusal::Logged});
    constexpr Rules paying{.once = "openRole"};
    addService("arrange", RoleCmd::SORT_OUT, &RoleModel::onArranged, paying);
    addService("setUpEquip", RoleCmd::SET_UP_ITEM, &RoleModel::onSetUp, paying);
    addService("removeEquip", RoleCmd::SET_DOWN_ITEM, &RoleModel::onRemoved, paying);
    addService("repairEquip", RoleCmd::CHARGE_ITEM_TIME, &RoleModel::onRepaired, paying);
    addService("sellOne", RoleCmd::SELL_ONE_ITEM, &RoleModel::onSold, paying);
    addService("sellAll", RoleCmd::BATCH_SELL_ITEM);
    addService("usedItem", RoleCmd::USED_ITEM, &RoleModel::onUsed, paying);
    addService("apCardChoose", RoleCmd::AP_CARD_CHOOSE, &RoleModel::onCardsOffered);
    addService("expandBag", RoleCmd::EXPAND_BAG, &RoleModel::onExpanded, paying);
    addService("preChange", RoleCmd::PRE_CHANGE, &RoleModel::onPrice);
    addService("changeCareer", RoleCmd::CHANGE_CAREER, &RoleModel::onCareerChanged, paying);
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, &RoleModel::onPlayerChanged);
}

// Counts by `tid`, so an item that the item table does not know takes up room too.
int RoleModel::usedBagNum() const {
    return static_cast<int>(std::ranges::count_if(_allItemCollection->items(),
                                                  [](const Value& cell) { return cell.as<RoleItemData>()->tid != 0; }));
}

// Returns the first match in the order of the cells, or null. Worn items are not searched. An
// empty cell has `tid` 0, on which `getEmptyItemData()` relies.
Ref<RoleItemData> RoleModel::getItemDataByTID(int tid) const {
    for (const Value& cell : _allItemCollection->items())
        if (const auto item = cell.as<RoleItemData>(); item->tid == tid)
            return item;
    return nullptr;
}

Ref<RoleItemData> RoleModel::getEmptyItemData() const {
    // A cell with an unknown item has no `item_id` either.
    return getItemDataByTID(0);
}

// Callers need not know whether the place is a cell or a slot, so all three lists are told.
void RoleModel::refresh(const Ref<RoleItemData>& place) {
    for (const auto& list : {_allItemCollection, _equipment.left(), _equipment.right()})
        list->updateItem(place);
}

void RoleModel::takeUserInfo(const Ref<RoleUserData>& userInfo) {
    // A reply without user data leaves the former values in place.
    if (userInfo)
        _userData = userInfo;
}

// Replaces the whole content of bag and equipment. Filled places are emptied first, as the new
// list may leave some of them unused.
void RoleModel::layOut(const std::vector<Ref<RoleItemData>>& items) {
    for (const auto& list : {_allItemCollection, _equipment.left(), _equipment.right()})
        for (const Value& place : list->items())
            if (const auto item = place.as<RoleItemData>(); item->tid != 0) {
                item->clear();
                list->updateItem(place);
            }
    // Advances for bag items only. With a bag item, a worn one and another bag item, the first
    // goes to cell 0, the second to its slot and the third to cell 1.
    int cell = 0;
    for (const Ref<RoleItemData>& item : items) {
        if (!item)
            continue;
        // Done before the copy below, so that the place also receives what the item table adds.
        EquipSlots::complete(*item);
        const Ref<RoleItemData> place =
            item->is_on == 0 ? _allItemCollection->get(cell++).as<RoleItemData>() : getEquip(item->equip_type);
        // Happens with more bag items than cells, or with an `equip_type` that has no slot. The
        // remaining items are still placed.
        if (!place) {
            log("No place for the item " + std::to_string(item->tid));
            continue;
        }
        place->copy(*item);
        refresh(place);
    }
}

void RoleModel::onOpened(const Ref<RoleReply>& reply) {
    // The answer to an expansion may have been lost with the line.
    openCells(DataManager::userData->bag_num);
    layOut(reply->itemInfoArray);
    takeUserInfo(reply->userInfo);
    dispatchEventWith("InitView");
}

void RoleModel::onArranged(const Ref<RoleReply>& reply) {
    layOut(reply->itemInfoArray);
    dispatchEventWith("ArrangeSucc");
}

// The reply does not tell where the items are now; both places are found from the request.
void RoleModel::onSetUp(const Ref<RoleReply>& reply, const Value& sent) {
    const Ref<RoleItemData> cell = getItemDataByTID(sent["tid"].toInt());
    const Ref<RoleItemData> slot = getEquip(sent["equip_type"].toInt());
    takeUserInfo(reply->userInfo);
    if (cell && slot) {
        // Must come before the exchange, after which `slot` holds the new item and `cell` the old
        // one.
        changeAbility(slot->item_id == 0 ? nullptr : slot, cell);
        // The item worn until now lands in the cell that the new one leaves; with an empty slot
        // the cell becomes empty.
        exchange(*cell, *slot);
        // The flags belong to the places and are therefore set after the contents have been
        // swapped.
        slot->is_on = 1;
        cell->is_on = 0;
        refresh(cell);
        refresh(slot);
    } else {
        reload();
    }
    dispatchEventWith("SetUpEquipSucc");
}

void RoleModel::onRemoved(const Ref<RoleReply>& reply, const Value& sent) {
    const Ref<RoleItemData> slot = getEquip(sent["equip_type"].toInt());
    const Ref<RoleItemData> cell = getEmptyItemData();
    // Without an item in the slot or a cell to take it, the bag here differs from the server's and
    // is loaded again.
    if (slot && slot->item_id != 0 && cell) {
        // Called while the slot still holds the item, because its values are what the player
        // loses.
        changeAbility(slot, nullptr);
        cell->copy(*slot);
        cell->is_on = 0;
        slot->clear();
        refresh(cell);
        refresh(slot);
    } else {
        reload();
    }
    takeUserInfo(reply->userInfo);
    dispatchEventWith("RemoveEquipSucc");
}

// Compares the totals of two items and sends one line per statistic. Null stands for no item, and
// broken wings count as none. From 120 to 140 gives a gain of 20; taking off an item with 120
// gives a loss of 120.
void RoleModel::changeAbility(const Ref<RoleItemData>& oldItem, const Ref<RoleItemData>& newItem) {
    const bool hasOld = isWorking(oldItem);
    const bool hasNew = isWorking(newItem);
    std::vector<Value> lines;
    for (const Statistic& statistic : statistics) {
        // The old item decides which statistics are listed, and the new one does so when no
        // working item was worn before.
        const RoleItemData* const first = hasOld ? oldItem.get() : hasNew ? newItem.get() : nullptr;
        if (!first || first->*statistic.base <= 0)
            continue;
        const std::int32_t change =
            (hasNew ? statistic.totalOf(*newItem) : 0) - (hasOld ? statistic.totalOf(*oldItem) : 0);
        // Equal totals of two working items count as a gain and read " +0".
        const bool isLoss = change < 0 || !hasNew;
        lines.push_back(changeLine(statistic, change, isLoss ? RoleEquipChangeData::LOSS : RoleEquipChangeData::GAIN));
    }
    dispatchEventWith("ShowEquipAbilityChange", Value::array(std::move(lines)));
}

// Takes the raw reply because it checks success itself: the server's message is shown in either
// case, but data changes only on success.
void RoleModel::onRepaired(const Value& reply) {
    if (ActionResult::headOf(reply)->isSuccess()) {
        const Value& repaired = reply["itemInfoArray"][0];
        // The repaired item may lie in the bag or be worn. The bag is searched by `tid`, and only
        // then is the slot taken by `equip_type`.
        Ref<RoleItemData> item = getItemDataByTID(repaired["tid"].toInt());
        if (!item)
            item = getEquip(repaired["equip_type"].toInt());
        if (item) {
            item->durable = repaired["durable"].toInt();
            refresh(item);
        } else {
            reload();
        }
        takeUserInfo(toRecord<RoleUserData>(reply["userInfo"]));
        dispatchEventWith("RepairEquipSucc");
    }
    showMessage(*ActionResult::headOf(reply));
}

// Taking 2 from a stack of 5 leaves 3; taking the last ones empties the cell, which can then be
// filled again.
void RoleModel::takeFromBag(int tid, int count) {
    const Ref<RoleItemData> item = getItemDataByTID(tid);
    if (!item)
        return reload();
    item->num -= count;
    if (item->num <= 0)
        item->clear();
    refresh(item);
}

void RoleModel::onSold(const Ref<RoleReply>&, const Value& sent) {
    takeFromBag(sent["tid"].toInt(), sent["num"].toInt());
    dispatchEventWith("SellItemSucc");
}

void RoleModel::onUsed(const Ref<RoleReply>& reply, const Value& sent) {
    const int tid = sent["tid"].toInt();
    const Ref<RoleItemData> item = getItemDataByTID(tid);
    // Only a request completed with a chosen card has `schang`, and its success closes the popup
    // for the choice.
    if (!sent["schang"].isNull())
        dispatchEventWith("ChooseApCardResult");
    // The server says by itself when a map is used up.
    if (!item || item->item_type != ItemData::TREASURE_MAP)
        takeFromBag(tid, sent["num"].toInt());
    // Comes after the used item has been taken away, so that a cell it left empty can receive one
    // of the goods.
    onGettedItem(reply->returnItemVO);
    dispatchEventWith("UsedItemSucc");
}

void RoleModel::onGettedItem(const std::vector<Ref<UsedItemReward>>& rows) {
    ReceivedGoods received;
    for (const Ref<UsedItemReward>& row : rows) {
        if (!row)
            continue;
        // Such a row leads to a cave and is no goods, so it never enters the bag or the list of
        // what was received.
        if (row->type == "CANGB") {
            if (!enterTreasureCave(*row))
                return;
            continue;
        }
        // Goods of other types are only listed; they take no cell.
        if (row->type == "item")
            addToBag(*row);
        received.addGranted(*row);
    }
    received.show();
}

void RoleModel::addToBag(const UsedItemReward& row) {
    Ref<RoleItemData> item = getItemDataByTID(row.tid);
    if (item) {
        // The same `tid` means the same stack, so it grows instead of taking another cell.
        item->num += row.num;
        return refresh(item);
    }
    item = getEmptyItemData();
    // With no cell left, the server's view of the bag is fetched instead.
    if (!item)
        return reload();
    item->tid = row.tid;
    item->item_id = row.id;
    item->num = row.num;
    // Needs the `item_id` set above, by which the item table is searched.
    EquipSlots::complete(*item);
    refresh(item);
    // The row does not say how worn they are.
    if (item->equip_type == ItemData::WINGS)
        reload();
}

void RoleModel::onCardsOffered(const Value& reply) {
    // Emptied before the reply is checked, so that a refusal does not leave the cards of an
    // earlier offer behind.
    _allApCard.clear();
    _allApCardCollection->removeAll();
    if (!isAgreed(reply, Success::AnyResult))
        return;
    const Value& ids = reply["listvo"];
    // Ids for which there is no card are left out.
    for (std::size_t i = 0; i < ids.size(); ++i)
        if (const Ref<CardData> card = DataManager::getCardByID(ids[i].toInt()))
            _allApCard.push_back(card);
    // `_allApCard` keeps the full offer, while the collection holds what is shown and may be
    // narrowed by `pickCardSet()`.
    _allApCardCollection->setItems(_allApCard);
    dispatchEventWith("GetApCardChooseResult");
}

// Filters the offered cards by career, with 0 for all of them. Choosing the same career again does
// nothing.
void RoleModel::pickCardSet(int career) {
    if (career == _careerSelected)
        return;
    _careerSelected = career;
    std::vector<Value> cards;
    // Starts from the full offer, not from what is shown; otherwise going from one career to
    // another would leave no cards.
    for (const Ref<CardData>& card : _allApCard)
        if (career == 0 || Value(card->career).toInt() == career)
            cards.emplace_back(card);
    _allApCardCollection->setItems(std::move(cards));
    dispatchEventWith("GetApCardChooseResult");
}

void RoleModel::onExpanded(const Value& reply) {
    // The new size is worked out here, by adding one expansion to the cells open so far. The
    // server's message is shown whether or not it worked.
    if (ActionResult::headOf(reply)->result != 0)
        openCells(_userBagNum + EXPANSION);
    showMessage(*ActionResult::headOf(reply));
}

// Takes the new total, not the number to add, and never locks a cell again. With 40 open and a
// count of 45, the cells with index 40 to 44 are opened.
void RoleModel::openCells(int count) {
    if (count <= _userBagNum)
        return;
    // `_userBagNum` is also the index of the first locked cell, and it ends at `BAG_SIZE` at the
    // latest.
    for (; _userBagNum < std::min(count, BAG_SIZE); ++_userBagNum) {
        const auto cell = _allItemCollection->get(_userBagNum).as<RoleItemData>();
        cell->isOpenGrid = true;
        refresh(cell);
    }
    dispatchEventWith("UpdateTotalAccount");
}

void RoleModel::onPrice(const Ref<RoleReply>& reply) {
    // For this service the answer is carried by the reply's `type`.
    dispatchEventWith("ReturnPrechange", reply->type);
}

void RoleModel::onCareerChanged(const Ref<ActionResult>& reply, const Value& sent) {
    // The career is taken from the request and written to both the shared user data and this
    // model's own.
    const int career = sent["career_id"].toInt();
    DataManager::userData->career_id = career;
    if (_userData) {
        _userData->career_id = career;
        // The reply's `gold` is an amount to subtract, not the new balance: 500 with a reply of
        // 120 leaves 380.
        _userData->gold -= reply->gold;
    }
    // A gem that paid for it has left the bag.
    reload();
    dispatchEventWith("ChangeProfessionSucc");
}

void RoleModel::onPlayerChanged(const Value& change) {
    // There is nothing to update before the first reply with user data. The field is chosen by the
    // name in `type`, and the event is sent only if `set()` reports success.
    if (_userData && _userData->set(change["type"].text(), change["value"]))
        dispatchEventWith("UpdateUserInfo");
}

}
