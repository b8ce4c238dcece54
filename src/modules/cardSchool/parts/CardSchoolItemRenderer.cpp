/*
 * Shows a card's picture with a count below it and opens the card's tip on a tap. A cell without
 * data stays blank and ignores taps, because card() gives null for it.
 */
#include "modules/cardSchool/parts/CardSchoolItemRenderer.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

void CardSchoolItemRenderer::initialize() {
    addChild(_card);
    put(*this, _lblNum, 0, BaseCardItemRenderer::faceHeight + 3);
    _lblNum->setTextFormat(18, 0xFFFFFF, {.bold = true, .align = TextAlign::Center});
    _lblNum->setMarkup(true);
    _lblNum->setWidth(width());
}

Ref<CardData> CardSchoolItemRenderer::card() const {
    return data().isNull() ? nullptr : DataManager::getCardByID(data()["cid"].toInt());
}

// Needs data. The army group style shows the owned number alone; otherwise 1 of 2 gives a red 1
// and a green 2, and with 2 of 2 the first number turns green as well.
std::string CardSchoolItemRenderer::count() const {
    constexpr std::uint32_t green = 0x60FF00;
    const std::string owned = data()["my_num"].toText();
    if (_style == ARMY_GROUP_WAR_CARD)
        return HtmlTranslator::toFormat(joinWords({owned, text("zhang")}), 0xEEE8AA);
    const bool isEnough = data()["my_num"].toInt() >= data()["ser_num"].toInt();
    return HtmlTranslator::toFormat(owned, isEnough ? green : 0xFF0000) + "/" +
           HtmlTranslator::toFormat(data()["ser_num"].toText(), green);
}

void CardSchoolItemRenderer::commitData() {
    _card->setData(card());
    _lblNum->setText(data().isNull() ? "" : count());
}

void CardSchoolItemRenderer::onTap() {
    if (const Ref<CardData> shown = card())
        CardTip::show(shown);
}

}
