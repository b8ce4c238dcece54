/*
 * Lays out the help texts one below the other on a panel, with a button at the bottom that closes
 * the popup.
 */
#include "modules/trade/parts/TradeHelperPopup.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

void TradeHelperPopup::initialize() {
    Popup::initialize();
    // Added before the labels to lie behind them; its size has to wait until they are measured.
    const auto panel = put(*this, make<Panel>(), 20, 60);
    putCenteredPicture(*this, "title/trade-title", "modulesUI", 12);

    const auto color = [](const char* value) { return "<font color='" + std::string(value) + "'>"; };
    const std::string end = "</font>";
    double y = 75;
    for (const std::string& line :
         {text("tarde_helperDesc1"), text("tarde_helperDesc2", color("#FF0000"), end, color("#FF8A00"), end),
          text("tarde_helperDesc3"), text("tarde_helperDesc4", color("#00BAFF"), end)}) {
        const Ref<CustomLabel> label = putLabel(*this, {20}, {}, 40, y, width() - 80);
        label->setMarkup(true);
        label->setText(line);
        label->validate();
        y += label->height() + 20;
    }
    // Takes off the start at 75 and the gap after the last text, then adds 30 for margins: four
    // texts of 50 leave y at 355 and make the panel 290 high.
    panel->setSize(width() - 40, y - 20 - 75 + 30);
    const auto close = [this] { removeFromParent(); };
    const Ref<CustomButton> known = putButton(*this, CustomButton::BLUE40, text("zhidao"), {this, close});
    known->setPosition(centered(width(), known->width()), height() - known->height() - 18);
}

}
