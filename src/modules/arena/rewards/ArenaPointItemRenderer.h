#pragma once

#include "modules/arena/rewards/ArenaAwards.h"
#include "ui/figures/HeroFigure.h"
#include "ui/rewards/TapCell.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// What one place in the arena's ranking gets. An item is shown with the player's own hero, who tries on wings.
class ArenaPointItemRenderer : public Panel {
public:
    /// 1 is the best place.
    explicit ArenaPointItemRenderer(int place);
    /// Null for nothing.
    void setAward(const Ref<ArenaAwardVO>& award);

protected:
    void initialize() override;

private:
    void showItem(std::int32_t id);

    const int _place;
    Ref<CustomLabel> _title;
    Ref<Image> _frame;
    Ref<TapItemItemRenderer> _item;
    Ref<CustomLabel> _name;
    Ref<HeroFigure> _hero;
    Ref<AddImageLabel> _amounts;
};

}
