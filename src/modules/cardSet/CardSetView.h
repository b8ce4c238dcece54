#pragma once

#include "engine/lists/List.h"
#include "modules/cardSet/CardSetModel.h"
#include "modules/cardSet/parts/CardSetCreateKitPopup.h"
#include "modules/cardSet/parts/CardSetKitDetailCanvas.h"
#include "modules/cardSet/parts/CardSetKitListPopup.h"
#include "ui/cards/CardFilterBar.h"
#include "ui/text/StyleLabel.h"
#include "ui/windows/Window.h"

namespace game {

/// The deck on the left, the owned cards on the right. Cards are dragged from one to the other.
///
/// Events: "AddCard" and "RemoveCard" with the card; "SaveCard", "OpenKitList", "CreateKit", "DeleteKit", "ChangeKit"
/// and "AutoChooseCard" with what the model's service takes.
///
/// Other features derive editors for other decks. Such a window is made outside the registry and takes itself off the
/// screen; its feature joins it to a `CardSetModel` of its own by a `BaseCardSetController`.
class CardSetView : public ViewOf<Window, CardSetModel> {
public:
    /// The title is the name of its picture.
    explicit CardSetView(std::string title = "cardset") : ViewOf(std::move(title), "cardset-window") {}

    /// Opens the list of decks, or closes it.
    virtual void onOpenKitList();
    CardFilter pickFilter() const { return _filterBar->filter(); }

    CustomButton* btnKitName() const { return _btnKitName.get(); }
    CustomButton* btnAutoChooseCard() const { return _btnAutoChooseCard.get(); }
    CreateCardSetKitListPopup& kitListCanvas() const { return *_kitListCanvas; }

protected:
    void initialize() override;
    /// Saves the deck, however the editor is closed.
    void onRemovedFromStage() override;
    /// Builds the row above the cards.
    virtual void createCanvas();
    virtual void onDragDropKit(const Ref<CardItemData>& card);
    virtual void onDragDropPick(const Ref<CardItemData>& card) { dispatchEventWith("RemoveCard", card); }
    /// The player has chosen a deck in the list, or none.
    virtual void onChangeKit(const Ref<CardSetKitInfoData>& kit);
    virtual void onSaveCard();
    /// The player's answer to the offer of an automatic deck.
    virtual void autoChooseCard();

private:
    void createLists();
    void createDetail();
    void createPopups();

    void onAutoChoose();
    void onCreateKit();
    void onNameGiven(const std::string& name);
    void onDeleteKit(const Ref<CardSetKitInfoData>& kit);
    void onKitCreated();
    void onToggleDetail();

    enum class Count { Animated, Silent };
    void updateHeader(Count count);
    void updateCount(Count count);
    void warnOfShortKit();

    const Ref<CreateCardSetKitListPopup> _kitListCanvas = make<CreateCardSetKitListPopup>();
    const Ref<CardSetCreateKitPopup> _createKitCanvas = make<CardSetCreateKitPopup>();
    Ref<CustomButton> _btnKitName;
    Ref<CustomButton> _btnAutoChooseCard;
    Ref<StyleLabel> _lblCurrNum;
    Ref<CustomLabel> _lblMaxNum;
    Ref<CardFilterBar> _filterBar;
    Ref<Image> _detailTab;
    Ref<CardSetKitDetailCanvas> _detail;
};

}
