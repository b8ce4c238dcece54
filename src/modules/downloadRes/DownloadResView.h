/*
 * Keeps what the download screen shows apart from the controls that show it. Values come in
 * through the setters at any time, and draw carries them over to the labels and the bar.
 */
#pragma once

#include "core/View.h"
#include "engine/controls/ProgressBar.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The full screen behind which the resources are brought up to date.
class DownloadResView : public View {
public:
    void setStateLabel(const std::string& text);
    /// From 0 to 1.
    void setProgress(double ratio);
    void setAssetsNumData(const std::string& text);
    void setTips(const std::string& text);

protected:
    void initialize() override;
    // Relies on the controls that initialize creates.
    void draw() override;

private:
    Ref<CustomLabel> addLabel(const std::string& style, double y);
    void showCentered(CustomLabel& label, const std::string& text);
    void showTip();

    Ref<ProgressBar> _progressBar;
    Ref<CustomLabel> _clblState;
    Ref<CustomLabel> _clblAssetsNum;
    Ref<CustomLabel> _lblTips;
    // The values last set, held until draw puts them into the labels.
    std::string _state;
    std::string _assetsNum;
    std::string _tips;
    double _progress = 0;
};

}
