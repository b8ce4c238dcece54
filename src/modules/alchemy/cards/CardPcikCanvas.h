#pragma once

#include "engine/lists/List.h"
#include "modules/alchemy/cards/OwnedCardsModel.h"
#include "ui/cards/CardFilterBar.h"
#include "ui/cards/DragCardItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

/// The right half of a tab: the player's cards on pages, with pickers that narrow them. The player drags a card from
/// here into the tab's boxes.
class CardPcikCanvas : public Canvas {
public:
    /// Where it lies in a tab.
    static constexpr Point place{481, 9};

    explicit CardPcikCanvas(Ref<OwnedCardsModel> model, Ref<CardFilterBar> filterBar = make<CardFilterBar>());

    CardFilterBar& filterBar() const { return *_filterBar; }
    List& allCardList() const { return *_allCardList; }
    /// Offers the cards that the pickers ask for.
    void applyFilter() { _model->pickCardSet(_filterBar->filter()); }

protected:
    void initialize() override;

private:
    const Ref<OwnedCardsModel> _model;
    const Ref<CardFilterBar> _filterBar;
    const Ref<List> _allCardList;
};

}
