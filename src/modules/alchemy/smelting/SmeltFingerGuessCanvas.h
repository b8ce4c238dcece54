#pragma once

#include "engine/controls/CheckBox.h"
#include "modules/alchemy/smelting/GuessHand.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Popup.h"

namespace game {

/// The rules of the haggle, and the hands to choose from.
///
/// Events: "meltingCardSmeltWin" with {position, is_full} when the player has chosen.
class SmeltFingerGuessCanvas : public Popup {
public:
    SmeltFingerGuessCanvas() : Popup(POPUP_TWO) {}

    /// The offer's place, and how many Gambler's Scrolls the player has.
    void setData(int position, int scrolls);
    GuessHand myChoose() const { return _myChoose; }

protected:
    void initialize() override;
    void draw() override;

private:
    void addRules();
    void addHands();
    void choose(GuessHand hand);

    int _position = 0;
    int _scrolls = 0;
    GuessHand _myChoose = GuessHand::Scissors;
    /// All but the frame.
    const Ref<Container> _content = make<Container>();
    Ref<CheckBox> _useItem;
};

}
