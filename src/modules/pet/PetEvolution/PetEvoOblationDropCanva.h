#pragma once

#include "modules/pet/list/PetInfoItemItemRenderer.h"

namespace game {

/// A place for one offering: a pet, or one elixir. A touch takes it away.
///
/// Event: "remove" with the offering.
class PetEvoOblationDropCanva : public Control {
public:
    PetEvoOblationDropCanva();

    /// Null for none.
    const Ref<PetInfoData>& pet() const { return _pet; }
    /// Null takes the offering away without an event.
    void setPet(const Ref<PetInfoData>& pet);
    const Ref<Image>& picture() const { return _cell->picture(); }

protected:
    void initialize() override;

private:
    /// Shows the offering as one would in the list.
    class Cell : public PetInfoItemItemRenderer {
    public:
        const Ref<Image>& picture() const { return _imgIcon; }
    };

    /// A copy: the place in the list may come to hold another one.
    Ref<PetInfoData> _pet;
    const Ref<Cell> _cell = make<Cell>();
    Ref<CustomLabel> _label;
};

}
