/*
 * Registers the services of divination and the chip shop, and turns their replies into events for
 * the window. Replies may leave out what has not changed, so the chip counts and the offers are
 * kept here and replaced only when a reply brings them. State is stored before an event goes out,
 * because the listeners read it back from the model.
 */
#include "modules/astrology/AstrologyModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void AstrologyModel::initialize() {
    constexpr Rules pays{.success = Success::AnyResult, .once = "OPEN_DIVINE_LIST"};
    addService("OPEN_DIVINE_LIST", AstrologyCmd::OPEN_DIVINE_LIST, &AstrologyModel::onOpened,
               {.success = Success::AnyResult});
    addService("DIVINE_DEAL", AstrologyCmd::DIVINE_DEAL, &AstrologyModel::onDivined, pays);
    addService("UP_TOP", AstrologyCmd::UP_TOP, &AstrologyModel::onTopStar, pays);
    addService("GET_DIVINE_AWARD", AstrologyCmd::GET_DIVINE_AWARD, &AstrologyModel::onCollected,
               {.once = ListenerAsks});
    addService("GET_SKILL_STORE", AstrologyCmd::GET_SKILL_STORE, &AstrologyModel::onShop);
    addService("BUY_STORE_SKILL", AstrologyCmd::BUY_STORE_SKILL, &AstrologyModel::onBought,
               {.once = "GET_SKILL_STORE"});
}

// Counts that a reply leaves out stay as they were. The pointer is thus never set to null, and
// pieces() can dereference it.
void AstrologyModel::takePieces(const DivineData& stars) {
    if (stars.pieceInfoVO)
        _pieces = stars.pieceInfoVO;
}

void AstrologyModel::onOpened(const Ref<DivineData>& stars) {
    takePieces(*stars);
    dispatchEventWith("openDivineListResult", stars);
}

void AstrologyModel::onDivined(const Ref<DivineData>& result) {
    takePieces(*result);
    // Lowered before the event, since the window reads divineFlag() to decide whether to ask
    // again. With 1 left it becomes 0 and the series ends; it never falls below 0.
    _divineFlag = std::max(0, _divineFlag - 1);
    dispatchEventWith("divineDealResult", result);
}

// Passes on nothing but the star, in a fresh record, so that the window keeps the prices and
// results it already shows.
void AstrologyModel::onTopStar(const Ref<DivineData>& stars) {
    const auto current = make<DivineData>();
    current->cur_star = stars->cur_star;
    dispatchEventWith("openDivineListResult", current);
}

void AstrologyModel::onCollected(const Value& reply) {
    if (reply.isNull())
        return;
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    // Only a 0 together with a message counts as refused. In both cases the list is asked for
    // anew.
    const bool isRefused = head->result == 0 && !head->msg.empty();
    CustomAlert::show(isRefused ? head->msg : text("astrology_shouquchenggong"));
    request("OPEN_DIVINE_LIST");
}

// The shop

void AstrologyModel::onShop(const Value& reply) {
    if (const Ref<DivinePieceData> pieces = toRecord<DivinePieceData>(reply["piece_info"]))
        _pieces = pieces;
    if (!reply["listVO"].asArray())
        return;
    const auto offers = toRecords<AstrologyItemData>(reply["listVO"]);
    // Records and raw entries are matched by index, because some fields are read from the raw
    // reply.
    for (std::size_t i = 0; i < offers.size(); ++i) {
        AstrologyItemData& offer = *offers[i];
        const Value& told = reply["listVO"][i];
        offer.discount = told["dis"].toText();
        if (offer.shop_type == TowerShopItemData::ITEM) {
            // A broken price is rounded up: 12.3 becomes 13.
            offer.need_money = static_cast<std::int32_t>(std::ceil(told["need_money"].toNumber()));
            offer.equipItemData = DataManager::getItemByID(offer.item_id);
        } else {
            offer.cardItemData = DataManager::getCardByID(told["cid"].toInt());
        }
    }
    _offers->setItems(offers);
    dispatchEventWith("getSkillStoreResult");
}

void AstrologyModel::onBought(const Ref<ActionResult>& reply) {
    // Stock and chips are not worked out here but come with the new shop reply, whose event then
    // updates the counters.
    request("GET_SKILL_STORE");
    showMessage(*reply);
}

}
