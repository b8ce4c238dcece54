#pragma once

#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/figures/HeroFigure.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A shadow on its platform, in the light of its strength.
///
/// Event: "shadowBattleStartRequest" with {user_id, rid} when the player takes it on. It bubbles.
class ArenaShadowPlayerItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 156;
    static constexpr double HEIGHT = 272;

    ArenaShadowPlayerItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    void showTier(std::int32_t tier);
    void onChallenge();

    Ref<CustomLabel> _name;
    Ref<CustomLabel> _score;
    Ref<CustomLabel> _title;
    Ref<Image> _light;
    Ref<HeroFigure> _figure;
    Ref<CustomButton> _challenge;
};

}
