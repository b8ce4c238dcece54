/*
 * Draws a tile with a series' name, icon, completion bar and coloured percentage. initialize()
 * fixes the widths and the layers, while commitData() places the icon's picture, the bar and the
 * percentage from top to bottom, as each depends on the one above. The glow follows the selection
 * alone.
 */
#include "modules/cardSchool/parts/CardSchoolSeriesItemRenderer.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

/// The advanced series share the pictures of others.
std::string iconOf(int series) {
    // An id that is not listed uses its own number, so 106 shows type_1 and 105 shows type_105.
    switch (series) {
    case 106:
        return "1";
    case 107:
        return "2";
    case 103:
        return "3";
    case 104:
        return "4";
    case 108:
        return "10";
    case 102:
        return "11";
    default:
        return std::to_string(series);
    }
}

// Each bound belongs to the next colour: 49 is blue, 50 already purple, 80 orange and 100 red. A
// rate above 100 falls through to green.
std::uint32_t colorOf(int rate) {
    if (rate < 50)
        return 0x00A2FF;
    if (rate < 80)
        return 0xF842FF;
    if (rate < 100)
        return 0xFF9C00;
    return rate == 100 ? 0xFF0000 : 0x60FF00;
}

}

void CardSchoolSeriesItemRenderer::initialize() {
    const auto panel = make<Panel>();
    panel->setSize(width(), height());
    addChild(panel);
    _name = put(*this, make<CustomLabel>(), 8, 0);
    _name->setTextFormat(20, 0xFFFFFF, {.bold = true, .align = TextAlign::Center, .leading = -4});
    _name->setWordWrap(true);
    _name->setWidth(width() - 16);
    // It shines around the icon.
    _glow = putPicture(*this, "pay/pay_item_shine", "modulesUI2", centered(width(), 200), 9);
    _glow->setSize(200, 200);
    _icon = put(*this, make<Image>(), 0, 54);
    _icon->setTouchable(false);
    _bar = put(*this, make<ProgressBar>(), 5, 0);
    _bar->setRange(0, 100);
    _bar->setSize(width() - 10, 20);
    _rate = put(*this, make<CustomLabel>(), 0, 0);
    _rate->setTextFormat(16, 0xFFFFFF, {.bold = true, .align = TextAlign::Center});
    _rate->setMarkup(true);
    _rate->setWidth(width());
}

void CardSchoolSeriesItemRenderer::commitData() {
    // The list keeps cells to spare.
    if (data().isNull())
        return;
    const int id = data()["type_id"].toInt();
    const int rate = data()["type_rate"].toInt();
    const Ref<CardSchoolData> series = DataManager::tables.cardSchoolMap.find(id);
    _name->setText(series ? series->name : "");
    _name->validate();
    // The name is centred in the 54 units above the icon, so its wrapped height must be known
    // first.
    _name->setY(centered(54, _name->height()));
    showPicture(*_icon, getTexture("school/type_" + iconOf(id), "modulesUI3"));
    _icon->setX(centered(width(), _icon->width()));
    // The bar hangs below the icon, so the picture has to be set before its height is read.
    _bar->setY(_icon->y() + _icon->height() + 2);
    _bar->setValue(rate);
    _rate->setY(_bar->y() + 20);
    _rate->setText(text("cardSchool_wancheng", HtmlTranslator::toFormat(std::to_string(rate) + "%", colorOf(rate))));
}

void CardSchoolSeriesItemRenderer::commitSelection() {
    _glow->setVisible(isSelected());
}

}
