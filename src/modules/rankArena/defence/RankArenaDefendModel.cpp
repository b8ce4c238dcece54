/*
 * Registers the defence services and turns their replies into events. The boosts come by two ways,
 * with the list and after a purchase, and both end in "setDefendBuff", so that one listener
 * handles both.
 */
#include "modules/rankArena/defence/RankArenaDefendModel.h"

#include "server/MessageTypes.h"

namespace game {

struct AddBuffTimeReply : Record {
    Ref<DefendBuffVO> timeLastListVO = make<DefendBuffVO>();
};
BOOST_DESCRIBE_STRUCT(AddBuffTimeReply, (Record), (timeLastListVO))

struct OpenDefendListReply : AddBuffTimeReply {
    std::int32_t level = 0;
};
BOOST_DESCRIBE_STRUCT(OpenDefendListReply, (AddBuffTimeReply), (level))

struct OpenDefendKitReply : Record {
    Value kitInfoVoArray;
};
BOOST_DESCRIBE_STRUCT(OpenDefendKitReply, (Record), (kitInfoVoArray))

void RankArenaDefendModel::initialize() {
    addService("open_defend_list", CardSetCmd::OPEN_DEFEND_LIST, &RankArenaDefendModel::onDefence,
               {.success = Success::AnyResult});
    addService("add_buff_time", CardSetCmd::ADD_BUFF_TIME, &RankArenaDefendModel::onBoostAdded,
               {.success = Success::AnyResult, .once = "open_defend_list"});
    addService("open_defend_kit", CardSetCmd::OPEN_DEFEND_KIT, &RankArenaDefendModel::onDecks);
    addPart(deck);
}

void RankArenaDefendModel::onDefence(const Ref<OpenDefendListReply>& reply) {
    // Stored before the event goes out, because the controller reads defendLevel() while it
    // handles that event.
    _defendLevel = reply->level;
    dispatchEventWith("setDefendBuff", reply->timeLastListVO);
}

// This reply carries no level, so the one from the last list stays in force.
void RankArenaDefendModel::onBoostAdded(const Ref<AddBuffTimeReply>& reply) {
    dispatchEventWith("setDefendBuff", reply->timeLastListVO);
}

// The decks are passed on as they came; the controller turns them into records.
void RankArenaDefendModel::onDecks(const Ref<OpenDefendKitReply>& reply) {
    dispatchEventWith("openDefendKitResult", reply->kitInfoVoArray);
}

}
