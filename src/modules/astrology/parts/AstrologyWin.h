#pragma once

#include "engine/lists/List.h"
#include "modules/astrology/AstrologyModel.h"
#include "modules/astrology/items/AstrologyItemRenderer.h"
#include "modules/astrology/parts/ChipCounter.h"
#include "ui/controls/CustomButton.h"
#include "ui/shop/TradePopup.h"
#include "ui/windows/Shield.h"

namespace game {

/// Five stars under which the player divines, once or ten times in a row, and the results until they are collected.
///
/// Events, bubbling: "divineDealRequest", "upTopRequest", "getDivineAwardRequest".
class AstrologyWin : public Control {
public:
    void setModel(AstrologyModel* model) { _model = model; }
    void setData(const Ref<DivineData>& stars);
    /// Ends the series under way, and lets the player touch the screen again.
    void removeFc();

    CustomButton* btnAstrology() const { return _btnAstrology.get(); }
    CustomButton* btnClean() const { return _btnClean.get(); }
    const std::array<Ref<AstrologyItemRenderer>, DivineData::STARS>& arrAstrologyItemRenderer() const { return _stars; }

protected:
    void initialize() override;
    void draw() override;
    void onRemovedFromStage() override;

private:
    void addCounters();
    void addResults();
    void addStars();
    Ref<CustomButton> addDivineButton(const std::string& picture, double right, std::int32_t count);

    void divine(std::int32_t count);
    void onClickClean();
    void askForTopStar();
    void take(const Ref<DivineAwardData>& result);

    AstrologyModel* _model = nullptr;
    std::int32_t _currentStar = 0;
    std::vector<Ref<DivineStarData>> _prices;
    const Ref<Collection> _results = make<Collection>();
    /// Lies over the screen while a series runs.
    const Ref<Shield> _blocker = make<Shield>();
    /// The next divination of the series, or its end.
    Ref<DelayedCall> _next;

    std::array<Ref<ChipCounter>, DivinePieceData::KINDS> _chips;
    Ref<CustomButton> _btnClean;
    Ref<List> _list;
    std::array<Ref<AstrologyItemRenderer>, DivineData::STARS> _stars;
    Ref<CustomButton> _btnAstrology;
    Ref<CustomButton> _btnTopStar;
    const Ref<TradePopup> _topStarPopup = make<TradePopup>();
};

}
