/*
 * Fills one page with a level's title and privileges, joined into a single markup text that
 * scrolls within the page.
 */
#include "modules/vip/VipSpetialItemRenderer.h"

#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "data/records/Economy.h"
#include "engine/base/Strings.h"
#include "ui/controls/Parts.h"

namespace game {

VipSpetialItemRenderer::VipSpetialItemRenderer() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void VipSpetialItemRenderer::initialize() {
    _text = put(*this, make<ScrollText>(), 0, 0);
    _text->setMarkup(true);
    _text->setFormat(textFormat(20, 0xFFE4AB, {.leading = 4}));
    _text->setSize(width(), height());
}

void VipSpetialItemRenderer::commitData() {
    const auto vip = data().as<VipData>();
    // Without a level the former text stays.
    if (!vip)
        return;
    const std::string title = text("vipItemRender_text1-1", "VIP" + std::to_string(vip->vip_level)) + ":";
    const std::string others = vip->synthetize + vip->refresh + vip->material_fusion + vip->strong_equipment +
                               vip->compose_equipment + vip->fusion + vip->material_equipment + vip->luckyAward +
                               vip->trade + vip->arena;
    // The same text field serves whichever level is set next, so it goes back to the top instead
    // of keeping the old position.
    _text->setVerticalScrollPosition(0);
    // The joined privileges contain line breaks written as a backslash and an "n"; these two
    // characters become a real break. The title and the parts before them are not converted.
    _text->setText(HtmlTranslator::toFormat(title, 0xFFCF5C, 24) + "\n" + vip->press_num + "\n" +
                   text("vipItemRender_text1-6", vip->money_perflop) +
                   text("vipItemRender_text1-8", vip->fight_perflop) + replaceAll(others, "\\n", "\n"));
}

}
