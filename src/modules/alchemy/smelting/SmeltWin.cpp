/*
 * Lays out a row of offer cells above two panels, one for the counted refreshes with a countdown
 * and one for refreshes paid in garnets. `setData` takes a whole shop reply and fills cells, price
 * and counters, while `changeSmeltCard` swaps a single offer after a haggle. Both refresh buttons
 * go through `refresh`, which asks first when a precious card would be lost; a haggle goes through
 * `onHaggle`, which compares the price with the player's money. What the player wants leaves as an
 * event, not as a server request. `initialize` has to run before `setData`, which writes into the
 * cells and labels made there.
 */
#include "modules/alchemy/smelting/SmeltWin.h"

#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr int mostRefreshes = 12;
/// Garnets for each offer that is replaced by force.
constexpr int forcePrice = 15;
/// Offers with so many stars are not given up without a question.
constexpr int preciousStars = 4;
/// The VIP level from which on a force refresh has to be answered before the next.
constexpr int patientVipLevel = 2;

}

// The units come from whole divisions: 3725 gives 1 hour, 62 % 60 = 2 minutes and 5 seconds. The
// last step tests the whole time, not the remainder, so 120 still ends in 0 seconds. 0 gives an
// empty string.
std::string formatRefreshTime(int seconds) {
    const int hours = seconds / 3600;
    const int minutes = seconds / 60 % 60;
    std::string time;
    if (hours > 0)
        time += std::to_string(hours) + ':' + text("smelt_time_txt3");
    if (hours > 0 || minutes > 0)
        time += std::to_string(minutes) + ':' + text("smelt_time_txt4");
    if (seconds > 0)
        time += std::to_string(seconds % 60) + text("smelt_time_txt5");
    return time;
}

void SmeltWin::initialize() {
    for (int i = 0; i < cardsSum; ++i) {
        const auto cell = put(*this, make<SmeltWinItemRender>(i), 18 + i * (SmeltWinItemRender::cellWidth + 12), 14);
        cell->addEventListener("ClickToTellTheRule", this, &SmeltWin::onHaggle);
        _cells.push_back(cell);
    }
    addRefreshes();
    addForceRefresh();
}

void SmeltWin::addRefreshes() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {18, 394, 537, 160});
    const auto addLine = [&](const Ref<CustomLabel>& line, double y) {
        line->setTextFormat(20, 0xFFE4AB, {.align = TextAlign::Center});
        line->setWidth(panel->width());
        put(*panel, line, 0, y);
    };
    _lblTimes = make<CustomLabel>();
    addLine(_lblTimes, 18);
    _lblCountdown = make<CountdownLabel>(
        "", [](int seconds) { return text("smelt_time_txt1") + formatRefreshTime(seconds) + text("smelt_time_txt2"); });
    addLine(_lblCountdown, 48);
    // Without a shop reply there is no end time to count to; `setData` decides whether the label
    // is seen.
    _lblCountdown->setVisible(false);
    _lblCountdown->addEventListener("complete", this, [this] {
        // The shop is asked anyway when it is shown again.
        if (isOnStage())
            dispatchEventWith("openSmeltingWin");
    });
    _btnRefresh =
        putButton(*panel, CustomButton::BLUE48, text("smelt_refresh"), {this, [this] {
                                                                            // Disabled before the question or the request, so
                                                                            // that a second tap cannot send another one. A
                                                                            // declined question or the next `setData` enables it
                                                                            // again.
                                                                            _btnRefresh->setEnabled(false);
                                                                            refresh(*_btnRefresh, "refreshSmeltWin");
                                                                        }});
    _btnRefresh->setWidth(190);
    _btnRefresh->setPosition(centered(panel->width(), 190), 90);
    _btnRefresh->setEnabled(false);
}

void SmeltWin::addForceRefresh() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {567, 394, 354, 160});
    _lblForcePrice = put(*panel, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 0, 34);
    _lblForcePrice->setTextFormat(textFormat(24, 0xFFCC00));
    _btnForceRefresh = putButton(*panel, CustomButton::YELLOW48, text("smelt_forceRefresh"),
                                 {this, [this] {
                                      if (DataManager::userData->vip_lv >= patientVipLevel)
                                          _btnForceRefresh->setEnabled(false);
                                      refresh(*_btnForceRefresh, "forceRefreshSmeltWin");
                                  }});
    _btnForceRefresh->setWidth(190);
    _btnForceRefresh->setPosition(centered(panel->width(), 190), 90);
    _btnForceRefresh->setEnabled(false);
}

void SmeltWin::setData(const Ref<SmeltingVO>& shop) {
    // A reply without card info changes nothing, so `_isAwaiting` also stays as it was.
    const Ref<MeltingCardInfoVO> info = shop->meltingCardInfo;
    if (!info)
        return;
    _isAwaiting = false;
    _offers = info->list;
    // More offers than cells would make the loop below index past the end of `_cells`.
    _offers.resize(std::min<std::size_t>(_offers.size(), cardsSum));
    _materials = shop->itemMeltingVO;
    for (std::size_t i = 0; i < _offers.size(); ++i)
        _cells[i]->setData(_offers[i]);
    // Forcing replaces the whole row, so five offers cost 5 * 15 = 75.
    _lblForcePrice->setText("#!G#" + std::to_string(forcePrice * _offers.size()));
    centerAcross(*_lblForcePrice, _lblForcePrice->parent()->width());
    _btnForceRefresh->setEnabled(true);
    _lblTimes->setText(text("smelt_refresh_times") + std::to_string(info->count_time) + " / " +
                       std::to_string(mostRefreshes));
    _lblCountdown->start(info->etime);
    // With all 12 refreshes in hand there is nothing to wait for, so the countdown is hidden; with
    // 0 the button below stays disabled.
    _lblCountdown->setVisible(info->count_time < mostRefreshes);
    _btnRefresh->setEnabled(info->count_time != 0);
}

// The materials are taken over even when no offer comes with them, because `scrolls` reads them.
// An offer goes to the cell that its `pos` names, counted from 0, and one outside the row is
// ignored.
void SmeltWin::changeSmeltCard(const Ref<MeltingVO>& offer, const std::vector<Ref<ItemMeltingVO>>& materials) {
    _materials = materials;
    if (!offer || offer->pos < 0 || offer->pos >= static_cast<int>(_offers.size()))
        return;
    const auto place = static_cast<std::size_t>(offer->pos);
    _offers[place] = offer;
    _cells[place]->setData(offer);
}

// The answer comes later, so the lambda outlives this call: `button` has to be one of the window's
// own buttons, and `event` a string that lasts, such as a literal.
void SmeltWin::refresh(CustomButton& button, const char* event) {
    if (!hasPreciousOffer()) {
        dispatchEventWith(event);
        return;
    }
    CustomAlert::choose(*this, text("smelt_refreshAlert"), {this, [this, &button, event](std::uint32_t answer) {
                                                                if (answer == CustomAlert::OK)
                                                                    dispatchEventWith(event);
                                                                else
                                                                    button.setEnabled(true);
                                                            }});
}

// Without offers the answer is no, and an offer whose card is not found does not count as
// precious. A card with exactly 4 stars does.
bool SmeltWin::hasPreciousOffer() const {
    return std::ranges::any_of(_offers, [](const Ref<MeltingVO>& offer) {
        const Ref<CardData> card = DataManager::getCardByID(offer->cid);
        return card && card->lv >= preciousStars;
    });
}

// While the offers are uncertain, a tap fetches the shop instead of haggling. Otherwise the offer
// is stored before the event goes out, as the event carries no data and its listener reads
// `guessObj`. Money equal to the price is enough.
void SmeltWin::onHaggle(const Ref<MeltingVO>& offer) {
    if (_isAwaiting)
        return dispatchEventWith("openSmeltingWin");
    _guessObj = offer;
    const UserData& player = *DataManager::userData;
    if ((offer->isForGarnets() ? player.gold : player.silver) < offer->price) {
        CustomAlert::show(text(offer->isForGarnets() ? "shop_bugouhongzuan" : "smelt_yinbibugou"));
        return;
    }
    dispatchEventWith("clickToOpenGuessChoose");
}

}
