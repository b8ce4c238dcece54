/*
 * Draws one row of the letter list. The parts are built once; commitData fills them from the
 * record and sets _isNew, which commitSelection reads for the strength of the texts, so the flag
 * must already fit the row's letter by then.
 */
#include "modules/mail/parts/MailItemRenderer.h"

#include "modules/mail/MailRecords.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double textLeft = 86;

/// The chest or letter, new or done with.
std::string pictureOf(const MailInfoData& letter) {
    // An attachment outranks the reading state: once it was accepted, the second chest is shown
    // even if the letter is unread.
    if (letter.hasAttachment())
        return letter.holdsAttachment() ? "mail/chest-icon1" : "mail/chest-icon2";
    return letter.isRead() ? "mail/mail-icon2" : "mail/mail-icon1";
}

}

void MailItemRenderer::initialize() {
    put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, width(), height()});
    _selection = put(*this, make<Quad>(width() - 6, height() - 6, 0xFFCC00), 3, 3);
    // The texts on it stay readable.
    _selection->setAlpha(0.25);
    _picture = putPicture(*this, "mail/mail-icon1", "modulesUI", 12, 8);
    _sender = putLabel(*this, {24}, {}, textLeft, 7);
    _subject = putLabel(*this, {20}, {}, textLeft, 38);
}

void MailItemRenderer::commitData() {
    const auto letter = data().as<MailInfoData>();
    if (!letter)
        return;
    _picture->setTexture(getTexture(pictureOf(*letter), "modulesUI"));
    // Narrower than needsAttention: an unread letter whose attachment was accepted counts as done
    // here.
    _isNew = letter->hasAttachment() ? letter->holdsAttachment() : !letter->isRead();
    const std::uint32_t color = _isNew ? 0xFFFFFF : 0xCEBD9B;
    _sender->setTextFormat(24, color);
    _sender->setText(letter->src_name);
    _subject->setTextFormat(20, color);
    _subject->setText(letter->mtitle);
    // Leaves the texts 370 - 86 - 10 = 274, measured after they are set.
    for (const Ref<CustomLabel>& line : {_sender, _subject})
        shrinkToFit(*line, width() - textLeft - 10);
}

void MailItemRenderer::commitSelection() {
    _selection->setVisible(isSelected());
    for (const Ref<CustomLabel>& line : {_sender, _subject})
        line->setAlpha(_isNew || isSelected() ? 1 : 0.7);
}

}
