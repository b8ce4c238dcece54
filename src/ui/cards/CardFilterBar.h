#pragma once

#include "data/CardFilter.h"
#include "engine/lists/PickerList.h"

namespace game {

/// Three pickers above a list of the player's cards: stars, kind, and race or class. They begin with all stars and all
/// races of the first kind.
///
/// Events: "change" when the player or code has chosen something else.
class CardFilterBar : public Control {
public:
    static constexpr double barWidth = 400;

    /// A kind of cards, with the races or classes to choose from.
    struct Kind {
        const char* text;
        CardFilter::Kind kind;
        const Ref<Array>& (*careers)();
    };
    /// Soldiers, skill cards, EXP cards and awakened cards.
    static const std::vector<Kind>& allKinds();
    /// Where there are classes, the list begins with the player's own or with all.
    enum class FirstClass { Own, All };

    explicit CardFilterBar(FirstClass firstClass = FirstClass::Own, std::vector<Kind> kinds = allKinds());

    CardFilter filter() const;
    /// Chooses these entries, as the player would.
    void reset(int quality = 0, int career = 0, int type = 0);

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    Ref<PickerList> addPicker(double x, double width);
    void onTypeChanged();
    /// False where the list begins with all, or has no classes.
    bool chooseOwnClass();
    void onFilterChanged();

    const FirstClass _firstClass;
    const std::vector<Kind> _kinds;
    /// The player can change it while the bar is off screen.
    std::int32_t _ownClass = 0;
    Ref<PickerList> _pickQuality;
    Ref<PickerList> _pickType;
    Ref<PickerList> _pickCareer;
};

}
