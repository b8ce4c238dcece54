#pragma once

#include "modules/battle/field/BattleRoleAnimation.h"
#include "modules/battle/field/BattleTalkPanel.h"
#include "modules/battle/records/BattleUserData.h"

namespace game {

/// The figure of a participant: a hero with name, health, wings and the countdown of the turn. It can speak.
class BattleUserAnimation : public BattleRoleAnimation {
public:
    struct Neighbours {
        bool above;
        bool below;
    };

    /// The look is also the key of its place; `wingID` is 0 without wings.
    BattleUserAnimation(const std::string& resID, int wingID, KeyFrame defaultFrame, double fps = 12,
                        int dir = AnimationStatus::DIR_RIGHT);

    const Ref<BattleUserData>& userData() const { return _userData; }
    /// Before the figure is first shown.
    void setUserData(Ref<BattleUserData> userData) { _userData = std::move(userData); }
    void setUserName(const std::string& name);
    void setNameColor(std::uint32_t color);
    /// Hangs the name and the countdown into a layer over all figures. The place is the hero's. The name lies below the
    /// feet, or on them where an ally's head is below; the countdown leaves an upper ally's name free. Before the
    /// figure is first shown.
    void showNameIn(Container& layer, Point place, Neighbours allies);
    /// Seconds left of the turn; 0 hides them.
    void setTime(int seconds);
    /// A speech bubble for some seconds, over everything else on the battle screen.
    void talk(const std::string& message);

    void remove() override;
    void dispose() override;

protected:
    void initialize() override;
    void createLabel() override;
    void commitData() override;
    /// The hero is still asked for when it has fallen.
    void onDeadComplete() override {}

private:
    void addWings(const std::string& resID, int wingID);
    void addBadge(int points);
    /// Whole and no wider than the hero's cell.
    void placeName();

    Ref<BattleUserData> _userData;
    Ref<FrameClip> _mcWing;
    const Ref<Container> _nameplate = make<Container>();
    const Ref<Quad> _plate = make<Quad>(1, 1, 0x000000);
    const Ref<TextView> _label = make<TextView>();
    const Ref<Image> _imgHp;
    const Ref<Container> _countdown = make<Container>();
    const Ref<CustomLabel> _lblTime = make<CustomLabel>("", true);
    Ref<BattleTalkPanel> _talkPanel;
};

}
