#pragma once

#include "data/records/Cards.h"
#include "modules/role/EquipSlots.h"
#include "modules/role/RoleRecords.h"
#include "server/ServerModel.h"

#include <array>

namespace game {

/// The player's bag, equipment and statistics. Cells and slots are `RoleItemData` that stay for the whole run: what
/// changes is their content, so that only the changed ones are drawn again. An empty one has no `item_id`.
///
/// Services: "openRole", "arrange" and "expandBag"; "setUpEquip" and "removeEquip" with {tid, equip_type};
/// "repairEquip" with {tid, equip_type, charge_type}; "sellOne" with {tid, num}; "usedItem" with {tid, num}, and for an
/// item that lets the player choose a card, its id as `schang`; "apCardChoose" with {item_id} asks which cards those
/// are; "preChange" asks for the price of a class change, "changeCareer" with {career_id} makes it.
///
/// Events: "InitView" when "openRole" was answered; "SetUpEquipSucc", "RemoveEquipSucc", "RepairEquipSucc",
/// "SellItemSucc", "UsedItemSucc", "ArrangeSucc" and "ChangeProfessionSucc"; "UpdateTotalAccount" when the bag has
/// grown; "ReturnPrechange" with the kind of price; "ShowEquipAbilityChange" with a list of `RoleEquipChangeData`;
/// "UpdateUserInfo" when the player's values have changed; "GetApCardChooseResult" when other cards are offered,
/// "ChooseApCardResult" when one was taken.
class RoleModel : public ServerModel {
public:
    static constexpr int BAG_SIZE = 80;
    static constexpr int EXPANSION = 5;

    RoleModel();
    void initialize() override;

    const Ref<Collection>& allItemCollection() const { return _allItemCollection; }
    const Ref<Collection>& leftEquipCollection() const { return _equipment.left(); }
    const Ref<Collection>& rightEquipCollection() const { return _equipment.right(); }
    /// Null until the first answer.
    const Ref<RoleUserData>& userData() const { return _userData; }
    /// How many cells are unlocked, and how many hold something.
    int userBagNum() const { return _userBagNum; }
    int usedBagNum() const;

    /// The slot for an `equip_type`; null when there is none.
    Ref<RoleItemData> getEquip(int equipType) const { return _equipment.find(equipType); }
    Ref<RoleItemData> getItemDataByTID(int tid) const;
    /// The first free cell, or null.
    Ref<RoleItemData> getEmptyItemData() const;

    /// The item lets the player choose one of several cards.
    static bool isCardChoice(const ItemData& item) { return item.item_id >= 1111427 && item.item_id <= 1111434; }
    /// The offered `CardData` that pass the filter.
    const Ref<Collection>& allApCardCollection() const { return _allApCardCollection; }
    /// Shows only the offered cards of one race; 0 for all.
    void pickCardSet(int career);

private:
    void onOpened(const Ref<RoleReply>& reply);
    void onArranged(const Ref<RoleReply>& reply);
    void onSetUp(const Ref<RoleReply>& reply, const Value& sent);
    void onRemoved(const Ref<RoleReply>& reply, const Value& sent);
    void onRepaired(const Value& reply);
    void onSold(const Ref<RoleReply>& reply, const Value& sent);
    void onUsed(const Ref<RoleReply>& reply, const Value& sent);
    void onExpanded(const Value& reply);
    /// So many are open from now on, or more.
    void openCells(int count);
    void onPrice(const Ref<RoleReply>& reply);
    void onCareerChanged(const Ref<ActionResult>& reply, const Value& sent);
    void onCardsOffered(const Value& reply);
    void onPlayerChanged(const Value& change);

    void layOut(const std::vector<Ref<RoleItemData>>& items);
    /// The list that holds the cell or slot draws it again.
    void refresh(const Ref<RoleItemData>& place);
    /// What the server tells does not fit what is known here: everything is asked for again.
    void reload() { request("openRole"); }
    void takeUserInfo(const Ref<RoleUserData>& userInfo);
    void takeFromBag(int tid, int count);
    void changeAbility(const Ref<RoleItemData>& oldItem, const Ref<RoleItemData>& newItem);

    void onGettedItem(const std::vector<Ref<UsedItemReward>>& rows);
    void addToBag(const UsedItemReward& row);

    Ref<Collection> _allItemCollection;
    const EquipSlots _equipment;
    Ref<RoleUserData> _userData;
    int _userBagNum;
    std::vector<Ref<CardData>> _allApCard;
    const Ref<Collection> _allApCardCollection = make<Collection>();
    int _careerSelected = -1;
};

}
