/*
 * Declares a 250-wide box, built on BattleInfoPopup, that keeps one participant's record and three
 * labels for it and is opened through a static call with user and place.
 */
#pragma once

#include "modules/battle/field/BattleInfoPopup.h"
#include "modules/battle/records/BattleUserData.h"

namespace game {

/// How a participant of the battle stands.
class BattleHeroInfo : public BattleInfoPopup {
public:
    static void show(const Ref<BattleUserData>& user, Point place);

    BattleHeroInfo() { setWidth(250); }

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<BattleUserData> _data;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblAttribute;
    Ref<CustomLabel> _lblValue;
};

}
