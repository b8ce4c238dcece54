/*
 * Puts a text area on a sheet of paper and switches it between reading and writing. Focus starts
 * the editing and shows the button; finish() ends it and sends the text, and setData() ends it
 * when it lays down a new notice. Losing the focus alone does not end it: after pause() the button
 * is still there to send what was written.
 */
#include "modules/armyGroupWar/details/ArmyGroupWarReportCanvas.h"

#include "modules/corps/CorpsRecords.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double titleHeight = 36;
constexpr std::size_t longestNotice = 100;

}

void ArmyGroupWarReportCanvas::initialize() {
    const Ref<Texture> paper = getTexture("ArmyGroup/paper_frame", "modulesUI5");
    put(*this, make<SlicedImage>(SlicedTexture::grid(paper, {40, 40, 380, 320})), 0, 0)->setSize(width(), height());
    const Ref<Image> title = putPicture(*this, "ArmyGroup/tactics_board", "modulesUI5");
    title->setScale(0.8);
    title->setPosition(centered(width(), title->width()), 4);
    put(*this, _txtArea, 10, titleHeight);
    _txtArea->setName("tactics");
    _txtArea->setMaxLength(longestNotice);
    // It lies on the paper, whoever may write there.
    for (const auto look : {TextInput::Look::Normal, TextInput::Look::Focused, TextInput::Look::Disabled})
        _txtArea->setBackground({}, look);
    _txtArea->setFormat(textFormat(18, 0x4A3218));
    _txtArea->setPromptFormat(textFormat(18, 0x8A7048));
    _txtArea->addEventListener("focusIn", this, [this] { setEditing(true); });
    _btnFinish =
        putButton(*this, CustomButton::BLUE40, text("family_jieshubianji"), {this, &ArmyGroupWarReportCanvas::finish});
    _btnFinish->setPosition(centered(width(), _btnFinish->width()), height() - _btnFinish->height() - 8);
    // setEditing() reads the button's position, so it comes after the button has been placed.
    setEditing(false);
    // Nobody may write until setData() has told the player's rank.
    _txtArea->setEnabled(false);
}

void ArmyGroupWarReportCanvas::setEditing(bool isEditing) {
    _isEdit = isEditing;
    _btnFinish->setVisible(isEditing);
    // The text reaches to 4 above the button while it is shown, otherwise to 10 above the lower
    // edge. On a board 196 high that makes 196 - 10 - 36 = 150 for reading.
    const double bottom = isEditing ? _btnFinish->y() - 4 : height() - 10;
    _txtArea->setSize(width() - 20, bottom - titleHeight);
}

void ArmyGroupWarReportCanvas::setData(const FamilyBattleFactionVO& faction) {
    // The war goes on while somebody writes.
    if (_txtArea->hasFocus())
        return;
    // Leader and deputy may write. For others the area is disabled and has no prompt inviting them
    // to tap.
    const bool isOfficer = faction.fcareer == CorpsMemberVO::LEADER || faction.fcareer == CorpsMemberVO::DEPUTY;
    _txtArea->setEnabled(isOfficer);
    _txtArea->setPrompt(isOfficer ? text("family_dianjibianji") : "");
    setEditing(false);
    _txtArea->setText(faction.tacticalNotice);
}

void ArmyGroupWarReportCanvas::finish() {
    // With the focus gone, the next setData() is no longer turned away.
    _txtArea->clearFocus();
    setEditing(false);
    dispatchEventWith("SaveWarReport", true, _txtArea->text());
}

}
