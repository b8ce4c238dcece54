#pragma once

#include "platform/SystemKit.h"

#include <map>

namespace game {

/// A desktop has no native alerts that fit a game, so its questions are the game's own alerts. It has no protected
/// storage that is always there either: secrets are forgotten when the program ends.
class DesktopKit : public SystemKit {
public:
    DeviceInfo deviceInfo() override;
    void ask(const Question& question, Callback<Answer> onAnswer) override;
    void restart(const std::string& message, const std::string& button) override;
    std::string secret(const std::string& name) override;
    void setSecret(const std::string& name, const std::string& value) override;

private:
    std::map<std::string, std::string> _secrets;
};

}
