/*
 * Builds the three columns of the standing window and writes a `SportPointVO` into them. `setData`
 * only stores the record and marks the canvas as invalid; the next `draw` passes it to the `show`
 * of the subclass. The labels in `_values` are made in `initialize`, in the order of the captions,
 * and `show` fills them by the same order.
 */
#include "modules/arenaInfo/ArenaInfoCanvases.h"

#include "core/ModuleManager.h"
#include "data/ModuleEvents.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr std::uint32_t captionColor = 0xD8CFF8;

// Only 1 takes the singular; 0 takes the plural, as do 2 and more.
std::string fights(std::int32_t count) {
    return std::to_string(count) + text(count == 1 ? "arenaInfo_fight" : "arenaInfo_fights");
}

// Centres by the canvas's width, so the canvas must have its size before this is called.
Ref<CustomLabel> addTitle(Control& canvas, const std::string& text) {
    const auto title = put(canvas, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 18);
    title->setText(text);
    centerAcross(*title, canvas.width());
    return title;
}

}

void ArenaInfoCanvas::setData(Ref<SportPointVO> standing) {
    _standing = std::move(standing);
    invalidate(Invalid::Data);
}

void ArenaInfoCanvas::draw() {
    Canvas::draw();
    // Until the first standing arrives the values stay empty. Later redraws for other reasons,
    // such as a new size, do not write the texts again.
    if (_standing && isInvalid(Invalid::Data))
        show(*_standing);
}

// Points and rank differ between the kinds of fight, but the rate of victories is the same number
// for both.
ArenaInfoFightCanvas::ArenaInfoFightCanvas(const char* title, Number points, Number rank)
    : _title(title), _numbers{points, rank, &SportPointVO::winRate} {
    setSize(240, 500);
}

void ArenaInfoFightCanvas::initialize() {
    addTitle(*this, _title);
    double y = 70;
    // The panels stand at 70, 213 and 356, with 13 between them, and the last ends at 486 of 500.
    // The order of the captions must match that of `_numbers`.
    for (const char* const caption : {"jifen", "paiming", "shenglv"}) {
        const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {16, y, width() - 32, 130});
        const auto label = putLabel(*panel, {20, captionColor}, text(caption), 0, 22);
        centerAcross(*label, panel->width());
        _values.push_back(put(*panel, make<CustomLabel>(), 0, 54));
        _values.back()->setTextFormat(40, 0xFFE4AB, {.bold = true, .align = TextAlign::Center});
        _values.back()->setWidth(panel->width());
        y += 143;
    }
}

void ArenaInfoFightCanvas::show(const SportPointVO& standing) {
    for (std::size_t i = 0; i < _values.size(); ++i)
        _values[i]->setText(std::to_string(standing.*_numbers[i]));
}

void ArenaInfoUserCanvas::initialize() {
    addTitle(*this, text("zhankuang"));
    double y = 70;
    // The five panels stand 72 apart from 70 to 358. The last ends at 424, above the buttons at
    // 438.
    for (const char* const caption : {"wanchengPVP", "lingjiangPVP", "yujijiangli", "shijian", "xunzhang"}) {
        const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {16, y, width() - 32, 66});
        putLabel(*panel, {18, captionColor}, text(caption), 14, 8);
        _values.push_back(put(*panel, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 14, 32));
        _values.back()->setTextFormat(textFormat(22, 0xFFE4AB));
        y += 72;
    }
    addButton(CustomButton::BLUE48, "guize", 16,
              {this, [this] { dispatchEventWith("arenaInfoCheckSportRequest", true); }});
    // With a width of 376 this button starts at 194, and the left one reaches from 16 to 182.
    addButton(CustomButton::YELLOW48, "paihangbang", width() - 16 - 166, [] {
        ModuleManager::openByName("arena", false);
        ModuleEvents::SHOW_ARENA_RANKING.send();
    });
}

void ArenaInfoUserCanvas::addButton(const char* style, const char* caption, double x, Callback<> onTap) {
    const auto button = putButton(*this, style, text(caption), std::move(onTap));
    button->setWidth(166);
    button->setPosition(x, 438);
}

void ArenaInfoUserCanvas::show(const SportPointVO& standing) {
    // One text for each caption in `initialize`, in the same order; a new row needs an entry in
    // both.
    const std::string texts[] = {fights(standing.weekTimes), fights(standing.adwardTimes),
                                 std::to_string(standing.adwardGold) + "#!G#  " + std::to_string(standing.adwardHui) +
                                     "#!M#",
                                 standing.deadTimeStr, std::to_string(standing.curHui) + "#!M#"};
    for (std::size_t i = 0; i < _values.size(); ++i)
        _values[i]->setText(texts[i]);
}

}
