#pragma once

#include "ui/cards/BaseCardItemRenderer.h"

namespace game {

/// A card of a series {cid, ser_num, my_num} with how many copies there are. A tap shows its tip.
class CardSchoolItemRenderer : public BaseListItemRenderer {
public:
    /// How many the player owns of those that are needed.
    static constexpr const char* SER_CARD = "serCard";
    /// How many there are.
    static constexpr const char* ARMY_GROUP_WAR_CARD = "armyGroupWarCard";

    explicit CardSchoolItemRenderer(std::string style = SER_CARD) : _style(std::move(style)) { setSize(104, 170); }

protected:
    void initialize() override;
    void commitData() override;
    void onTap() override;

private:
    Ref<CardData> card() const;
    std::string count() const;

    const std::string _style;
    const Ref<BaseCardItemRenderer> _card = make<BaseCardItemRenderer>();
    const Ref<CustomLabel> _lblNum = make<CustomLabel>();
};

}
