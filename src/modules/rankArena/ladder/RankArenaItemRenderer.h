#pragma once

#include "modules/rankArena/RankArenaRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A player on the ladder. The best show their deck, the others can be challenged.
///
/// Events, bubbling: "challengeHandler" with {defense_userid}, "lookCardHandler" with the row's record.
class RankArenaItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 892;
    static constexpr double HEIGHT = 55;
    /// The ladder's captions stand over these.
    struct Column {
        double left;
        double width;
    };
    static constexpr Column RANK{0, 100};
    static constexpr Column NAME{100, 230};
    static constexpr Column CLASS{330, 90};
    static constexpr Column WINS{420, 100};
    static constexpr Column RATING{520, 110};
    static constexpr Column HONOUR{630, 110};
    static constexpr Column ACTION{740, 146};

    RankArenaItemRenderer() {
        setSize(WIDTH, HEIGHT);
        setQuickHitArea(false);
    }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomButton> addButton(const char* style, const char* caption, Callback<> onTap);
    void challenge();
    void look();

    Ref<Quad> _ownRim;
    Ref<Quad> _ownArea;
    Ref<Quad> _shade;
    Ref<Image> _career;
    /// In the order of their columns.
    std::array<Ref<CustomLabel>, 5> _labels;
    Ref<CustomButton> _btnChallenge;
    Ref<CustomButton> _btnLook;
};

}
