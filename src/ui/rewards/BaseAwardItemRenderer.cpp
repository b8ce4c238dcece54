/*
 * Stacks the pictures for a card, an item, a pet and a currency in one cell and shows the one that
 * fits the reward. `commitData` hides all four, lets `showAward` fill and reveal one by the
 * reward's type, then writes the amount. Taps arrive from the card, item and pet parts, whose
 * handlers open the matching tip. Each part is filled before `showOnly` reveals it and hides the
 * others, so a subclass can call these methods directly.
 */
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

// A record of the right type is handed out as it is; only other data goes through `toRecord`.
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
    // Placed where the item cell is, so this must come after `item` is centred. It takes no
    // touches, so a currency opens no tip.
    base->setPosition(item->x(), item->y());
    base->setTouchable(false);
    addChild(base);
    _lblTips = make<CustomLabel>(CustomLabel::FONT20);
    addChild(_lblTips);
}

// Null hides all four and `_imgBg` too, which a card does without.
void BaseAwardItemRenderer::showOnly(const DisplayObject* part) {
    for (DisplayObject* const one :
         std::initializer_list<DisplayObject*>{card.get(), item.get(), _pet.get(), base.get()})
        one->setVisible(one == part);
    _imgBg->setVisible(part && part != card);
}

void BaseAwardItemRenderer::commitData() {
    const Ref<BaseAwardData> award = dataVO();
    // Without this, a reward of an unknown type would leave the picture of the last one up.
    showOnly(nullptr);
    if (award)
        showAward(*award);
    // The empty text also wipes the count of the reward shown before.
    showCount(award && award->type != "card" ? countText(award->num) : "");
}

void BaseAwardItemRenderer::showAward(const BaseAwardData& award) {
    if (award.type == "card") {
        showCard(DataManager::getCardByID(award.id));
    } else if (award.type == "item") {
        // An id that the item table does not know still gets a record, with only the amount set.
        const auto owned = make<RoleItemData>();
        owned->num = award.num;
        if (const Ref<ItemData> known = DataManager::getItemByID(award.id))
            owned->copy(*known);
        showItem(owned);
    } else if (award.isPet()) {
        showPet(DataManager::getPetByID(award.id));
    } else if (const Currency* const currency = Currency::byType(award.type)) {
        showPicture(getTexture(currency->icon, "items"));
    }
}

void BaseAwardItemRenderer::showCard(const Value& data) {
    card->setData(data);
    showOnly(card.get());
}

void BaseAwardItemRenderer::showItem(const Value& data) {
    item->setData(data);
    showOnly(item.get());
}

void BaseAwardItemRenderer::showPet(const Value& data) {
    _pet->setData(data);
    showOnly(_pet.get());
}

void BaseAwardItemRenderer::showPicture(Ref<Texture> picture) {
    base->setTexture(std::move(picture));
    // Set after the texture, so that each icon gets the same size whatever its texture measures.
    base->setSize(BaseItemItemRenderer::ICON_SIZE, BaseItemItemRenderer::ICON_SIZE);
    showOnly(base.get());
}

std::string BaseAwardItemRenderer::countText(std::int32_t num) const {
    return "x" + formatAmount(num, awardCount);
}

// The text goes in first, since its size decides the place. With a frame from 22 to 172 and a
// label 24 high, y is 172 - 24 - 5 = 143.
void BaseAwardItemRenderer::showCount(const std::string& text) {
    _lblTips->setText(text);
    centerAcross(*_lblTips, width());
    // Within the frame, whose rim it would touch below.
    _lblTips->setY(_imgGrayBg->y() + _imgGrayBg->height() - _lblTips->height() - 5);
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
