/*
 * Shows the members beside the depot's grid and, for those allowed to give, a parcel that is
 * filled from the grid for the chosen member. A reply enters through setData, and layOut turns it
 * into cloned cells, so that all moving happens on local copies. Both collections have a fixed
 * number of cells, which move fills and empties but does not add or remove. Only confirm sends
 * anything out; it then locks the window until a new reply or a matching failure opens it again.
 */
#include "modules/corps/depot/CorpsDepotWin.h"

#include "core/Translators.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/TiledLayout.h"
#include "modules/corps/depot/CropsDepotItemRenderer.h"
#include "modules/corps/members/CorpsPlayerItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

constexpr double memberWidth = 334;
constexpr double depotWidth = 558;
constexpr int columns = 5;
constexpr double cellSide = SlotItemRenderer::SIZE;
constexpr double gap = 12;
constexpr double gridTop = 14;

// Length of a row or column of cells with gaps between them but none at the ends: 5 cells have 4
// gaps, so 5 * cellSide + 48.
constexpr double lengthOf(int cells) {
    return cells * cellSide + (cells - 1) * gap;
}

// Pets and items come from different tables, so ftype decides where the id is looked up. An id
// that its table does not know gives an empty name.
std::string nameOf(const CorpsDepotData& entry) {
    if (entry.ftype == CorpsDepotData::PET) {
        const Ref<PetData> pet = DataManager::getPetByID(entry.item_id);
        return pet ? pet->pet_name : "";
    }
    const Ref<ItemData> item = DataManager::getItemByID(entry.item_id);
    return item ? item->item_name : "";
}

}

// The order matters: addParcel puts its controls into _depot and lines them up with
// _lstCells->x(), both of which addDepot sets up.
void CorpsDepotWin::initialize() {
    addMembers();
    addDepot();
    addParcel();
    listenToModel();
}

void CorpsDepotWin::addMembers() {
    using Style = CorpsPlayerItemRenderer::Style;
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, memberWidth, height()});
    CorpsPlayerItemRenderer::putCaptions(*panel, Style::Depot, 6, 12);
    _lstMembers->setDataProvider(make<Collection>());
    _lstMembers->setLayout(make<VerticalLayout>());
    _lstMembers->setCellFactory([] { return make<CorpsPlayerItemRenderer>(Style::Depot); });
    _lstMembers->addEventListener("change", this, &CorpsDepotWin::chooseMember);
    put(*panel, _lstMembers, 6, 40)->setSize(memberWidth - 12, height() - 50);
}

void CorpsDepotWin::addDepot() {
    _depot = put(*this, make<Panel>(Panel::PANEL_TWO), {width() - depotWidth, 0, depotWidth, height()});
    // Hidden until setData, since canGive() reads _data, which is null before the first reply.
    _depot->setVisible(false);

    _lstCells->setName("depotCells");
    _lstCells->setLayout(make<TiledRowsLayout>(gap, Align::Start, Paging::Horizontal));
    _lstCells->setSnapToPages(true);
    _lstCells->setScrollBarDisplay(ScrollBarDisplay::None);
    _lstCells->setSelectable(false);
    _lstCells->setCellFactory([] { return make<CropsDepotItemRenderer>(); });
    _lstCells->setDataProvider(_cells);
    _lstCells->addEventListener("itemTapped", this,
                                [this](const Entry& entry) { showTip(entry, canGive() ? "corps_fenpei" : nullptr); });
    // A double tap moves a single piece without asking for a number.
    _lstCells->addEventListener(ControlsEvent::DOUBLE_TAP, this, [this](const Entry& entry) {
        if (canGive())
            move(entry, 1);
    });
    put(*_depot, _lstCells, centered(depotWidth, lengthOf(columns)), gridTop);

    _lblCount = put(*_depot, make<CustomLabel>(CustomLabel::FONT24), _lstCells->x(), 0);
    _btnRecords = putButton(*_depot, CustomButton::YELLOW40, text("corps_fenpeijilu"),
                            {this, [this] { dispatchEventWith("getGiveDataRequest", true); }});
    _btnRecords->setWidth(120);
    _btnRecords->setX(depotWidth - _lstCells->x() - 120);
}

void CorpsDepotWin::addParcel() {
    // Leaves room for two rows of cells and the line with the count and records button. This
    // matches the two rows setData gives the grid when canGive() holds.
    _give = put(*_depot, make<Control>(), 0, gridTop + lengthOf(2) + 58);
    _give->setSize(depotWidth, 300);
    const auto line = put(*_give, make<Quad>(depotWidth - 40, 2, 0x8A63E0), 20, 0);
    line->setTouchable(false);
    _lblTarget = putLabel(*_give, {24, 0xFF9900}, {}, _lstCells->x(), 12);
    _lblTarget->setMarkup(true);
    _lblHint = putLabel(*_give, {20, 0x00FF00}, {}, _lstCells->x(), 46);

    _lstParcel->setName("parcel");
    _lstParcel->setLayout(make<HorizontalLayout>(gap));
    _lstParcel->setSelectable(false);
    _lstParcel->setHorizontalScrollPolicy(ScrollPolicy::Off);
    _lstParcel->setCellFactory([] { return make<CropsDepotItemRenderer>(); });
    // The five slots are made once and stay for good; an empty slot is a cleaned entry, not a
    // missing one.
    for (int i = 0; i < columns; ++i)
        _parcel->push(make<CorpsDepotData>());
    _lstParcel->setDataProvider(_parcel);
    _lstParcel->addEventListener("itemTapped", this, [this](const Entry& entry) { showTip(entry, "smithy_xiechu"); });
    _lstParcel->addEventListener(ControlsEvent::DOUBLE_TAP, this, [this](const Entry& entry) { move(entry, 1); });
    put(*_give, _lstParcel, _lstCells->x(), 82)->setSize(lengthOf(columns), cellSide);

    _btnConfirm = putButton(*_give, CustomButton::BLUE48, text("corps_queren"), {this, &CorpsDepotWin::confirm});
    _btnConfirm->setWidth(150);
    _btnConfirm->setPosition(depotWidth - _lstCells->x() - 150, 180);
}

void CorpsDepotWin::listenToModel() {
    // The popup gives only a number, so the entry it belongs to is taken from _asked. move()
    // checks again whether that entry is still in its list.
    _giveWin->addEventListener("ConfirmOperate", this, [this](std::int32_t count) {
        _giveWin->removeFromParent();
        move(_asked, count);
    });
    model()->addEventListener("familyDepotResult", this, &CorpsDepotWin::setData);
    model()->addEventListener("getGiveDataResult", this, [this](const Ref<CorpsDepotLogReply>& log) {
        _records->setData(log);
        openPopUp(_records);
    });
    // A give request that failed without an answer leaves the window locked until setData arrives
    // or the depot request fails too. An untouchable window marks a parcel still under way, so a
    // failed depot request at other times leaves the parcel as it is.
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](ServerModel::RequestEnd& end) {
        // Without an answer the depot tells first what is left in it.
        if (end.service == "give_item_player" && end.isAnswered)
            setGiving(false);
        // The parcel has gone, and must not go once more.
        if (end.service == "family_depot" && !isTouchable()) {
            setGiving(false);
            layOut();
        }
    });
}

void CorpsDepotWin::setData(const Ref<CorpsDepotReply>& data) {
    // Stored first, because canGive() and layOut() below read it.
    _data = data;
    _depot->setVisible(true);
    _give->setVisible(canGive());
    // Without the parcel area below, the grid can take four rows instead of two.
    _lstCells->setSize(lengthOf(columns), lengthOf(canGive() ? 2 : 4));
    const double footer = gridTop + _lstCells->height() + 10;
    _lblCount->setY(footer + 4);
    _btnRecords->setY(footer);
    _lstMembers->dataProvider()->setItems(data->listVO);
    // The rows were replaced, so the target is read from the list again. chooseMember ends in
    // layOut, which leaves the parcel empty and the confirm button disabled.
    setGiving(false);
    chooseMember();
}

void CorpsDepotWin::layOut() {
    constexpr int pageLength = 20;
    std::vector<Entry> cells;
    // The entries are cloned because move() changes their numbers in place. _data keeps the
    // server's numbers, and cloning it again is what undoes the moves.
    for (const Entry& entry : _data->itemListVO)
        cells.push_back(clone(entry));
    const std::size_t entries = cells.size();
    // Fills up with empty cells to a multiple of 20, and to at least 20: 0 entries give 20 cells,
    // 20 stay 20, and 23 become 40.
    while (cells.empty() || cells.size() % pageLength != 0)
        cells.push_back(make<CorpsDepotData>());
    // Entries against cells, such as "23/40" for 23 entries. It is written only here, so moving
    // things into the parcel does not change it.
    _lblCount->setText(std::to_string(entries) + "/" + std::to_string(cells.size()));
    _cells->setItems(cells);
    for (const Value& slot : _parcel->items()) {
        slot.as<CorpsDepotData>()->clean();
        _parcel->updateItem(slot);
    }
    updateConfirm();
}

// Choosing another member also empties the parcel, through layOut. A parcel is thus always made up
// for the current _target.
void CorpsDepotWin::chooseMember() {
    _target = _lstMembers->selectedItem().as<CorpsMemberVO>();
    // The label reads markup, so the nickname is escaped before it is wrapped in a colour;
    // otherwise signs in a name could be taken for tags.
    _lblTarget->setText(text("corps_fenpeimubiao") + "：" +
                        (_target ? HtmlTranslator::toFormat(HtmlTranslator::escape(_target->nickname), 0xFF0000) : ""));
    _lblHint->setText(text(_target ? "corps_fenpeiwupin" : "corps_choseduixiang"));
    layOut();
}

// The parcel

void CorpsDepotWin::showTip(const Entry& entry, const char* operateKey) {
    if (!entry || entry->isEmpty())
        return;
    // The callback holds its own reference to the entry, which keeps it alive while the tip is
    // open even if layOut replaces the cells.
    const ItemTip::Operate operate(this, [this, entry] { askHowMany(entry); });
    const std::string label = operateKey ? text(operateKey) : "";
    if (entry->ftype == CorpsDepotData::PET)
        PetTip::show(DataManager::getPetByID(entry->item_id), operate, label);
    else
        ItemTip::show(DataManager::getItemByID(entry->item_id), operate, label);
}

void CorpsDepotWin::askHowMany(const Entry& entry) {
    if (!_target)
        return void(CustomAlert::show(text("corps_fenpeixuanze")));
    // Remembered for the "ConfirmOperate" listener. The entry's present number becomes the most
    // that can be asked for.
    _asked = entry;
    _giveWin->ask(nameOf(*entry), entry->num);
    openPopUp(_giveWin);
}

// Moves up to count pieces to the other collection. With 5 in the cell and a count of 2, the
// target gains 2 and 3 stay behind.
void CorpsDepotWin::move(const Entry& entry, std::int32_t count) {
    if (!entry || entry->isEmpty())
        return;
    if (!_target)
        return void(CustomAlert::show(text("corps_fenpeixuanze")));
    // is_on tells where an entry lies: 0 in the depot, otherwise in the parcel. It alone decides
    // the direction.
    const bool isGiven = entry->is_on == 0;
    const Ref<Collection>& from = isGiven ? _cells : _parcel;
    const Ref<Collection>& to = isGiven ? _parcel : _cells;
    // The player may have been asked for a number while everything was laid out anew.
    if (from->indexOf(entry) < 0)
        return;
    const auto find = [&to](const auto& fits) {
        const auto place = std::ranges::find_if(
            to->items(), [&fits](const Value& place) { return fits(*place.as<CorpsDepotData>()); });
        return place == to->items().end() ? nullptr : place->template as<CorpsDepotData>();
    };
    // A cell of the same kind is preferred, so that pieces join their stack; only then is the
    // first empty cell taken. With five other kinds in the parcel neither is found, and the move
    // ends with a message before anything has changed.
    Entry place = find([&](const CorpsDepotData& other) { return other.isSameKind(*entry); });
    if (!place)
        place = find([](const CorpsDepotData& other) { return other.isEmpty(); });
    if (!place)
        return void(CustomAlert::show(text("corps_maxfenpei")));

    // Limits the count to what is there: 9 asked of 5 moves 5.
    count = std::min(count, entry->num);
    place->item_id = entry->item_id;
    place->ftype = entry->ftype;
    // Marks the new side, so that the next move of this entry goes back the other way.
    place->is_on = isGiven ? 1 : 0;
    place->num += count;
    entry->num -= count;
    // A used-up entry is cleaned but keeps its cell, which can take something else later.
    if (entry->num <= 0)
        entry->clean();
    to->updateItem(place);
    from->updateItem(entry);
    updateConfirm();
}

// Depends on both the parcel's content and the lock, so it has to run after a change to either.
void CorpsDepotWin::updateConfirm() {
    const bool isFilled =
        std::ranges::any_of(_parcel->items(), [](const Value& slot) { return !slot.as<CorpsDepotData>()->isEmpty(); });
    _btnConfirm->setEnabled(isFilled && isTouchable());
}

// _target is set here: the button needs a filled parcel, move() fills it only with a target, and
// chooseMember empties it on a change.
void CorpsDepotWin::confirm() {
    std::string rewards;
    for (const Value& slot : _parcel->items()) {
        const auto entry = slot.as<CorpsDepotData>();
        // Parts are written as id:num with commas between them. 3 of id 7 and 1 of id 9 in the
        // first two slots begin the text with "7:3,9:1".
        rewards += (rewards.empty() ? "" : ",") + std::to_string(entry->item_id) + ":" + std::to_string(entry->num);
    }
    // Locked before the event goes out, so that a failure reported during the dispatch can still
    // unlock the window.
    setGiving(true);
    dispatchEventWith("giveItemPlayerRequest", true,
                      Value::dictionary({{"to_userid", _target->user_id}, {"reward_str", rewards}}));
}

void CorpsDepotWin::setGiving(bool isGiving) {
    // Set before updateConfirm, which reads isTouchable().
    setTouchable(!isGiving);
    updateConfirm();
}

}
