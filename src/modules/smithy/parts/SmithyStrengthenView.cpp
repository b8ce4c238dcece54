/*
 * Runs the enchanting tab: pieces move from the shelves on the right to the bench on the left, and
 * the bench is sent to the server as one request. Moves happen at once in the model's local lists,
 * without asking the server. After each of them update() works out rates, price and buttons from
 * what lies on the bench. The model's events bring the answers back: a fresh load clears the
 * bench, and an enchanted piece replaces the one lying there. The tip and the shop are popups that
 * go when the tab leaves the stage.
 */
#include "modules/smithy/parts/SmithyStrengthenView.h"

#include "core/CustomPopUpManager.h"
#include "data/DataManager.h"
#include "engine/lists/ListPageIndicator.h"
#include "engine/lists/TiledLayout.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/effects/EffectManager.h"

namespace game {

namespace {

/// What garnets add to the chance.
constexpr double bonusShare = 0.3;
// The middle of the left panel: 15 + 460 / 2.
constexpr double benchCenter = 245;

/// In whole percent: what a stone does for a piece of this level. Absent when the level is beyond all stones.
std::optional<double> rateOf(const EquipData& stone, std::int32_t level) {
    // No row at all and a rate of 0 are told apart, because addStone() gives a different reason
    // for each.
    const Ref<StrengthenData> row = DataManager::tables.smithyMaterialMap.find(level);
    if (!row)
        return {};
    return row->stoneObj->get(std::to_string(stone.item_id)).toNumber();
}

}

SmithyStrengthenView::SmithyStrengthenView(SmithyModel* model)
    : _model(model), _shop(make<SmithyBuyMaterialsWin>(model->lcAllMaterialsCollection())) {
    setSize(960, 640);
    // Each arrival on the stage loads the lists again. The popups are shown through the popup
    // manager and not as children, so they have to be closed by hand.
    addEventListener("addedToStage", this, &SmithyStrengthenView::load);
    addEventListener("removedFromStage", this, &SmithyStrengthenView::closePopups);
}

void SmithyStrengthenView::initialize() {
    createBench();
    createShelves();
    _shop->addEventListener("buyMaterials", this, [this](Event&, const Value& order) {
        dispatchEventWith("buyMaterialsRequest", true, order);
    });
    _model->addEventListener("openStrengthenResult", this, &SmithyStrengthenView::clearBench);
    _model->addEventListener("strengthenEquipResult", this, &SmithyStrengthenView::onStrengthened);
    _model->addEventListener("resetBuyMaterialsWin", this, &SmithyStrengthenView::load);
    // Whoever never hears whether he has bought stones looks at his shelf first.
    _model->addEventListener(ServerModel::REQUEST_FAILED, this, [this](ServerModel::RequestEnd& end) {
        if (end.service == "buyStone" && !end.isAnswered)
            _shop->removeFromParent();
    });
    update();
}

void SmithyStrengthenView::createBench() {
    put(*this, make<Panel>(), {15, 58, 460, 562});
    putPicture(*this, "forge", "rooms", 23, 66);
    putLabel(*this, {17, 0xFDEBB2, {.bold = true, .align = TextAlign::Center}}, text("qianghuashuoming"), 30, 84, 430);

    put(*this, _equip, benchCenter - _equip->width() / 2, 226);
    // A single tap shows the tip, whose button takes the piece back; a double tap takes it back
    // directly.
    _equip->listen(
        {this, [this] { showTip(_equip->equipData(), "smithy_xiechu", {this, [this] { takeBack(*_equip); }}); }},
        {this, [this] { takeBack(*_equip); }});
    // The x values are centres, so half the width of a place is taken off below. They come to 245,
    // 115 and 375.
    constexpr std::array places = {Point{benchCenter, 136}, Point{benchCenter - 130, 290},
                                   Point{benchCenter + 130, 290}};
    for (std::size_t i = 0; i < _stones.size(); ++i) {
        const auto place = make<ItemGrips>("smithy/material-bg");
        _stones[i] = put(*this, place, places[i].x - place->width() / 2, places[i].y);
        const auto remove = [this, i] { takeBack(*_stones[i]); };
        place->listen({this, [this, i, remove] { showTip(_stones[i]->equipData(), "smithy_xiechu", {this, remove}); }},
                      {this, remove});
    }
    _rates = put(*this, make<SmithyRatePanel>(), 30, 392);
    // The 130% is 1 + bonusShare written out; the two have to change together.
    _bonus = put(*this, make<SmithyPaidOption>(text("chenggonglv") + " *130%"), 50, 486);
    _bonus->addEventListener("change", this, &SmithyStrengthenView::update);
    _btnStrengthen = putButton(*this, CustomButton::RED48, text("qianghua"), {this, &SmithyStrengthenView::strengthen});
    _btnStrengthen->setName("enchant");
    _btnStrengthen->setPosition(benchCenter - _btnStrengthen->width() / 2, 552);
}

void SmithyStrengthenView::createShelves() {
    put(*this, make<Panel>(), {490, 58, 460, 562});
    _lstEquips = createShelf(_model->lcStrengthenEquipsCollection(), 78, 360);
    put(*this, make<ListPageIndicator>(_lstEquips), 505, 440)->setWidth(430);
    _lstMaterials = createShelf(_model->lcStrengthenMaterialCollection(), 470, 82);
    const Ref<CustomButton> shop =
        putButton(*this, CustomButton::BLUE48, text("goumaicailiao"), {this, &SmithyStrengthenView::openShop});
    shop->setPosition(720 - shop->width() / 2, 563);
    // Added last, so that the rising text lies above the panels and shelves.
    addChild(_lblGain);
}

Ref<List> SmithyStrengthenView::createShelf(const Ref<Collection>& items, double y, double height) {
    auto shelf = putList<SmithyItemRenderer>(*this, make<TiledRowsLayout>(5, Align::Center, Paging::Horizontal),
                                             {495, y, 450, height});
    shelf->setSnapToPages(true);
    shelf->setVerticalScrollPolicy(ScrollPolicy::Off);
    shelf->setScrollBarDisplay(ScrollBarDisplay::None);
    shelf->setDataProvider(items);
    shelf->addEventListener("itemTapped", this, [this](const Ref<EquipData>& item) {
        showTip(item, "smithy_fangru", {this, [this](const Value& chosen) { add(chosen.as<EquipData>()); }});
        dispatchEventWith("SelectItem");
    });
    shelf->addEventListener(ControlsEvent::DOUBLE_TAP, this, &SmithyStrengthenView::add);
    return shelf;
}

// The reply refills the shelves, and "openStrengthenResult" then clears the bench. It also serves
// as the way back to the server's state when a piece finds no room or an answer no longer fits the
// bench.
void SmithyStrengthenView::load() {
    dispatchEventWith("openStrengthenRequest", true);
    _lstEquips->scrollToPosition(0, 0, 0.4);
}

void SmithyStrengthenView::closePopups() {
    _itemTip->close();
    _shop->removeFromParent();
}

/// The server counts what lay there among the rest.
void SmithyStrengthenView::clearBench() {
    _equip->setEquipData(nullptr);
    for (const Ref<ItemGrips>& place : _stones)
        place->setEquipData(nullptr);
    update();
}

// One tip serves the shelves and the bench, so each call replaces both its piece and its action.
void SmithyStrengthenView::showTip(const Ref<EquipData>& piece, const char* action, ItemTip::Operate operate) {
    _itemTip->setData(piece, std::move(operate), text(action));
    CustomPopUpManager::addDimmed(_itemTip, this);
}

// The tip's button and a double tap on a shelf both end here. A refused stone stays on its shelf,
// so neither update() nor "AddItem" follows.
void SmithyStrengthenView::add(const Ref<EquipData>& item) {
    if (item->item_type != ItemData::MATERIAL)
        addEquip(item);
    else if (!addStone(item))
        return;
    update();
    dispatchEventWith("AddItem");
}

void SmithyStrengthenView::addEquip(const Ref<EquipData>& item) {
    // The stones go back along with the old piece, because what they add depends on its level.
    if (_equip->equipData()) {
        takeBack(*_equip);
        for (const Ref<ItemGrips>& place : _stones)
            takeBack(*place);
    }
    _equip->setEquipData(SmithyModel::takeOne(*_lstEquips->dataProvider(), item));
}

bool SmithyStrengthenView::addStone(const Ref<EquipData>& stone) {
    const auto refuse = [](const char* reason) {
        CustomAlert::show(text(reason));
        return false;
    };
    const Ref<EquipData> piece = _equip->equipData();
    if (!piece)
        return refuse("smithy_qingfangruqianghuazhuangbei");
    // A stone has no rate of its own, only one for the level of the piece on the bench. This is
    // why the equipment has to be there first.
    const std::optional<double> rate = rateOf(*stone, piece->intensifyLv);
    if (!rate)
        return refuse("smithy_qianghuadaoshangxian");
    // Written this way round so that a NaN is refused as well as 0.
    if (!(*rate > 0))
        return refuse("smithy_stoneLevelLow");
    // The bonus counts here. A base of 77 makes 77 * 1.3 = 100.1 and takes no further stone, while
    // 76 makes 98.8 and does. Without the bonus only a base of 100 refuses.
    if (baseRate() * (_bonus->isSelected() ? 1 + bonusShare : 1) >= 100)
        return refuse("smithy_yidadao");
    const auto place = std::ranges::find_if(_stones, [](const auto& one) { return !one->equipData(); });
    if (place != _stones.end())
        (*place)->setEquipData(SmithyModel::takeOne(*_lstMaterials->dataProvider(), stone));
    return true;
}

void SmithyStrengthenView::takeBack(ItemGrips& place) {
    const Ref<EquipData> piece = place.equipData();
    if (!piece)
        return;
    // The place itself tells the shelf: the equipment place belongs to the equipment list, the
    // others to the stones.
    List& shelf = &place == _equip.get() ? *_lstEquips : *_lstMaterials;
    place.setEquipData(nullptr);
    // With no free cell the piece would be lost from view, so the lists are fetched again.
    if (!SmithyModel::putBack(*shelf.dataProvider(), *piece))
        load();
    update();
}

int SmithyStrengthenView::stoneCount() const {
    return static_cast<int>(
        std::ranges::count_if(_stones, [](const auto& place) { return place->equipData() != nullptr; }));
}

// Each stone is cut to whole percent before adding, so 12.9 and 30.5 give 12 + 30 = 42. No
// equipment, or a level without a row, counts as 0, and the sum stops at 100.
double SmithyStrengthenView::baseRate() const {
    const Ref<EquipData> piece = _equip->equipData();
    double rate = 0;
    for (const Ref<ItemGrips>& place : _stones)
        if (const Ref<EquipData> stone = place->equipData(); stone && piece)
            rate += std::trunc(rateOf(*stone, piece->intensifyLv).value_or(0));
    return std::min(rate, 100.0);
}

// Has to run after every change to the bench or the bonus, since nothing else refreshes the rates,
// the price and the button.
void SmithyStrengthenView::update() {
    const double base = baseRate();
    // The bonus is a share of the base: at 0 there is nothing to raise, and at 100 nothing left to
    // gain.
    const bool canAddBonus = base > 0 && base < 100;
    // Switching it off leads here again.
    if (!canAddBonus && _bonus->switchOff())
        return;
    _bonus->setEnabled(canAddBonus);
    // A base of 40 gets a bonus of 12 points, not 30.
    _rates->setRates(base, _bonus->isSelected() ? base * bonusShare : 0);
    const Ref<EquipData> piece = _equip->equipData();
    const Ref<StrengthenGoldData> price = piece ? DataManager::tables.smithyGoldMap.find(piece->intensifyLv) : nullptr;
    // Paid per stone: at 5 garnets for this level, three stones cost 15. While the option is off,
    // the price reads 0.
    _bonus->setPrice(_bonus->isSelected() && price ? price->gold * stoneCount() : 0);
    // strengthen() reads the piece without a check and relies on the button being disabled when
    // there is none.
    _btnStrengthen->setEnabled(piece && stoneCount() > 0);
}

// Stones are sent by place, with 0 for an empty one, so "sid1" can be 0 while "sid2" is not. The
// equipment goes by its tid, which onStrengthened() compares when the answer comes.
void SmithyStrengthenView::strengthen() {
    const auto stone = [this](std::size_t place) {
        const Ref<EquipData> piece = _stones[place]->equipData();
        return piece ? piece->item_id : 0;
    };
    dispatchEventWith("strengthenEquipRequest", true,
                      Value::dictionary({{"eid", _equip->equipData()->tid},
                                         {"sid1", stone(0)},
                                         {"sid2", stone(1)},
                                         {"sid3", stone(2)},
                                         {"gold_up", _bonus->isSelected() ? 1 : 0}}));
    dispatchEventWith("StrengthenEquip");
}

void SmithyStrengthenView::onStrengthened(const Ref<EquipData>& piece) {
    // The next opening loads everything anew.
    if (!isOnStage())
        return;
    const Ref<EquipData> before = _equip->equipData();
    // The answer came late, and the player has cleared the bench meanwhile.
    if (!before || before->tid != piece->tid)
        return load();
    // The stones are dropped and not put back on the shelf, whether the enchanting succeeded or
    // failed.
    for (const Ref<ItemGrips>& place : _stones)
        place->setEquipData(nullptr);
    // Success is read from the level alone: from 4 to 5 it worked, while an equal or lower level
    // counts as a failure.
    if (piece->intensifyLv > before->intensifyLv) {
        EffectManager::showSuccessEffect("strengthen-succ");
        showGain(*piece);
    } else {
        CustomAlert::show(text("smithy_qianghuashibai"));
    }
    // The bench holds single pieces, just as takeOne() hands them out.
    piece->num = 1;
    _equip->setEquipData(piece);
    update();
}

void SmithyStrengthenView::showGain(const EquipData& piece) {
    std::string gain;
    for (const auto& [name, step] : {std::pair("baoji", piece.i_h_baoji), std::pair("xueliang", piece.i_hp),
                                     std::pair("sbaoji", piece.i_s_baoji), std::pair("sgedang", piece.i_s_gedang)})
        if (step != 0)
            gain = text(name) + "+" + std::to_string(step) + "↑";
    _lblGain->rise(gain, width(), {.from = 230, .to = 180, .seconds = 2});
}

void SmithyStrengthenView::openShop() {
    // The window opens at once with the offers already in the shared collection. Newer ones arrive
    // there later, and the window then restores the player's choice.
    CustomPopUpManager::addDimmed(_shop, this);
    dispatchEventWith("getStoneListRequest", true);
}
}
