#pragma once

#include "engine/lists/List.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Compares cards that are called for with those that the player owns. Its owner gives it its size.
///
/// Events: "putCardIn" and "setCard", when the player wants to put the cards into the deck or to edit it.
class CardSchoolCheckPopup : public BaseAlert {
public:
    CardSchoolCheckPopup() : BaseAlert(ALERT_TWO) {}

    /// A series {type_id, ser_num, my_num} and its cards {cid, ser_num, my_num}.
    void setData(const Value& series, const Ref<Collection>& cards);
    /// Offers to edit the deck instead of putting in the cards, until the next data.
    void onSetBtnVisble();

protected:
    void initialize() override;
    void draw() override;
    /// Shows the data.
    virtual void commitData();
    /// Shows the cards from their begin, with the count above them and the title above that.
    void commitCards();
    virtual Ref<ListCell> serCardSchoolRendererFactory() const;

    /// Cleared by the constructor of a pop-up whose cards cannot be put into a deck.
    bool _isForDeck = true;
    Value _data;
    Ref<Collection> _lstc;
    Ref<CustomButton> _closeButton;
    Ref<CustomLabel> _clbSerName;
    Ref<CustomLabel> _clbNum;
    const Ref<List> _lstSer = make<List>();
    Ref<CustomButton> _btnPutCardIn;
    Ref<CustomButton> _btnSetCard;
    Ref<CustomLabel> _clbDesc;

private:
    void addDeckButtons();
};

}
