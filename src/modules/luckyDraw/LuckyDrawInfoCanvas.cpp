/*
 * Shows the grade of the draw, the free and paid draws that are left, and the start button.
 * setData and setShuffling just store their value and mark the data as changed; draw then works
 * out texts, places and the button from both.
 */
#include "modules/luckyDraw/LuckyDrawInfoCanvas.h"

#include "ui/controls/Parts.h"

namespace game {

namespace {

// Types 1 and 2 have their own words, and other values, 0 included, count as the highest grade.
std::string gradeKey(std::int32_t type) {
    return type == 1 ? "lowDraw" : type == 2 ? "midDraw" : "highDraw";
}

std::string line(const char* key, const std::string& value) {
    return text(key) + "：" + value;
}

}

void LuckyDrawInfoCanvas::initialize() {
    _lblState = putLabel(*this, {24, 0xFFCF6B, {.bold = true}}, "", 24, 12);
    putLabel(*this, {18}, text("drawDesc"), 24, 48, 490);
    _btnStart = putButton(*this, CustomButton::YELLOW80, text("startDraw"),
                          {this, [this] { dispatchEventWith("startLuckyDraw"); }});
    _btnStart->setWidth(150);
    _btnStart->setPosition(width() - 150 - 20, 16);
    _lblFreeCount = putLabel(*this, {22}, "", 0, 22);
    _lblGoldCount = putLabel(*this, {22}, "", 0, 62);
}

void LuckyDrawInfoCanvas::setData(const Ref<LotteryCardListVO>& draw) {
    _draw = draw;
    invalidate(Invalid::Data);
}

// Marks the data as changed too, since the button must follow even when no new draw has come.
void LuckyDrawInfoCanvas::setShuffling(bool isShuffling) {
    _isShuffling = isShuffling;
    invalidate(Invalid::Data);
}

void LuckyDrawInfoCanvas::draw() {
    Panel::draw();
    if (!_draw || !isInvalid(Invalid::Data))
        return;
    _lblState->setText(line("curState", text(gradeKey(_draw->lottery_type))));
    _lblFreeCount->setText(line("freeCount", std::to_string(_draw->free_time)));
    _lblGoldCount->setText(line("goldCount", std::to_string(_draw->gold_time)));
    // The label's width is known only after validating. With the button at 910 - 150 - 20 = 740
    // and a text 120 wide, both counts begin at 740 - 50 - 120 = 570.
    _lblFreeCount->validate();
    _lblFreeCount->setX(_btnStart->x() - 50 - _lblFreeCount->width());
    _lblGoldCount->setX(_lblFreeCount->x());
    // The cards can be dealt while the prizes lie open and the board is at rest.
    const bool canStart = !_draw->isDealt() && !_isShuffling;
    _btnStart->setEnabled(canStart);
    _btnStart->setLabel(text(canStart ? "startDraw" : "pleaseDraw"));
}

}
