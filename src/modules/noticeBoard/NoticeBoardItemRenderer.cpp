/*
 * Draws one row of the title list: the controls are made once, then filled anew for each notice
 * the row is given.
 */
#include "modules/noticeBoard/NoticeBoardItemRenderer.h"

#include "modules/noticeBoard/NoticeBoardVO.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void NoticeBoardItemRenderer::initialize() {
    _skin = put(*this, make<CustomButton>(CustomButton::RED48), {0, 0, width(), height()});
    _skin->setTouchable(false);
    _title = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 0);
    _title->setTouchable(false);
    _newMark = putPicture(*this, "new-icon", "scene");
    setQuickHitArea(true);
}

void NoticeBoardItemRenderer::commitData() {
    // A row without a notice gets an empty title and no mark.
    const auto notice = data().as<NoticeBoardVO>();
    _title->setText(notice ? notice->title : "");
    // Keeps the mark's width free on both sides: a row of 350 with a mark of 40 leaves 270 for the
    // title.
    fitIn(*_title, {_newMark->width(), 0, width() - 2 * _newMark->width(), height()});
    _newMark->setVisible(notice && textToNumber(notice->is_new) == 1);
}

}
