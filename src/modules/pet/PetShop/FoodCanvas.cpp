/*
 * Shows the food in one bowl and lets the player pick it or pay for another. refresh locks the
 * buttons and sends the order; the next setData starts a frame that steps over the foods, and init
 * ends the run, unlocks the buttons and reports "refreshOver". Closing goes through init as well,
 * so a refresh under way is ended there too. setData needs the buttons and cells that initialize
 * makes.
 */
#include "modules/pet/PetShop/FoodCanvas.h"

#include "core/FilterManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/render/OutlineFilter.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/SlotItemRenderer.h"

namespace game {

/// A food that may be in the bowl, with what it is worth to a pet.
class FoodItemItemRenderer : public SlotItemRenderer {
public:
    explicit FoodItemItemRenderer(std::int32_t food) : SlotItemRenderer(Look()), _food(food) {
        setData(DataManager::getItemByID(food));
    }
    void setFramed(bool isFramed) {
        _imgIcon->setFilter(isFramed ? nullptr : FilterManager::disabledFilter());
        _imgSelected->setVisible(isFramed);
    }

protected:
    void initialize() override {
        SlotItemRenderer::initialize();
        _imgSelected->setTexture(getTexture("pet/lightBox", "modulesUI4"));
        _imgSelected->setSize(width(), height());
        const auto worth = putLabel(*this, {15, 0xFFFFFF, {.bold = true}},
                                    text("petShop_food_" + std::to_string(_food)), 0, height() - 24);
        worth->setFilter(make<OutlineFilter>());
        // The width is known only after this, and the label is set by its right edge, 8 from the
        // border.
        worth->validate();
        worth->setX(width() - worth->width() - 8);
    }
    // Empty, so that the frame follows setFramed alone.
    void commitSelection() override {}

private:
    const std::int32_t _food;
};

FoodCanvas::FoodCanvas() : Popup(POPUP_THREE) {
    _price->setTextFormat(textFormat(18, 0xFFFFFF, {.bold = true}));
    addEventListener("removedFromStage", this, &FoodCanvas::close);
}

void FoodCanvas::initialize() {
    // It takes the touches for everything around.
    const auto surroundings = put(*this, make<Quad>(1280, 1280, 0x000000), -440, -505);
    surroundings->setAlpha(0);
    Popup::initialize();
    for (std::size_t i = 0; i < _foods.size(); ++i)
        _foods[i] = put(*this, make<FoodItemItemRenderer>(petFoods[i]), 57 + 102 * static_cast<double>(i), 52);
    putLabel(*this, {16, 0xFFE4AB, {.align = TextAlign::Center}}, text("petShop_foodRefreshInfo"), 30, 146, 340);
    _refreshBtn = putButton(*this, CustomButton::BLUE48, {}, 44, 186, {this, &FoodCanvas::refresh});
    _refreshBtn->setName("refreshBowl");
    _refreshBtn->setWidth(176);
    // It lies on the refresh button and must not catch its taps.
    put(*this, _price, 0, 0)->setTouchable(false);
    _pickBtn = putButton(*this, CustomButton::RED48, text("petShop_pick"), 236, 186, {this, &FoodCanvas::pick});
    _pickBtn->setWidth(120);
    closeButton()->setName("closeBowl");
}

void FoodCanvas::setRedNum(std::int32_t price) {
    _price->setText(text("petShop_refresh", price));
    _price->validate();
    // The rectangle covers the place of the refresh button; the label is validated first because
    // its size depends on the price.
    centerIn(*_price, {44, 186, 176, 46});
}

void FoodCanvas::setBusy(bool isBusy) {
    // The last of petFoods is the finest, so there is nothing better to pay for.
    _refreshBtn->setEnabled(!isBusy && _bowl->food != static_cast<std::int32_t>(petFoods.size()) - 1);
    _pickBtn->setEnabled(!isBusy);
    closeButton()->setEnabled(!isBusy);
}

void FoodCanvas::setData(const Ref<PetFoodTrayData>& bowl) {
    _bowl = bowl;
    if (!_isRefreshing) {
        showFood(bowl->food);
        return setBusy(false);
    }
    // The new bowl holds none of the foods, and the frame would never find it.
    if (bowl->food < 0)
        return init();
    // The frame already runs and will stop at the food of the bowl just stored.
    if (_running)
        return;
    _stepsLeft = static_cast<int>(petFoods.size());
    _running = UpdateManager::instance().repeatCall({this, &FoodCanvas::step}, 0.2);
}

void FoodCanvas::showFood(std::int32_t food) {
    _framed = food;
    for (std::size_t i = 0; i < _foods.size(); ++i)
        _foods[i]->setFramed(static_cast<std::int32_t>(i) == food);
}

void FoodCanvas::step() {
    // At least one full round is run, even if the food is the same. From 0 to a new food 1 the
    // frame goes 1, 2, 0, 1, and the call after that ends the run.
    if (_stepsLeft <= 0 && _framed == _bowl->food)
        return init();
    --_stepsLeft;
    showFood((_framed + 1) % static_cast<std::int32_t>(petFoods.size()));
}

void FoodCanvas::refresh() {
    _isRefreshing = true;
    setBusy(true);
    dispatchEventWith("refreshFood", order());
}

void FoodCanvas::endRefresh() {
    _isRefreshing = false;
    UpdateManager::instance().remove(std::exchange(_running, nullptr));
}

void FoodCanvas::init() {
    // Without a refresh there is nothing to end, so close can call this at any time. The flag is
    // cleared before the event goes out, so a listener that closes the popup causes no second one.
    if (!_isRefreshing)
        return;
    endRefresh();
    showFood(_bowl->food);
    setBusy(false);
    dispatchEventWith("refreshOver");
}

void FoodCanvas::pick() {
    // Read before closing, so that it names the bowl the player saw.
    const Value picked = order();
    close();
    dispatchEventWith("pickFood", picked);
}

void FoodCanvas::close() {
    // Leaving the stage calls this again for a popup already hidden, which must not start the
    // pause anew.
    if (isVisible())
        _afterClosing.begin();
    setVisible(false);
    init();
}

}
