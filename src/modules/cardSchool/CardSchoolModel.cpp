/*
 * Registers the academy's services and turns their replies into collections, awards and events. A
 * series and its gifts come in separate replies: `onSeries` stores the series and empties the
 * gifts, and `onGifts` fills them if its reply belongs to that series. In the replies about decks
 * a result of 0 is a refusal, which is handed to `fail` under the service's name.
 */
#include "modules/cardSchool/CardSchoolModel.h"

#include "core/ResourceManager.h"
#include "data/records/Awards.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

// The value of `can_get` that marks a reward as collected; with any other value it counts as not
// collected.
constexpr int collected = 3;

// Anything but a list empties the collection, so no entries of an earlier reply stay behind.
void fill(Collection& collection, const Value& list) {
    const Array* const entries = list.asArray();
    collection.setItems(entries ? entries->items : std::vector<Value>());
}

/// An entry {award_type, award_id}, whose id is the amount where there is nothing else to name.
Ref<BaseAwardData> toAward(const Value& entry) {
    constexpr const char* types[] = {"", "S", "card", "item", "G"};
    // A negative type becomes a huge number in this cast, so the one comparison below keeps out
    // both ends of the range; such a type ends up as "".
    const auto type = static_cast<std::size_t>(entry["award_type"].toInt());
    const auto award = make<BaseAwardData>();
    award->type = type < std::size(types) ? types[type] : "";
    award->id = entry["award_id"].toInt();
    // Type 4 with id 500 gives "G" with an amount of 500, while type 2 with id 31 gives one copy
    // of card 31.
    award->num = award->type == "card" || award->type == "item" ? 1 : award->id;
    return award;
}

}

void CardSchoolModel::initialize() {
    addService("GET_CARD_COLLEGE", CardSetCmd::GET_CARD_COLLEGE, &CardSchoolModel::onAcademy);
    addService("GET_SER_LIST", CardSetCmd::GET_SER_LIST, &CardSchoolModel::onSeries);
    addService("PUT_CARD_IN", CardSetCmd::PUT_CARD_IN, &CardSchoolModel::onPutIn, {.once = ListenerAsks});
    addService("GET_COLLEGE_AWARD_INFO", CardSetCmd::GET_COLLEGE_AWARD_INFO, &CardSchoolModel::onGifts);
    addService("GET_COLLEGE_AWARD", CardSetCmd::GET_COLLEGE_AWARD, &CardSchoolModel::onGiftsCollected,
               {.once = "GET_COLLEGE_AWARD_INFO"});
    addService("BUILD_SET_AND_PUT", CardSetCmd::BUILD_SET_AND_PUT, &CardSchoolModel::onDeckNamed,
               {.once = ListenerAsks});
    addService("NEW_CARD_SET_UP", CardSetCmd::NEW_CARD_SET_UP, &CardSchoolModel::onDeckFormed, {.once = ListenerAsks});
}

// All three collections are filled before the single event, so its listeners find them from the
// same reply.
void CardSchoolModel::onAcademy(const Value& reply) {
    if (!isAgreed(reply, Success::AnyResult, Refusal::Logged))
        return;
    fill(*_normalCardCollegeCollection, reply["type_list"][0]);
    fill(*_highCardCollegeCollection, reply["type_list"][1]);
    fill(*_actionCardCollegeCollection, reply["new_list"]);
    dispatchEventWith("getCardCollegeResult");
}

void CardSchoolModel::onSeries(const Value& reply) {
    // Without a list there is just a message to show, and the series loaded before stays in place.
    if (!reply["list"].asArray())
        return showMessage(*ActionResult::headOf(reply));
    fill(*_serCardCollection, reply["list"]);
    _series = Value::dictionary();
    for (const char* field : {"type_id", "type_rate", "ser_num", "my_num"})
        _series.asDictionary()->set(field, reply[field]);
    // The awards still belong to the series before; they would stand beside the new one until
    // `onGifts` runs.
    for (Gifts& gifts : _gifts) {
        gifts.isCollected = false;
        gifts.awards->removeAll();
    }
    dispatchEventWith("getSerListResult");
}

void CardSchoolModel::onPutIn(const Value& reply) {
    if (reply.isNull())
        return;
    // The reason for a refusal is shown together with what the player can do about it.
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    if (head->result == 0) {
        fail("PUT_CARD_IN");
        return dispatchEventWith("putCardInResult", head->msg);
    }
    showMessage(*head);
    dispatchEventWith("putCardInSuccessResult");
}

void CardSchoolModel::onGifts(const Value& reply, const Value& sent) {
    if (!reply.asArray())
        return showMessage(*ActionResult::headOf(reply));
    // A late reply may be for a series that the player has left.
    if (reply.size() < _gifts.size() || !sent["ser_id"].looselyEquals(_series["type_id"]))
        return;
    // The reply is matched by position: entry 0 is the reward for 75 percent, entry 1 the one for
    // 100. An entry without a list of awards gets none.
    for (std::size_t i = 0; i < _gifts.size(); ++i) {
        std::vector<Ref<BaseAwardData>> awards;
        if (const Array* const list = reply[i]["award_list"].asArray())
            std::ranges::transform(list->items, std::back_inserter(awards), &toAward);
        _gifts.at(i).awards->setItems(awards);
        _gifts.at(i).isCollected = reply[i]["can_get"].toInt() == collected;
    }
    dispatchEventWith("getCollegeAwardInfoResult");
}

void CardSchoolModel::onGiftsCollected(const Value& reply) {
    if (isAgreed(reply, Success::AnyResult, Refusal::Logged))
        CustomAlert::show(text("cardSchool_lingquchenggong"));
}

// The server's message is shown for success and refusal alike. Success sends no event here, in
// contrast to `onDeckFormed`, whose event brings up the button to the deck.
void CardSchoolModel::onDeckNamed(const Value& reply) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    showMessage(*head);
    if (head->result == 0)
        fail("BUILD_SET_AND_PUT");
}

void CardSchoolModel::onDeckFormed(const Value& reply) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    showMessage(*head);
    if (head->result == 0)
        return fail("NEW_CARD_SET_UP");
    dispatchEventWith("newCardSetUpResult");
}

}
