#pragma once

#include "platform/DeviceInfo.h"
#include "platform/PushKit.h"
#include "platform/SocialKit.h"
#include "platform/StoreKit.h"
#include "platform/TrackingKit.h"

namespace game {

/// What the device's own system does for the game. Every platform brings its own; a desktop has `DesktopKit`.
class SystemKit : public RefCounted {
public:
    /// The program's exit code that asks for another start.
    static constexpr int RESTART = 64;

    virtual DeviceInfo deviceInfo() = 0;

    /// The button that the player chose.
    enum class Answer { Confirm, Cancel };
    struct Question {
        std::string message;
        std::string title;
        std::string confirm;
        std::string cancel;
    };
    /// Asks in a box that does not depend on the game's own screens.
    virtual void ask(const Question& question, Callback<Answer> onAnswer) = 0;
    /// Tells the player, and starts the program anew after the button.
    virtual void restart(const std::string& message, const std::string& button) = 0;

    /// Storage that other programs cannot read. Empty when there is nothing under the name.
    virtual std::string secret(const std::string& name) = 0;
    /// An empty text removes what was there.
    virtual void setSecret(const std::string& name, const std::string& value) = 0;

    /// The outside services of this device. Each stays the same one.
    virtual StoreKit& store() = 0;
    virtual SocialKit& social() = 0;
    virtual TrackingKit& tracking() = 0;
    virtual PushKit& push() = 0;
};

}
