/*
 * Holds the deck being edited, the owned cards it draws on and the saves still under way. Edits go
 * through changeCopies(), which marks the kit for saving, and save() sends it before a request
 * that may replace the kit. Kits from the server arrive through receiveKit(), which protects
 * unsaved edits, or loadKit(), which drops them. A save stays in _openSaves until it is answered,
 * so that it can be sent again. _isNeedSave is set only while there is a current kit.
 */
#include "modules/cardSet/CardSetModel.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/CardItems.h"
#include "data/DataManager.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

#include <unordered_map>

namespace game {

/// The kit that is current after a request.
struct CardSetKitReply : Record {
    Ref<CardSetKitData> currentKitInfoVO;
    /// The owned cards, when the server finds that the client does not know them all.
    Value cardInfoListVO;
};
BOOST_DESCRIBE_STRUCT(CardSetKitReply, (Record), (currentKitInfoVO, cardInfoListVO))

namespace {

/// What a copy adds to the kit's rating, by its stars.
int pointsOf(const CardItemData& card) {
    // The stars are held within 1 to 7 before they become an index: 3 gives 150, 0 gives 100 and 9
    // gives 250.
    constexpr std::array byStars = {100, 120, 150, 180, 210, 250, 250};
    return byStars.at(static_cast<std::size_t>(std::clamp(card.lv, 1, 7) - 1));
}

int careerOf(const CardItemData& card) {
    return numberToInt(textToNumber(card.career));
}

Ref<CardItemData> cardIn(const Collection& cards, int id) {
    for (const Value& item : cards.items())
        if (auto card = item.as<CardItemData>(); card->id == id)
            return card;
    return nullptr;
}

/// As both would be saved.
bool isSameKit(const Value& one, const Value& other) {
    return one["str"].text() == other["str"].text();
}

}

void CardSetModel::initialize() {
    addService("openCard", CardSetCmd::OPEN_CARD, &CardSetModel::onCurrentKit, {.refusal = Refusal::Logged});
    addService("openKitList", CardSetCmd::OPEN_KIT_LIST, &CardSetModel::onKitList);
    addService("createNewKit", CardSetCmd::CREATE_NEW_KIT, &CardSetModel::onKitCreated, {.once = "openKitList"});
    addService("addCard", CardSetCmd::ADD_CARD_TO_KIT, &CardSetModel::onSaved, {.onceEach = ListenerAsks});
    addService("changeKit", CardSetCmd::CHANGE_KIT, &CardSetModel::onKitChanged);
    addService("deleteKit", CardSetCmd::DELETE_KIT, &CardSetModel::onKitDeleted, {.onceEach = "openKitList"});
    addService("autoChooseCard", CardSetCmd::AUTO_CHOOSE_CARD, &CardSetModel::onKitFilled,
               {.refusal = Refusal::Logged});
    addService("setStatus", CardSetCmd::SET_STATUS);
    for (const Ref<CardItemData>& card : DataManager::ownedCards.getAllCard())
        _allCard[card->id] = card;
    if (Model* const cards = ModuleManager::getModelByName("main"))
        cards->addEventListener("UpdateCard", this, &CardSetModel::onCardUpdated);
    addEventListener(REQUEST_FAILED, this, &CardSetModel::onFailed);
    PlatformManager::line().addEventListener("Entered", this, &CardSetModel::saveAgain);
}

// Unsaved edits are sent first, because the answers to these three services may replace the
// current kit. The addCard that save() sends passes through here again, is recorded as open and
// leads to no further save.
void CardSetModel::request(const std::string& name, Value data) {
    if (name == "openCard" || name == "createNewKit" || name == "changeKit")
        save();
    if (name == "openCard")
        updateLimits();
    else if (name == "addCard")
        _openSaves[data["kid"].toInt()] = {data};
    ServerModel::request(name, std::move(data));
}

void CardSetModel::updateLimits() {
    if (const Ref<LevelData> level = DataManager::getLevelDataByID(DataManager::userData->level)) {
        _upperLimitNum = level->cardUpperNum;
        _lowerLimitNum = level->cardLowerNum;
    }
}

// The order matters: first the owned cards, then the pick list, then the kit, whose cards
// createKitCard() clones from the owned ones.
void CardSetModel::onCurrentKit(const Ref<CardSetKitReply>& reply) {
    // The kit is made of them.
    if (const Value& cards = reply->cardInfoListVO["listVO"]; !cards.isNull())
        ModuleManager::getModuleByName("main")->dispatchEventWith("UpdateCardInfo", cards);
    if (_isPickListOld)
        updatePickList();
    if (reply->currentKitInfoVO)
        receiveKit(reply->currentKitInfoVO);
    dispatchEventWith("InitData");
}

void CardSetModel::onKitList(const Value& reply) {
    if (!isAgreed(reply, Success::One, Refusal::Logged))
        return;
    setKits(toRecords<CardSetKitInfoData>(reply["kitInfoVoArray"]));
    // Another deck fights since a request whose answer was lost.
    if (std::exchange(_isChoiceUnsure, false) && _currentKit && _selectedKit && !isInUse(*_selectedKit))
        request("openCard");
    dispatchEventWith("UpdateKitList");
}

// When no kit is marked as on, the former _selectedKit stays. Of several marked kits the last one
// counts.
void CardSetModel::setKits(const std::vector<Ref<CardSetKitInfoData>>& kits) {
    for (const Ref<CardSetKitInfoData>& kit : kits)
        if (kit->is_on == 1)
            _selectedKit = kit;
    _allKitCollection->setItems(kits);
}

void CardSetModel::onKitCreated(const Ref<CardSetKitReply>& reply) {
    if (reply->currentKitInfoVO)
        receiveKit(reply->currentKitInfoVO);
    request("openKitList");
    dispatchEventWith("CreateKitSucc");
}

// Without a reply the save stays open. Otherwise the sent cards are compared with the present
// ones: if "11,2" was sent and the kit has since grown to "11,3", the answer settles the old save,
// but _isNeedSave remains set.
void CardSetModel::onSaved(const Value& reply, const Value& sent) {
    if (reply.isNull())
        return;
    // A save that was refused in words is not repeated. What was edited since it was sent is still to be saved.
    const int kid = sent["kid"].toInt();
    if (const auto open = _openSaves.find(kid); open != _openSaves.end() && isSameKit(open->second.kit, sent))
        _openSaves.erase(open);
    if (_currentKit && kid == _currentKit->kid && sent["str"].text() == kitCardString())
        _isNeedSave = false;
    isAgreed(reply);
}

void CardSetModel::onFailed(RequestEnd& end) {
    // Without an answer the server may have changed the deck all the same; onKitList() settles the
    // doubt with the next list.
    if (end.service == "createNewKit" || end.service == "changeKit" || end.service == "deleteKit")
        _isChoiceUnsure |= !end.isAnswered;
    // The deck may have been filled all the same.
    if (end.service == "autoChooseCard" && !end.isAnswered)
        return request("changeKit", end.sent);
    // Only the newest save of a kit is repeated. An older one has been replaced in _openSaves and
    // no longer matches.
    const auto open = _openSaves.find(end.sent["kid"].toInt());
    if (end.service != "addCard" || open == _openSaves.end() || !isSameKit(open->second.kit, end.sent))
        return;
    // Sent past this class's own request(), which would overwrite the entry and lose isRepeated,
    // so that a failing save could repeat without end.
    if (SocketConnection::instance().isConnected() && !std::exchange(open->second.isRepeated, true))
        ServerModel::request("addCard", end.sent);
}

// save() comes first, so that the latest edits are among the open saves. The loop sends through
// ServerModel, because request() would write to _openSaves meanwhile.
void CardSetModel::saveAgain() {
    save();
    for (auto& [kid, open] : _openSaves) {
        open.isRepeated = false;
        ServerModel::request("addCard", open.kit);
    }
}

// Accepts a kit only if the list has a row whose tid equals its kid. The row becomes _selectedKit
// before the kit is loaded, as isInUse() needs both to agree.
void CardSetModel::onKitChanged(const Ref<CardSetKitReply>& reply) {
    const Ref<CardSetKitData>& kit = reply->currentKitInfoVO;
    if (!kit)
        return;
    for (const Value& item : _allKitCollection->items()) {
        const auto row = item.as<CardSetKitInfoData>();
        if (row->tid != kit->kid)
            continue;
        _selectedKit = row;
        return receiveKit(kit);
    }
    // Another editor has asked for it; ignore it.
}

// Forgets the open save of the deleted kit, or it would be sent again. A different kit is loaded
// without saving the former one; if the current kit is the one that stays, its edits are kept.
void CardSetModel::onKitDeleted(const Ref<CardSetKitReply>& reply, const Value& sent) {
    _openSaves.erase(sent["kid"].toInt());
    const Ref<CardSetKitData>& kit = reply->currentKitInfoVO;
    if (kit && (!_currentKit || kit->kid != _currentKit->kid))
        loadKit(kit);
    request("openKitList");
}

// The server's filling replaces what the player had, so the open save is dropped and loadKit()
// clears the unsaved mark. An answer for a kit that is no longer current is ignored.
void CardSetModel::onKitFilled(const Ref<CardSetKitReply>& reply) {
    const Ref<CardSetKitData>& kit = reply->currentKitInfoVO;
    if (!kit || !_currentKit || kit->kid != _currentKit->kid)
        return;
    _openSaves.erase(kit->kid);
    loadKit(kit);
    CustomAlert::show(text("cardSet_alert6"));
}

// Unsaved edits of the same kit win over the server's copy. Those of another kit are saved first,
// as kitToSave() reads the _currentKit that loadKit() replaces.
void CardSetModel::receiveKit(const Ref<CardSetKitData>& kit) {
    if (_isNeedSave && kit->kid == _currentKit->kid)
        return;
    save();
    loadKit(kit);
}

void CardSetModel::loadKit(const Ref<CardSetKitData>& kit) {
    setCurrentKit(kit);
    dispatchEventWith("UpdateKitInfo");
}

// Null is allowed and leaves an empty kit. The undo and redo steps belong to the former kit and go
// with it; cards that cannot be created are left out.
void CardSetModel::setCurrentKit(const Ref<CardSetKitData>& kit) {
    _currentKit = kit;
    _isNeedSave = false;
    _allBackOperateRecordCard.clear();
    _allForOperateRecordCard.clear();
    std::vector<Ref<CardItemData>> cards;
    if (kit)
        for (const Ref<CardSetKitCardData>& entry : kit->kit_card)
            if (auto card = createKitCard(entry->cid, entry->num))
                cards.push_back(std::move(card));
    _kitCardCollection->setItems(cards);
    updateEnabled();
}

// The owned card is cloned, because num means the copies in the kit here and must not change the
// number owned. A card that is not owned is made from its id, and null is returned if that fails.
Ref<CardItemData> CardSetModel::createKitCard(int id, int copies) const {
    const Ref<CardItemData> owned = getPickItemDataByID(id);
    Ref<CardItemData> card = owned ? clone(owned) : createCardItem(id);
    if (!card)
        return nullptr;
    card->num = copies;
    card->enabled = true;
    return card;
}

void CardSetModel::addCardToKit(const Ref<CardItemData>& card) {
    if (!_currentKit || !card)
        return;
    if (card->isSkill && careerOf(*card) != DataManager::userData->career_id) {
        CustomAlert::show(text("cardSet_alert7"));
        return;
    }
    if (isFullCard()) {
        CustomAlert::show(text("cardSet_alert8"));
        return;
    }
    // It may have been used up while it was dragged.
    if (!card->enabled)
        return;
    changeCopies(card, CardOperateRecordData::ADDED);
    _allBackOperateRecordCard.push_back({CardOperateRecordData::ADDED, card});
    // A new edit ends the redo history, whose steps were taken from another state of the kit.
    _allForOperateRecordCard.clear();
}

// Without a kit the collection is empty, so this check also keeps changeCopies() from running
// without a current kit.
void CardSetModel::removeCardFromKit(const Ref<CardItemData>& card) {
    if (!card || !cardIn(*_kitCardCollection, card->id))
        return;
    changeCopies(card, CardOperateRecordData::REMOVED);
    _allBackOperateRecordCard.push_back({CardOperateRecordData::REMOVED, card});
    _allForOperateRecordCard.clear();
}

// Applies a step to the kit and, if there is one, to the corps collection. Each of them gets its
// own object from createKitCard(), so that a new card's count is not changed twice. A card whose
// count falls to 0 leaves its collection. The event comes last, when the rating and the enabled
// cards are up to date.
void CardSetModel::changeCopies(const Ref<CardItemData>& card, CardOperateRecordData::Type change) {
    for (const Ref<Collection>& cards : {_kitCardCollection, _corpsKitCollection}) {
        if (!cards)
            continue;
        const Ref<CardItemData> held = cardIn(*cards, card->id);
        if (held && (held->num += change) > 0)
            cards->updateItem(held);
        else if (held)
            cards->remove(held);
        else if (change == CardOperateRecordData::ADDED)
            cards->push(createKitCard(card->id, 1));
    }
    _currentKit->battle_num += change * pointsOf(*card);
    _isNeedSave = true;
    updateEnabled();
    dispatchEventWith("UpdateKitInfo");
}

// A card is enabled while fewer copies are used than owned and its set_type is below the limit:
// with 3 owned, 2 used leave it enabled and 3 do not. With a corps collection, the copies in all
// of it count. Only cards whose state changes are refreshed.
void CardSetModel::updateEnabled() {
    std::unordered_map<int, int> copies;
    std::unordered_map<int, int> families;
    for (const Value& item : (_corpsKitCollection ? _corpsKitCollection : _kitCardCollection)->items()) {
        const auto card = item.as<CardItemData>();
        copies[card->id] += card->num;
        families[card->set_type] += card->num;
    }
    for (const auto& [id, card] : _allCard) {
        const bool isFree = copies[id] < card->num && families[card->set_type] < ALLOW_MAX_SAME_CARD_NUM;
        if (std::exchange(card->enabled, isFree) != isFree)
            _pickCardCollection->updateItem(card);
    }
}

// Changes a known card in place, adds a new one as a clone and drops one with no copies left.
// Additions and removals only mark the pick list as old, for updatePickList() to rebuild.
void CardSetModel::onCardUpdated(const Ref<CardItemData>& card) {
    if (!card)
        return;
    const Ref<CardItemData> held = getPickItemDataByID(card->id);
    if (held && held->num == card->num && held->status == card->status)
        return;
    if (held) {
        held->tid = card->tid;
        held->num = card->num;
        held->status = card->status;
    } else if (card->num > 0) {
        _allCard[card->id] = clone(card);
        _isPickListOld = true;
    }
    if (held && card->num <= 0) {
        // Disabled by hand, as updateEnabled() walks _allCard and no longer meets this card, while
        // the pick list may still show it.
        held->enabled = false;
        _allCard.erase(card->id);
        _isPickListOld = true;
    }
    if (held)
        _pickCardCollection->updateItem(held);
    updateEnabled();
}

void CardSetModel::pickCardSet(const CardFilter& filter) {
    if (filter == _pickFilter && !_isPickListOld)
        return;
    _pickFilter = filter;
    updatePickList();
}

void CardSetModel::updatePickList() {
    _isPickListOld = false;
    std::vector<Ref<CardItemData>> cards;
    for (const auto& [id, card] : _allCard)
        if (_pickFilter.accepts(*card))
            cards.push_back(card);
    _pickCardCollection->setItems(cards);
}

Ref<CardItemData> CardSetModel::getPickItemDataByID(int id) const {
    const auto card = _allCard.find(id);
    return card == _allCard.end() ? nullptr : card->second;
}

void CardSetModel::seeCard(const Ref<CardItemData>& card) {
    if (std::exchange(card->status, 0) != 0)
        _pickCardCollection->updateItem(card);
}

// Clears the marks both in ownedCards and in _allCard, because the latter can hold clones.
void CardSetModel::seeAllCards() {
    const bool hasNewCard = std::exchange(DataManager::ownedCards.isHasNewCard, false);
    request("setStatus", Value::dictionary({{"cid", hasNewCard ? 1 : 0}}));
    for (const Ref<CardItemData>& card : DataManager::ownedCards.getAllCard(false))
        card->status = 0;
    for (const auto& [id, card] : _allCard)
        seeCard(card);
}

// Saves while the former kit is still current, then starts without any kit. _selectedKit is
// cleared because setKits() would keep it if none of the new kits is on.
void CardSetModel::editKits(const std::vector<Ref<CardSetKitInfoData>>& kits) {
    save();
    updateLimits();
    // What is new to the player is decided in the editor of his own decks.
    for (const Ref<CardItemData>& card : DataManager::ownedCards.getAllCard(false))
        onCardUpdated(card);
    if (_isPickListOld)
        updatePickList();
    _selectedKit = nullptr;
    setKits(kits);
    loadKit(nullptr);
}

void CardSetModel::editCorpsKits(const std::vector<Ref<CardSetKitInfoData>>& kits,
                                 const std::vector<Ref<CardItemData>>& cards, int size) {
    editKits(kits);
    // editKits() sets the limits by level, so the fixed size has to come after it.
    _upperLimitNum = _lowerLimitNum = size;
    _corpsKitCollection = make<Collection>(cards);
    updateEnabled();
}

bool CardSetModel::isInUse(const CardSetKitInfoData& kit) const {
    return _selectedKit && _selectedKit->tid == kit.tid && _currentKit && _currentKit->kid == kit.tid;
}

bool CardSetModel::checkKitName(const std::string& name) const {
    return std::ranges::any_of(_allKitCollection->items(),
                               [&](const Value& item) { return item.as<CardSetKitInfoData>()->kit_name == name; });
}

// _isNeedSave stays set until onSaved() finds the same cards confirmed, so a lost save is not
// taken for done.
void CardSetModel::save() {
    if (_isNeedSave)
        request("addCard", kitToSave());
}

// Gives up the edits: the open save is forgotten, and loadKit() clears the unsaved mark before
// openCard would save them.
void CardSetModel::reload() {
    if (_currentKit)
        _openSaves.erase(_currentKit->kid);
    loadKit(nullptr);
    request("openCard");
}

Value CardSetModel::kitToSave() const {
    return Value::dictionary(
        {{"kid", _currentKit->kid}, {"str", kitCardString()}, {"battle_num", _currentKit->battle_num}});
}

// Two copies of tid 11 and one of tid 15 give "11,2|15,1". If the kit holds 3 copies and the
// player has 2 left, 2 is written; a card no longer owned is left out.
std::string CardSetModel::kitCardString() const {
    std::string text;
    for (const Value& item : _kitCardCollection->items()) {
        const auto card = item.as<CardItemData>();
        // The kit may hold cards that the player has spent meanwhile.
        if (const Ref<CardItemData> owned = getPickItemDataByID(card->id))
            text += (text.empty() ? "" : "|") + std::to_string(owned->tid) + ',' +
                    std::to_string(std::min(card->num, owned->num));
    }
    return text;
}

int CardSetModel::kitCardNum() const {
    int count = 0;
    for (const Value& item : _kitCardCollection->items())
        count += item.as<CardItemData>()->num;
    return count;
}

// Slots count copies, not entries. Rounds from 6 up share the last slot; a round below 1 or an lv
// outside 1 to 6 fills no slot there, but still counts in sumCards.
CardSetKitDetailData CardSetModel::kitDetailData() const {
    CardSetKitDetailData detail;
    detail.cardKitPower = _currentKit ? _currentKit->battle_num : 0;
    detail.sumCards = kitCardNum();
    for (const Value& item : _kitCardCollection->items()) {
        const auto card = item.as<CardItemData>();
        if (card->lv >= 1 && card->lv <= 6)
            detail.quality.at(static_cast<std::size_t>(card->lv - 1)) += card->num;
        if (card->round >= 1)
            detail.round.at(static_cast<std::size_t>(std::min(card->round, 6) - 1)) += card->num;
    }
    return detail;
}

// Undoing reverses a step and redoing repeats it: an ADDED step removes a copy going backward and
// adds one going forward. The step moves to the other stack unchanged, so it can go back and
// forth. A direction other than "backward" counts as forward.
void CardSetModel::operateCard(const std::string& direction) {
    const bool isBack = direction == "backward";
    auto& steps = isBack ? _allBackOperateRecordCard : _allForOperateRecordCard;
    if (steps.empty())
        return;
    const CardOperateRecordData step = steps.back();
    steps.pop_back();
    const bool isAdding = (step.operateType == CardOperateRecordData::ADDED) != isBack;
    changeCopies(step.cardItemData, isAdding ? CardOperateRecordData::ADDED : CardOperateRecordData::REMOVED);
    (isBack ? _allForOperateRecordCard : _allBackOperateRecordCard).push_back(step);
}

CardOperateButtonData CardSetModel::opereteButtonState() const {
    return {!_allBackOperateRecordCard.empty(), !_allForOperateRecordCard.empty()};
}

}
