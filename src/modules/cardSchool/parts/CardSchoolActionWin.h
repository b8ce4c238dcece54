#pragma once

#include "engine/lists/List.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

class CardSchoolModel;

/// The ready-made decks: their names on the right, the cards of the chosen one on the left. The server can form it for
/// the player.
///
/// Events: "newCardSetUpRequest", which bubbles, with what the model's service takes.
class CardSchoolActionWin : public Control {
public:
    explicit CardSchoolActionWin(CardSchoolModel& model) : _model(model) {}

    /// Shows the model's guides, from the one that was chosen last.
    void showGuides();

protected:
    void initialize() override;

private:
    void addCards(const char* title, const char* field, double top);
    void createNames(double left);
    void createDescription(double left);
    void onGuideChosen();
    void onFormDeck();

    CardSchoolModel& _model;
    Value _guide;
    /// The rows of cards, with the guide's field that fills each.
    std::vector<std::pair<const char*, Ref<List>>> _cards;
    const Ref<List> _names = make<List>();
    Ref<CustomLabel> _desc;
    Ref<CustomButton> _btnForm;
    Ref<CustomButton> _btnGoToDeck;
};

}
