/*
 * Answers from two flags and an alert. A login succeeds at once unless the kit is set to broken,
 * and a post waits for the player's button and turns it into an outcome. Posting does not ask
 * whether anybody is logged in.
 */
#include "platform/DesktopSocial.h"

#include "core/ResourceManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void DesktopSocial::logIn(const std::vector<std::string>&, Callback<bool> onDone) {
    log("Social network: log in");
    _isLoggedIn = !_isBroken;
    onDone(_isLoggedIn);
}

void DesktopSocial::post(const Value& parameters, Callback<Outcome> onDone) {
    log("Social network: post " + parameters["name"].toText());
    if (_isBroken)
        return onDone(Outcome::Failed);
    // OK counts as Posted, and any other answer as Cancelled.
    const auto onAnswer = [onDone](std::uint32_t answer) {
        onDone(answer == CustomAlert::OK ? Outcome::Posted : Outcome::Cancelled);
    };
    // An invitation says the same in both.
    const bool isRepeated = parameters["caption"] == parameters["description"];
    const std::string question =
        text("share_desktop", parameters["caption"], isRepeated ? Value("") : parameters["description"]);
    CustomAlertClassics::show(question, true, CustomAlert::CloseHandler(onAnswer));
}

}
