/*
 * Draws one box with its number of drops and links it to the popup that tells its content. The
 * popup is made together with the box and gets the same award in setData. A tap sends it out with
 * "openBox" for the listener to show, and a claim made in it leaves here as
 * "midasTouchCardRequest".
 */
#include "modules/midasTouch/MidasTouchBoxItem.h"

#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr const char* atlas = "modulesUI4";

const char* boxPicture(std::int32_t flag) {
    return flag == MidasTouchAward::Claimed   ? "midasTouch/box-open"
           : flag == MidasTouchAward::Waiting ? "midasTouch/box-close"
                                              : "midasTouch/box-close_disable";
}

}

void MidasTouchBoxItem::initialize() {
    _box = make<CustomButton>();
    _box->setScale(0.72);
    // Copied once, so the item needs its name before this runs.
    _box->setName(name());
    _box->addEventListener("triggered", this, &MidasTouchBoxItem::open);
    addChild(_box);
    _number = put(*this, make<Image>(), 66, 13);
    _number->setTouchable(false);
    _reward->addEventListener("midasTouchCard", this, [this](Event&, const Value& claim) {
        dispatchEventWith("midasTouchCardRequest", claim);
    });
}

void MidasTouchBoxItem::setData(const Ref<MidasTouchAward>& award, std::int32_t gold) {
    _award = award;
    _gold = gold;
    _reward->setData(award);
    invalidate(Invalid::Data);
}

void MidasTouchBoxItem::draw() {
    if (!_award || !isInvalid(Invalid::Data))
        return;
    ResourceManager& assets = ResourceManager::instance();
    const std::string number = "midasTouch/" + std::to_string(_award->gold_num);
    _box->setSkin(assets.getTexture(boxPicture(_award->flag), atlas));
    // Reaching the number is enough: for 5000, a player with 4999 gets "midasTouch/5000B" and one
    // with 5000 gets "midasTouch/5000".
    _number->setTexture(assets.findTexture(_gold >= _award->gold_num ? number : number + "B", atlas));
}

void MidasTouchBoxItem::open() {
    if (_award)
        dispatchEventWith("openBox", _reward);
}

}
