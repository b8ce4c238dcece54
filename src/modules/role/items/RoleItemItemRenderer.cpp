#include "modules/role/items/RoleItemItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

RoleItemItemRenderer::RoleItemItemRenderer(Look look) : BaseItemItemRenderer(Gesture::DoubleTap), _look(look) {
    setSize(look.side, look.side);
}

void RoleItemItemRenderer::initialize() {
    ResourceManager& assets = ResourceManager::instance();
    _imgBackground = putPicture(*this, _look.background, "items");
    _lblEquipType = put(*this, make<CustomLabel>(), 0, 0);
    _lblEquipType->setTextFormat(_look.nameSize, 0xCEBD9B, {.bold = true});
    _lblEquipType->setAlpha(0.5);
    BaseItemItemRenderer::initialize();
    _imgBroken = putPicture(*this, "txt-broken", "items");
    _imgBroken->setPosition(width() - _imgBroken->width() - 8, height() - _imgBroken->height() - 8);
    _lblNum = put(*this, make<CustomLabel>("", true), 0, 0);
    _lblNum->setFormat(assets.createBitmapFontTextFormat(32));
    _lblIntensifyLv = put(*this, make<CustomLabel>(), 0, 5);
    _lblIntensifyLv->setTextFormat(20, 0xFFFF00, {.bold = true});
}

void RoleItemItemRenderer::commitData() {
    BaseItemItemRenderer::commitData();
    setTouchable(true);
    updateBackground();
    const Ref<RoleItemData> item = dataVO();
    if (!item)
        return;
    const bool isEmpty = item->item_id == 0;
    setName(isEmpty ? item->itemTypeName : item->item_name);
    _imgIcon->setVisible(!isEmpty);
    _imgBroken->setVisible(!isEmpty && item->equip_type == ItemData::WINGS && item->durable == 0);

    _lblEquipType->setText(item->itemTypeName.empty() ? "" : ResourceManager::getLanguage(item->itemTypeName));
    _lblEquipType->validate();
    centerIn(*_lblEquipType, {0, 0, width(), height()});

    _lblNum->setText(item->num > 1 ? std::to_string(item->num) : "");
    _lblNum->validate();
    _lblNum->setPosition(width() - _lblNum->width() - 8, height() - _lblNum->height() - 6);

    _lblIntensifyLv->setText(item->intensifyLv > 0 ? "+" + std::to_string(item->intensifyLv) : "");
    _lblIntensifyLv->validate();
    _lblIntensifyLv->setX(width() - _lblIntensifyLv->width() - _look.levelInset);
}

void RoleItemItemRenderer::updateBackground() {
    const Ref<RoleItemData> item = dataVO();
    _imgBackground->setTexture(
        ResourceManager::instance().getTexture(item && !item->isOpenGrid ? "lock-bg" : "unlock-bg", "items"));
}

}
