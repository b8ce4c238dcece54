/*
 * Shows one received thing: a card with its own renderer, anything else as an icon on a backing
 * with a line of text beneath. `commitData` tells the kinds apart by the record's type and shows
 * either the card part or the other three controls. `showTip` makes the same distinction and does
 * nothing for other data.
 */
#include "ui/rewards/GoodsCardItremRenderer.h"

#include "data/records/Items.h"
#include "data/records/Pets.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"
#include "ui/tips/ItemTip.h"

namespace game {

void GoodsCardItremRenderer::setTextFormat(double size, std::uint32_t color,
                                           const ResourceManager::FormatOptions& options, bool isCacheable) {
    // Only kept here, since the label does not exist before `initialize`; `commitData` applies it.
    _textFormat = ResourceManager::instance().createTextFormat(size, color, options, isCacheable);
    invalidate(Invalid::Data);
}

void GoodsCardItremRenderer::showTip() const {
    if (data().as<CardData>())
        CardTip::show(data());
    else if (data().as<PetData>())
        PetTip::show(data());
    else if (data().as<ItemData>())
        ItemTip::show(data(), {}, ItemTip::NO_BUTTONS);
}

void GoodsCardItremRenderer::initialize() {
    _baseCardItemRenderer = make<BaseCardItemRenderer>();
    addChild(_baseCardItemRenderer);
    _imgBg = putPicture(*this, "unlock-bg", "items");
    centerIn(*_imgBg, {0, 0, width(), height()});
    _imgGoodsIcon = make<Image>();
    addChild(_imgGoodsIcon);
    _lblDesc = make<CustomLabel>(CustomLabel::FONT20);
    addChild(_lblDesc);
}

void GoodsCardItremRenderer::commitData() {
    // The format goes in before the text, so that `showIcon` centres the count at the size in
    // which it is drawn.
    if (_textFormat)
        _lblDesc->setFormat(_textFormat);
    // An item's count is written only above 0, and a pet has none. Other data clears icon and
    // text, so that nothing of the former content stays.
    const Ref<CardData> card = data().as<CardData>();
    _baseCardItemRenderer->setVisible(card != nullptr);
    _imgBg->setVisible(!card);
    _imgGoodsIcon->setVisible(!card);
    _lblDesc->setVisible(!card);
    if (card)
        _baseCardItemRenderer->setData(card);
    else if (const Ref<PetData> pet = data().as<PetData>())
        showIcon(std::to_string(pet->pet_id), {});
    else if (const Ref<ItemData> item = data().as<ItemData>())
        showIcon(item->item_img, item->item_num > 0 ? "×" + std::to_string(item->item_num) : "");
    else
        showIcon({}, {});
}

void GoodsCardItremRenderer::showIcon(const std::string& name, const std::string& count) {
    _imgGoodsIcon->setTexture(name.empty() ? nullptr : getTexture(name, "items"));
    // Takes the size of the new texture, on which the centring and the label's place depend. An
    // icon 70 high at y = 50 puts the text at 127.
    _imgGoodsIcon->readjustSize();
    centerIn(*_imgGoodsIcon, {0, 0, width(), height()});
    _lblDesc->setText(count);
    centerAcross(*_lblDesc, width());
    _lblDesc->setY(_imgGoodsIcon->y() + _imgGoodsIcon->height() + 7);
}

}
