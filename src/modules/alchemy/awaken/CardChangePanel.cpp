/*
 * Lays out the outcome of a card change: the new card on the left, and on the right the two prices
 * above a bar with the success rate. Callers fill it piecemeal through showCard, setCostTitle and
 * showCosts. The clear methods bring back the empty state, which is also the one that initialize()
 * ends with.
 */
#include "modules/alchemy/awaken/CardChangePanel.h"

#include "data/CardItems.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

// Where the right half begins; its titles, prices and bar share this left edge and the width
// below.
constexpr double column = 156;
constexpr double columnWidth = 240;

// A picture that cannot be had gives an empty skin, so the slicing never sees a null texture.
Skin barPicture(const char* name, const Rectangle& grid) {
    const Ref<Texture> picture = getTexture(name, "modulesUI3");
    return picture ? Skin(SlicedTexture::grid(picture, grid)) : Skin();
}

}

CardChangePanel::CardChangePanel(const char* hint) {
    setSize(column + columnWidth, 163);
    _newCard->setText(text(hint));
    _newCard->setTextFormat(textFormat(24, 0xFFE4AB));
}

void CardChangePanel::initialize() {
    const auto arrow = putPicture(*this, "alchemy/arrow", "modulesUI", 63, -45);
    // The pivot moves to the middle first, so that the quarter turn goes about the centre of the
    // arrow.
    arrow->setPivot(arrow->width() / 2, arrow->height() / 2);
    arrow->setRotation(std::numbers::pi / 2);
    put(*this, _newCard, 0, 0);
    _newCard->addEventListener(ControlsEvent::TAP, this, [this] { CardTip::show(_newCard->data()); });

    const auto addTitle = [this](const Ref<CustomLabel>& label, double y) {
        label->setTextFormat(20, 0xFFE4AB);
        put(*this, label, column, y);
    };
    addTitle(_costText, -18);
    putPicture(*this, "wakeup/cost-panel", "modulesUI3", column, 10)->setHeight(82);
    put(*this, _firstCost, column, 16);
    put(*this, _secondCost, column, 51);
    const auto rateTitle = make<CustomLabel>();
    rateTitle->setText(text("smelt_successRate"));
    addTitle(rateTitle, 102);
    centerAcross(*rateTitle, columnWidth, column);

    put(*this, _rateBar, column, 131);
    _rateBar->setBackground(barPicture("wakeup/progress-default", {10, 0, 220, 30}));
    _rateBar->setFill(barPicture("wakeup/progress-fill", {14, 0, 12, 31}));
    _rateBar->setSize(columnWidth, 30);
    put(*this, _lblRate, 0, 135);
    // Sets the cost title and "0%" and centres both. Anything shown before initialize() is lost
    // here.
    clear();
}

void CardChangePanel::showCard(int id) {
    _newCard->setData(createCardItem(id));
}

void CardChangePanel::setCostTitle(const char* key) {
    _costText->setText(text(key));
    centerAcross(*_costText, columnWidth, column);
}

void CardChangePanel::showCosts(const Ref<NeedDataVO>& first, const Ref<NeedDataVO>& second, int percent) {
    _firstCost->setData(first);
    _secondCost->setData(second);
    // clearCosts() hides the fill, so it has to be switched on again here.
    _rateBar->setFillVisible(true);
    showRate(percent);
}

void CardChangePanel::clearCosts() {
    _firstCost->setData(nullptr);
    _secondCost->setData(nullptr);
    _rateBar->setFillVisible(false);
    showRate(0);
}

void CardChangePanel::clear() {
    _newCard->setData(nullptr);
    setCostTitle("smelt_cost");
    clearCosts();
}

// Takes whole percent: 35 fills the bar to 0.35 and reads "35%". The divisor is a double because
// integer division would turn everything below 100 into 0.
void CardChangePanel::showRate(int percent) {
    _rateBar->setValue(percent / 100.0);
    _lblRate->setText(std::to_string(percent) + '%');
    // The width changes with the number of digits, so each new text is centred anew.
    centerAcross(*_lblRate, columnWidth, column);
}

}
