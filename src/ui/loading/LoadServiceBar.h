#pragma once

#include "core/SharedObjects.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The waiting box, shown while the server owes an answer. It blocks every touch beneath it at once, can be seen a
/// moment later, but never over a message or over what was received, and closes itself after 20 seconds. However often
/// it was shown, one `hide` closes it.
class LoadServiceBar : public BaseAlert {
public:
    static LoadServiceBar& instance() { return SharedObjects::get<LoadServiceBar>(); }
    LoadServiceBar();

    /// An empty text stands for "Connecting.".
    void show(const std::string& tip = {});
    void hide();

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    void appear();
    void showText(const std::string& text);
    void addDot();

    Ref<CustomLabel> _label;
    std::string _tips;
    std::string _tempTips;
    int _tipsCount = 0;
    Ref<Timer> _dotTimer;
    Ref<Timer> _closeTimer;
    Ref<Timer> _appearTimer;
};

}
