#pragma once

#include "engine/lists/ScrollText.h"
#include "ui/tips/BaseItemDetailPanel.h"

namespace game {

class ItemDetailPanel : public BaseItemDetailPanel {
protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> _lblDescCaption;
    Ref<ScrollText> _scrollDesc;
};

/// Adds what a piece of equipment does for its bearer, and what its enchant level adds to that.
class EquipDetailPanel : public BaseItemDetailPanel {
public:
    /// Language keys by `equip_type`, from 1.
    static constexpr std::array EQUIP_TYPE = {"",        "toukui",  "hujia",     "pijian",  "wuqi",
                                              "chibang", "shoushi", "xianglian", "huizhang"};

protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> _lblDurable;
    Ref<CustomLabel> _lblStatsCaption;
    Ref<CustomLabel> _lblStats;
    Ref<CustomLabel> _lblEnchantCaption;
    Ref<CustomLabel> _lblEnchant;

private:
    void placeBody(bool isBelowDurability);
};

class PetDetailPanel : public BaseItemDetailPanel {
protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> _lblSkillMax;
    Ref<CustomLabel> _lblTalent;
};

}
