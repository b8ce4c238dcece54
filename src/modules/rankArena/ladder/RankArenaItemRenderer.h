#pragma once

#include "modules/rankArena/RankArenaRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// A player on the ladder. The best show their deck, the others can be challenged.
///
/// Events, bubbling: "challengeHandler" with {defense_userid}, "lookCardHandler" with the row's record.
class RankArenaItemRenderer : public StripedItemRenderer {
public:
    static constexpr double WIDTH = 892;
    static constexpr double HEIGHT = 55;
    /// Its columns, over which the ladder's captions stand.
    static constexpr Rectangle RANK{0, 0, 100, HEIGHT};
    static constexpr Rectangle NAME{106, 0, 218, HEIGHT};
    static constexpr Rectangle CLASS{330, 0, 90, HEIGHT};
    static constexpr Rectangle WINS{420, 0, 100, HEIGHT};
    static constexpr Rectangle RATING{520, 0, 110, HEIGHT};
    static constexpr Rectangle HONOUR{630, 0, 110, HEIGHT};
    static constexpr Rectangle ACTION{740, 0, 146, HEIGHT};

    RankArenaItemRenderer() {
        setSize(WIDTH, HEIGHT);
        setQuickHitArea(false);
    }

protected:
    void initialize() override;
    void commitData() override;
    bool isStriped() const override;

private:
    Ref<CustomButton> addButton(const char* style, const char* caption, Callback<> onTap);
    void challenge();
    void look();

    Ref<Quad> _ownRim;
    Ref<Quad> _ownArea;
    Ref<Image> _career;
    /// In the order of their columns.
    std::array<Ref<CustomLabel>, 5> _labels;
    Ref<CustomButton> _btnChallenge;
    Ref<CustomButton> _btnLook;
};

}
