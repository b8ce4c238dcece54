/*
 * Shows what a letter carries in one of three forms: goods on a tile with their number, an amount
 * beside the icon of its kind, or an amount as plain text. The parts are made once in initialize;
 * setLetter then shows, hides and places them anew for each letter, so it needs them to exist.
 */
#include "modules/mail/parts/MailAttachment.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Kinds of mail whose attachments are things, and not amounts.
enum Kind { Item = 7, Card = 8, VipPack = 9, Pet = 11, PetSoul = 15 };

/// The card, item or pet; null for an amount, and for what this client does not know.
Value goodsOf(const MailInfoData& letter) {
    switch (letter.attachment_type) {
    case Item:
    case VipPack:
    case PetSoul:
        return DataManager::getItemByID(letter.attachment_value);
    case Card:
        return DataManager::getCardByID(letter.attachment_value);
    case Pet:
        return DataManager::getPetByID(letter.attachment_value);
    default:
        return nullptr;
    }
}

}

void MailAttachment::initialize() {
    _goods = put(*this, make<GoodsCardItremRenderer>(), 0, 0);
    _goods->addEventListener(ControlsEvent::TAP, this, [this] { _goods->showTip(); });
    _icon = putPicture(*this, "silver-icon", "scene");
    _amount = putLabel(*this, {28, 0xFFE4AB, {.bold = true}}, {}, 0, 0);
}

void MailAttachment::setLetter(const MailInfoData& letter) {
    const Value goods = goodsOf(letter);
    const Ref<MailTypeData> kind = DataManager::getMail(letter.attachment_type);
    // Goods go before the icon. A kind that is unknown or names no picture gets none.
    const bool hasIcon = goods.isNull() && kind && !kind->res.empty();
    const std::string num = std::to_string(letter.attachment_num);
    _goods->setVisible(!goods.isNull());
    _goods->setData(goods);
    _icon->setVisible(hasIcon);
    if (hasIcon) {
        _icon->setTexture(ResourceManager::instance().getTexture(kind->res));
        _icon->readjustSize();
        _icon->setY(centered(height(), _icon->height()));
    }
    // For a number of 3, goods show "mail_X" and 3, a known kind without an icon shows its name,
    // "mail_:" and 3, and the rest show a bare 3.
    if (!goods.isNull())
        _amount->setText(text("mail_X") + num);
    else if (kind && !hasIcon)
        _amount->setText(kind->name + text("mail_:") + num);
    else
        _amount->setText(num);
    // The label must know the size of its new text first, since its height centres it below.
    _amount->validate();
    _amount->setPosition(!goods.isNull() ? _goods->width()
                         : hasIcon       ? _icon->width() + 8
                                         : 0,
                         centered(height(), _amount->height()));
}

}
