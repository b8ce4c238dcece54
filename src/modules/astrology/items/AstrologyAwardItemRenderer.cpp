/*
 * Draws one result of a divination in a list cell. Silver is shown by two tweens that fade it out,
 * once per record; chips get the picture and name of their item, and the rest is left to the base
 * class. The record itself carries the mark that its silver has been seen, so the mark outlasts
 * the cell.
 */
#include "modules/astrology/items/AstrologyAwardItemRenderer.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/Amount.h"

namespace game {

namespace {

/// The chips among the items.
constexpr int firstChip = 2222225;

}

void AstrologyAwardItemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    _imgGrayBg->setVisible(false);
    _silverCard = putPicture(*this, "divination/chip-card", "modulesUI4");
    _amount = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 0, 0);
    _amount->setTextFormat(textFormat(24, 0xFFFFFF, {.bold = true}));
    _amount->setTouchable(false);
    for (Ref<Tween>& tween : _rise)
        tween = make<Tween>(_amount, 0.6);
}

void AstrologyAwardItemRenderer::commitData() {
    const auto result = data().as<DivineAwardData>();
    // The silver that is rising is already marked as shown. Going on would stop its tweens and
    // hide it halfway.
    if (result && result == _rising)
        return;
    // The cell may now show another result, and tweens of the former one must not go on changing
    // its parts.
    for (const Ref<Tween>& tween : _rise)
        UpdateManager::instance().remove(tween);
    _rising = nullptr;
    const bool isNewSilver = result && result->isSilver() && !result->isShown;
    _silverCard->setVisible(isNewSilver);
    _amount->setVisible(isNewSilver);
    BaseAwardItemRenderer::commitData();
    if (!result)
        return;
    if (result->isSilver()) {
        showCard(nullptr);
        card->setVisible(false);
        showCount("");
        if (isNewSilver)
            showSilver(*result);
    } else if (result->type.starts_with("piece")) {
        // The kind counts from 1: "piece2" gives 2222225 + 2 - 1 = 2222226.
        const std::int32_t chip = firstChip + Value(result->type.substr(5)).toInt() - 1;
        showPicture(getTexture(std::to_string(chip), "items"));
        const Ref<ItemData> item = DataManager::getItemByID(chip);
        showCount(item ? item->item_name : "");
    }
}

std::string AstrologyAwardItemRenderer::countText(std::int32_t num) const {
    return "×" + formatAmount(num, awardCount);
}

void AstrologyAwardItemRenderer::showSilver(DivineAwardData& silver) {
    silver.isShown = true;
    _rising = &silver;
    // An earlier rise has left both at alpha 0 and the amount 50 higher, so alpha and position are
    // set anew before the tweens start from them.
    _silverCard->setAlpha(1);
    _amount->setAlpha(1);
    _amount->setText("#!s#+" + std::to_string(silver.num));
    centerAcross(*_amount, width());
    _amount->setY(centered(height(), _amount->height()));
    _rise[0]->reset(_silverCard.get(), 0.6);
    _rise[0]->animate(property::alpha, 0);
    _rise[1]->reset(_amount.get(), 0.6);
    _rise[1]->animate(property::alpha, 0)->animate(property::y, _amount->y() - 50);
    for (const Ref<Tween>& tween : _rise)
        UpdateManager::instance().add(tween);
}

}
