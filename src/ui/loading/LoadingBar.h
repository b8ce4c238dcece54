#pragma once

#include "engine/controls/ProgressBar.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Tells how far something has come, with a tip beneath; built on whatever box it is shown in.
template <class Box>
class Progressing : public Box {
public:
    /// From 0 to 1.
    double ratio() const { return _ratio; }
    void setRatio(double ratio) {
        ratio = std::clamp(ratio, 0.0, 1.0);
        if (std::exchange(_ratio, ratio) != ratio)
            this->invalidate(Invalid::Data);
    }
    void setTips(const std::string& tips) {
        if (std::exchange(_tips, tips) != tips)
            this->invalidate(Invalid::Data);
    }

protected:
    static constexpr double progressWidth = 250;
    static constexpr double progressHeight = 30;

    void addProgress(double y);
    void addTip(Ref<Label> label);
    void draw() override;
    double progressX() const { return _progress->x(); }

private:
    Ref<ProgressBar> _progress;
    Ref<Label> _tipLabel;
    std::string _tips;
    double _ratio = 0;
};

/// The screen of the first load: a picture, how far it is, and a tip.
class LoadingBar : public Progressing<Control> {
protected:
    void initialize() override;
    void draw() override;

private:
    Ref<CustomLabel> _percent;
};

/// A small framed progress box, for pictures that a screen loads.
class LoadingAlert : public Progressing<BaseAlert> {
protected:
    void initialize() override;
};

}
