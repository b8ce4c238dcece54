/*
 * Shows the chances of success in three equal columns and offers a paid extra as a check box with
 * its price. Neither control looks at the bench: the owner hands in rates and price, and hears
 * "change" when the box is switched.
 */
#include "modules/smithy/parts/SmithyRates.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/Amount.h"

namespace game {

SmithyRatePanel::SmithyRatePanel() : Panel(PANEL_TWO) {
    setSize(430, 75);
}

void SmithyRatePanel::initialize() {
    constexpr std::array captions = {"jichulv", "jinbijiacheng", "zongchenggonglv"};
    const double column = width() / static_cast<double>(captions.size());
    for (std::size_t i = 0; i < captions.size(); ++i) {
        const auto caption = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 10);
        caption->setText(text(captions[i]));
        centerAcross(*caption, column, column * static_cast<double>(i));
        _values[i] = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 36);
    }
    // show() writes to the labels made above, so rates can't be set before this has run.
    clear();
}

void SmithyRatePanel::setRates(double base, double bonus) {
    // A base of 40 and a bonus of 12 give 52. With 90 and 27 the sum is 117, which is shown as
    // 100%.
    const double total = base + bonus;
    show({formatPercent(base, 2), formatPercent(bonus, 2), total >= 100 ? "100%" : formatPercent(total, 2)});
}

void SmithyRatePanel::clear() {
    show({"0%", "0%", "0%"});
}

void SmithyRatePanel::show(const std::array<std::string, 3>& texts) {
    const double column = width() / static_cast<double>(texts.size());
    for (std::size_t i = 0; i < texts.size(); ++i) {
        _values[i]->setText(texts[i]);
        centerAcross(*_values[i], column, column * static_cast<double>(i));
    }
}

SmithyPaidOption::SmithyPaidOption(const std::string& label) : _box(make<CheckBox>(label)) {
    setSize(400, 40);
    // Repeats the box's event as its own, so that owners need not know the box.
    _box->addEventListener("change", this, [this] { dispatchEventWith("change"); });
}

void SmithyPaidOption::initialize() {
    addChild(_box);
    _box->setFormat(textFormat(24));
    _box->setFormat(textFormat(24, 0x8F88B4), ButtonState::Disabled);
    putPicture(*this, "red-diamond", "scene", 270, 0);
    put(*this, _price, 312, 2);
    setPrice(0);
}

bool SmithyPaidOption::switchOff() {
    // Has to be read before the box changes, as afterwards it would always be off.
    const bool wasOn = isSelected();
    _box->setSelected(false);
    return wasOn;
}

void SmithyPaidOption::setPrice(std::int32_t garnets) {
    _price->setText(std::to_string(garnets));
}

void SmithyPaidOption::setEnabled(bool enabled) {
    Control::setEnabled(enabled);
    // The box is a control of its own and takes on its disabled colour only when told.
    _box->setEnabled(enabled);
}

}
