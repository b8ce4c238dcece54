/*
 * Shows the notices as a list of titles beside the text of the chosen one. fillData fills the
 * list, a change of the selection leads to setData, and that writes the text. Closing may first
 * offer the login reward.
 */
#include "modules/noticeBoard/NoticeBoardView.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/noticeBoard/NoticeBoardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double frameWidth = 440;
constexpr double frameHeight = 545;
constexpr double gap = 20;
// Centres both frames and their gap on a width of 960: (960 - 880 - 20) / 2 = 30, which puts the
// right frame at 490.
constexpr double left = (960 - 2 * frameWidth - gap) / 2;
constexpr double right = left + frameWidth + gap;
constexpr double top = 75;

}

// The flag is read once, when the view is made; 0 means that the reward is still due.
NoticeBoardView::NoticeBoardView() : _isRewardDue(DataManager::userData->login_award_flag == 0) {}

void NoticeBoardView::initialize() {
    Window::initialize();
    putCenteredPicture(*this, "notice/txt-gonggao", "modulesUI2", 13);

    putFrame(*this, {left, top, frameWidth, frameHeight});
    const Ref<Image> crier = putPicture(*this, "crier", "rooms");
    crier->setPosition(left + centered(frameWidth, crier->width()), top + frameHeight - crier->height() - 8);
    _titles =
        putList<NoticeBoardItemRenderer>(*this, make<VerticalLayout>(5, Align::Center),
                                         {left + (frameWidth - 360) / 2, top + (frameHeight - 465) / 2, 360, 465});
    _titles->setSelectable(true);
    _titles->addEventListener("change", this, [this] {
        // Without a selected notice the text stays as it is.
        if (const auto notice = _titles->selectedItem().as<NoticeBoardVO>())
            setData(*notice);
    });

    putFrame(*this, {right, top, frameWidth, frameHeight});
    _text = put(*this, make<ScrollText>(), {right + (frameWidth - 400) / 2, top + (frameHeight - 495) / 2, 400, 495});
    _text->setMarkup(true);
    _text->setFormat(textFormat(22));
}

void NoticeBoardView::fillData(const std::vector<Ref<NoticeBoardVO>>& notices) {
    // Taken before the list gets its new collection and set again afterwards. It is the row that
    // is kept, not the notice in it.
    const int selected = _titles->selectedIndex();
    _titles->setDataProvider(make<Collection>(notices));
    if (_isAnyShown)
        return _titles->setSelectedIndex(selected);
    const auto chooseFirst = [this] {
        // Asked again after the delay, because the player may have chosen a title within those 0.3
        // seconds.
        if (!_isAnyShown)
            _titles->setSelectedIndex(0);
    };
    UpdateManager::instance().delayCall({this, chooseFirst}, 0.3);
}

void NoticeBoardView::setData(const NoticeBoardVO& notice) {
    _isAnyShown = true;
    _text->setVerticalScrollPosition(0);
    _text->setText(notice.notice_time + "\n\n" + notice.notice_content + "\n");
}

void NoticeBoardView::closeWindow() {
    _text->setVerticalScrollPosition(0);
}

void NoticeBoardView::onClose() {
    if (_isRewardDue && DataManager::userData->is_newer != 0) {
        // Cleared before the attempt, so the reward is offered once at most. If its window does
        // not open, the board closes as usual.
        _isRewardDue = false;
        // It takes the board's place.
        if (ModuleManager::openByName("loginRaward"))
            return;
    }
    Window::onClose();
}

}
