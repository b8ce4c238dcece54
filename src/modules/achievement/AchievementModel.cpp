/*
 * Keeps the achievements grouped by class and sends claims. A list in reply to "openAchievement"
 * rebuilds the groups and announces them. The reply to a claim shows the rewards found in the
 * groups still held, then asks for the list again, so that the new flags come from the server.
 */
#include "modules/achievement/AchievementModel.h"

#include "server/MessageTypes.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

void AchievementModel::initialize() {
    addService("openAchievement", AchievementCmd::GET_ACHIEVE_INFO, &AchievementModel::onAchievements);
    addService("getAwardAchievement", AchievementCmd::GET_ACHIEVE_REWARD, &AchievementModel::onClaimed,
               {.onceEach = "openAchievement"});
}

void AchievementModel::onAchievements(const Value& reply) {
    // The list itself is the reply; a refusal has a head.
    if (!reply.asArray()) {
        isAgreed(reply);
        return;
    }
    // Cleared after the reply has proved to be a list, so a refusal leaves the former classes in
    // place.
    _classes.clear();
    for (const Ref<AchieveInfoVO>& entry : toRecords<AchieveInfoVO>(reply))
        classOf(*entry).ach_class_data.push_back(entry);
    dispatchEventWith("openAchievementResult");
}

AchieveClassInfoVO& AchievementModel::classOf(const AchieveInfoVO& entry) {
    // Classes stand in the order of their first entry: entries of the classes 2, 1, 2 give class 2
    // with two entries, then class 1 with one.
    const auto known =
        std::ranges::find(_classes, entry.ach_class_id, [](const auto& one) { return one->ach_class_id; });
    if (known != _classes.end())
        return **known;
    _classes.push_back(make<AchieveClassInfoVO>());
    _classes.back()->ach_class_id = entry.ach_class_id;
    _classes.back()->ach_class_name = entry.ach_class_name;
    return *_classes.back();
}

void AchievementModel::claim(const Ref<AchieveInfoVO>& entry) {
    request("getAwardAchievement",
            Value::dictionary({{"ach_id", entry->ach_type_id}, {"ach_qua", entry->ach_quality}}));
}

void AchievementModel::onClaimed(const Ref<ActionResult>&, const Value& sent) {
    for (const Ref<AchieveClassInfoVO>& one : _classes)
        for (const Ref<AchieveInfoVO>& entry : one->ach_class_data)
            if (entry->ach_type_id == sent["ach_id"].toInt() && entry->ach_quality == sent["ach_qua"].toInt())
                RewardListTip::show(entry->awards());
    // Comes after the search, since its reply replaces the entries that are searched above.
    request("openAchievement");
}

}
