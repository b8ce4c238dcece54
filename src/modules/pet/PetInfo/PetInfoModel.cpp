/*
 * Sends the requests for feeding, merging and battle and turns the replies into events. Some
 * replies are completed on the way: foods are sorted, filled up with kinds the player lacks and
 * given their item data, and a preview gets back the id it was asked with. Feeding sets off a
 * second request, so the feeding window is refilled through the same event that opened it.
 */
#include "modules/pet/PetInfo/PetInfoModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

void complete(RoleItemData& food) {
    if (const Ref<ItemData> item = DataManager::getItemByID(food.item_id))
        food.copy(*item);
}

/// What a new level has brought, a line each.
std::string describe(const PetInheritanData& change) {
    const auto grown = [](std::int32_t from, std::int32_t to) {
        return std::to_string(from) + "→" + std::to_string(to);
    };
    std::string lines = text("petInfo_feedLvUp", change.new_pet_lv);
    for (const std::string& gain : {text("petInfo_akUp", change.ak_add), text("petInfo_crUp", change.cr_add),
                                    text("petInfo_skillNumUp", grown(change.ori_skill_num, change.new_skill_num)),
                                    text("petInfo_giftLvUp", grown(change.ori_gift_lv, change.new_gift_lv))})
        lines += "#!br#<font color='#3CFF00'>" + gain + "</font>";
    return lines;
}

}

void PetInfoModel::initialize() {
    const Rules once{.success = Success::AnyResult, .once = ListenerAsks};
    addService("openPetFeeding", PetCmd::GET_PET_FEED_INFO, &PetInfoModel::onFeedingOpened,
               {.success = Success::AnyValue});
    addService("petFeed", PetCmd::PET_FEED, &PetInfoModel::onFed, once);
    addService("viewLvUp", PetCmd::VIEW_PET_UP_DATA, &PetInfoModel::onBonuses);
    addService("petInheritance", PetCmd::PET_INHERITANCE, &PetInfoModel::onMerged, once);
    addService("petOnBattle", PetCmd::SET_PET_UP, &PetInfoModel::onChanged, once);
    addService("getPetChange", PetCmd::GET_PET_CHANGE, &PetInfoModel::onPreview, {.success = Success::AnyValue});
}

void PetInfoModel::onFeedingOpened(const Ref<PetFeedInfo>& info) {
    std::vector<Ref<RoleItemData>>& foods = info->food_list;
    std::ranges::stable_sort(foods, {}, &RoleItemData::quality);
    for (const Ref<RoleItemData>& food : foods)
        complete(*food);
    // With at least as many entries as kinds nothing is filled in, as 0 skips the loop. Otherwise
    // each place is compared with petFoods: with kinds A, B, C and foods A, C, place 1 holds C, so
    // B is inserted there and C moves to 2, where it matches. This relies on petFoods having the
    // order of the sorted foods.
    const std::size_t kinds = foods.size() < petFoods.size() ? petFoods.size() : 0;
    for (std::size_t i = 0; i < kinds; ++i) {
        if (i < foods.size() && foods[i]->item_id == petFoods[i])
            continue;
        const auto missing = make<RoleItemData>();
        missing->item_id = missing->tid = petFoods[i];
        complete(*missing);
        foods.insert(foods.begin() + static_cast<std::ptrdiff_t>(i), missing);
    }
    dispatchEventWith("getPetFeed", info);
}

void PetInfoModel::onFed(const Ref<PetFeedReply>& reply, const Value& sent) {
    request("openPetFeeding", Value::dictionary({{"pet_id", sent["pet_id"]}}));
    dispatchEventWith("PetsChanged");
    const Ref<PetInheritanData>& change = reply->change_info;
    // A meal need not bring a new level; the message appears only when the level has changed.
    if (change && change->ori_pet_lv != change->new_pet_lv)
        CustomAlert::show(describe(*change));
}

void PetInfoModel::onPreview(const Ref<PetInheritanData>& change, const Value& sent) {
    // Taken from the request, so that the listener can tell which offered pet the preview belongs
    // to.
    change->oblation_obj = sent["oblation_obj"].toInt();
    dispatchEventWith("setPetChange", change);
}

void PetInfoModel::onBonuses(const Value& rows, const Value& sent) {
    if (isAgreed(rows, Success::AnyValue))
        dispatchEventWith("setviewLvUp", rows);
    else if (!rows.isNull())
        fail("viewLvUp", sent);
}

}
