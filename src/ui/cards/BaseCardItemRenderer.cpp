/*
 * Draws a small card face in layers: the picture, its frame, a flattened group of icons and
 * numbers, and the skill names on top. When the data changes, commitData() chooses between face
 * and back, fills the parts and leaves the skills to commitSkills(). draw() then flattens the
 * group again, so changes to its icons and numbers belong in commitData(), before that step.
 */
#include "ui/cards/BaseCardItemRenderer.h"

#include "engine/text/Utf.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"

namespace game {

namespace {

constexpr std::size_t mostSkills = 3;
constexpr std::size_t longestSkillName = 9;
constexpr double numberWidth = 25;
/// From the edges to numbers that are wider than their place.
constexpr double margin = 2;
/// The skills' names stand on this line, just above the numbers, and leave the figure's face free.
constexpr double skillsBottom = 114;

}

BaseCardItemRenderer::BaseCardItemRenderer(Gesture gesture) : BaseListItemRenderer(gesture) {
    setSize(faceWidth, faceHeight);
}

void BaseCardItemRenderer::initialize() {
    _imgCard = make<Image>();
    addChild(_imgCard);
    _imgBox = make<Image>();
    addChild(_imgBox);

    _flattenControl = make<Container>();
    addChild(_flattenControl);
    _imgStar = addPart(0, 6);
    _imgElite = addPart(78, 0);
    _imgCareer = addPart(82, 5);
    _imgGrayBg = addPart(4, 0);
    // This texture stays for good; commitSkills() only resizes, moves or hides the band.
    _imgGrayBg->setTexture(getTexture("gray-bg", "cardParts"));
    _lblCD = addNumber(2);
    _lblDamage = addNumber(115);
    _lblHP = addNumber(116);

    _lblSkill = make<CustomLabel>();
    _lblSkill->setTextFormat(16, 0xFFFFFF, {.leading = -3});
    _lblSkill->setX(5);
    _lblSkill->setWidth(94);
    // Added to the face itself and after the group, so the names lie over the grey band, which is
    // part of the flattened drawing.
    addChild(_lblSkill);
}

Ref<Image> BaseCardItemRenderer::addPart(double x, double y) {
    auto image = make<Image>();
    image->setPosition(x, y);
    _flattenControl->addChild(image);
    return image;
}

Ref<CustomLabel> BaseCardItemRenderer::addNumber(double y) {
    auto label = createLabel();
    label->setY(y);
    _flattenControl->addChild(label);
    return label;
}

Ref<CustomLabel> BaseCardItemRenderer::createLabel() {
    auto label = make<CustomLabel>("", true);
    label->setFormat(ResourceManager::instance().createBitmapFontTextFormat(24));
    return label;
}

void BaseCardItemRenderer::draw() {
    BaseListItemRenderer::draw();
    // Flattening has to follow the base draw, or the drawing would keep the parts as they were
    // before it.
    if (isInvalid(Invalid::Data))
        _flattenControl->flatten();
}

void BaseCardItemRenderer::commitData() {
    ResourceManager& assets = ResourceManager::instance();
    Ref<CardData> card = dataVO();
    // The data files do not know every card that a server may name; such a one has no race.
    if (card && card->career.empty())
        card = nullptr;
    _imgCard->setTexture(card ? assets.getTexture("c" + card->res) : assets.getTexture("default", "cardParts"));
    _imgCard->setPosition(card ? 2 : 0, card ? 2 : 0);
    // A face is inset by 2 on each side of the frame: 2 + 100 + 2 = 104 across and 2 + 138 + 2 =
    // 142 down. The back fills the whole cell.
    _imgCard->setSize(card ? 100 : faceWidth, card ? 138 : faceHeight);
    _imgBox->setVisible(card != nullptr);
    _flattenControl->setVisible(card != nullptr);
    _lblSkill->setVisible(card != nullptr);
    if (!card)
        return;

    const auto part = [&](const std::string& name) { return assets.getTexture("small-" + name, "cardParts"); };
    _imgBox->setTexture(assets.getTexture("small-box" + cardFrame(*card), "cardSmall2"));
    _imgBox->setSize(faceWidth, faceHeight);
    showPicture(*_imgStar, part("star" + std::to_string(card->lv)));
    // Centred anew for each card, as the star picture changes with the level.
    _imgStar->setX(centered(faceWidth, _imgStar->width()));
    showPicture(*_imgElite, part(card->hero_type > 1 ? "elite-icon" : "flag-icon"));
    showPicture(*_imgCareer, part("flag" + card->career));
    setNumber(*_lblCD, card->round, 0);
    setNumber(*_lblDamage, card->damage, 0);
    setNumber(*_lblHP, card->hp, 75);
    // A skill card keeps only its round number.
    _lblDamage->setVisible(!card->isSkill);
    _lblHP->setVisible(!card->isSkill);
    commitSkills(*card);
}

// Centres a number in a place 25 wide that begins at left, then keeps it inside the face. For the
// hit points, at 75, a label 40 wide would start at 67.5 and is moved to 104 - 2 - 40 = 62.
void BaseCardItemRenderer::setNumber(CustomLabel& label, std::int32_t value, double left) const {
    label.setText(std::to_string(value));
    centerAcross(label, numberWidth, left);
    // std::clamp needs an upper bound that is not below the lower one. The inner std::max sees to
    // that for a label wider than 100, which then starts at the left margin.
    label.setX(std::clamp(label.x(), margin, std::max(margin, faceWidth - margin - label.width())));
}

// Writes up to three names, one to a line, each cut to nine characters: "Thunderstorm" becomes
// "Thunderst". An empty entry is skipped but still uses up one of the three places.
void BaseCardItemRenderer::commitSkills(const CardData& card) {
    std::string names;
    for (std::size_t i = 0; i < std::min(card.skills.size(), mostSkills); ++i) {
        if (!card.skills[i])
            continue;
        names += names.empty() ? "" : "\n";
        names += utf::substring16(card.skills[i]->name, 0, longestSkillName);
    }
    _lblSkill->setText(names);
    _lblSkill->setVisible(!names.empty());
    _imgGrayBg->setVisible(!names.empty());
    if (names.empty())
        return;
    _lblSkill->validate();
    // The bottom edge is fixed and the text grows upwards. A text 40 high starts at 74, and its
    // band, 41 high, ends at 115.
    _lblSkill->setY(skillsBottom - _lblSkill->height());
    _imgGrayBg->setSize(96, _lblSkill->height() + 1);
    _imgGrayBg->setY(_lblSkill->y());
}

}
