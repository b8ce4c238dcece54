/*
 * Shows the name of a series, how many of its cards the player owns, and the cards themselves,
 * with buttons for the deck if `_isForDeck` is set. `setData` stores the data and marks them
 * invalid, and `draw` later has `commitData` write them into the controls. The deck buttons report
 * taps as events, and `onSetBtnVisble` exchanges the first button for the second.
 */
#include "modules/cardSchool/parts/CardSchoolCheckPopup.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/cardSchool/parts/CardSchoolItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

// Touches none of the controls that `initialize` makes, so it does not depend on their being
// there.
void CardSchoolCheckPopup::setData(const Value& series, const Ref<Collection>& cards) {
    _data = series;
    _lstc = cards;
    invalidate(Invalid::Data);
}

void CardSchoolCheckPopup::initialize() {
    _clbSerName = put(*this, make<CustomLabel>(), 0, 20);
    _clbSerName->setTextFormat(32, 0xFFAE00, {.bold = true, .align = TextAlign::Center});
    _clbSerName->setWidth(width());
    _clbSerName->setTouchable(false);
    // The height of 0 is provisional, as is that of the list below: `commitCards` places both once
    // the text above them is known.
    _clbNum = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), 0, 0);
    _clbNum->setMarkup(true);
    _lstSer->setLayout(make<HorizontalLayout>(20, Align::Center));
    _lstSer->setCellFactory([this] { return serCardSchoolRendererFactory(); });
    _lstSer->setSelectable(false);
    put(*this, _lstSer, {75, 0, width() - 150, 192});
    if (_isForDeck)
        addDeckButtons();
    _closeButton = putCloseButton(*this, {this, [this] { removeFromParent(); }});
    _closeButton->setMinTouchSize(100, 60);
    _closeButton->setPosition(width() - _closeButton->width() - 8, 6);
}

// Both buttons are put at the same place, so just one of them may be visible at a time; the blue
// one comes first.
void CardSchoolCheckPopup::addDeckButtons() {
    const auto addButton = [this](const char* style, const char* label, const char* event) {
        const Ref<CustomButton> button =
            putButton(*this, style, text(label), {this, [this, event] { dispatchEventWith(event); }});
        button->setPosition(centered(width(), button->width()), height() - button->height() - 40);
        return button;
    };
    _btnPutCardIn = addButton(CustomButton::BLUE48, "cardSchool_fangru", "putCardIn");
    _btnSetCard = addButton(CustomButton::RED48, "cardSchool_bianji", "setCard");
    _btnSetCard->setVisible(false);
    _clbDesc = putLabel(*this, {18, 0xFFF3B9, {.bold = true}}, text("cardSchool_checkDesc"), 0, height() - 35);
    centerAcross(*_clbDesc, width());
}

Ref<ListCell> CardSchoolCheckPopup::serCardSchoolRendererFactory() const {
    return make<CardSchoolItemRenderer>();
}

void CardSchoolCheckPopup::onSetBtnVisble() {
    // Without `_isForDeck` the buttons were not made. `addDeckButtons` makes the two buttons and
    // the text together, so one test covers all three.
    if (!_btnSetCard)
        return;
    _btnSetCard->setVisible(true);
    _btnPutCardIn->setVisible(false);
    _clbDesc->setVisible(false);
}

void CardSchoolCheckPopup::draw() {
    BaseAlert::draw();
    // Drawing for another reason leaves the contents alone, and before the first `setData` there
    // is nothing to write.
    if (isInvalid(Invalid::Data) && !_data.isNull())
        commitData();
}

void CardSchoolCheckPopup::commitData() {
    // Undoes what `onSetBtnVisble` did for the data before, so that new data can be put into the
    // deck again.
    if (_isForDeck) {
        _btnSetCard->setVisible(false);
        _btnPutCardIn->setVisible(true);
        _clbDesc->setVisible(true);
    }
    if (const Ref<CardSchoolData> series = DataManager::tables.cardSchoolMap.find(_data["type_id"].toInt()))
        _clbSerName->setText(series->name);
    commitCards();
}

void CardSchoolCheckPopup::commitCards() {
    const bool isComplete = _data["my_num"].toInt() >= _data["ser_num"].toInt();
    // Colours just the number owned: 8 of 12 gives a red 8 before "/12", and 12 of 12 a white 12.
    // The label needs the markup that `initialize` turned on.
    _clbNum->setText(HtmlTranslator::toFormat(_data["my_num"].toText(), isComplete ? 0xFFFFFF : 0xFF0000) + "/" +
                     _data["ser_num"].toText());
    centerAcross(*_clbNum, width());
    // Brings the label's height up to date with the new name, as the count and the list are
    // stacked below it from that height.
    _clbSerName->validate();
    _clbNum->setY(_clbSerName->y() + _clbSerName->height());
    _lstSer->setY(_clbNum->y() + _clbNum->height() + 10);
    _lstSer->setDataProvider(_lstc);
    // Takes the list back to its first card, as it may still be scrolled from the series before.
    _lstSer->scrollToPosition(0, 0, 0.2);
}

}
