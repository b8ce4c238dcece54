#include "modules/scene/RatingPrompt.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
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
    return std::to_string(date.tm_year + 1900) + "-" + std::to_string(date.tm_mon) + "-" + std::to_string(date.tm_mday);
}

}

void askForRating(int level) {
    if (level < 15 || level % 5 != 0)
        return;
    const Ref<KeyValueStore> store = KeyValueStore::open("LastDate");
    const std::string date = today();
    if (store->get("lastDate").toText() == date)
        return;
    store->set("lastDate", date);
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
