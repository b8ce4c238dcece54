/*
 * Pages through the ranking of guilds and lets the player apply to one or found his own. setData
 * keeps the whole reply, and turnTo copies ten entries of it at most into _families, which the
 * list shows. Every change of page ends in showPage and then showSelected, so arrows, page number
 * and the application button stay in step. Answers to applications arrive from the model and alter
 * the stored record.
 */
#include "modules/corps/rank/CorpsRankView.h"

#include "engine/lists/LinearLayout.h"
#include "modules/corps/rank/CorpsRankListItemRenderer.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr int pageLength = 10;
constexpr double buttonWidth = 255;
constexpr double footerTop = 506;

}

void CorpsRankView::initialize() {
    _lstFamilies->setLayout(make<VerticalLayout>(6));
    _lstFamilies->setCellFactory([] { return make<CorpsRankListItemRenderer>(); });
    _lstFamilies->setSize(width(), footerTop - 10);
    _lstFamilies->setDataProvider(_families);
    _lstFamilies->addEventListener("change", this, &CorpsRankView::showSelected);
    addChild(_lstFamilies);
    addFooter();
    _updataDesc->settle(*model());
    model()->addEventListener("applyFamilyResult", this, [this](std::int32_t id) { setApplied(id, true); });
    model()->addEventListener("cancelApplyResult", this, [this](std::int32_t id) { setApplied(id, false); });
    // Gives the footer its state before any data has come: "00/00" and a disabled application
    // button.
    showPage();
}

void CorpsRankView::addFooter() {
    _btnCreateCorps = putButton(*this, CustomButton::YELLOW48, text("chuangjian"), 5, footerTop,
                                {this, &CorpsRankView::openCreatePopup});
    _btnCreateCorps->setName("btnCreateCorps");
    _btnJoinCrops = putButton(*this, CustomButton::BLUE48, text("corps_shenqingjiaru"), width() - buttonWidth - 5,
                              footerTop, {this, &CorpsRankView::apply});
    for (const Ref<CustomButton>& button : {_btnCreateCorps, _btnJoinCrops}) {
        button->setWidth(buttonWidth);
        // Hidden until a reply tells whether the player may found a guild; both buttons depend on
        // that.
        button->setVisible(false);
    }
    _btnPrevious =
        putButton(*this, CustomButton::LEFT_ARROW, {}, 340, footerTop - 1, {this, [this] { turnTo(_page - 1); }});
    _btnPrevious->setName("previousPage");
    _btnNext =
        putButton(*this, CustomButton::RIGHT_ARROW, {}, 510, footerTop - 1, {this, [this] { turnTo(_page + 1); }});
    _btnNext->setName("nextPage");
    _lblPage = putLabel(*this, {24, 0xEAC45C, {.align = TextAlign::Center}}, {}, 390, footerTop + 9, 120);
}

void CorpsRankView::setData(const Ref<CorpsRankReply>& data) {
    // The buttons below are made in initialize. A reply that comes earlier is dropped, not kept
    // for later.
    if (!isInitialized())
        return;
    _data = data;
    const bool isWithoutGuild = data->can_create == 1;
    _btnCreateCorps->setVisible(isWithoutGuild);
    _btnJoinCrops->setVisible(isWithoutGuild);
    // There may be fewer pages now.
    turnTo(std::min(_page, pageCount()));
}

int CorpsRankView::pageCount() const {
    // Rounds up: 23 guilds give (23 + 9) / 10 = 3 pages, and an empty list gives 0.
    return _data ? (static_cast<int>(_data->listVO.size()) + pageLength - 1) / pageLength : 0;
}

void CorpsRankView::turnTo(int page) {
    // The page is at least 1, even when pageCount is 0.
    _page = std::max(page, 1);
    // Page 3 of 23 guilds begins at 20 and takes the remaining 3. The start is held within the
    // list, so a page past the end comes out empty.
    const auto first =
        _data->listVO.begin() + std::min((_page - 1) * pageLength, static_cast<int>(_data->listVO.size()));
    const auto end = first + std::min<std::ptrdiff_t>(pageLength, _data->listVO.end() - first);
    _families->setItems(std::vector(first, end));
    _lstFamilies->scrollToPosition(0, 0);
    showPage();
}

void CorpsRankView::showPage() {
    _lblPage->setText(_data ? std::to_string(_page) + " / " + std::to_string(pageCount()) : "00/00");
    _btnPrevious->setEnabled(_page > 1);
    // With an empty list this compares 1 with 0, so the arrow is disabled.
    _btnNext->setEnabled(_page < pageCount());
    for (const Ref<CustomButton>& button : {_btnPrevious, _btnNext})
        button->setAlpha(button->isEnabled() ? 1 : 0.4);
    // New items can change what is selected, so the button is brought up to date here.
    showSelected();
}

// Applications

void CorpsRankView::showSelected() {
    const auto family = _lstFamilies->selectedItem().as<CorpsFamilyVO>();
    _btnJoinCrops->setEnabled(family != nullptr);
    // One button both applies and withdraws. apply tests the same have_apply, so label and request
    // agree.
    _btnJoinCrops->setLabel(text(family && family->have_apply == 1 ? "corps_quxiaoshenqing" : "corps_shenqingjiaru"));
}

void CorpsRankView::apply() {
    if (const auto family = _lstFamilies->selectedItem().as<CorpsFamilyVO>())
        dispatchEventWith(family->have_apply == 1 ? "cancelApplyRequest" : "applyFamilyRequest", true,
                          Value::dictionary({{"family_id", family->family_id}}));
}

void CorpsRankView::setApplied(std::int32_t familyId, bool isApplied) {
    // Searches the whole reply, not just the visible page, as the player may have turned the page
    // before the answer came.
    const auto family = std::ranges::find(_data->listVO, familyId, &CorpsFamilyVO::family_id);
    if (family == _data->listVO.end())
        return;
    (*family)->have_apply = isApplied ? 1 : 0;
    // The record was changed in place, so the list has to be told to redraw it.
    _families->updateItem(*family);
    showSelected();
}

// Foundation

void CorpsRankView::openCreatePopup() {
    // The price comes from the latest reply and is handed over at each opening.
    _createPopup->setData(_data->spend_list);
    openPopUp(_createPopup);
}

void CorpsRankView::onOpenCorpsUpdataDesc(const std::string& name) {
    _updataDesc->setData(name);
    openPopUp(_updataDesc);
}

}
