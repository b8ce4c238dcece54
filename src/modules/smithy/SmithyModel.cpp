/*
 * Keeps the lists behind the smithy's two tabs and moves single pieces between a list and the
 * bench. Opening replies refill the cells in place and are then announced by an event, so the
 * views can hold on to the same collections. Taking and putting back change only these local
 * lists; the next opening reply writes over them.
 */
#include "modules/smithy/SmithyModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

Ref<Collection> createCells(int count) {
    std::vector<Ref<EquipData>> cells(static_cast<std::size_t>(count));
    // Each cell needs a record of its own, since cells are edited in place; one shared record
    // would change every cell at once.
    std::ranges::generate(cells, [] { return make<EquipData>(); });
    return make<Collection>(cells);
}

/// Adds what the item table knows to what the server tells. A row of an unknown item stays as it is.
template <class Row>
void complete(const Ref<Row>& row) {
    if (const Ref<ItemData> known = DataManager::getItemByID(row->item_id))
        row->copy(*known);
}

/// Puts the rows into the cells from the first on, and empties the others. Rows without a cell are left out.
void fill(Collection& list, const std::vector<Ref<EquipData>>& rows) {
    for (int i = 0; i < list.length(); ++i) {
        const auto cell = list.get(i).as<EquipData>();
        const auto place = static_cast<std::size_t>(i);
        // With 80 cells and 3 rows, cells 3 to 79 are emptied. A null row empties its own cell and
        // leaves a gap.
        if (place < rows.size() && rows[place]) {
            complete(rows[place]);
            cell->copy(*rows[place]);
        } else {
            cell->clear();
        }
        // The cell object stays the same, so the list has to be told that its content changed.
        list.updateItemAt(i);
    }
}

// An empty reply, a null first row and an item id of 0 all come out as null, so callers have one
// case to test.
Ref<EquipData> firstOf(const std::vector<Ref<EquipData>>& rows) {
    if (rows.empty() || !rows.front() || rows.front()->item_id == 0)
        return nullptr;
    complete(rows.front());
    return rows.front();
}

// The first match wins. Asked for id 0, it finds the first free cell.
Ref<EquipData> findCell(const Collection& list, std::int32_t itemId) {
    for (const Value& item : list.items())
        if (const auto cell = item.as<EquipData>(); cell->item_id == itemId)
            return cell;
    return nullptr;
}

}

SmithyModel::SmithyModel()
    : _lcStrengthenEquipsCollection(createCells(80)), _lcStrengthenMaterialCollection(createCells(5)),
      _lcEquipsCollection(createCells(100)) {}

void SmithyModel::initialize() {
    addService("openStrengthen", SmithyCmd::SMITHY_OPEN_STRENGTHEN, &SmithyModel::onStrengthenOpened,
               {.success = Success::AnyValue});
    addService("strengthenEquip", SmithyCmd::SMITHY_START_STRENGTHEN, &SmithyModel::onStrengthened,
               {.once = "openStrengthen"});
    addService("openComposite", SmithyCmd::SMITHY_OPEN_MIX, &SmithyModel::onCompositeOpened);
    addService("compositeEquip", SmithyCmd::SMITHY_START_MIX, &SmithyModel::onComposited, {.once = "openComposite"});
    addService("getStoneList", SmithyCmd::GET_STONE_LIST, &SmithyModel::onStoneList);
    addService("buyStone", SmithyCmd::BUY_STONE, &SmithyModel::onStoneBought, {.once = "openStrengthen"});
}

// A stack of 3 stones becomes 2; a single stone or a piece of equipment leaves its cell empty.
Ref<EquipData> SmithyModel::takeOne(Collection& list, const Ref<EquipData>& from) {
    const auto piece = make<EquipData>();
    // The copy comes first, because clearing the cell below would wipe what the bench is to show.
    piece->copy(*from);
    piece->num = 1;
    if (from->item_type == ItemData::MATERIAL && from->num > 1)
        --from->num;
    else
        from->clear();
    list.updateItem(from);
    return piece;
}

// Equipment never joins a stack and needs a free cell, while a stone looks for its own kind first.
// False leaves the list unchanged, so the caller has to recover the piece, as the enchanting tab
// does by loading again.
bool SmithyModel::putBack(Collection& list, const EquipData& piece) {
    const bool isStacked = piece.item_type == ItemData::MATERIAL;
    Ref<EquipData> cell = isStacked ? findCell(list, piece.item_id) : nullptr;
    if (cell) {
        ++cell->num;
    } else {
        cell = findCell(list, 0);
        if (!cell)
            return false;
        cell->copy(piece);
        cell->num = 1;
    }
    list.updateItem(cell);
    return true;
}

void SmithyModel::onStrengthenOpened(const Ref<SmithyReply>& reply) {
    fill(*_lcStrengthenEquipsCollection, reply->equipVO);
    std::vector<Ref<EquipData>> stones = reply->stuffVO;
    // Null rows must go before the sort, which reads the quality through every pointer.
    std::erase(stones, nullptr);
    std::ranges::stable_sort(stones, {}, [](const Ref<EquipData>& stone) { return stone->quality; });
    fill(*_lcStrengthenMaterialCollection, stones);
    dispatchEventWith("openStrengthenResult");
}

// Without a usable first row no event goes out, since the listener reads the piece unchecked.
// onComposited() passes the null on instead.
void SmithyModel::onStrengthened(const Ref<SmithyReply>& reply) {
    if (const Ref<EquipData> piece = firstOf(reply->itemInfoArray))
        dispatchEventWith("strengthenEquipResult", piece);
}

void SmithyModel::onCompositeOpened(const Ref<SmithyReply>& reply) {
    fill(*_lcEquipsCollection, reply->itemInfoArray);
    dispatchEventWith("openCompositeResult");
}

void SmithyModel::onComposited(const Ref<SmithyReply>& reply) {
    dispatchEventWith("compositeEquipResult", firstOf(reply->itemInfoArray));
}

// Reads the raw reply, because a missing "stoneListVO" means a message to show and not an empty
// shop. The former offers then stay, and the event is sent either way.
void SmithyModel::onStoneList(const Value& reply) {
    if (const Value& stones = reply["stoneListVO"]; !stones.isNull()) {
        const std::vector<Ref<MaterialsData>> offers = toRecords<MaterialsData>(stones);
        std::ranges::for_each(offers, complete<MaterialsData>);
        _lcAllMaterialsCollection->setItems(offers);
    } else if (const std::string message = ActionResult::headOf(reply)->msg; !message.empty()) {
        CustomAlert::show(message);
    }
    dispatchEventWith("getStonListResult");
}

void SmithyModel::onStoneBought(const Ref<ActionResult>&) {
    CustomAlert::show(text("smithy_goumaichenggong"));
    // Nothing is added to the shelf here; the enchanting tab answers this event by loading its
    // lists again.
    dispatchEventWith("resetBuyMaterialsWin");
}

}
