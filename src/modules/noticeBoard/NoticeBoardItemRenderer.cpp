#include "modules/noticeBoard/NoticeBoardItemRenderer.h"

#include "modules/noticeBoard/NoticeBoardVO.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void NoticeBoardItemRenderer::initialize() {
    _skin = make<CustomButton>(CustomButton::RED48);
    _skin->setSize(width(), height());
    _skin->setTouchable(false);
    addChild(_skin);
    _title = make<CustomLabel>(CustomLabel::FONT24_BOLD);
    _title->setTouchable(false);
    addChild(_title);
    _newMark = putPicture(*this, "new-icon", "scene");
    setQuickHitArea(true);
}

void NoticeBoardItemRenderer::commitData() {
    const auto notice = data().as<NoticeBoardVO>();
    _title->setText(notice ? notice->title : std::string());
    shrinkToFit(*_title, width() - 2 * _newMark->width());
    _title->setPosition((width() - _title->width() * _title->scaleX()) / 2,
                        (height() - _title->height() * _title->scaleY()) / 2);
    _newMark->setVisible(notice && textToNumber(notice->is_new) == 1);
}

}
