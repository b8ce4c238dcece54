/*
 * Adds to the card of the base class what a draw needs: a picture for items, an amount for money,
 * the name of the winner and a price plate. commitData decides by the type of the data; a card is
 * left to the base class, and null leaves the card turned over. The price is set apart from the
 * data, through setPrice.
 */
#include "modules/copy/draw/LuckyCommonItemRenderer.h"

#include "modules/copy/draw/DrawRecords.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr Rectangle face{0, 0, BaseCardItemRenderer::faceWidth, BaseCardItemRenderer::faceHeight};

/// Silver and garnets are told by their amount.
bool isMoney(const RoleItemData& item) {
    // Goes by the picture's name. Silver with a num of 500 shows "×500", while other items show no
    // number, however many there are.
    return item.item_img == "1111118" || item.item_img == "1111119";
}

}

void LuckyCommonItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    _ground = putPicture(*this, "unlock-bg", "items");
    centerIn(*_ground, face);
    _icon = put(*this, make<Image>(), 0, 0);
    const auto addLabel = [this](std::uint32_t color, double y) {
        const auto label = putLabel(*this, {20, color}, {}, 0, y);
        return label;
    };
    _amount = addLabel(0xFFFFFF, 108);
    _userName = addLabel(0x00CCFF, faceHeight);

    putPicture(*_price, "copy/txt-bg", "modulesUI")->setSize(faceWidth - 10, 34);
    putPicture(*_price, "red-diamond", "scene", 4, 3);
    _lblPrice = put(*_price, make<CustomLabel>("", true), 0, 0);
    _lblPrice->setFormat(ResourceManager::instance().createBitmapFontTextFormat(32));
    _price->setVisible(false);
    put(*this, _price, 5, faceHeight - 42);
}

void LuckyCommonItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const auto card = data().as<LuckyCardData>();
    const auto item = data().as<LuckyItemData>();
    showItem(item.get());
    _userName->setText(card ? card->userName : item ? item->userName : "");
    shrinkToFit(*_userName, faceWidth);
    // The name may have been scaled down to fit, so it is centred by the width it takes up on
    // screen: 160 at a scale of 0.75 counts as 120.
    _userName->setX(centered(faceWidth, _userName->width() * _userName->scaleX()));
    // A revealed card loses its price here. With null the price stays, because it belongs to the
    // card that is turned over.
    if (!data().isNull())
        setPrice(0);
}

// Null clears what an earlier item has left, so the same card can show a character or its back
// again.
void LuckyCommonItemRenderer::showItem(const RoleItemData* item) {
    _ground->setVisible(item != nullptr);
    const bool isEmpty = item && item->item_id == 0;
    showPicture(*_icon, isEmpty ? getTexture("copy/nothing", "modulesUI")
                        : item  ? getTexture(item->item_img, "items")
                                : nullptr);
    _icon->setSize(BaseItemItemRenderer::ICON_SIZE, BaseItemItemRenderer::ICON_SIZE);
    centerIn(*_icon, face);
    _amount->setText(item && isMoney(*item) ? "×" + std::to_string(item->num) : "");
    centerAcross(*_amount, faceWidth);
}

void LuckyCommonItemRenderer::setPrice(std::int32_t garnets) {
    _price->setVisible(garnets > 0);
    _lblPrice->setText(std::to_string(garnets));
    // Centred in the part beside the diamond, not across the whole plate.
    centerAcross(*_lblPrice, faceWidth - 40, 32);
}

}
