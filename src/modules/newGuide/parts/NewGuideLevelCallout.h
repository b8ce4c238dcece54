#pragma once

#include "engine/display/SlicedImage.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// A small bubble that explains the stars of a card.
class NewGuideLevelCallout : public Control {
public:
    void setData(std::string text);
    /// Fades in.
    void show();
    void hide() { setVisible(false); }

protected:
    void initialize() override;
    void draw() override;

private:
    std::string _data;
    Ref<SlicedImage> _imgCallout;
    Ref<Image> _imgArrow;
    Ref<Image> _imgCourse;
    Ref<CustomLabel> _lblDesc;
};

}
