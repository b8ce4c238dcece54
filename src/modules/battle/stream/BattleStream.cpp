/*
 * Files the server's messages by number and turns them into a queue of actions. A message is
 * converted only when the queue has run dry and its number is next, because conversion goes
 * through the shared BattleState and may change it. One message can give several actions or none.
 * Numbering starts at 0 unless continueAfter has set another point.
 */
#include "modules/battle/stream/BattleStream.h"

#include "modules/battle/records/ResultRecords.h"

namespace game {

void BattleStream::store(Kind kind, const Value& message) {
    const std::int32_t number = message["sn_battle"].toInt();
    // A second message with the same number replaces the first. If that number has already been
    // converted, the replacement is not played.
    const bool isNew = _messages.insert_or_assign(number, Message{kind, message}).second;
    if (!isNew)
        log("Battle message " + std::to_string(number) + " came twice");
}

bool BattleStream::isComplete() const {
    // With _number at 4 and messages 5, 6 and a result 8 stored, the walk stops at the gap; once 7
    // arrives it reaches the result.
    std::int32_t number = _number + 1;
    for (auto next = _messages.find(number); next != _messages.end() && next->first == number; ++next, ++number)
        if (next->second.kind == Kind::Result)
            return true;
    return false;
}

// _number moves on even when a message yields no action. If 5 is empty and 6 has not come, this
// returns null with _number at 5, and the next call looks for 6.
Ref<BattleActionData> BattleStream::nextAction() {
    // Some news hold nothing to play; what follows them must not wait for the server's next word.
    while (_actions.empty() && hasAction())
        convert(_messages[++_number]);
    if (_actions.empty())
        return nullptr;
    const Ref<BattleActionData> action = _actions.front();
    _actions.pop_front();
    return action;
}

Ref<BattleActionData> BattleStream::add(ActionStatus::Code code) {
    const auto action = make<BattleActionData>();
    action->action = code;
    _actions.push_back(action);
    return action;
}

void BattleStream::convert(const Message& message) {
    switch (message.kind) {
    case Kind::Cards:
        add(ActionStatus::CARD_LIST_INFO)->status = toRecord<BattleStatusData>(message.data);
        break;
    case Kind::Actions:
        convertEntries(message.data["list"]);
        break;
    case Kind::Exchange:
        convertExchange(message.data);
        break;
    case Kind::Result:
        add(ActionStatus::RESULT)->result = toRecord<BattleResultData>(message.data);
        break;
    }
}

void BattleStream::convertExchange(const Value& exchange) {
    if (_battle.countNum > 0) {
        // Takes effect during conversion, while the reset itself waits in the queue for its turn.
        _battle.isCountDown = false;
        add(ActionStatus::RESET_COUNT);
    }
    // Queued ahead of the entries; the users and their new hands follow once the entries have been
    // played.
    add(ActionStatus::END_SEND_CARD);
    convertEntries(exchange["battle"]["list"]);
    for (const Ref<BattleUserData>& user : toRecords<BattleUserData>(exchange["user_list"]))
        add(ActionStatus::UPDATE_USER)->user = user;
    for (const Ref<BattleStatusData>& status : toRecords<BattleStatusData>(exchange["list"]))
        add(ActionStatus::SWAP)->status = status;
}

void BattleStream::convertEntries(const Value& entries) {
    for (std::size_t i = 0; i < entries.size(); ++i)
        convertActors(entries[i]);
}

/// Changes of one unit's health that follow one another are told as one, as long as the unit lives.
std::vector<Ref<BattleActionData>> BattleStream::targetsOf(const Value& entry) const {
    std::vector<Ref<BattleActionData>> targets;
    // The first actor counts as the attacker for all targets of the entry.
    const Value& attacker = entry["ak_list"][0]["id"];
    const Value& items = entry["df_list"];
    Ref<BattleActionData> change;
    for (std::size_t i = 0; i < items.size(); ++i) {
        const Ref<BattleActionData> target = _battle.toAction(items[i]);
        if (!target)
            continue;
        target->ak_id = attacker.toInt();
        if (target->action == ActionStatus::HP_CHANGE) {
            // Changes to 50 and then 30 health become a single one to 30. An action of another
            // kind in between does not end the run, but a change of another unit does.
            const bool isSameUnit = change && change->tid == target->tid && change->id == target->id;
            if (isSameUnit && target->stay_flag) {
                change->hp = target->hp;
                change->stay_flag = true;
                continue;
            }
            // A change without stay_flag remains an action of its own and ends the run, so nothing
            // later is merged into the one before it.
            change = isSameUnit ? nullptr : target;
        }
        targets.push_back(target);
    }
    return targets;
}

/// Flights of one unit that follow one another are told as one, to the last cell.
void BattleStream::convertActors(const Value& entry) {
    const std::vector<Ref<BattleActionData>> targets = targetsOf(entry);
    const Value& items = entry["ak_list"];
    Ref<BattleActionData> flight;
    for (std::size_t i = 0; i < items.size(); ++i) {
        const Ref<BattleActionData> actor = _battle.toAction(items[i]);
        if (!actor)
            continue;
        // Each actor's list refers to the same target actions, not to copies of them.
        actor->df_list = targets;
        const bool isFlight = actor->action == ActionStatus::FLY;
        if (isFlight && flight && flight->tid == actor->tid) {
            flight->pos_x = actor->pos_x;
            flight->pos_y = actor->pos_y;
            continue;
        }
        // Unlike health changes, flights are merged only while no other action comes between them.
        // Flights to x 2, 3 and 5 leave one that ends at 5.
        flight = isFlight ? actor : nullptr;
        _actions.push_back(actor);
    }
}

}
