/*
 * Turns a new level into at most one question a day. A fitting level marks the question as due,
 * and each change of pop-ups then schedules a look half a second later. The first look that finds
 * neither guide nor pop-up takes the mark away, so other looks still pending do nothing.
 */
#include "modules/scene/RatingPrompt.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "engine/net/SystemBrowser.h"
#include "engine/storage/KeyValueStore.h"
#include "platform/PlatformManager.h"

#include <ctime>

namespace game {

namespace {

/// The date without leading zeros, its month counted from 0, as the stored ones have it.
std::string today() {
    const std::time_t now = std::time(nullptr);
    const std::tm date = *std::localtime(&now);
    // tm_year counts from 1900 and tm_mon from 0, so 15 March 2024 becomes "2024-2-15".
    return std::to_string(date.tm_year + 1900) + "-" + std::to_string(date.tm_mon) + "-" + std::to_string(date.tm_mday);
}

/// True once a day, also when the program is started anew.
bool takeTodaysTurn() {
    const Ref<KeyValueStore> store = KeyValueStore::open("LastDate");
    const std::string date = today();
    if (store->get("lastDate").toText() == date)
        return false;
    // Stored before the question appears, so the day is used up whatever the answer.
    store->set("lastDate", date);
    return true;
}

void ask() {
    const auto onAnswer = [](SystemKit::Answer answer) {
        if (answer == SystemKit::Answer::Confirm)
            openInBrowser(DataManager::getLinkByName("GooglePlay_comment"));
    };
    PlatformManager::system().ask({.message = text("comment"),
                                   .title = text("comment_title"),
                                   .confirm = text("comment_confirm"),
                                   .cancel = text("comment_cancel")},
                                  Callback<SystemKit::Answer>(onAnswer));
}

}

RatingPrompt::RatingPrompt() {
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, [this](Event&, const Value& change) {
        if (change["type"].toText() == "level")
            onLevel(change["value"].toInt());
    });
    CustomPopUpManager::stage()->addEventListener(CustomPopUpManager::CHANGED, this, &RatingPrompt::onPopUpsChanged);
}

void RatingPrompt::onLevel(int level) {
    // 15 and 20 pass; 10 is too low, and 17 leaves a remainder of 2.
    if (level < 15 || level % 5 != 0)
        return;
    _isDue = true;
    // With nothing open there may be no pop-up change to wait for, so the first look is scheduled
    // here.
    onPopUpsChanged();
}

void RatingPrompt::onPopUpsChanged() {
    // One pop-up often follows another.
    if (_isDue)
        UpdateManager::instance().delayCall({this, &RatingPrompt::askWhenFree}, 0.5);
}

void RatingPrompt::askWhenFree() {
    if (!_isDue || FeatureLinks::current().isGuideActing || CustomPopUpManager::hasPopUps(CustomPopUpManager::stage()))
        return;
    // Cleared even if today's turn is gone: the question is then dropped until the next fitting
    // level.
    _isDue = false;
    if (takeTodaysTurn())
        ask();
}

}
