/*
 * Fills one cell of a reward list from an `ArenaAwardVO`. `initialize` builds the parts for both
 * kinds of reward once, and `commitData` then shows the card or the framed item that the award
 * holds. The cell's index in the list serves as the place, and so chooses the colour of the title.
 */
#include "modules/arena/rewards/ArenaPointRewardItemRenderer.h"

#include "data/DataManager.h"
#include "modules/arena/rewards/ArenaAwards.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

/// Of the places from the best on; the others are white.
constexpr std::uint32_t colors[] = {0xFF0000, 0xFAFA01, 0xC600FF, 0x00AEFF, 0x80C200};

// Gives each amount that is not zero a line of its own, ended by the break mark. With `awardS`
// 100, `awardG` 0 and `awardM` 5 it returns "100#!S##!br#5#!M##!br#".
std::string amountsOf(const ArenaAwardVO& award) {
    std::string lines;
    for (const auto& [amount, mark] : {std::pair{award.awardS, "#!S#"}, {award.awardG, "#!G#"}, {award.awardM, "#!M#"}})
        if (amount != 0)
            lines += std::to_string(amount) + mark + "#!br#";
    return lines;
}

}

void ArenaPointRewardItemRenderer::initialize() {
    _title = make<CustomLabel>();
    addChild(_title);
    _card = put(*this, make<TapCardItemRenderer>(), 0, 26);
    // The card is read at the tap, so the tip follows whatever award the cell holds by then.
    _card->addEventListener(ControlsEvent::TAP, this, [this] { CardTip::show(_card->data()); });
    _frame = putPicture(*this, "unlock-bg", "items", 0, 26);
    _item = make<TapItemItemRenderer>();
    addChild(_item);
    _item->addEventListener(ControlsEvent::TAP, this,
                            [this] { ItemTip::show(_item->data(), {}, ItemTip::NO_BUTTONS); });
    _count = make<CustomLabel>("", true);
    _count->setFormat(ResourceManager::instance().createBitmapFontTextFormat(32));
    addChild(_count);
    _amounts = make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER);
    _amounts->setTextFormat(textFormat(18, 0xFFFFFF, {.bold = true}));
    addChild(_amounts);
}

void ArenaPointRewardItemRenderer::commitData() {
    const auto award = data().as<ArenaAwardVO>();
    if (!award)
        return;
    const bool isCard = award->awardC != 0;
    const auto place = static_cast<std::size_t>(index());
    // Awards without a card use one colour less. Index 4 is thus 0x80C200 with a card and white
    // without one.
    const std::size_t coloured = isCard ? std::size(colors) : 4;
    _title->setTextFormat(16, place < coloured ? colors[place] : 0xFFFFFF);
    _title->setText(award->awardD);
    shrinkToFit(*_title, width());
    centerAcross(*_title, width());

    _card->setVisible(isCard);
    _card->setData(DataManager::getCardByID(award->awardC));
    _card->setX(centered(width(), BaseCardItemRenderer::faceWidth));
    const bool isItem = award->itemId() != 0;
    _frame->setVisible(isItem);
    _item->setVisible(isItem);
    _item->setData(DataManager::getItemByID(award->itemId()));
    _frame->setX(centered(width(), _frame->width()));
    // The frame must have its final x by now, since the item and the count are both placed by it.
    centerIn(*_item, _frame->bounds());
    _count->setText(award->itemCount() > 1 ? std::to_string(award->itemCount()) : "");
    // Measures the new text at once; the position below needs its width and height.
    _count->validate();
    _count->setPosition(_frame->x() + _frame->width() - _count->width() - 6,
                        _frame->y() + _frame->height() - _count->height() - 4);

    _amounts->setText(amountsOf(*award));
    _amounts->setPosition(isCard ? 26 : 10, isCard ? 172 : 110);
}

}
