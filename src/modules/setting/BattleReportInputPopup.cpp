/*
 * Asks for a text and passes it on: the field's "enter" and the button both lead to onConfirm(),
 * which closes the popup and then dispatches "Confirm" with the text.
 */
#include "modules/setting/BattleReportInputPopup.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void BattleReportInputPopup::initialize() {
    Popup::initialize();
    setSize(500, 250);
    _key = put(*this, make<TextInput>(), {centered(width(), 450), 85, 450, 50});
    _key->setName("reportKey");
    _key->setFormat(textFormat(22, 0xFDEBB2, {.bold = true}));
    _key->addEventListener("enter", this, &BattleReportInputPopup::onConfirm);
    const auto confirm = putButton(*this, CustomButton::BLUE40, text("setting_queding"), 0, 170,
                                   {this, &BattleReportInputPopup::onConfirm});
    centerAcross(*confirm, width());
}

void BattleReportInputPopup::onConfirm() {
    // With an empty field nothing is sent and the popup stays open.
    if (_key->text().empty())
        return;
    removeFromParent();
    dispatchEventWith("Confirm", _key->text());
}

}
