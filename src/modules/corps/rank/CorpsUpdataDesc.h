#pragma once

#include "engine/lists/List.h"
#include "modules/corps/CorpsModel.h"
#include "ui/controls/CustomLabel.h"
#include "ui/controls/PromptInput.h"
#include "ui/guild/CorpsBadgeItem.h"
#include "ui/windows/Popup.h"

namespace game {

/// Gives a guild that has just been founded its declaration and its first emblem. The player cannot leave it out;
/// only when the server does not take it he may close it, and find both in his guild.
///
/// Events, bubbling: "createCorpsBadgeRequest" with {desc, hnum}; "openCorpsRankRequest" when it was closed.
class CorpsUpdataDesc : public Popup {
public:
    CorpsUpdataDesc() : Popup(POPUP_TWO) {}
    void settle(CorpsModel& model);
    /// The guild's name.
    void setData(const std::string& name);

protected:
    void initialize() override;
    void draw() override;
    void onClose() override;

private:
    void showBadge();
    void found();

    std::string _name;
    const Ref<CorpsBadgeItem> _badge = make<CorpsBadgeItem>();
    Ref<CustomLabel> _lblName;
    Ref<PromptInput> _txtDesc;
    const Ref<List> _lstBadges = make<List>();
};

}
