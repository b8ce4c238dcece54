/*
 * Lets the player lay up to four copies of one item on a bench, shows the chance and price of
 * crafting them, and sends them to the server. Pieces move between the list's collection and the
 * places through add() and takeBack(), and a completed move ends in update(), which derives rates,
 * prices and enabled controls from the places and the two paid options. craft() remembers the sent
 * ids and the expected piece, and onCrafted() compares the reply with both. load() asks for a
 * fresh list, whose arrival empties the bench.
 */
#include "modules/smithy/parts/SmithyonCompositeView.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/lists/ListPageIndicator.h"
#include "engine/lists/TiledLayout.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/effects/EffectManager.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

/// What garnets add to the chance.
constexpr double bonusShare = 0.3;
// The corner from which the bench parts are placed: the first place at {45, 105} ends up at (60,
// 163).
constexpr Point bench{15, 58};

}

SmithyonCompositeView::SmithyonCompositeView(SmithyModel* model) : _model(model) {
    setSize(960, 640);
    addEventListener("addedToStage", this, &SmithyonCompositeView::load);
}

void SmithyonCompositeView::initialize() {
    createBench();
    createShelf();
    _model->addEventListener("openCompositeResult", this, &SmithyonCompositeView::clearBench);
    _model->addEventListener("compositeEquipResult", this, &SmithyonCompositeView::onCrafted);
    // Has to follow createBench(), which makes the places, options and button that update() works
    // on.
    update();
}

void SmithyonCompositeView::createBench() {
    put(*this, make<Panel>(), {bench.x, bench.y, 460, 562});
    const auto addHint = [this](const std::string& hint, int size, double y) {
        const auto label = putLabel(*this, {size, 0xFDEBB2, {.bold = true, .align = TextAlign::Center}}, hint,
                                    bench.x + 10, bench.y + y, 440);
        label->setMarkup(true);
    };
    addHint(text("hechengshuoming"), 20, 8);
    addHint(text("smithy_hechengshuoming2"), 16, 60);

    constexpr std::array places = {Point{45, 105}, Point{150, 105}, Point{45, 205}, Point{150, 205}};
    for (std::size_t i = 0; i < _places.size(); ++i) {
        const auto place = make<ItemGrips>("smithy/equip-bg", 97);
        _places[i] = put(*this, place, bench.x + places[i].x, bench.y + places[i].y);
        // Looks the place up by index when called, so both callbacks take back whatever lies there
        // at that moment.
        const auto remove = [this, i] { takeBack(*_places[i]); };
        place->listen(
            {this,
             [this, i, remove] { ItemTip::show(_places[i]->equipData(), {this, remove}, text("smithy_xiechu")); }},
            {this, remove});
    }
    putPicture(*this, "alchemy/arrow", "modulesUI", bench.x + 253, bench.y + 181);
    _result = put(*this, make<ItemGrips>("smithy/equip-bg", 97), bench.x + 320, bench.y + 155);
    // The second callback is empty: the result can be looked at but not taken off the bench.
    _result->listen({this, [this] { ItemTip::show(_result->equipData()); }}, {});

    _rates = put(*this, make<SmithyRatePanel>(), bench.x + 15, bench.y + 320);
    // The 130% spells out bonusShare, so the two have to change together: a chance of 60 gains 18
    // and becomes 78.
    _bonus = put(*this, make<SmithyPaidOption>(text("chenggonglv") + " *130%"), bench.x + 40, bench.y + 408);
    _fill = put(*this, make<SmithyPaidOption>(text("tianman")), bench.x + 40, bench.y + 450);
    _bonus->addEventListener("change", this, &SmithyonCompositeView::update);
    _fill->addEventListener("change", this, &SmithyonCompositeView::update);
    _btnComposite = putButton(*this, CustomButton::RED48, text("hecheng"), {this, &SmithyonCompositeView::craft});
    _btnComposite->setName("craft");
    _btnComposite->setPosition(bench.x + (460 - _btnComposite->width()) / 2, bench.y + 498);
}

void SmithyonCompositeView::createShelf() {
    put(*this, make<Panel>(), {490, 58, 460, 562});
    _lstEquips = putList<SmithyItemRenderer>(*this, make<TiledRowsLayout>(5, Align::Center, Paging::Horizontal),
                                             {495, 65, 450, 455});
    _lstEquips->setSnapToPages(true);
    _lstEquips->setVerticalScrollPolicy(ScrollPolicy::Off);
    _lstEquips->setScrollBarDisplay(ScrollBarDisplay::None);
    _lstEquips->setDataProvider(_model->lcEquipsCollection());
    // A tap only opens the tip, whose action adds the item; a double tap goes to add() directly.
    _lstEquips->addEventListener("itemTapped", this, [this](const Ref<EquipData>& item) {
        ItemTip::show(item, {this, [this](const Value& chosen) { add(chosen.as<EquipData>()); }},
                      text("smithy_fangru"));
    });
    _lstEquips->addEventListener(ControlsEvent::DOUBLE_TAP, this, &SmithyonCompositeView::add);
    put(*this, make<ListPageIndicator>(_lstEquips), 505, 540)->setWidth(430);
}

void SmithyonCompositeView::load() {
    dispatchEventWith("openCompositeRequest", true);
    _lstEquips->scrollToPosition(0, 0, 0.4);
}

/// The server counts what lay there among the rest.
void SmithyonCompositeView::clearBench() {
    for (const Ref<ItemGrips>& place : _places)
        place->setEquipData(nullptr);
    _result->setEquipData(nullptr);
    update();
}

Ref<EquipData> SmithyonCompositeView::copy() const {
    for (const Ref<ItemGrips>& place : _places)
        if (const Ref<EquipData> piece = place->equipData())
            return piece;
    return nullptr;
}

int SmithyonCompositeView::copyCount() const {
    return static_cast<int>(
        std::ranges::count_if(_places, [](const auto& place) { return place->equipData() != nullptr; }));
}

// Moves one unit of the item from the list to the first empty place and previews what it combines
// into. An item without a target in the tables is refused before the bench is touched.
void SmithyonCompositeView::add(const Ref<EquipData>& item) {
    const Ref<ItemData> target = DataManager::tables.itemMap.find(item->combine_new_id);
    if (!target) {
        CustomAlert::show(text("smithy_zuigaojibunenghecheng"));
        return;
    }
    // The bench holds copies of one item only. Taking the others back before looking for a place
    // also makes room when all four were occupied.
    if (const Ref<EquipData> other = copy(); other && other->item_id != item->item_id)
        for (const Ref<ItemGrips>& place : _places)
            takeBack(*place);
    const auto place = std::ranges::find_if(_places, [](const auto& one) { return !one->equipData(); });
    // A fifth copy is ignored here, before anything has left the list.
    if (place == _places.end())
        return;
    (*place)->setEquipData(SmithyModel::takeOne(*_lstEquips->dataProvider(), item));
    // The preview is a record of its own, filled from the table entry.
    const auto result = make<EquipData>();
    result->copy(*target);
    _result->setEquipData(result);
    update();
}

void SmithyonCompositeView::takeBack(ItemGrips& place) {
    const Ref<EquipData> piece = place.equipData();
    if (!piece)
        return;
    place.setEquipData(nullptr);
    // If the piece cannot be put back into the list, the list is requested anew; its arrival
    // clears the other places as well.
    if (!SmithyModel::putBack(*_lstEquips->dataProvider(), *piece))
        load();
    if (copyCount() == 0)
        _result->setEquipData(nullptr);
    update();
}

// Works out the rates from upg_num, which counts once for each copy. Crafting takes at least two
// copies, or one with the missing ones paid for.
void SmithyonCompositeView::update() {
    const Ref<EquipData> piece = copy();
    const int copies = copyCount();
    const int missing = static_cast<int>(_places.size()) - copies;
    const bool isFilled = piece && _fill->isSelected();
    const bool isReady = copies >= 2 || isFilled;

    // Only the paid share is cut to whole percents: one copy at 12.5 with three paid gives 12.5 +
    // 37 = 49.5.
    const double paid = isFilled ? std::trunc(piece->upg_num * missing) : 0;
    const double uncapped = isReady ? piece->upg_num * copies + paid : 0;
    const double bonus = _bonus->isSelected() ? uncapped * bonusShare : 0;
    const double base = std::min(uncapped, 100.0);

    // Nobody pays for copies that change nothing. Switching an option off leads here again.
    const bool isCertain = base == 100 || (bonus > 0 && base + bonus >= 100);
    // Three copies at 30 give 90, and the bonus adds 27, which passes 100, so filling the fourth
    // place is refused. With filling already on, paid is 30 and the option stays; base is then
    // 100, and the bonus goes instead.
    const bool canFill = piece && !(paid == 0 && isCertain);
    const bool canAddBonus = isReady && base < 100;
    // At most one option is switched off per pass. The nested call has then already set everything
    // below, and carrying on would overwrite it with outdated values.
    if ((!canFill && _fill->switchOff()) || (!canAddBonus && _bonus->switchOff()))
        return;
    _bonus->setEnabled(canAddBonus);
    if (!canFill || missing > 0)
        _fill->setEnabled(canFill);
    _fill->setVisible(!piece || piece->item_type != ItemData::MATERIAL);
    _btnComposite->setEnabled(isReady);

    if (isReady)
        _rates->setRates(base, bonus);
    else
        _rates->clear();
    // An empty bench is not ready, so the bonus was switched off above and piece is not null when
    // it is read here. Paid copies raise the bonus price too: with filling on it is always for
    // four.
    _bonus->setPrice(_bonus->isSelected() ? piece->upg_gold * (isFilled ? copies + missing : copies) : 0);
    _fill->setPrice(isFilled ? piece->upg_full * missing : 0);
}

// Gives the bench in the order of the places, with 0 for an empty one. If the first is empty, the
// next id moves there: {0, 7, 0, 9} becomes {7, 0, 0, 9}.
std::array<std::int32_t, 4> SmithyonCompositeView::ids() const {
    std::array<std::int32_t, 4> ids{};
    std::ranges::transform(_places, ids.begin(), [](const Ref<ItemGrips>& place) {
        const Ref<EquipData> piece = place->equipData();
        if (!piece)
            return 0;
        // Equipment is named by its own tid, anything else by the id of its kind.
        return piece->item_type == ItemData::EQUIPMENT ? piece->tid : piece->item_id;
    });
    // The server looks at the first one to know what is crafted.
    if (ids[0] == 0)
        if (const auto first = std::ranges::find_if(ids, [](std::int32_t id) { return id != 0; }); first != ids.end())
            std::swap(ids[0], *first);
    return ids;
}

// Relies on the button being enabled only when update() found the bench ready, since _result then
// holds a piece. Ids and target are kept because the player may change the bench before the answer
// comes.
void SmithyonCompositeView::craft() {
    _craftedIds = ids();
    _craftedTarget = _result->equipData();
    dispatchEventWith("compositeEquipRequest", true,
                      Value::dictionary({{"tid1", _craftedIds[0]},
                                         {"tid2", _craftedIds[1]},
                                         {"tid3", _craftedIds[2]},
                                         {"tid4", _craftedIds[3]},
                                         {"used_gold", _bonus->isSelected() ? 1 : 0},
                                         {"is_full", _fill->isSelected() ? 1 : 0},
                                         {"item_type", _craftedTarget->item_type}}));
}

void SmithyonCompositeView::onCrafted(const Ref<EquipData>& piece) {
    // The next opening loads everything anew.
    if (!isOnStage())
        return;
    const bool isSuccess = piece && _craftedTarget && piece->item_id == _craftedTarget->item_id;
    // Must be compared before clearBench(), which would turn all ids into 0.
    const bool isBenchChanged = ids() != _craftedIds;
    clearBench();
    if (isSuccess) {
        // Set after clearBench(), which empties the result too. The crafted piece stays in view
        // until the next add() replaces it or the bench is cleared.
        _result->setEquipData(_craftedTarget);
        EffectManager::showSuccessEffect("compose-succ");
    } else {
        CustomAlert::show(text("smithy_hechengshibai"));
    }
    // Whoever has taken copies back would still see those that were used.
    if (isBenchChanged || (piece && !SmithyModel::putBack(*_lstEquips->dataProvider(), *piece)))
        load();
}

}
