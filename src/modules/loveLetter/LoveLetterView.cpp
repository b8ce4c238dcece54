/*
 * Shows an activity page with its period, the possible prizes, the price of a letter and two
 * buttons that open letters. initialize builds the controls, and setData keeps the server's record
 * and marks the page for draw, which fills them in. The same record decides in open whether the
 * player has enough letters or is asked to recharge.
 */
#include "modules/loveLetter/LoveLetterView.h"

#include "core/Translators.h"
#include "engine/lists/LinearLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/shop/Recharge.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

/// The lady of the background has the rest.
constexpr double left = 275;
// The content ends at 275 + 660 = 935, and the prizes, the letter box and the buttons are fitted
// to that edge.
constexpr double room = 660;
constexpr Rectangle letterBox{left, 284, 310, 180};

}

void LoveLetterView::initialize() {
    putScenery("letter/letter-bg");
    put(*this, make<Panel>(Panel::PANEL_TWO), {left, 4, room, 102});
    put(*this, _period, left + 12, 8);
    putLabel(*this, {20, 0xFFCF6B, {.bold = true}}, text("onlineAct_content"), left + 12, 44);
    putLabel(*this, {18}, text("loveLetter_desc"), left + 102, 46, 540);
    addPrizes();
    addLetterBox();
    addButtons();
}

void LoveLetterView::addPrizes() {
    const auto panel = put(*this, make<Panel>(), {left, 116, room, 160});
    _prizes = putList(*panel, make<HorizontalLayout>(5), {5, 9, room - 10, BaseCardItemRenderer::faceHeight}, [] {
        const auto prize = make<BaseAwardItemRenderer>();
        prize->setSize(BaseCardItemRenderer::faceWidth, BaseCardItemRenderer::faceHeight);
        return prize;
    });
}

void LoveLetterView::addLetterBox() {
    putFrame(*this, letterBox);
    const Ref<Image> letter = putPicture(*this, "letter/letter", "modulesUI4");
    letter->setPosition(letterBox.x + centered(letterBox.width, letter->width()), letterBox.y + 50);
    _lblPrice = putImageLabel(*this, {20, 0xFFFFFF, {.align = TextAlign::Center}}, "", letterBox.x + 10,
                              letterBox.y + 18, letterBox.width - 20);
}

// The right part begins at 275 + 310 + 20 = 605 and is 935 - 605 = 330 wide. That gives two
// buttons of 160 with a gap of 10, at 605 and 775.
void LoveLetterView::addButtons() {
    const double x = letterBox.x + letterBox.width + 20;
    const double width = left + room - x;
    put(*this, make<Panel>(Panel::PANEL_TWO), {x, 290, width, 50});
    _lblLetters = putLabel(*this, {24, 0xFFFFFF, {.align = TextAlign::Center}}, "", x, 300, width);
    // draw colours the count through HtmlTranslator, so the label has to read markup.
    _lblLetters->setMarkup(true);
    for (const auto& [count, offset] : {std::pair(1, 0.0), std::pair(5, width / 2 + 5)}) {
        // The handler holds its own copy of count, since the pairs are gone once the loop ends.
        const Ref<CustomButton> button = putButton(*this, CustomButton::RED80, text("loveLetter_zhankai", count),
                                                   {this, [this, count = count] { open(count); }});
        button->setWidth(width / 2 - 5);
        button->setPosition(x + offset, 360);
    }
}

// The event has to hold an ActivityListData. A time of just " - " is replaced by the words for an
// ended activity.
void LoveLetterView::setSelectedData(const Value& event) {
    // The server's words for a time that has neither begin nor end.
    constexpr std::string_view over = " - ";
    const std::string& time = event.as<ActivityListData>()->time_str;
    _period->setText(time == over ? text("loveLetter_activityEnd") : time, time != over);
}

void LoveLetterView::setData(const Ref<LoveLetterInfo>& letters) {
    _letters = letters;
    invalidate(Invalid::Data);
}

// Does nothing until a record has come, and fills the controls again only after setData has marked
// the data as changed.
void LoveLetterView::draw() {
    if (!_letters || !isInvalid(Invalid::Data))
        return;
    _prizes->setDataProvider(make<Collection>(_letters->award));
    _lblPrice->setText(text("loveLetter_chongzhi", HtmlTranslator::toFormat(std::to_string(_letters->gold), 0xFFD800)));
    _lblLetters->setText(
        text("loveLetter_hasLetter", HtmlTranslator::toFormat(std::to_string(_letters->letter), 0x96FF00)));
}

// Before the first record a tap does nothing. With 3 letters, the button for five leads to the
// recharge question and sends no request. The count isn't lowered here; it changes with the next
// record.
void LoveLetterView::open(std::int32_t count) {
    if (!_letters)
        return;
    if (_letters->letter < count)
        return askToRecharge(*this, text(count == 1 ? "loveLetter_no1Letter" : "loveLetter_no5Letter"));
    dispatchEventWith("giveLoveLetterGirlRequest", Value::dictionary({{"num", count}}));
}

}
