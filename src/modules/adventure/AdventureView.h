#pragma once

#include "ui/controls/CustomFlag.h"
#include "ui/windows/SmallWindow.h"

#include <array>

namespace game {

/// The side features, a button each. Which of them the player can use, and where something waits, comes as five flags.
class AdventureView : public SmallWindow {
public:
    AdventureView() : SmallWindow("maoxian") {}

    /// Shows the buttons of what is open to the player, side by side.
    void checkButtonVisible(const Value& flags);
    /// Marks the shown buttons where something waits.
    void setBtnType(const Value& flags);

    // The new-player guide points at these.
    CustomButton* btnTrade() const { return _entries[0].button.get(); }
    CustomButton* btnAstrology() const { return _entries[3].button.get(); }
    CustomButton* btnFish() const { return _entries[4].button.get(); }

protected:
    void initialize() override;

private:
    struct Entry {
        Ref<CustomButton> button;
        Ref<CustomFlag> badge;
    };
    void layOut();
    void open(const std::string& navigationKey);

    /// In the order of the flags.
    std::array<Entry, 5> _entries;
};

}
