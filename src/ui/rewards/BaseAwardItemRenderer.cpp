#include "ui/rewards/BaseAwardItemRenderer.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/rewards/Currency.h"
#include "ui/text/Amount.h"
#include "ui/tips/CardTip.h"
#include "ui/tips/ItemTip.h"

namespace game {

BaseAwardItemRenderer::BaseAwardItemRenderer() {
    setSize(104, 194);
    setQuickHitArea(false);
}

Ref<BaseAwardData> BaseAwardItemRenderer::dataVO() const {
    const Ref<BaseAwardData> own = data().as<BaseAwardData>();
    return own ? own : toRecord<BaseAwardData>(data());
}

void BaseAwardItemRenderer::initialize() {
    ResourceManager& assets = ResourceManager::instance();
    const Rectangle area{0, 0, width(), height()};
    const auto add = [&](const auto& part) {
        centerIn(*part, area);
        addChild(part);
        return part;
    };
    _imgGrayBg = add(make<Image>(assets.getTexture("default", "cardParts")));
    _imgBg = add(make<Image>(assets.getTexture("unlock-bg", "items")));
    card = add(make<TapCardItemRenderer>());
    card->addEventListener(ControlsEvent::TAP, this, &BaseAwardItemRenderer::onClickCardHandler);
    item = add(make<TapItemItemRenderer>());
    item->addEventListener(ControlsEvent::TAP, this, &BaseAwardItemRenderer::onClickItemHandler);
    _pet = add(make<TapPetItemRenderer>());
    _pet->addEventListener(ControlsEvent::TAP, this, &BaseAwardItemRenderer::onClickPetHandler);
    base = make<Image>();
    base->setPosition(item->x(), item->y());
    base->setTouchable(false);
    addChild(base);
    _lblTips = make<CustomLabel>(CustomLabel::FONT20);
    addChild(_lblTips);
}

void BaseAwardItemRenderer::showOnly(const DisplayObject* part) {
    for (DisplayObject* const one :
         std::initializer_list<DisplayObject*>{card.get(), item.get(), _pet.get(), base.get()})
        one->setVisible(one == part);
    _imgBg->setVisible(part && part != card);
}

void BaseAwardItemRenderer::commitData() {
    const Ref<BaseAwardData> award = dataVO();
    const std::string type = award ? award->type : "";
    if (type == "card") {
        card->setData(DataManager::getCardByID(award->id));
        showOnly(card.get());
    } else if (type == "item") {
        const auto owned = make<RoleItemData>();
        owned->num = award->num;
        if (const Ref<ItemData> known = DataManager::getItemByID(award->id))
            owned->copy(*known);
        item->setData(owned);
        showOnly(item.get());
    } else if (type == "pet" || type == "PET") {
        _pet->setData(DataManager::getPetByID(award->id));
        showOnly(_pet.get());
    } else if (const Currency* const currency = Currency::byType(type)) {
        base->setTexture(ResourceManager::instance().getTexture(currency->icon, "items"));
        base->setSize(70, 70);
        showOnly(base.get());
    } else {
        showOnly(nullptr);
    }
    _lblTips->setText(!award || type == "card" ? "" : "x" + formatAmount(award->num, awardCount));
    centerAcross(*_lblTips, width());
    _lblTips->setY(_imgGrayBg->y() + _imgGrayBg->height() - _lblTips->height());
}

void BaseAwardItemRenderer::onClickCardHandler() {
    if (isTapped())
        CardTip::show(card->data());
}

void BaseAwardItemRenderer::onClickItemHandler() {
    if (isTapped())
        ItemTip::show(item->data(), {}, ItemTip::NO_BUTTONS);
}

void BaseAwardItemRenderer::onClickPetHandler() {
    if (isTapped())
        PetTip::show(_pet->data());
}

}
