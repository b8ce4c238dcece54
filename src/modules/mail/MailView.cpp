/*
 * Shows the letters and the chosen one, and keeps the choice steady while lists are replaced. A
 * change of the selection leads to onSelected, which remembers the place and the id, fills the
 * reading side and reports an unread letter as opened. When a new list arrives, selectAgain uses
 * that memory to choose again. Deleting and accepting only send events; the screen follows when
 * the model's answers come back.
 */
#include "modules/mail/MailView.h"

#include "core/CustomPopUpManager.h"
#include "engine/base/Strings.h"
#include "engine/lists/LinearLayout.h"
#include "modules/mail/parts/MailItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double top = 74;
constexpr double left = 30;
constexpr double right = 420;
constexpr double rightWidth = 510;
constexpr double bottomRow = 574;

}

void MailView::initialize() {
    Window::initialize();
    addLetters();
    addReading();
    addButtons();
    // Touches parts that the three calls above have made, so it cannot come before them.
    clear();
    _writeWin->addEventListener("sendMailEvent", this,
                                [this](Event&, const Value& letter) { dispatchEventWith("sendMail", letter); });
}

// Parts

void MailView::addLetters() {
    _count = putLabel(*this, {20, 0xD8CFF8, {.align = TextAlign::Right}}, {}, left, top, MailItemRenderer::WIDTH);
    putLabel(*this, {18, 0xD8CFF8}, text("mail_state"), left, bottomRow + 12);

    // The count takes the 30 above the list, which then runs from 104 to 574, the top of the
    // bottom row.
    _letters = putList<MailItemRenderer>(*this, make<VerticalLayout>(6),
                                         {left, top + 30, MailItemRenderer::WIDTH, bottomRow - top - 30});
    _letters->setSelectable(true);
    // This is the model's own collection, so new and changed letters reach the list without
    // setting it again.
    _letters->setDataProvider(model()->mailList());
    _letters->addEventListener("change", this, &MailView::onSelected);
}

void MailView::addReading() {
    constexpr double valueLeft = 110;
    const auto paper = put(*this, make<Panel>(Panel::PANEL_TWO), {right, top, rightWidth, bottomRow - top - 10});
    const auto addLine = [&](const char* caption, double y) {
        putLabel(*paper, {22, 0xD8CFF8}, text(caption), 16, y);
        return putLabel(*paper, {22, 0xFFE4AB, {.bold = true}}, {}, valueLeft, y);
    };
    _subject = addLine("mail_theme", 12);
    _sender = addLine("mail_sendName", 42);

    const auto box = put(*paper, make<Panel>(), {12, 78, rightWidth - 24, 230});
    _text = put(*box, make<ScrollText>(), 14, 10);
    _text->setSize(box->width() - 28, box->height() - 20);
    _text->setFormat(textFormat(22));
    _text->setMarkup(true);

    _attachment = put(*paper, make<MailAttachment>(), 20, 326);
}

void MailView::addButtons() {
    const auto add = [this](const char* style, const char* label, double x, double y, Callback<> onTap) {
        auto button = putButton(*this, style, text(label), x, y, std::move(onTap));
        button->setWidth(130);
        return button;
    };
    // 420 + 510 - 130 = 800: a button 130 wide ends at the right edge of the paper. Delete and
    // accept stand 14 further in.
    const double column = right + rightWidth - 130;
    _btnDelete = add(CustomButton::RED48, "mail_delete", column - 14, top + 336, {this, &MailView::erase});
    _btnAccept =
        add(CustomButton::BLUE48, "mail_charge", column - 14, top + 400, {this, [this] { tell("getMailReward"); }});
    add(CustomButton::YELLOW48, "mail_write", column, bottomRow, {this, &MailView::compose});
    _btnReply = add(CustomButton::YELLOW48, "mail_reply", column - 145, bottomRow, {this, &MailView::reply});
    _btnReply->setVisible(false);
}

// Letters

void MailView::onAddedToStage() {
    Window::onAddedToStage();
    // Forgets the letter of the last visit, while _selectIndex stays: the list that comes next
    // brings back the place and not that letter.
    _readId = 0;
}

void MailView::selectAgain() {
    const int count = model()->mailList()->length();
    _count->setText(std::to_string(count) + text("mail_num1"));
    // Nobody reads a letter in a window that was closed meanwhile.
    if (_selectIndex < 0 || !isOnStage())
        return;
    // Begun before the choice, since another letter may now appear under the player's finger;
    // erase ignores taps while this runs.
    _afterSelecting.begin();
    // It may have moved. Where it is gone, the next one has taken its place.
    for (int i = 0; i < count; ++i)
        if (model()->mailList()->get(i).as<MailInfoData>()->id == _readId)
            return _letters->setSelectedIndex(i);
    // With place 4 remembered, a list of five letters selects its last one, and a list of four
    // goes back to the first.
    _letters->setSelectedIndex(_selectIndex < count ? _selectIndex : 0);
}

void MailView::onSelected() {
    const Ref<MailInfoData> chosen = letter();
    // Only the reading side is emptied. _selectIndex and _readId stay, so that after a deletion,
    // which first clears the selection, selectAgain still knows the place.
    if (!chosen)
        return clear();
    _selectIndex = _letters->selectedIndex();
    _readId = chosen->id;
    show(*chosen);
    // The model sets mtype when the server has answered, so a letter chosen again after that sends
    // nothing.
    if (!chosen->isRead())
        tell("openMail");
}

void MailView::show(const MailInfoData& letter) {
    _subject->setText(letter.mtitle);
    _sender->setText(letter.src_name);
    // Fitted after the texts are set. The lines begin at 110, which leaves them 510 - 110 - 10 =
    // 390.
    for (const Ref<CustomLabel>& line : {_subject, _sender})
        shrinkToFit(*line, rightWidth - line->x() - 10);
    // The same control shows each letter, so the next one would otherwise begin where the last was
    // scrolled to.
    _text->setVerticalScrollPosition(0);
    _text->setText(replaceAll(letter.text, "\\n", "\n"));
    _btnReply->setVisible(letter.status != MailInfoData::NO_REPLY);
    showAttachment(letter);
}

void MailView::showAttachment(const MailInfoData& letter) {
    const bool isHeld = letter.holdsAttachment();
    _attachment->setVisible(isHeld);
    if (isHeld)
        _attachment->setLetter(letter);
    for (const Ref<CustomButton>& button : {_btnDelete, _btnAccept})
        button->setVisible(true);
    // Of the two buttons just one is enabled: a letter that still holds its attachment can be
    // accepted but not deleted.
    _btnDelete->setEnabled(!isHeld);
    _btnAccept->setEnabled(isHeld);
}

// The answer may come when another letter is shown already, whose buttons must then stay as they
// are.
void MailView::closeRwardIcon(const Ref<MailInfoData>& accepted) {
    if (accepted == letter())
        showAttachment(*accepted);
}

void MailView::clear() {
    for (const Ref<CustomLabel>& line : {_subject, _sender})
        line->setText({});
    _text->setText({});
    // The parts are of different types, so the common element type has to be spelled out.
    for (const Ref<Control>& part : std::initializer_list<Ref<Control>>{_attachment, _btnDelete, _btnAccept})
        part->setVisible(false);
}

void MailView::tell(const char* event) {
    if (const Ref<MailInfoData> shown = letter())
        dispatchEventWith(event, Value::dictionary({{"id", shown->id}}));
}

void MailView::onClose() {
    Window::onClose();
    remove();
}

void MailView::erase() {
    // A quick second tap must not take the next letter, too, which has not been read yet.
    if (!_afterSelecting.isOn())
        tell("deleteMail");
}

// Writing

void MailView::compose() {
    _writeWin->init();
    CustomPopUpManager::addDimmed(_writeWin, this);
}

void MailView::reply() {
    // The window goes up before the name is set, because setNameInput writes straight to a field
    // that is only made in initialize.
    CustomPopUpManager::addDimmed(_writeWin, this);
    _writeWin->setNameInput(_sender->text());
}

void MailView::changeWriteWin(const Value& letter) {
    if (_writeWin->isSending(letter))
        _writeWin->removeFromParent();
}

}
