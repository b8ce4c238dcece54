/*
 * Lets the player pick a soldier, see his price, and hire or upgrade him. A selection is shown at
 * once and its price requested; `showCost` completes the picture when the answer comes. Paying
 * sets `_isListAwaited`, which lets the next list from the model in. The soldier is then found
 * again through the two cards still on show, and selecting him asks for the new price.
 */
#include "modules/rankArena/backup/RankArenaDefendSoldierWin.h"

#include "core/GameConfig.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/controls/ImageLoader.h"
#include "modules/rankArena/backup/RankArenaDefendCardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/Currency.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double detailWidth = 555;
constexpr double detailHeight = 392;
constexpr double cardScale = 1.4;
/// Middle of the column with price and button.
constexpr double payCenter = 765;

}

RankArenaDefendSoldierWin::RankArenaDefendSoldierWin(RankArenaBackupModel& model) : _model(model) {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
}

void RankArenaDefendSoldierWin::initialize() {
    createList();
    _tip->setIsHasCloseButton(false);
    _tip->setVisible(false);
    put(*this, _tip, 34, 224);
    createUpgrade();
    put(*this, make<Panel>(), {604, 224, 322, detailHeight});
    put(*this, _price, 0, 370);
    _btnPay = putButton(*this, CustomButton::BLUE48, {}, {this, &RankArenaDefendSoldierWin::pay});
    _btnPay->setName("pay");
    _btnPay->setWidth(180);
    // Half of the width of 180, so the button reaches from 675 to 855.
    _btnPay->setPosition(payCenter - 90, 420);
    _btnPay->setVisible(false);

    _model.addEventListener("getSoldierDataResult", this, &RankArenaDefendSoldierWin::onSoldiers);
    _model.addEventListener("getHireConsumeResult", this, [this](const Ref<HireConsumeVO>& cost) { showCost(*cost); });
}

void RankArenaDefendSoldierWin::onAddedToStage() {
    Control::onAddedToStage();
    dispatchEventWith("getSoldierDataRequest", true);
}

void RankArenaDefendSoldierWin::createList() {
    put(*this, _row, centered(width(), _row->width()), 70);
    _list->setCellFactory([] { return make<RankArenaDefendCardItemRenderer>(); });
    _list->setDataProvider(_soldiers);
    _list->addEventListener("change", this, &RankArenaDefendSoldierWin::onSelected);
}

void RankArenaDefendSoldierWin::createUpgrade() {
    put(*this, _upgrade, 34, 224);
    _upgrade->setVisible(false);
    const auto panel = make<Panel>();
    panel->setSize(detailWidth, detailHeight);
    _upgrade->addChild(panel);
    _arrow = putPicture(*_upgrade, "arenaRank/arrow", "modulesUI3");
    // Centred in the upper 330 only, since the description begins at 335.
    centerIn(*_arrow, {0, 0, detailWidth, 330});
    _current = addCard("rankArena_dangqian");
    _upgraded = addCard("rankArena_shenjihou");
    placeCard(_upgraded, detailWidth * 3 / 4);
    const auto description = put(*_upgrade, make<CustomLabel>(CustomLabel::FONT20), 0, 335);
    description->setText(text("rankArena_shenjishibing"));
    shrinkToFit(*description, detailWidth - 40);
    centerAcross(*description, detailWidth);
}

RankArenaDefendSoldierWin::TitledCard RankArenaDefendSoldierWin::addCard(const char* title) {
    const TitledCard part{put(*_upgrade, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 22),
                          put(*_upgrade, make<TapCardItemRenderer>(), 0, 66)};
    part.title->setText(text(title));
    part.card->setScale(cardScale);
    part.card->addEventListener(ControlsEvent::TAP, this, [](Event&, const Value& card) {
        // The upgraded card has no data until its price has come.
        if (!card.isNull())
            CardTip::show(card);
    });
    return part;
}

// Centring across twice the distance puts the title's middle at `center`: for 138.75 it is centred
// within 277.5. The card is moved left by half of its scaled width.
void RankArenaDefendSoldierWin::placeCard(const TitledCard& card, double center) {
    centerAcross(*card.title, 2 * center);
    card.card->setX(center - BaseCardItemRenderer::faceWidth * cardScale / 2);
}

// Price and payment are both asked for with this, so they concern the same deal: flag 1 gives type
// 2, an upgrade, and other flags give type 1, hiring.
Value RankArenaDefendSoldierWin::requestFor(const DefendCardVO& soldier) const {
    const int type = soldier.flag == 1 ? RankArenaBackupModel::UPGRADE : RankArenaBackupModel::HIRE;
    return Value::dictionary({{"cid", soldier.id}, {"type", type}});
}

void RankArenaDefendSoldierWin::onSoldiers() {
    // A list that is not awaited is passed over, which leaves the items on show and the selection
    // alone. The exchange resets the flag, so one wait admits one list.
    if (!std::exchange(_isListAwaited, false))
        return;
    _soldiers->setItems(_model.soldiers());
    // The player first sees that the list has changed.
    UpdateManager::instance().delayCall({this, &RankArenaDefendSoldierWin::selectAgain}, 0.3);
}

void RankArenaDefendSoldierWin::selectAgain() {
    // The player may have chosen somebody during the delay, and then his choice stands.
    if (_list->selectedIndex() >= 0)
        return;
    // Worked out before the selection changes, because `onSelected` overwrites the cards from
    // which it is read.
    const int place = lastPlace();
    _list->setSelectedIndex(place);
    _row->turnToPageOf(place);
}

int RankArenaDefendSoldierWin::lastPlace() const {
    // An upgrade has made him another card, which may have another place.
    for (const Ref<TapCardItemRenderer>& shown : {_current.card, _upgraded.card}) {
        const auto card = shown->data().as<CardData>();
        // If card 31 has become 32, the search for 31 fails and the second card leads to 32. After
        // hiring, the first one already matches.
        const auto place = std::ranges::find_if(_soldiers->items(), [&](const Value& soldier) {
            return card && soldier.as<DefendCardVO>()->id == card->id;
        });
        if (place != _soldiers->items().end())
            return static_cast<int>(place - _soldiers->items().begin());
    }
    // Neither card is in the list, or neither has data: begin with the first soldier.
    return 0;
}

void RankArenaDefendSoldierWin::onSelected() {
    const Ref<DefendCardVO> soldier = selected();
    if (!soldier)
        return;
    const bool isHired = soldier->flag == 1;
    _tip->setData(soldier);
    _tip->setVisible(!isHired);
    // Set for a soldier not yet hired as well, although `_upgrade` is hidden then: `lastPlace`
    // finds him by it after he is hired.
    _current.card->setData(soldier);
    _upgrade->setVisible(isHired);
    _btnPay->setVisible(true);
    _btnPay->setLabel(text(isHired ? "rankArena_shenji" : "rankArena_guyong"));
    // Whether there is an upgrade comes with its price.
    _btnPay->setEnabled(!isHired);
    // Clears what belonged to the previous soldier until the answer comes. The layout with two
    // cards is kept meanwhile, the second one empty.
    showPrice({});
    showUpgrade(true, nullptr);
    dispatchEventWith("getHireConsumeRequest", true, requestFor(*soldier));
}

void RankArenaDefendSoldierWin::showCost(const HireConsumeVO& cost) {
    const Ref<DefendCardVO> soldier = selected();
    // The player may have moved on since asking; a price for another soldier is dropped.
    if (!soldier || soldier->id != cost.cid)
        return;
    const bool isHired = soldier->flag == 1;
    const bool hasUpgrade = cost.ncid != 0;
    // A hired soldier who can become no better has no price. Otherwise `up_level` is shown if it
    // has entries, and `employ_list` if not.
    showPrice(isHired && !hasUpgrade  ? std::vector<Ref<ConsumeEntryVO>>()
              : cost.up_level.empty() ? cost.employ_list
                                      : cost.up_level);
    if (!isHired)
        return;
    _btnPay->setEnabled(hasUpgrade);
    showUpgrade(hasUpgrade, hasUpgrade ? DataManager::getCardByID(cost.ncid) : nullptr);
}

// Without an upgrade the current card moves from a quarter of the panel, 138.75, to its middle,
// 277.5, and its title changes.
void RankArenaDefendSoldierWin::showUpgrade(bool isPossible, const Ref<CardData>& card) {
    _arrow->setVisible(isPossible);
    _upgraded.title->setVisible(isPossible);
    _upgraded.card->setVisible(isPossible);
    _upgraded.card->setData(card);
    _current.title->setText(text(isPossible ? "rankArena_dangqian" : "rankArena_yidadao"));
    placeCard(_current, isPossible ? detailWidth / 4 : detailWidth / 2);
}

// Lays out the parts from left to right and then centres the row. A text 40 wide and a number 60
// wide, without an icon, bring `x` to 46, 112 and finally 126, so the row starts at 765 - 63 =
// 702.
void RankArenaDefendSoldierWin::showPrice(const std::vector<Ref<ConsumeEntryVO>>& price) {
    _price->removeChildren(true);
    double x = 0;
    const auto add = [&](const Ref<Control>& part) {
        // Validated at once, as both the height and the width are used just below.
        put(*_price, part, x, 0)->validate();
        part->setY((32 - part->height()) / 2);
        x += part->width() + 6;
    };
    const auto addText = [&](const std::string& text) {
        const auto label = make<CustomLabel>(CustomLabel::FONT24);
        label->setText(text);
        add(label);
    };
    if (!price.empty())
        addText(text("tarde_huafei"));
    for (const Ref<ConsumeEntryVO>& entry : price) {
        if (const Ref<Texture> icon = Currency::priceIconOf(entry->type))
            add(make<ImageLoader>(icon));
        addText(std::to_string(entry->num));
        x += 14;
    }
    _price->setX(payCenter - x / 2);
}

void RankArenaDefendSoldierWin::pay() {
    const Ref<DefendCardVO> soldier = selected();
    if (!soldier)
        return;
    // Set before the request goes out, so that the list is expected however soon it arrives.
    _isListAwaited = true;
    // Two taps would buy two upgrades.
    _btnPay->setEnabled(soldier->flag != 1);
    dispatchEventWith("upHireSoldierRequest", true, requestFor(*soldier));
}

}
