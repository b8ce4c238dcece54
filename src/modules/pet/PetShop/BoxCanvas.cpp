/*
 * Shows how far the chest of the pet shop is from opening and offers the award once it is full.
 * The label and the button are made with the object, so setData can be called before initialize
 * has placed them. A tap on the button takes the popup off its parent and only then sends
 * "boxAward".
 */
#include "modules/pet/PetShop/BoxCanvas.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Stands for whatever shard comes out.
constexpr std::int32_t surprise = 1111347;

}

BoxCanvas::BoxCanvas() : Popup(POPUP_THREE) {
    _conduct->setTextFormat(18, 0xFFFFFF, {.align = TextAlign::Center});
    // setData colours the number with a font tag.
    _conduct->setMarkup(true);
    _conduct->setWidth(316);
    _awardBtn->setLabel(text("petShop_award"));
    _awardBtn->addEventListener("triggered", this, [this] {
        removeFromParent();
        dispatchEventWith("boxAward");
    });
}

void BoxCanvas::initialize() {
    Popup::initialize();
    put(*this, _conduct, 24, 32);
    putLabel(*this, {18, 0xFFE4AB, {.align = TextAlign::Center}}, text("petShop_free"), 40, 60, 320);
    const auto tile = put(*this, make<PetShopItem>(), 159, 82);
    tile->setData(DataManager::getItemByID(surprise));
    // Lies over the tile, so it must let the touches through to it.
    putLabel(*this, {52, 0xFF2A2A, {.bold = true, .align = TextAlign::Center}}, "?", 165, 90, 70)->setTouchable(false);
    putLabel(*this, {17, 0xFFFFFF, {.align = TextAlign::Center}}, text("petShop_itemTxt"), 40, 164, 320);
    addChild(_awardBtn);
    centerAcross(*_awardBtn, width());
    _awardBtn->setY(192);
}

void BoxCanvas::setData(const PetStoreInfo& state) {
    // With 7 reached of 10 the text says 3, and the button stays off until both numbers are equal.
    const std::string missing = std::to_string(state.max_box_time - state.cur_box_time);
    _conduct->setText(text("petShop_conduct", "<font color='#FFE400'>" + missing + "</font>"));
    _awardBtn->setEnabled(state.isBoxFull());
}

}
