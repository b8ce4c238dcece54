#pragma once

#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/midasTouch/MidasTouchBoxItem.h"

#include <array>

namespace game {

/// A bottle that fills with elixir, beside it a box for each level. When the event is over, the garnets that it gives
/// every day.
///
/// Events: "awardMidasTouchRequest"; "midasTouchCardRequest" with {gold_num}.
class MidasTouchView : public ActivityPage {
public:
    void setSelectedData(const Value& event) override;
    void setMidasTouchData(const Ref<MidasTouchVO>& elixir);
    /// The day's garnets can be collected once.
    void updateButton();

    /// How high so many drops stand in the bottle.
    static double fillHeight(std::int32_t gold);

protected:
    void initialize() override;
    void draw() override;

private:
    void addBottle();
    void addTable();
    void addCollecting();
    void showGathering();

    Ref<MidasTouchVO> _elixir;
    const Ref<PeriodLabel> _period = make<PeriodLabel>(PeriodLabel::Caption::Words, 0xFFA500);
    /// What is seen while elixir gathers, and what afterwards.
    const Ref<Container> _gathering = make<Container>();
    const Ref<Container> _collecting = make<Container>();
    Ref<Image> _imgFull;
    std::array<Ref<MidasTouchBoxItem>, 4> _boxes;
    Ref<CustomLabel> _lblTotal;
    Ref<List> _table;
    Ref<Image> _imgDays;
    Ref<CustomButton> _btnCollect;
};

}
