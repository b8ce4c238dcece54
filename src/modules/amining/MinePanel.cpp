/*
 * Builds a bonus line and two offer rows, each with a button that sends the row's event. Texts are
 * filled in late: `setData` stores the prices and marks the data invalid, and `draw` writes them
 * to the labels. The panel starts hidden, and its owner has to show it.
 */
#include "modules/amining/MinePanel.h"

#include "core/Translators.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr std::uint32_t green = 0x00FF00;
constexpr std::uint32_t highlight = 0xFFCF6B;
/// A better return than this is worth a colour.
constexpr std::int32_t usualReturn = 100;

// Takes `Value` so that the doubles of the single offer and the integers of the tenfold one share
// one path.
std::string offerText(const Value& gold, const Value& silver) {
    return text("silverMintext2", HtmlTranslator::toFormat(gold.toText(), highlight),
                HtmlTranslator::toFormat(silver.toText(), highlight));
}

// 0 gives an empty line, 100 a plain value and 101 a green one.
std::string returnText(std::int32_t percent) {
    if (percent == 0)
        return {};
    const std::string value = std::to_string(percent) + "%";
    return text("silverMintext_add", percent > usualReturn ? HtmlTranslator::toFormat(value, green) : value);
}

}

MinePanel::MinePanel() {
    setSize(530, 420);
    setVisible(false);
}

void MinePanel::initialize() {
    putPicture(*this, "levy/levy_bg", "modulesUI", 10, 10);
    addLine(195, 510)->setText(text("silverMintext1"));
    _lblAdd = addLine(226, 510, 18);
    _lblOne = addOffer(280, "silverMin_one", "mineEvent");
    _lblTen = addOffer(346, "silverMin_ten", "tenMineEvent");
}

Ref<AddImageLabel> MinePanel::addLine(double y, double width, int size) {
    const auto line = make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER);
    line->setWidth(width);
    line->setTextFormat(textFormat(size, 0xFFFFFF, {.align = TextAlign::Center}));
    return put(*this, line, 10, y);
}

Ref<AddImageLabel> MinePanel::addOffer(double y, const char* label, const char* event) {
    putPicture(*this, "collect/shadow", "modulesUI", 5, y);
    const Ref<CustomButton> button =
        putButton(*this, CustomButton::YELLOW48, text(label), {this, [this, event] { dispatchEventWith(event); }});
    button->setName(event);
    button->setWidth(130);
    // With a width of 530 the button starts at 530 - 130 - 15 = 385. The text line runs from 10 to
    // 380, so the two do not overlap.
    button->setPosition(width() - 130 - 15, y - 1);
    return addLine(y + 10, 370);
}

void MinePanel::setData(const Ref<MineListInfoData>& prices) {
    _prices = prices;
    invalidate(Invalid::Data);
}

void MinePanel::draw() {
    Panel::draw();
    // A draw can come before the prices or for another reason; the labels then keep their text.
    if (!_prices || !isInvalid(Invalid::Data))
        return;
    _lblAdd->setText(returnText(_prices->add));
    _lblOne->setText(offerText(_prices->gold, _prices->silver));
    _lblTen->setText(offerText(_prices->ten_gold, _prices->ten_silver));
}

}
