/*
 * Builds the board of stars, results and chip counters, and runs a series of divinations. A button
 * sets the count in the model, lays the blocker over the screen and sends the first request. Each
 * reply comes back through setData(), which adds the result and plans either the next request or
 * the end of the series. removeFc() is the one way out: it clears the count, the planned call and
 * the blocker together. Prices and counters are not drawn at once but in draw(), after the data
 * have been marked invalid.
 */
#include "modules/astrology/parts/AstrologyWin.h"

#include "core/CustomPopUpManager.h"
#include "core/UpdateManager.h"
#include "engine/lists/TiledLayout.h"
#include "modules/astrology/items/AstrologyAwardItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/BalanceLabel.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double left = 17;
constexpr double boardTop = 62;
constexpr double boardWidth = 925;
constexpr double starsTop = 504;

}

void AstrologyWin::initialize() {
    putPicture(*this, "divination/divination-bg", "modulesUI4", left, boardTop);
    addCounters();
    addResults();
    addStars();
    // The popup's event is turned into a bubbling request, which the controller forwards.
    _topStarPopup->addEventListener("UpTop", this, [this] { dispatchEventWith("upTopRequest", true); });
}

void AstrologyWin::addCounters() {
    const auto bar = put(*this, make<Panel>(Panel::PANEL_TWO), {left + 4, boardTop + 4, boardWidth - 8, 56});
    putPicture(*bar, "silver-icon", "scene", 12, 14);
    const auto silver = put(*bar, make<BalanceLabel>(&UserData::silver), 48, 14);
    silver->setTextFormat(24);
    for (std::size_t i = 0; i < _chips.size(); ++i)
        _chips[i] =
            put(*bar, make<ChipCounter>(static_cast<int>(i) + 1), bar->width() * 0.22 * static_cast<double>(i + 1), 8);
    _btnClean = putButton(*bar, CustomButton::BLUE48, text("astrology_yijian"), {this, &AstrologyWin::onClickClean});
    _btnClean->setPosition(bar->width() - _btnClean->width() - 6, 4);
}

void AstrologyWin::addResults() {
    _list = putList<AstrologyAwardItemRenderer>(*this, make<TiledRowsLayout>(25, Align::Center, Paging::Horizontal),
                                                {left + 10, boardTop + 68, boardWidth - 20, 320});
    _list->setSnapToPages(true);
    _list->setScrollBarDisplay(ScrollBarDisplay::None);
    _list->setHorizontalScrollPolicy(ScrollPolicy::On);
    _list->setDataProvider(_results);
}

void AstrologyWin::addStars() {
    put(*this, make<Panel>(), {left, starsTop - 6, boardWidth, 126});
    // One star and its gap take 104 + 18 = 122, so the stars start at 25, 147, 269, 391 and 513.
    // Each but the first has an arrow before it.
    constexpr double pitch = AstrologyItemRenderer::WIDTH + 18;
    for (std::size_t i = 0; i < _stars.size(); ++i) {
        const double x = left + 8 + pitch * static_cast<double>(i);
        _stars[i] = put(*this, make<AstrologyItemRenderer>(static_cast<int>(i) + 1), x, starsTop);
        if (i > 0)
            putPicture(*this, "divination/arrows", "modulesUI4", x - 25, starsTop + 32)->setSize(32, 25);
    }
    const double right = left + boardWidth - 8;
    _btnAstrology = addDivineButton("divination/divination", right - 146, 1);
    addDivineButton("divination/divination2", right, 10);

    _btnTopStar =
        putButton(*this, CustomButton::YELLOW40, text("astrology_zaohuan"), {this, &AstrologyWin::askForTopStar});
    _btnTopStar->setHeight(28);
    centerAcross(*_btnTopStar, AstrologyItemRenderer::WIDTH, _stars.back()->x());
    const double boardBottom = boardTop + 408;
    // The button sits in the gap between the board and the panel of stars. The gap runs from 62 +
    // 408 = 470 to 504 - 6 = 498, which just holds its height of 28.
    _btnTopStar->setY(boardBottom + centered(starsTop - 6 - boardBottom, _btnTopStar->height()));
}

Ref<CustomButton> AstrologyWin::addDivineButton(const std::string& picture, double right, std::int32_t count) {
    const auto button = make<CustomButton>();
    button->setName(count == 1 ? "divine" : "divine" + std::to_string(count));
    button->setSkin(getTexture(picture + "-normal", "modulesUI4"));
    button->setSkin(getTexture(picture + "-down", "modulesUI4"), ButtonState::Down);
    button->addEventListener("triggered", this, [this, count] { divine(count); });
    addChild(button);
    // The button is placed by its right edge, so its width must be known first.
    button->validate();
    button->setPosition(right - button->width(), starsTop + 28);
    return button;
}

// What the player does

void AstrologyWin::divine(std::int32_t count) {
    // Set before the request, because the model lowers it with each reply. For 10, this sends the
    // first request and take() the other nine.
    _model->setDivineFlag(count);
    CustomPopUpManager::addPopUp(_blocker, parent(), true);
    dispatchEventWith("divineDealRequest", true);
}

void AstrologyWin::onClickClean() {
    // Silver is only seen and never collected, so a lone silver counts as nothing to collect.
    const bool isOnlySilver = _results->length() == 1 && _results->get(0).as<DivineAwardData>()->isSilver();
    if (_results->isEmpty() || isOnlySilver)
        return void(CustomAlert::show(text("astrology_dangqianmeiy")));
    // The counters run ahead of the reply: with 5 chips held and two of that kind among the
    // results, one blinks to 7. The results must be counted before the list is emptied.
    const auto held = _model->pieces().counts();
    for (std::size_t i = 0; i < _chips.size(); ++i) {
        const std::string type = "piece" + std::to_string(i + 1);
        const auto gained = std::ranges::count_if(
            _results->items(), [&](const Value& result) { return result.as<DivineAwardData>()->type == type; });
        _chips[i]->blinkTo(held[i] + static_cast<std::int32_t>(gained));
    }
    // Should the request fail, the controller asks for the list again and the results come back.
    _results->removeAll();
    dispatchEventWith("getDivineAwardRequest", true);
}

void AstrologyWin::askForTopStar() {
    CustomPopUpManager::addDimmed(_topStarPopup, parent());
    // Stars count from 1 and prices from 0, so star 2 reads the second price. at() throws without
    // a price, but draw() enables the button only while there is one.
    _topStarPopup->show(
        {.desc = text("astrology_chongding"),
         .price = text("tarde_huafei") + std::to_string(_prices.at(static_cast<std::size_t>(_currentStar - 1))->gold),
         .confirm = text("tarde_quedinggoumai"),
         .btnLabel = text("tarde_goumai"),
         .event = "UpTop"});
}

// What the server tells

void AstrologyWin::setData(const Ref<DivineData>& stars) {
    // The star is taken from every reply, while prices, results and the new result are taken only
    // if present. The list goes before the single result, which is then added to it.
    _currentStar = stars->cur_star;
    if (!stars->baseVO.empty())
        _prices = stars->baseVO;
    if (stars->listVO.asArray())
        _results->setItems(toRecords<DivineAwardData>(stars->listVO));
    if (stars->resultVO)
        take(stars->resultVO);
    invalidate(Invalid::Data);
}

void AstrologyWin::take(const Ref<DivineAwardData>& result) {
    // Silver at the end gives up its place to the next result: a card and silver, followed by a
    // chip, become a card and the chip.
    const int last = _results->length() - 1;
    if (last >= 0 && _results->get(last).as<DivineAwardData>()->isSilver())
        _results->set(last, result);
    else
        _results->push(result);
    // Off the stage a series does not go on; leaving it has already cleared the count and the
    // blocker.
    if (!isOnStage())
        return;
    _list->scrollToItem(_results->length() - 1, 0.2);

    const auto goOn = [this] { dispatchEventWith("divineDealRequest", true); };
    // At most one call may be pending, or a series would ask twice.
    UpdateManager::instance().remove(_next);
    _next = _model->divineFlag() > 0 ? UpdateManager::instance().delayCall({this, goOn}, 0.6)
                                     : UpdateManager::instance().delayCall({this, &AstrologyWin::removeFc}, 0.5);
}

// May be called when no series runs. With the count at 0, a reply that comes late plans no further
// request.
void AstrologyWin::removeFc() {
    _model->setDivineFlag(0);
    UpdateManager::instance().remove(_next);
    _next = nullptr;
    _blocker->removeFromParent();
}

void AstrologyWin::onRemovedFromStage() {
    // The blocker lies in the parent, not in this control, and would stay there after the control
    // has gone.
    removeFc();
    Control::onRemovedFromStage();
}

void AstrologyWin::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    const auto counts = _model->pieces().counts();
    for (std::size_t i = 0; i < _chips.size(); ++i)
        _chips[i]->setCount(counts[i]);
    // The last kind is shown only while the player has some of it.
    _chips.back()->setVisible(counts.back() != 0);
    for (std::size_t i = 0; i < _stars.size(); ++i) {
        if (i < _prices.size())
            _stars[i]->setData(_prices[i]);
        _stars[i]->setCurrent(static_cast<int>(i) + 1 == _currentStar);
    }
    // A top star can be asked for only when the current star has a price and is not yet the fifth.
    // Before the first reply the star is 0, so the button is off.
    const bool isKnown = _currentStar > 0 && static_cast<std::size_t>(_currentStar) <= _prices.size();
    _btnTopStar->setEnabled(isKnown && _currentStar < static_cast<int>(DivineData::STARS));
}

}
