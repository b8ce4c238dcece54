#include "modules/setting/BattleReportInputPopup.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"

namespace game {

void BattleReportInputPopup::initialize() {
    Popup::initialize();
    setSize(500, 250);
    _key = make<TextInput>();
    _key->setName("reportKey");
    _key->addEventListener("enter", this, &BattleReportInputPopup::onConfirm);
    addChild(_key);
    _key->setFormat(textFormat(22, 0xFDEBB2, {.bold = true}));
    _key->setSize(450, 50);
    _key->setPosition(centered(width(), 450), 85);
    const auto confirm = make<CustomButton>(CustomButton::BLUE40);
    confirm->setLabel(text("setting_queding"));
    confirm->addEventListener("triggered", this, &BattleReportInputPopup::onConfirm);
    addChild(confirm);
    centerAcross(*confirm, width());
    confirm->setY(170);
}

void BattleReportInputPopup::onConfirm() {
    if (_key->text().empty())
        return;
    removeFromParent();
    dispatchEventWith("Confirm", _key->text());
}

}
