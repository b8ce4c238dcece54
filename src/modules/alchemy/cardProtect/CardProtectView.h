#pragma once

#include "modules/alchemy/cardProtect/CardProtectModel.h"
#include "modules/alchemy/cards/CardPcikCanvas.h"
#include "ui/windows/Window.h"

namespace game {

/// The locked cards on the left, the owned cards on the right. Cards are dragged from one to the other.
///
/// Events: "AddCard" and "RemoveCard" with the card.
class CardProtectView : public ViewOf<Window, CardProtectModel> {
public:
    /// Offers the cards that the pickers ask for.
    void applyFilter() { _cardPcikCanvas->applyFilter(); }

protected:
    void initialize() override;

private:
    void createKitList();
    void createBackControl();
    void onDropOnKit(const Ref<CardItemData>& card);

    Ref<CardPcikCanvas> _cardPcikCanvas;
};

}
