#pragma once

#include "data/records/Cards.h"
#include "engine/controls/PopUpPlacement.h"
#include "engine/lists/ScrollContainer.h"
#include "ui/cards/BiggerCard.h"
#include "ui/windows/Popup.h"

namespace game {

/// Describes a card: its large face beside its kind and its skills. There is one for the whole game, and special tips
/// that are derived from it.
class CardTip : public Popup {
public:
    using Side = PopUpPlacement::Side;

    /// Opens the tip, or shows another card in the open one. The touch under which it opens does not close it.
    static void show(const Value& card, Side position = Side::Center);
    static void close();
    /// Sends "close" when the tip has gone. Null before the tip was first shown.
    static PopUpPlacement* popUpContentManager();

    CardTip();
    void setData(const Value& data);
    /// An open tip stays where it is.
    void openAt(Side position);
    PopUpPlacement& placement() const { return *_placement; }

protected:
    void initialize() override;
    void draw() override;
    void onClose() override { _placement->close(); }

    /// Shows the data. A special tip finds its card in them and adds what it knows besides.
    virtual void commitData();
    void commitCardData(const Ref<CardData>& card);

    Value _data;
    Ref<BiggerCard> _biggerCard;
    Ref<ScrollContainer> _scrollContainerSkill;
    Ref<CustomLabel> _lblCareer;
    Ref<CustomLabel> _lblSkill;
    Ref<CustomLabel> _lblSkillDesc;

private:
    const Ref<PopUpPlacement> _placement = make<PopUpPlacement>();
};

}
