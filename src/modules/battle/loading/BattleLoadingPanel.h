#pragma once

#include "ui/loading/LoadingBar.h"

namespace game {

/// Covers everything while a battle's pictures load, with a tip to read. All battles show the same one.
class BattleLoadingPanel : public Control {
public:
    static BattleLoadingPanel& instance();

    /// The tip.
    void setData(const std::string& tip);
    /// From 0 to 1.
    void setRatio(double ratio);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<LoadingAlert> _loadingAlert = make<LoadingAlert>();
    Ref<Image> _imgTip;
    Ref<CustomLabel> _lblTip;
    std::string _data;
};

}
