#pragma once

#include "engine/controls/ProgressBar.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The screen of the first load: a picture, how far it is, and a tip.
class LoadingBar : public Control {
public:
    /// From 0 to 1.
    double ratio() const { return _ratio; }
    void setRatio(double ratio);
    void setTips(const std::string& tips);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<ProgressBar> _progress;
    Ref<CustomLabel> _percent;
    Ref<CustomLabel> _tipLabel;
    std::string _tips;
    double _ratio = 0;
};

/// A small framed progress box, for pictures that a screen loads.
class LoadingAlert : public BaseAlert {
public:
    /// From 0 to 1.
    double ratio() const { return _ratio; }
    void setRatio(double ratio);
    void setTips(const std::string& tips);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<ProgressBar> _progress;
    Ref<Label> _tipLabel;
    std::string _tips;
    double _ratio = 0;
};

namespace property {
inline constexpr Property<LoadingAlert> ratio{&LoadingAlert::ratio, &LoadingAlert::setRatio};
}

}
