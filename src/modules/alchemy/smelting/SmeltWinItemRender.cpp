/*
 * Shows one place of the shop in one of two states: a lock with the level it needs, or an offered
 * card with its price and a start button. The parts of both states are built once in `initialize`,
 * and `setData` switches between them by visibility. A null offer means locked. A tap on the start
 * button sends the offer held at that moment, not the one from when the listener was added.
 */
#include "modules/alchemy/smelting/SmeltWinItemRender.h"

#include "data/DataManager.h"
#include "data/FeatureLevels.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/PictureButton.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

/// How many levels each further place takes.
constexpr int levelStep = 6;

}

SmeltWinItemRender::SmeltWinItemRender(int index) : Panel(PANEL_TWO), _index(index) {
    setSize(cellWidth, 366);
}

void SmeltWinItemRender::initialize() {
    _imgLock = putCenteredPicture(*this, "hang/lock", "modulesUI", 110);
    const auto addLabel = [this](double y) {
        const auto label = putLabel(*this, {20, 0xFFE4AB, {.align = TextAlign::Center}}, {}, 8, y, width() - 16);
        return label;
    };
    _lblLevel = addLabel(186);
    // Place 0 opens at the shop's own level, place 3 at 3 * 6 = 18 levels more.
    _lblLevel->setText(text("smelt_open") + std::to_string(FeatureLevels::luckShop + levelStep * _index));

    _cardItemRenderer = put(*this, make<TapCardItemRenderer>(), centered(width(), BaseCardItemRenderer::faceWidth), 20);
    _cardItemRenderer->addEventListener(ControlsEvent::TAP, this, [this] { CardTip::show(_cardItemRenderer->data()); });
    _lblCost = addLabel(172);
    _lblCost->setText(text("smletGuess_money"));
    _lblPrice = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 0, 200);
    _lblPrice->setTextFormat(textFormat(22));
    _btnStart = put(*this, make<PictureButton>(getTexture("caiquan/start", "modulesUI3")), 15, 246);
    _btnStart->setName("haggle" + std::to_string(_index));
    _btnStart->addEventListener("triggered", this, [this] { dispatchEventWith("ClickToTellTheRule", _offer); });
    // Has to come last, since `setData` touches the parts made above. It puts the place into its
    // locked state.
    setData(nullptr);
}

void SmeltWinItemRender::setData(const Ref<MeltingVO>& offer) {
    _offer = offer;
    _imgLock->setVisible(!offer);
    _lblLevel->setVisible(!offer);
    for (const Ref<DisplayObject>& part :
         std::initializer_list<Ref<DisplayObject>>{_cardItemRenderer, _lblCost, _lblPrice, _btnStart})
        part->setVisible(offer != nullptr);
    if (!offer)
        return;
    _cardItemRenderer->setData(DataManager::getCardByID(offer->cid));
    _lblPrice->setText(offer->currencyMark() + std::to_string(offer->price));
    centerAcross(*_lblPrice, width());
}

}
