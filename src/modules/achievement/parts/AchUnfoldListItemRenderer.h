#pragma once

#include "engine/display/SlicedImage.h"
#include "engine/lists/List.h"
#include "modules/achievement/AchievementRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// An achievement: its name and goal, and unfolded also how to reach it and what it brings. Without an entry it is an
/// empty place.
///
/// Events: "triggered" at a tap; "getAward" with the entry, which bubbles.
class AchUnfoldListItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 638;
    static constexpr double FOLDED_HEIGHT = 99;
    static constexpr double UNFOLDED_HEIGHT = 333;

    AchUnfoldListItemRenderer();
    void setUnfold(bool isUnfold);

protected:
    void initialize() override;
    void draw() override;
    void commitData() override;
    void onTouch(const Touch& touch) override;
    /// It is never selected.
    void onTap() override {}

private:
    void addFoldedPart(const AchieveInfoVO& entry, const std::string& goal);
    void addUnfoldedPart(const AchieveInfoVO& entry, const std::string& goal);
    void addRewards(const AchieveInfoVO& entry);

    bool _isUnfold = false;
    Ref<SlicedImage> _background;
    /// Everything that the entry has brought.
    Ref<Container> _content;
    Ref<Container> _foldedPart;
    Ref<Container> _unfoldedPart;
    Ref<Control> _rewards;
    Ref<CustomButton> _btnClaim;
};

}
