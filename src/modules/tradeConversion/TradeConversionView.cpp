/*
 * Builds the page that explains caravan points and offers a card for them. `initialize` lays out
 * the fixed parts, while `setData` only stores the points and marks the page invalid, so that
 * `draw` writes the numbers later. The trade button merely dispatches "getPointAwardRequest" and
 * does not count anything itself. The other button leaves for the "trade" module.
 */
#include "modules/tradeConversion/TradeConversionView.h"

#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/display/SlicedImage.h"
#include "modules/activities/PeriodLabel.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/TapCell.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr int rewardCard = 20025;
constexpr double panelWidth = 620;
constexpr double panelHeight = 450;

// Opens a font tag that has to be closed with `end`, or the colour would run on into the words
// that follow.
std::string color(const char* value) {
    return "<font color='" + std::string(value) + "'>";
}
const std::string end = "</font>";

}

void TradeConversionView::initialize() {
    putPicture(*this, "trade/boy", "modulesUI2", 0, 20);
    const auto panel = put(*this, make<Control>(), 300, 10);
    panel->setSize(panelWidth, panelHeight);
    const Ref<Texture> frame = getTexture("vip/pay-bg", "modulesUI2");
    put(*panel, make<SlicedImage>(SlicedTexture::grid(frame, {60, 60, 10, 10})), 0, 0)
        ->setSize(panelWidth, panelHeight);
    addRules(*panel);
    addReward(*panel);
}

void TradeConversionView::addRules(Container& panel) {
    put(panel, make<PeriodLabel>(), 24, 22)->setText(text("tarde_yongjiukaifang"));
    _btnCaravans = putButton(panel, CustomButton::BLUE48, text("tarde_qianwangxingshang"),
                             {this, &TradeConversionView::openCaravans});
    // Measured from the right edge, so the button's own width decides where it starts: at a width
    // of 150 it stands at 620 - 20 - 150 = 450.
    _btnCaravans->setPosition(panelWidth - 20 - _btnCaravans->width(), 16);
    // Both texts carry the font tags built in `draw`, hence the markup. They stay empty until
    // then.
    const auto addText = [&panel](double y) {
        const Ref<CustomLabel> label = putLabel(panel, {20, 0xFFFFFF, {.bold = true, .leading = 7}}, {}, 28, y, 550);
        label->setMarkup(true);
        return label;
    };
    _earning = addText(80);
    _trading = addText(160);
}

void TradeConversionView::addReward(Container& panel) {
    // The lower parts share this base line at 450 - 22 = 428; the score label starts 32 above it,
    // at 396.
    const double bottom = panelHeight - 22;
    _score = putLabel(panel, {24, 0xFFFFFF, {.bold = true}}, text("tarde_tradScore"), 28, bottom - 32);
    const auto card = put(panel, make<TapCardItemRenderer>(), panelWidth - 28 - BaseCardItemRenderer::faceWidth,
                          bottom - BaseCardItemRenderer::faceHeight);
    card->setData(DataManager::getCardByID(rewardCard));
    card->addEventListener(ControlsEvent::TAP, this, [](const Ref<CardData>& reward) { CardTip::show(reward); });
    const auto trade = [this] { dispatchEventWith("getPointAwardRequest"); };
    _btnTrade = putButton(panel, CustomButton::RED48, text("map_starState1"), {this, trade});
    // Placed leftwards from the card, so the card must be put first. The cost label in turn takes
    // its height from this button, and its x stays 0 until `draw` knows the text to centre.
    _btnTrade->setPosition(card->x() - 14 - _btnTrade->width(), bottom - _btnTrade->height());
    _cost = putLabel(panel, {18, 0xFF0000, {.bold = true}}, {}, 0, _btnTrade->y() - 28);
}

// May be called before the page is laid out, as no label is touched here.
void TradeConversionView::setData(const Ref<TradeConversionData>& points) {
    _points = points;
    invalidate(Invalid::Data);
}

void TradeConversionView::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    // Gives "?" without points and also for an index past the end: with four entries in the list,
    // `amount(3)` is a number and `amount(4)` is "?".
    const auto amount = [this](std::size_t i) {
        return _points && i < _points->point_consume_list.size() ? std::to_string(_points->point_consume_list[i])
                                                                 : std::string("?");
    };
    // The first four entries of the list belong to earning; the fifth goes into the reward text
    // below.
    _earning->setText(text("tarde_TradePoint", color("#ff7b00"), end, color("#e501c1"), end, amount(0), amount(1),
                           amount(2), amount(3)));
    _trading->setText(text("tarde_TradeReward", color("#ff7b00"), end, color("#ff0000"), end, " " + color("#ffff00"),
                           end, color("#ff0000") + amount(4) + end));
    // Without points the two texts above still show, with "?" for numbers, while score, cost and
    // the caravans button stay as they were laid out.
    if (!_points)
        return;
    _score->setText(text("tarde_tradScore") + std::to_string(_points->trade_score));
    _cost->setText(joinWords({text("map_cost"), std::to_string(_points->rewardPrice())}));
    // The width depends on the number just written, so centring over the button has to follow
    // `setText`.
    centerAcross(*_cost, _btnTrade->width(), _btnTrade->x());
    // The limit itself is enough: with `lv_limit` 30, level 29 leaves the button off and level 30
    // turns it on.
    _btnCaravans->setEnabled(DataManager::userData->level >= _points->lv_limit);
}

void TradeConversionView::openCaravans() {
    // Closing comes first, so that it cannot take in the module opened next.
    ModuleManager::closeAllModule();
    ModuleManager::openByName("trade");
}

}
