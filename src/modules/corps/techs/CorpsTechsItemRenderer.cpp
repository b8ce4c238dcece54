/*
 * Draws a tech as a picture with its level, and as a cell of the list to choose from. The cell
 * wraps such a picture, adds the name from the table and marks the selection. showTitle() is
 * static, so other windows can place a tech's title without having a picture of it.
 */
#include "modules/corps/techs/CorpsTechsItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void CorpsTechPicture::initialize() {
    addChild(_image);
    _lblLevel = put(*this, make<CustomLabel>("", true), 0, 4);
    _lblLevel->setFormat(ResourceManager::instance().createBitmapFontTextFormat(30));
}

void CorpsTechPicture::show(const CorpsTechVO& tech) {
    _image->setTexture(getTexture("ArmyGroup/tech_" + std::to_string(tech.tid), "modulesUI5"));
    _image->setSize(SIDE, SIDE);
    _lblLevel->setText(std::to_string(tech.lv));
    // The level is aligned to the right, so its width must be known first: at 17 wide it starts at
    // 100 - 8 - 17 = 75.
    _lblLevel->validate();
    _lblLevel->setX(SIDE - 8 - _lblLevel->width());
}

void CorpsTechPicture::showTitle(Image& title, const CorpsTechsData& tech, double width) {
    const Ref<Texture> picture = getTexture("ArmyGroup/" + tech.assets, "modulesUI5");
    title.setTexture(picture);
    // Titles differ in size and share one image, so it takes the size of the new one before it is
    // centered.
    if (picture)
        title.setSize(picture->width(), picture->height());
    title.setX(centered(width, title.width()));
}

void CorpsTechsItemRenderer::initialize() {
    put(*this, _picture, 5, 5);
    _imgSelected = putPicture(*this, "ArmyGroup/science_border", "modulesUI5");
    _lblName = put(*this, make<CustomLabel>(CustomLabel::FONT18), 0, 110);
}

void CorpsTechsItemRenderer::commitData() {
    const auto tech = data().as<CorpsTechVO>();
    if (!tech)
        return;
    _picture->show(*tech);
    const Ref<CorpsTechsData> known = DataManager::tables.corpsTechsNameMap.find(tech->tid);
    _lblName->setText(known ? known->name : "");
    // The name may reach 8 beyond the cell on both sides: 126 for a width of 110.
    fitIn(*_lblName, {-8, 110, width() + 16, 24});
}

void CorpsTechsItemRenderer::commitSelection() {
    _imgSelected->setVisible(isSelected());
    _lblName->setTextFormat(18, isSelected() ? 0xFF0000 : 0xFFFFFF);
}

}
