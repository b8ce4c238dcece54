#pragma once

#include "data/records/Cards.h"
#include "modules/battle/field/BattleBuffControls.h"
#include "ui/controls/CustomLabel.h"
#include "ui/figures/Animation.h"

namespace game {

/// What the tip of a unit tells. It stays true while the unit lives.
struct BattleTipData : RefCounted {
    Ref<CardData> card;
    /// Who has sent the unit.
    std::string userName;
    /// In the order in which they came.
    std::vector<Ref<BuffData>> buffs;
};

/// The figure of a soldier or pet on the battlefield: its pictures, attack and health below them, the icons of its
/// statuses above.
class BattleRoleAnimation : public Animation {
public:
    BattleRoleAnimation(const std::string& resID, KeyFrame defaultFrame, double fps = 12,
                        int dir = AnimationStatus::DIR_RIGHT);

    void setData(Ref<BattleActionData> data) override;
    /// A frozen figure still strikes and walks when it is told to, and is frozen again when it stands.
    void playFrame(const std::string& name) override;

    /// The status `status_id` comes for `status_round` rounds. From 99 it lasts.
    void addBuff(const BattleActionData& action);
    /// A round has passed.
    void updateBuffRound();
    /// The newest with this id and exactly as many rounds left.
    void removeBuffByRound(const BattleActionData& action);
    void removeBuffByID(int id);
    /// Lasting ones stay.
    void removeAllBuff(bool useful = true, bool useless = true);

    /// Marks the attack: 1 as risen, else as fallen.
    void setAttackColor(int type);
    /// Marks the health: 3 as risen, else as fallen.
    void setHPColor(int type);
    void setHpVisible(bool visible);
    /// Shows on the ground whose unit it is.
    void setSideColor(std::uint32_t color);
    /// Gives elites their badge and glow.
    void setHeroType(int type);

    /// A hit makes the figure flinch.
    void shake();
    /// Dashes there with afterimages, five times as fast as told.
    void shadowMove(Point target, double speed = SPEED);
    /// The unit has died: it fades and is gone.
    virtual void remove();

    /// What the figure stood for before it was pushed away.
    Ref<BattleActionData> oriData;
    /// It looks backwards for the time of one attack or move.
    bool isInvert = false;
    const Ref<BattleTipData> tipData = make<BattleTipData>();
    /// Of a pet, in place of the above: its owner's `pet_info`.
    Value petInfo;

    void dispose() override;

protected:
    void initialize() override;
    void draw() override;
    void startMove(Point target, double speed) override;

    virtual Ref<CustomLabel> labelFactory();
    /// Makes the numbers below the figure.
    virtual void createLabel();
    /// Shows the numbers of the data.
    virtual void commitData();
    /// The figure has faded.
    virtual void onDeadComplete();

    Ref<CustomLabel> _lblAttack;
    Ref<CustomLabel> _lblSplit;
    Ref<CustomLabel> _lblHp;

private:
    using Buffs = std::vector<Ref<BuffData>>;

    template <class Matches>
    void removeNewest(Matches matches);
    void takeOff(const Ref<BuffData>& buff);
    BattleBuffControls& iconsOf(const BuffData& buff) const;
    void placeIcons();
    void showFilter();
    void showColors();
    /// Plays the clip, or holds it still.
    void resumeClip();
    bool isFrozen() const;
    void showShadows();
    void endShadows();

    const Ref<BattleBuffControls> _usefulBuffControls = make<BattleBuffControls>();
    const Ref<BattleBuffControls> _uselessBuffControls = make<BattleBuffControls>();
    const Ref<Tween> _tweenShake;
    /// Oldest first, as all lists below. The last one of a filter or colour list is the one that shows.
    Buffs _usefulBuff;
    Buffs _uselessBuff;
    /// Those that last.
    Buffs _otherBuff;
    Buffs _filterMap;
    Buffs _attackColorMap;
    Buffs _hpColorMap;
    std::vector<Ref<Image>> _vecShadows;
    Ref<Image> _imgEliteFlag;
    int _heroType = 0;
    bool _isHpVisible = true;
    bool _isActing = false;
    bool _isDashing = false;
};

}
