#pragma once

#include "engine/lists/List.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// Cards side by side on pages, between two arrows that turn these.
class CardRow : public Control {
public:
    /// The row begins and ends in the middle of an arrow, this far from the cards.
    CardRow(int cardsOnPage, double gap, double arrowDistance);

    void turnToPageOf(int card);
    CustomButton* btnForward() const { return _btnForward.get(); }

    const Ref<List> cards = make<List>();

protected:
    void initialize() override;

private:
    Ref<CustomButton> addArrow(const char* style, int direction, double center);

    const int _cardsOnPage;
    Ref<CustomButton> _btnForward;
};

}
