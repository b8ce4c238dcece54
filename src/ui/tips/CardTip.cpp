/*
 * Shows a card beside its kind and skills, in one tip that is shared through SharedObjects. show
 * hands over the card and opens the tip; the contents follow in draw, once the data are marked as
 * changed. close and popUpContentManager merely look for the tip, so while there is none, closing
 * has no effect.
 */
#include "ui/tips/CardTip.h"

#include "core/SharedObjects.h"
#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double columnWidth = 260;

/// The race or class, the kind of card, and its rank: "Human Soldier/Elite".
std::string describe(const CardData& card) {
    const Ref<CareerData> career = DataManager::tables.careerMap.find(card.career);
    std::string kind = career ? career->name + " " : "";
    kind += text(card.isSkill ? "jineng" : "shibing");
    // Ranks 2 to 99 and 501 to 999 count as elite, 101 to 500 and those from 1000 on as heroes.
    // Exactly 100, and 1 or less, add nothing.
    const int rank = card.hero_type;
    if ((rank > 1 && rank < 100) || (rank > 500 && rank < 1000))
        kind += "/" + text("jingying");
    else if (rank > 100)
        kind += "/" + text("yingxiong");
    return kind;
}

}

void CardTip::show(const Value& card, Side position) {
    auto& tip = SharedObjects::get<CardTip>();
    // If the tip is already open, it takes the new card but keeps its side, because openAt then
    // returns at once.
    tip.setData(card);
    tip.openAt(position);
}

void CardTip::close() {
    if (PopUpPlacement* const placement = popUpContentManager())
        placement->close();
}

PopUpPlacement* CardTip::popUpContentManager() {
    const auto* tip = SharedObjects::find<CardTip>();
    return tip ? &tip->placement() : nullptr;
}

CardTip::CardTip() : Popup(POPUP_FOUR) {
    setSize(555, 392);
}

void CardTip::setData(const Value& data) {
    if (_data == data)
        return;
    _data = data;
    invalidate(Invalid::Data);
}

void CardTip::openAt(Side position) {
    if (_placement->isOpen())
        return;
    _placement->setSide(position);
    _placement->open(this);
}

void CardTip::initialize() {
    Popup::initialize();
    _biggerCard = make<BiggerCard>();
    _biggerCard->setPosition(5, 5);
    addChild(_biggerCard);

    const auto layout = make<VerticalLayout>(8, Align::Center);
    layout->setPadding({10, 0, 10, 0});
    _scrollContainerSkill = make<ScrollContainer>();
    _scrollContainerSkill->setLayout(layout);
    // With its width of 260 the column ends at 549, within the tip's 555.
    _scrollContainerSkill->setPosition(289, 6);
    _scrollContainerSkill->setSize(columnWidth, 380);
    addChild(_scrollContainerSkill);

    Container& column = _scrollContainerSkill->items();
    _lblCareer = make<CustomLabel>(CustomLabel::FONT20);
    column.addChild(_lblCareer);
    putPicture(column, "copy/light-line", "modulesUI")->setSize(230, 3);
    _lblSkill = make<CustomLabel>(CustomLabel::FONT20);
    _lblSkill->setText(text("nengli"));
    column.addChild(_lblSkill);
    _lblSkillDesc = make<CustomLabel>();
    _lblSkillDesc->setTextFormat(20, 0xFFFFFF, {.leading = 5});
    _lblSkillDesc->setMarkup(true);
    _lblSkillDesc->setWordWrap(true);
    _lblSkillDesc->setWidth(columnWidth - 10);
    // Keeps a height of 25 for the text when a card has no skills.
    _lblSkillDesc->setMinSize(0, 25);
    column.addChild(_lblSkillDesc);
}

void CardTip::draw() {
    Popup::draw();
    // The column reaches up to the edge, so the button sits on the corner's top.
    if (isInvalid(Invalid::Size) && closeButton())
        closeButton()->setPosition(width() - closeButton()->width(), 4 - closeButton()->height());
    // Null data are committed as well, so that a former card's texts do not stay.
    if (isInvalid(Invalid::Data))
        commitData();
}

void CardTip::commitData() {
    commitCardData(_data.as<CardData>());
}

// Accepts null, which empties both texts.
void CardTip::commitCardData(const Ref<CardData>& card) {
    _biggerCard->setData(card);
    // Each skill ends with a line break, its name in colour before the description; null entries
    // are skipped.
    std::string skills;
    if (card)
        for (const Ref<SkillData>& skill : card->skills)
            if (skill)
                skills += HtmlTranslator::toFormat(skill->name + "：", 0xFF7100) + skill->desc + "\n";
    _lblSkillDesc->setText(skills);
    _lblCareer->setText(card ? describe(*card) : "");
}

}
