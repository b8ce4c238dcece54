/*
 * Draws the trade window from the latest state and turns clicks into bubbling requests. Adding,
 * calling, speeding up and starting are confirmed in one popup first, whose answers initialize()
 * maps to requests; another quality is asked for directly. setData() stores a state and
 * invalidates, and draw() fills the parts from it. The state after a refresh waits in _refreshed
 * while passLight() runs the shine over the slots, and then becomes _state. When a state has
 * arrivals, setData() asks for the rewards; getAwardMsg() shows them and asks for a new state.
 */
#include "modules/trade/parts/TradeWin.h"

#include "core/CustomPopUpManager.h"
#include "core/Translators.h"
#include "data/DataManager.h"
#include "modules/trade/parts/TradeRewardListTip.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double left = 20;
constexpr std::uint32_t valueColor = 0xFFD65C;

std::string highlighted(std::int32_t value) {
    return HtmlTranslator::toFormat(std::to_string(value), valueColor);
}

std::string qualityName(std::int32_t quality) {
    return quality >= 1 && quality <= TradeStateData::BEST_QUALITY ? text("tarde_quality" + std::to_string(quality))
                                                                   : std::string();
}

// Whole minutes, rounded down and padded to two digits: 59 seconds give 00, 540 give 09 and 7200
// give 120.
std::string minutes(std::int32_t seconds) {
    const std::string minutes = std::to_string(seconds / 60);
    return (minutes.size() < 2 ? "0" : "") + minutes + text("tarde_min");
}

/// The last reward, which tells most, in the colour of the last one that has any.
std::string rewardLine(const TradeAwards& awards) {
    std::string name;
    std::uint32_t color = 0x2280FF;
    for (const Ref<TradeAwardData>& award : awards) {
        // Each reward starts the name anew but keeps the colour, so a card followed by 500 silver
        // reads as silver x500 in the card's colour. A last reward of another kind, or whose id
        // isn't found, leaves the line empty.
        name.clear();
        if (award->kind() == RewardKind::Silver) {
            name = text("tarde_yingbi");
        } else if (award->kind() == RewardKind::Medals) {
            name = text("tarde_huizang");
        } else if (award->kind() == RewardKind::Card) {
            if (const Ref<CardData> card = DataManager::getCardByID(award->award_id)) {
                name = card->name;
                color = DataManager::qualityColor(card->lv);
            }
        } else if (award->kind() == RewardKind::Item) {
            if (const Ref<ItemData> item = DataManager::getItemByID(award->award_id)) {
                name = item->item_name;
                color = DataManager::qualityColor(item->quality);
            }
        }
        if (!name.empty())
            name += "  x" + std::to_string(award->num);
    }
    return name.empty() ? name : HtmlTranslator::toFormat(name, color);
}

}

void TradeWin::initialize() {
    Popup::initialize();
    addHead();
    addOffer();
    addJourney();
    _tradePopup->addEventListener("addTrade", this, [this] {
        dispatchEventWith("addTradeRequest", true);
        // Stays off until the next redraw, after a new state or enableButtons(), so that a second
        // click can't buy another meanwhile.
        _btnAdd->setEnabled(false);
    });
    // The first of each pair is the event name that ask() hands to the popup, so both places must
    // change together.
    for (const auto& [answer, request] :
         {std::pair("callRed", "callCarRequest"), {"start", "beginTradeRequest"}, {"speedUp", "speedUpRequest"}})
        _tradePopup->addEventListener(answer, this, [this, request = request] { dispatchEventWith(request, true); });
}

void TradeWin::addHead() {
    _points = putLabel(*this, {20}, text("tarde_tradScore"), left, 18);
    _attempts = putLabel(*this, {20}, text("tarde_shengyu"), left, 48);
    for (const auto& line : {_points, _attempts})
        line->setMarkup(true);
    _btnAdd = putButton(*this, CustomButton::ADD, {}, 250, 42,
                        {this, [this] {
                             // _state needs no check, because draw() keeps the button off while
                             // there is none.
                             ask({text("tarde_zengjia"), text("tarde_huafei") + std::to_string(_state->add_consume),
                                  text("tarde_quedinggoumai"), text("tarde_goumai"), "addTrade"});
                         }});
    const auto help = [this] { CustomPopUpManager::addDimmed(_help, parent()); };
    const Ref<CustomButton> ask = putButton(*this, CustomButton::ASK, {}, {this, help});
    closeButton()->validate();
    ask->setPosition(width() - closeButton()->width() - ask->width() - 14, 6);
}

void TradeWin::addOffer() {
    _btnCall =
        putButton(*this, CustomButton::YELLOW48, text("tarde_Call"),
                  {this, [this] {
                       ask({text("tarde_zaohuanchedui"), text("tarde_huafei") + std::to_string(_state->call_consume),
                            text("tarde_quedingzaohuan"), text("tarde_Call"), "callRed"});
                   }});
    _btnCall->setPosition(width() - left - _btnCall->width(), 66);
    // Slot 0 holds quality 1. The slots start at x 20 and lie 87.2 apart, 3.2 more than their
    // width, so the sixth starts at 456.
    for (std::size_t i = 0; i < _slots.size(); ++i)
        _slots[i] = put(*this, make<CaravanSlot>(static_cast<int>(i) + 1), left + 87.2 * static_cast<double>(i), 122);

    put(*this, make<Panel>(Panel::PANEL_TWO), {left, 218, 370, 92});
    _details = putLabel(*this, {20, 0xFFFFFF, {.leading = 4}}, {}, left + 14, 225);
    _details->setMarkup(true);
    _btnRefresh = putButton(*this, CustomButton::BLUE48, text("tarde_shuaxin"), {this, &TradeWin::refresh});
    _btnRefresh->setPosition(width() - left - _btnRefresh->width(), 222);
    _refreshPrice = make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER);
    _refreshPrice->setTextFormat(textFormat(20));
    put(*this, _refreshPrice, 0, 278);
    putPicture(*this, "copy/light-line", "modulesUI", left, 318)->setWidth(width() - 2 * left);
}

void TradeWin::addJourney() {
    _road = put(*this, make<CaravanRoad>(), 48, 330);
    put(*this, _waiting, 0, 0)->setTouchable(false);
    _btnStart = putButton(*this, CustomButton::RED48, text("tarde_chufa"), {this, &TradeWin::askForStart});
    _btnStart->setPosition(centered(width(), _btnStart->width()), 430);
    _travelling = putLabel(*this, {18}, {}, left, 430);
    _btnSpeedUp = put(*this, make<CustomButton>(), width() - left - 64, 418);
    _btnSpeedUp->setSkin(getTexture("trade/speedUp_skin", "modulesUI3"));
    _btnSpeedUp->setSkin(getTexture("trade/speedUp_down", "modulesUI3"), ButtonState::Down);
    _btnSpeedUp->addEventListener("triggered", this, [this] {
        ask({text("tarde_like"), text("tarde_huafei") + std::to_string(_state->speedUpPrice()),
             text("tarde_quedinglike"), text("tarde_goumai"), "speedUp"});
    });
    _lblSpeedUp = putLabel(*this, {18}, text("tarde_clbSpeed"), 0, 438);
    _lblSpeedUp->validate();
    _lblSpeedUp->setX(_btnSpeedUp->x() - _lblSpeedUp->width() - 4);
}

// What the player does

void TradeWin::ask(TradePopup::Question question) {
    // One popup serves all questions; the event in the question decides which listener from
    // initialize() answers.
    CustomPopUpManager::addDimmed(_tradePopup, parent());
    _tradePopup->show(std::move(question));
}

void TradeWin::askForStart() {
    // While the light is on its way the server has already answered with the new caravan, so the
    // question describes that one and not the one still drawn.
    const TradeStateData& offer = _refreshed ? *_refreshed : *_state;
    const std::string caravan = "   " + text("tarde_pingzhi") + ' ' + qualityName(offer.quality) + '\n' +
                                text("tarde_yuji") + ' ' + rewardLine(offer.award_list);
    ask({.desc = text("tarde_quedingpaiqian"),
         .price = text("tarde_huafei") + HtmlTranslator::toFormat(caravan, 0xFFFFFF, 20),
         .confirm = text("tarde_jinxing"),
         .btnLabel = text("tarde_queding"),
         .event = "start",
         .hasIcon = false});
    dispatchEventWith("ShowTradePopup");
}

void TradeWin::refresh() {
    // The light sets out from the present caravan: quality 3 is slot 2. Quality 0 would give -1,
    // so it is raised to slot 0.
    _litSlot = std::max(0, _state->quality - 1);
    _hasPassedAll = false;
    dispatchEventWith("refreshQualityRequest", true);
    // It may bring the best one, which would be paid for once more.
    for (const auto& button : {_btnRefresh, _btnCall})
        button->setEnabled(false);
}

// What the server tells

void TradeWin::setData(const Ref<TradeStateData>& state) {
    _state = state;
    // A light that is on its way stops at the newest caravan.
    _refreshed = nullptr;
    invalidate(Invalid::Data);
    // A closed window gets another state when it opens.
    if (isOnStage() && state->hasArrivals())
        dispatchEventWith("getAwardRequest", true);
}

void TradeWin::setRefreshData(const Ref<TradeStateData>& state) {
    // Off the stage there is no light to watch, so the state counts at once.
    if (!isOnStage())
        return setData(state);
    _refreshed = state;
    _light->start();
}

void TradeWin::passLight() {
    for (const Ref<CaravanSlot>& slot : _slots)
        slot->setShining(false);
    // _litSlot is the slot to light next, and the light stops only after it has passed the last
    // slot once. From quality 3 to 5 it lights slots 2 to 5, then 0 to 3, and stops on the ninth
    // tick with _litSlot at 4.
    if (_hasPassedAll && (_refreshed ? _refreshed : _state)->quality <= _litSlot + 1) {
        _light->stop();
        // setData() clears _refreshed, so it gets a copy of the reference; the member itself would
        // be null by the time the arrivals are checked.
        if (_refreshed)
            setData(Ref(_refreshed));
        // Needed without a refreshed state too: this tick has put out every shine, and draw()
        // lights the offered slot once the timer has stopped.
        return invalidate(Invalid::Data);
    }
    _slots[static_cast<std::size_t>(_litSlot)]->setShining(true);
    if (++_litSlot < TradeStateData::BEST_QUALITY)
        return;
    _litSlot = 0;
    _hasPassedAll = true;
}

void TradeWin::onRemovedFromStage() {
    _light->stop();
    // Closing cuts the light short but keeps its result, so the next opening doesn't show the
    // caravan that was replaced. The state is taken directly, without the request for rewards that
    // setData() can send.
    if (_refreshed)
        _state = std::exchange(_refreshed, nullptr);
    invalidate(Invalid::Data);
    Popup::onRemovedFromStage();
}

void TradeWin::getAwardMsg(const ReceivedGoods& rewards) {
    // Has to precede show(), which may build the tip and read the line.
    TradeRewardListTip::clbText = text("tarde_TradeRewardListTipText");
    TradeRewardListTip::show(rewards.goods, rewards.amounts);
    _road->clearProgress();
    // The known state still lists the collected caravans as arrived, so a new one is needed.
    dispatchEventWith("openTradeRequest", true);
}

void TradeWin::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    for (const auto& button : {_btnAdd, _btnStart})
        button->setEnabled(_state != nullptr);
    // False at quality 6, where nothing better is left. Otherwise this turns the buttons on again
    // that refresh() turned off, which is what enableButtons() relies on.
    const bool canImprove = _state && _state->quality < TradeStateData::BEST_QUALITY;
    _btnRefresh->setEnabled(canImprove);
    _btnCall->setEnabled(canImprove);
    if (_state)
        showOffer();
    showJourney();
}

void TradeWin::showOffer() {
    _points->setText(text("tarde_tradScore") + ' ' + highlighted(_state->trade_score));
    _attempts->setText(text("tarde_shengyu") + ' ' + highlighted(_state->free_time));
    _attempts->validate();
    _btnAdd->setX(_attempts->x() + _attempts->width() + 10);
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        const bool isOffered = static_cast<int>(i) + 1 == _state->quality;
        _slots[i]->setOffered(isOffered);
        // While the light runs, passLight() alone decides which slot shines.
        if (!_light->isRunning())
            _slots[i]->setShining(isOffered);
    }
    _details->setText(text("tarde_pingzhi") + ' ' + qualityName(_state->quality) + '\n' + text("tarde_yuji") + ' ' +
                      rewardLine(_state->award_list) + '\n' + text("tarde_xuyaoshijian") + ' ' +
                      minutes(_state->time_consume));
    _refreshPrice->setText(std::to_string(_state->refresh_consume) +
                           (_state->refresh_type == TradeStateData::Silver ? "#!s#" : "#!g#"));
    centerAcross(*_refreshPrice, _btnRefresh->width(), _btnRefresh->x());
}

void TradeWin::showJourney() {
    bool isTravelling = false;
    int caravans = 0;
    if (_state) {
        // What has arrived is collected first; those behind it show with the next state.
        for (const Ref<TradeCarData>& car : _state->car_list) {
            // Order matters here: Travelling before Arrived shows the road, while Arrived before
            // Travelling leaves isTravelling false and the road hidden.
            if (car->status == TradeCarData::Arrived)
                break;
            isTravelling = isTravelling || car->status == TradeCarData::Travelling;
        }
        // Counts arrived caravans as well, unlike isTravelling.
        caravans = static_cast<int>(
            std::ranges::count_if(_state->car_list, [](const auto& car) { return car->status != TradeCarData::Idle; }));
        _travelling->setText(text("tarde_TradeExp") + std::to_string(_state->total_exp) + '\n' +
                             text("tarde_tradeNum") + ' ' + std::to_string(caravans));
        _road->setState(_state);
    }
    for (DisplayObject* const part :
         std::initializer_list<DisplayObject*>{_road.get(), _travelling.get(), _btnSpeedUp.get(), _lblSpeedUp.get()})
        part->setVisible(isTravelling);
    // The offered caravan and the road take turns. Without a state, or at quality 0 with nobody
    // travelling, neither shows.
    _waiting->setVisible(_state && _state->quality > 0 && !isTravelling);
    if (_waiting->isVisible())
        showWaiting();
    _btnStart->setLabel(text(isTravelling ? "tarde_jixuchufa" : "tarde_chufa"));
}

void TradeWin::showWaiting() {
    const std::string caravan = "trade/s_car_" + std::to_string(_state->quality);
    _waiting->setTexture(ResourceManager::instance().getTexture(caravan, "modulesUI3"));
    _waiting->readjustSize();
    _waiting->setScale(1.5);
    // Comes last because it depends on the size: 422 minus the height keeps the bottom edge in
    // place whatever the picture.
    _waiting->setPosition(centered(width(), _waiting->width()), 422 - _waiting->height());
}

}
