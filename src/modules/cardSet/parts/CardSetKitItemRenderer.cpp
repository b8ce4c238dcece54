/*
 * Shows one deck as a row of a list. The parts are made once in `initialize`; `commitData` fills
 * them from the deck, and `commitSelection` separately switches the background panel and the check
 * box.
 */
#include "modules/cardSet/parts/CardSetKitItemRenderer.h"

#include "data/records/Decks.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void CardSetKitItemRenderer::initialize() {
    _panel = make<Panel>();
    _panel->setSize(width(), height());
    addChild(_panel);
    _check = put(*this, make<CheckBox>(), 10, 0);
    _check->validate();
    _check->setY(centered(height(), _check->height()));
    _flag = put(*this, make<Image>(), 55, 9);
    _name = addLabel(96, 24, 0xFDEBB2);
    _notMatch = addLabel(240, 20, 0xFF3C00, text("cardSet_notMatch"));
    // Placed after the end of the label before it, whose width is known because `addLabel`
    // validates it. The two messages can thus show together in any language.
    _lessCard = addLabel(_notMatch->x() + _notMatch->width() + 10, 20, 0xFF3C00, text("cardSet_lessCard"));
    _star = putPicture(*this, "cardset/star", "modulesUI");
    _star->setPosition(width() - _star->width() - 10, centered(height(), _star->height()));
    setQuickHitArea(true);
}

Ref<CustomLabel> CardSetKitItemRenderer::addLabel(double x, int size, std::uint32_t color, const std::string& text) {
    const auto label = putLabel(*this, {size, color}, text, x, 0);
    label->validate();
    label->setY(centered(height(), label->height()));
    return label;
}

void CardSetKitItemRenderer::commitData() {
    const auto kit = data().as<CardSetKitInfoData>();
    if (!kit)
        return;
    showPicture(*_flag, classFlag(kit->career_id));
    _name->setText(kit->kit_name);
    // The name may take 240 - 96 - 10 = 134, also when neither message shows.
    shrinkToFit(*_name, _notMatch->x() - _name->x() - 10);
    // Shrinking changes the scale and not the height, so the scaled height is what has to be
    // centred: 30 at a scale of 0.8 counts as 24.
    _name->setY(centered(height(), _name->height() * _name->scaleY()));
    _notMatch->setVisible(kit->career_flag == 0);
    _lessCard->setVisible(kit->flag == 0);
    _star->setVisible(kit->is_on == 1);
}

void CardSetKitItemRenderer::commitSelection() {
    _panel->setVisible(isSelected());
    _check->setSelected(isSelected());
}

}
