/*
 * Places two turned page buttons at the ends of a row and the page count between them, rewritten
 * whenever the list scrolls. The buttons get no number panel, so holding one shows no large
 * number.
 */
#include "ui/lists/PageRow.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

#include <numbers>

namespace game {

void PageRow::initialize() {
    putArrow(PageButton::Direction::Back, 0)->setName("pageLeft");
    putArrow(PageButton::Direction::Forward, width() - 50)->setName("pageRight");
    _lblPage = put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 0);
    _list->addEventListener("scroll", this, &PageRow::showPage);
    showPage();
}

Ref<PageButton> PageRow::putArrow(PageButton::Direction direction, double x) {
    // It turns around its corner, which then is the lower left one.
    const Ref<PageButton> arrow = put(*this, make<PageButton>(_list, direction), x, height());
    arrow->setRotation(-std::numbers::pi / 2);
    return arrow;
}

void PageRow::showPage() {
    _lblPage->setText(std::to_string(_list->pageIndex() + 1) + " / " + std::to_string(_list->pageCount()));
    // Both arrows keep 50 at their ends, which leaves 220 - 100 = 120 for the text.
    fitIn(*_lblPage, {50, 0, width() - 100, height()});
}

}
