/*
 * Shows a wheel of eight slots, sends requests for one or ten draws and runs a light to the slot
 * that won. A draw's reply goes to onDrawn, which gathers the awards and starts the timer; step
 * moves the light, and finish shows the awards, frees the buttons and asks for fresh numbers.
 * Slots are numbered from 1 in replies and in shine, but _light and the arrays count from 0.
 * Leaving the page midway goes straight to finish, so the awards are still shown.
 */
#include "modules/corps/disc/CorpsDiscWin.h"

#include "core/UpdateManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/ReceivedGoods.h"

#include <numbers>

namespace game {

namespace {

constexpr Point center{450, 276};
constexpr double radius = 175;
constexpr double columnWidth = 215;
constexpr double rightColumn = CorpsPage::WIDTH - columnWidth - 10;

/// Milliseconds from slot to slot in each round; the last is that of all further ones.
constexpr std::array<double, 5> paces = {25, 40, 60, 200, 250};

// Keeps out numbers that have no place on the wheel, leaving 0 free to mean that there is no
// winner.
bool isSlot(std::int32_t number) {
    return number >= 1 && number <= CorpsDiscWin::SLOTS;
}

}

void CorpsDiscWin::initialize() {
    addWheel();
    addInfo();
    addDraws();
    model()->addEventListener("familyGetDaysResult", this, &CorpsDiscWin::setData);
    model()->addEventListener("familyDayChooseResult", this, &CorpsDiscWin::onDrawn);
    // A failed draw brings no reply to run the light, so the buttons are freed here.
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](const std::string& service) {
        if (service == "family_day_choose")
            setDrawing(false);
    });
}

void CorpsDiscWin::addWheel() {
    const auto putCentered = [this](const char* name) {
        const Ref<Image> picture = putPicture(*this, name, "modulesUI5");
        picture->setPosition(center.x - picture->width() / 2, center.y - picture->height() / 2);
    };
    putCentered("ArmyGroup/discBg");
    // All rays are added before the slots and the core after both, so that the rays lie beneath
    // them.
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        const double angle = static_cast<double>(i) * std::numbers::pi / 4;
        _shines[i] = putPicture(*this, "ArmyGroup/discShine", "modulesUI5", center.x, center.y);
        // The pivot is the middle of the lower edge, placed on the wheel's centre. An unturned ray
        // points up, so a quarter turn is added to point it right for the first slot, whose angle
        // is 0.
        _shines[i]->setPivot(_shines[i]->width() / 2, _shines[i]->height());
        _shines[i]->setRotation(angle + std::numbers::pi / 2);
        _shines[i]->setVisible(false);
    }
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        const double angle = static_cast<double>(i) * std::numbers::pi / 4;
        const double half = CorpsDiscItemRenderer::SIDE / 2;
        // The first slot's corner is at 450 + 175 - 41 = 584 and 276 - 41 = 235. The others follow
        // clockwise in steps of 45 degrees, since y grows downwards.
        _slots[i] = put(*this, make<CorpsDiscItemRenderer>(), center.x + radius * std::cos(angle) - half,
                        center.y + radius * std::sin(angle) - half);
    }
    putCentered("ArmyGroup/discCore");
}

void CorpsDiscWin::addInfo() {
    putLabel(*this, {18, 0xFFE7B0}, text("corps_choujiangshuoming"), 10, 330, columnWidth);
    _lblPoints = putLabel(*this, {20}, text("corps_wode") + " " + text("corps_gongxianbi"), 10, 462, columnWidth);
    const Ref<CustomButton> donate = putButton(*this, CustomButton::YELLOW40, text("corps_junaxian"), 10, 500,
                                               {this, [this] { dispatchEventWith("openTechsRequest", true); }});
    donate->setWidth(130);
}

void CorpsDiscWin::addDraws() {
    _lblCount = putLabel(*this, {20, 0xFFFFFF, {.align = TextAlign::Center}}, text("corps_jinricishu"), rightColumn,
                         330, columnWidth);
    const auto add = [this](const char* labelKey, int times, double y, Ref<CustomLabel>& price) {
        const Ref<CustomButton> button = putButton(*this, CustomButton::BLUE48, text(labelKey), rightColumn + 30, y,
                                                   {this, [this, times] {
                                                        // Locked before the request goes out, so that a
                                                        // second tap cannot start another draw meanwhile.
                                                        setDrawing(true);
                                                        dispatchEventWith("familyDayChooseRequest", true,
                                                                          Value::dictionary({{"choose_type", times}}));
                                                    }});
        button->setWidth(columnWidth - 60);
        price = putLabel(*this, {18, 0xFFCF6B, {.align = TextAlign::Center}}, {}, rightColumn, y + 52, columnWidth);
        return button;
    };
    _btnOne = add("corps_choujiangOne", 1, 368, _lblPriceOne);
    _btnTen = add("corps_choujiangTen", 10, 462, _lblPriceTen);
    // Shown only until setData writes the prices from the reply.
    _lblPriceOne->setText(text("corps_gongxianbi") + "10");
    _lblPriceTen->setText(text("corps_gongxianbi") + "30");
}

void CorpsDiscWin::setData(const Ref<CorpsDiscReply>& data) {
    // Slots beyond the end of the reply are cleared, and entries beyond the eighth are ignored.
    for (std::size_t i = 0; i < _slots.size(); ++i)
        _slots[i]->setData(i < data->dayChooseVO.size() ? Value(data->dayChooseVO[i]) : Value());
    _lblCount->setText(text("corps_jinricishu") + std::to_string(data->count));
    _lblPoints->setText(text("corps_wode") + " " + text("corps_gongxian") + "：" + std::to_string(data->cur));
    const std::string price = text("tower_cost") + " " + text("corps_gongxian") + " ";
    _lblPriceOne->setText(price + std::to_string(data->spend));
    // Ten draws are shown at ten times the single price: a spend of 10 gives 100.
    _lblPriceTen->setText(price + std::to_string(data->spend * 10));
}

void CorpsDiscWin::setDrawing(bool isDrawing) {
    _btnOne->setEnabled(!isDrawing);
    _btnTen->setEnabled(!isDrawing);
}

// The light

void CorpsDiscWin::onDrawn(const Ref<CorpsDrawReply>& reply) {
    setDrawing(true);
    _winner = 0;
    _awards.clear();
    for (const Award& award : reply->getList) {
        if (!award)
            continue;
        // The last award with a valid slot number decides where the light stops: 3, 5, 8 stops at
        // 8.
        if (isSlot(award->tid))
            _winner = award->tid;
        // Awards of the same slot are added up: 2 and then 4 from slot 3 become a single award of
        // 6. The later object carries the sum and takes the earlier one's place.
        const auto same = std::ranges::find(_awards, award->tid, &CorpsDiscAwardVO::tid);
        if (same == _awards.end()) {
            _awards.push_back(award);
        } else {
            award->num += (*same)->num;
            *same = award;
        }
    }
    // Without a winning slot, or with the page off stage, there is no run and the awards are shown
    // at once.
    if (_winner == 0 || !isOnStage())
        return finish();
    CustomPopUpManager::addPopUp(_shield, parent(), true, false);
    // Only the rounds start again. _light stays where the last run left it, so the first round may
    // be shorter than eight steps.
    _rounds = 0;
    _timer->setDelay(paces.front());
    _timer->restart();
}

void CorpsDiscWin::step() {
    const bool isLastRound = _rounds + 1 >= static_cast<int>(paces.size());
    // The last round begins with _light at 0, so the winner is met within eight steps. For winner
    // 3 the light shows 1 and 2, and with _light at 2 the run ends on 3.
    if (isLastRound && _winner <= _light + 1) {
        shine(_winner);
        stop();
        // The light rests on the winner for half a second. The call is kept so that
        // onRemovedFromStage can cancel it.
        _settling = UpdateManager::instance().delayCall({this, &CorpsDiscWin::finish}, 0.5);
        return;
    }
    // The first round keeps the delay set in onDrawn; later rounds take theirs from paces, 40 in
    // the second and 250 in the fifth.
    if (_rounds > 0)
        _timer->setDelay(paces[std::min(static_cast<std::size_t>(_rounds), paces.size() - 1)]);
    shine(_light + 1);
    // After the eighth slot _light returns to 0, which completes a round.
    _light = (_light + 1) % SLOTS;
    if (_light == 0)
        ++_rounds;
}

void CorpsDiscWin::shine(int slot) {
    for (int i = 0; i < SLOTS; ++i)
        _shines[static_cast<std::size_t>(i)]->setVisible(i + 1 == slot);
}

void CorpsDiscWin::stop() {
    _timer->stop();
    _shield->removeFromParent();
}

void CorpsDiscWin::finish() {
    // The delayed call is over; clearing it keeps onRemovedFromStage from finishing a second time.
    _settling = nullptr;
    showAwards();
    setDrawing(false);
    if (isOnStage())
        dispatchEventWith("familyGetDaysRequest", true);
}

void CorpsDiscWin::showAwards() {
    ReceivedGoods received;
    // Takes the awards out of the member, so that another call has nothing left to show.
    for (const Award& award : std::exchange(_awards, {})) {
        if (award->type == "card")
            received.addCard(award->id, award->num);
        else if (award->type == "item")
            received.addItem(award->id, award->num);
        else if (award->type == "1" || award->type == "4")
            received.add(static_cast<RewardKind>(Value(award->type).toInt()), award->id, award->num);
    }
    received.show();
}

void CorpsDiscWin::onRemovedFromStage() {
    // Whoever leaves does not wait for the light.
    if (_timer->isRunning() || _settling) {
        // The pending call is removed before finish is called directly, as it would otherwise run
        // finish again later.
        stop();
        UpdateManager::instance().remove(std::exchange(_settling, nullptr));
        finish();
    }
    CorpsPage::onRemovedFromStage();
}

}
