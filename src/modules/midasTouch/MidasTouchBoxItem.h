#pragma once

#include "modules/midasTouch/MidasTouchRewardPopup.h"

namespace game {

/// The box for a level of the bottle, with the drops that it takes.
///
/// Events: "openBox" with a `MidasTouchRewardPopup` that tells what is in it; "midasTouchCardRequest" with {gold_num}
/// when the player claims that.
class MidasTouchBoxItem : public Control {
public:
    static constexpr double HEIGHT = 56;

    MidasTouchBoxItem() { setSize(160, HEIGHT); }
    /// `gold` is what the player has.
    void setData(const Ref<MidasTouchAward>& award, std::int32_t gold);

protected:
    void initialize() override;
    void draw() override;

private:
    void open();

    Ref<MidasTouchAward> _award;
    std::int32_t _gold = 0;
    Ref<CustomButton> _box;
    Ref<Image> _number;
    const Ref<MidasTouchRewardPopup> _reward = make<MidasTouchRewardPopup>();
};

}
