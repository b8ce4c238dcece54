/*
 * Stacks two page buttons with a caption between them. Both buttons share one number panel, which
 * they put over the list while held. The caption is rewritten whenever the list scrolls, and once
 * at the start, before any scrolling.
 */
#include "ui/lists/PageColumn.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

PageColumn::PageColumn(Ref<List> list, Caption caption) : _list(std::move(list)), _caption(caption) {
    setSize(60, 290);
}

void PageColumn::initialize() {
    putPicture(*this, "cardset/arrow-bg", "modulesUI");
    const auto number = make<CardSetPagePanel>();
    number->setName("pageNumber");
    put(*this, make<PageButton>(_list, PageButton::Direction::Back, number), 5, 20)->setName("pageUp");
    put(*this, make<PageButton>(_list, PageButton::Direction::Forward, number), 5, 219)->setName("pageDown");
    _lblPage = make<CustomLabel>();
    _lblPage->setTextFormat(24, 0xA28D53, {.align = TextAlign::Center});
    // The caption is added after the buttons and must not take touches meant for them.
    _lblPage->setTouchable(false);
    addChild(_lblPage);
    _list->addEventListener("scroll", this, &PageColumn::showPage);
    showPage();
}

void PageColumn::showPage() {
    const std::string page = std::to_string(_list->pageIndex() + 1);
    // The caption runs downwards: index 0 of 4 pages gives "1", "/" and "4" on three lines.
    _lblPage->setText(_caption == Caption::Page ? text("cardSet_di") + "\n" + page
                                                : page + "\n/\n" + std::to_string(_list->pageCount()));
    _lblPage->validate();
    centerIn(*_lblPage, {0, 0, width(), height()});
}

}
