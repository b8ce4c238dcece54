/*
 * Draws a large card face from a Value. setData() and setDisabled() only store their argument and
 * invalidate; draw() turns the Value into a CardData, and commitData() fills the pictures, icons,
 * numbers and name from it. Icons lie in a container that is flattened at the end of each such
 * draw, while the number labels and the name are added above it.
 */
#include "ui/cards/BiggerCard.h"

#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"

namespace game {

BiggerCard::BiggerCard() {
    setSize(280, 382);
}

void BiggerCard::initialize() {
    _imgCard = make<ImageLoader>();
    _imgCard->setPosition(5, 7);
    _imgCard->setSize(270, 368);
    addChild(_imgCard);
    _imgBox = make<ImageLoader>();
    _imgBox->setSize(width(), height());
    addChild(_imgBox);

    _flattenControl = make<Container>();
    addChild(_flattenControl);
    _round = addNumber("cd-icon", {3, 5}, 13);
    _imgElite = addIcon("flag-icon", 220, 5);
    _imgCareer = addIcon("", 230, 13);
    _imgStar = addIcon("", 0, 47);
    _damage = addNumber("", {5, 320}, 325);
    _hp = addNumber("hp-icon", {225, 320}, 328);

    _lblName = make<CustomLabel>();
    _lblName->setTextFormat(24, 0x58351B, {.bold = true});
    _lblName->setY(10);
    addChild(_lblName);
}

Ref<Image> BiggerCard::addIcon(const char* texture, double x, double y) {
    auto icon = make<Image>(getTexture(texture, "cardParts"));
    icon->setPosition(x, y);
    _flattenControl->addChild(icon);
    return icon;
}

// Splits a number over two layers: the icon goes into the flattened container, the label onto the
// card itself. The container must already have been added, so that the label comes to lie above
// it.
BiggerCard::Number BiggerCard::addNumber(const char* icon, Point place, double top) {
    Number number{addIcon(icon, place.x, place.y), make<CustomLabel>("", true)};
    number.label->setFormat(ResourceManager::instance().createBitmapFontTextFormat(38));
    number.label->setY(top);
    addChild(number.label);
    return number;
}

void BiggerCard::setData(const Value& data) {
    if (_data == data)
        return;
    _data = data;
    invalidate(Invalid::Data);
}

void BiggerCard::setDisabled(bool disabled) {
    if (_isDisabled == disabled)
        return;
    _isDisabled = disabled;
    // The flag is read only while numbers are written, so the data has to be committed again for
    // it to show.
    invalidate(Invalid::Data);
}

void BiggerCard::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    // A CardData is used as it is; another value is read into a new record by its fields. If both
    // ways give nothing, the picture and the frame are emptied.
    const Ref<CardData> own = _data.as<CardData>();
    if (const Ref<CardData> card = own ? own : toRecord<CardData>(_data)) {
        commitData(*card);
    } else {
        _imgCard->setSource(nullptr);
        _imgBox->setSource(nullptr);
    }
    // Comes last, so that the drawing takes in the icons that were just changed.
    _flattenControl->flatten();
}

void BiggerCard::commitData(const CardData& card) {
    ResourceManager& assets = ResourceManager::instance();
    const auto part = [&](const std::string& name) { return assets.getTexture(name, "cardParts"); };
    _imgCard->setSource(ResourceManager::getResourcePath("card/" + card.res + ".jpg"));
    _imgBox->setSource(ResourceManager::getResourcePath("card/box" + cardFrame(card) + ".png"));
    showPicture(*_imgElite, part(card.hero_type > 1 ? "elite-icon" : "flag-icon"));
    showPicture(*_imgCareer, part("flag" + card.career));
    showPicture(*_imgStar, part("star" + std::to_string(card.lv)));
    _imgStar->setX(centered(width(), _imgStar->width()));

    // For a skill card the damage icon is hidden just below, so it needs no texture. For other
    // cards the size is set after the texture, which keeps each damage type at 50 by 50.
    if (!card.isSkill) {
        _damage.icon->setTexture(part("damage-type" + card.damage_type));
        _damage.icon->setSize(50, 50);
    }
    showNumber(_damage, !card.isSkill);
    showNumber(_hp, !card.isSkill);
    setNumber(_round, card.round);
    setNumber(_damage, card.damage);
    setNumber(_hp, card.hp);
    _lblName->setText(card.name);
    // Between the cool-down and the flag.
    shrinkToFit(*_lblName, 158);
    // The label keeps its unscaled size, so both places are worked out with the scale. A name 200
    // wide and 30 high, shrunk to 0.79, is 158 wide and starts at x 61. Its y is 10 + 30 * 0.21 /
    // 2 = 13.15, which leaves its middle at 25, where an unscaled name has it.
    _lblName->setPosition(centered(width(), _lblName->width() * _lblName->scaleX()),
                          10 + _lblName->height() * (1 - _lblName->scaleY()) / 2);
}

void BiggerCard::showNumber(const Number& number, bool visible) {
    number.icon->setVisible(visible);
    number.label->setVisible(visible);
}

// Centres the label in the 50 that begin at the icon's x, so the hit points at 225 have their
// middle at 250. The icon's x can serve here because its container stands at the card's own
// origin.
void BiggerCard::setNumber(const Number& number, std::int32_t value) const {
    number.label->setText(_isDisabled ? "?" : std::to_string(value));
    centerAcross(*number.label, 50, number.icon->x());
}

}
