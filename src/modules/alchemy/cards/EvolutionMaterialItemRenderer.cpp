/*
 * Draws a material slot from an `EvolutionCardVO`: the card, its number of copies, a blinking "+"
 * and a panel with the experience it gives. The parts are built once in initialize(), and
 * commitData() then only fills, shows or hides them.
 */
#include "modules/alchemy/cards/EvolutionMaterialItemRenderer.h"

#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double faceWidth = BaseCardItemRenderer::faceWidth;
constexpr double faceHeight = BaseCardItemRenderer::faceHeight;

}

void EvolutionMaterialItemRenderer::initialize() {
    _canvas = put(*this, make<Canvas>(), 0, 0);
    putPicture(*_canvas, "alchemy/card-bg", "modulesUI")->setSize(faceWidth, faceHeight);
    _lblMaterial = putLabel(*_canvas, {18, 0xA28D53}, text("smelt_cailiao"), 0, 0);
    _lblMaterial->validate();
    centerIn(*_lblMaterial, {0, 0, faceWidth, faceHeight});
    // Lies above the hint, so a card covers it without the hint being hidden.
    _cardItemRenderer = put(*_canvas, make<TapCardItemRenderer>(), 0, 0);
    // The card takes no touches itself, although its renderer is made for taps.
    _cardItemRenderer->setTouchable(false);
    _lblAddCard = putLabel(*_canvas, {32, 0x8AFF00, {.bold = true}}, "+", 78, 0);
    _addCardBlink = make<Blink>(_lblAddCard, 0.8);
    // Starts at the lower edge of the card face, so the number stands below it.
    _lblCount = putLabel(*_canvas, {16}, {}, 0, faceHeight);

    _pnlExp = put(*_canvas, make<Panel>(Panel::PANEL_TWO), 0, 0);
    _lblExp = put(*_pnlExp, make<CustomLabel>("", true), 0, 4);
    _lblExp->setFormat(ResourceManager::instance().createBitmapFontTextFormat(24));
    _imgExp = putPicture(*_pnlExp, "jinhua/exp-icon", "scene", 0, 26);
}

void EvolutionMaterialItemRenderer::commitData() {
    const auto slot = data().as<EvolutionCardVO>();
    // A missing slot is treated like an empty one: no card, no number, no panel and no "+".
    const Ref<CardItemData> card = slot ? slot->cardData : nullptr;
    _cardItemRenderer->setVisible(card != nullptr);
    _cardItemRenderer->setData(card);
    _lblCount->setText(card && card->num > 0 ? joinWords({std::to_string(card->num), text("decomposeCard_zhang")})
                                             : "");
    centerAcross(*_lblCount, faceWidth);
    // The slot is read only if there is a card, and a card implies a slot.
    _pnlExp->setVisible(card && slot->isShowExp);
    if (_pnlExp->isVisible())
        commitExp(*card);
    // Depends on the flag alone, so the "+" can also show over a card.
    const bool asksForCard = slot && slot->isShineAdd;
    _lblAddCard->setVisible(asksForCard);
    _addCardBlink->setOn(asksForCard);
}

// Takes the experience from the table row of the card's id; without a row the number stays empty,
// but the panel and its icon remain.
void EvolutionMaterialItemRenderer::commitExp(const CardItemData& card) {
    const Ref<CardEvoGropressData> row = DataManager::getCardEvoGropressByID(card.id);
    _lblExp->setText(row ? std::to_string(row->add_exp) : "");
    _lblExp->validate();
    // The panel grows only once the number is at least as wide as the icon. With an icon of 50, a
    // number of 80 gives 90, while one of 30 gives the fixed 70.
    _pnlExp->setSize(_lblExp->width() >= _imgExp->width() ? _lblExp->width() + 10 : 70, 70);
    // Above the numbers of the card itself.
    _pnlExp->setPosition(centered(faceWidth, _pnlExp->width()), 46);
    // Both are centred in the panel's new width, so this has to follow setSize().
    _lblExp->setX(centered(_pnlExp->width(), _lblExp->width()));
    _imgExp->setX(centered(_pnlExp->width(), _imgExp->width()));
}

}
