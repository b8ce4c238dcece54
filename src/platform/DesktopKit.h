#pragma once

#include "platform/DesktopPush.h"
#include "platform/DesktopSocial.h"
#include "platform/DesktopStore.h"
#include "platform/DesktopTracking.h"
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
    DesktopStore& store() override { return *_store; }
    DesktopSocial& social() override { return *_social; }
    DesktopTracking& tracking() override { return *_tracking; }
    DesktopPush& push() override { return *_push; }

private:
    std::map<std::string, std::string> _secrets;
    const Ref<DesktopStore> _store = make<DesktopStore>();
    const Ref<DesktopSocial> _social = make<DesktopSocial>();
    const Ref<DesktopTracking> _tracking = make<DesktopTracking>();
    const Ref<DesktopPush> _push = make<DesktopPush>();
};

}
