/*
 * Turns a stored post into parameters, sees that the player is logged in to the network, posts,
 * and then deals with the reward. `offer` and `invite` both end in `share`, which leaves the
 * parameters in `_pending`; `post` takes them from there, at once or after the login.
 */
#include "platform/Sharing.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/alerts/SharePopup.h"

namespace game {

namespace {

/// The post whose text heads every other one.
constexpr const char* greeting = "goodGame";

/// Null for a post that the data files lack.
Value postOf(const std::string& id, const std::vector<Value>& values) {
    // Both records are needed: the caption is the greeting's, while the post's own caption becomes
    // the description after its placeholders are filled.
    const Ref<ShareData> content = DataManager::getShareDataById(id);
    const Ref<ShareData> head = DataManager::getShareDataById(greeting);
    if (!content || !head)
        return nullptr;
    return Value::dictionary({{"name", content->name},
                              {"caption", head->caption},
                              {"description", fillPlaceholders(content->caption, values)},
                              {"link", content->link},
                              {"picture", content->picture}});
}

}

void Sharing::share(const Value& parameters) {
    // Stored before the login, which answers later. A newer call replaces what was waiting, and a
    // refused login leaves it there.
    _pending = parameters;
    SocialKit& network = PlatformManager::system().social();
    if (network.isLoggedIn())
        return post();
    const auto onLoggedIn = [this](bool isLoggedIn) {
        if (isLoggedIn)
            post();
    };
    network.logIn({"email"}, {this, onLoggedIn});
}

void Sharing::offer(const std::string& question, const std::string& post, const std::vector<Value>& values) {
    // Filled now and copied into the handler, so a later yes posts these values.
    const Value parameters = postOf(post, values);
    if (!parameters.isNull())
        SharePopup::show(question, {this, [this, parameters] { share(parameters); }});
}

void Sharing::invite() {
    if (const Value parameters = postOf(greeting, {}); !parameters.isNull())
        share(parameters);
}

void Sharing::post() {
    // A second login that was under way finds nothing more to post.
    if (const Value parameters = std::exchange(_pending, {}); !parameters.isNull())
        PlatformManager::system().social().post(parameters, {this, &Sharing::onPosted});
}

void Sharing::onPosted(SocialKit::Outcome outcome) {
    if (outcome != SocialKit::Outcome::Posted || !DataManager::userData)
        return;
    // Zero earns only the success message; another value goes to the server as `stype`.
    const int reward = DataManager::userData->shareState;
    if (reward == 0) {
        CustomAlert::alert(text("share_success"));
        return;
    }
    if (Module* const settings = ModuleManager::registerModule("setting"))
        settings->model()->request("fackbookShareReward", Value::dictionary({{"stype", reward}}));
}

}
