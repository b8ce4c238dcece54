#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/hud/NewGuideArrow.h"

namespace game {

/// Points from the side at something that needs a word of explanation, and bears that word on its shaft.
class NewGuideSideArrow : public NewGuideArrow {
public:
    void setData(std::string word);

protected:
    enum class Pointing { Right, Left };
    explicit NewGuideSideArrow(Pointing pointing);
    void initialize() override;
    void draw() override;

private:
    const Pointing _pointing;
    std::string _data;
    Ref<CustomLabel> _lblDesc;
};

/// Stands on the left and points right.
class NewGuideArrowThree : public NewGuideSideArrow {
public:
    NewGuideArrowThree() : NewGuideSideArrow(Pointing::Right) {}
};

/// Stands on the right and points left.
class NewGuideArrowFour : public NewGuideSideArrow {
public:
    NewGuideArrowFour() : NewGuideSideArrow(Pointing::Left) {}
};

}
