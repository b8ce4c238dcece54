/*
 * Writes one award as a table row, drops in the left half and garnets in the right. initialize
 * makes the two labels empty, and commitData fills them from the row's data.
 */
#include "modules/midasTouch/MidasTouchListRenderer.h"

#include "core/Translators.h"
#include "modules/midasTouch/MidasTouchRecords.h"
#include "ui/controls/Parts.h"

namespace game {

void MidasTouchListRenderer::initialize() {
    StripedItemRenderer::initialize();
    const Lettering lettering{20, 0xFFFFFF, {.align = TextAlign::Center}};
    _lblDrops = putImageLabel(*this, lettering, "", 0, 6, WIDTH / 2);
    _lblGarnets = putImageLabel(*this, lettering, "", WIDTH / 2, 3, WIDTH / 2);
}

void MidasTouchListRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto award = data().as<MidasTouchAward>();
    // Without an award the labels keep what they had.
    if (!award)
        return;
    // Grey follows the flag alone; the player's own drops are not compared here.
    const std::uint32_t color = award->flag == MidasTouchAward::Ahead ? 0x808A87 : 0xFFFFFF;
    const auto write = [color](std::int32_t number, const std::string& unit) {
        return HtmlTranslator::toFormat(std::to_string(number) + unit, color);
    };
    _lblDrops->setText(write(award->gold_num, " " + text("midasTouch_dian")));
    // The mark is added after the colouring, so it stays outside the coloured text.
    _lblGarnets->setText(write(award->gold_reward, "") + "#!g#");
}

}
