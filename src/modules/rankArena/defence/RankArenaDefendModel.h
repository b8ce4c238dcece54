#pragma once

#include "modules/cardSet/CardSetModel.h"

namespace game {

/// The player's boosts, each with the seconds that are left of it; 0 for one that is not active.
struct DefendBuffVO : Record {
    std::int32_t attack_last_time;
    std::int32_t life_last_time;
};
BOOST_DESCRIBE_STRUCT(DefendBuffVO, (Record), (attack_last_time, life_last_time))

/// What defends the player's place on the ladder: a deck of its own, and boosts that last for a time.
///
/// Services: "open_defend_list" for the boosts, "add_buff_time" with {type} to prolong one, "open_defend_kit" for the
/// deck.
///
/// Events: "setDefendBuff" with the boosts, a `DefendBuffVO`; "openDefendKitResult" with a list of decks, rows for the
/// deck model, of which the last one defends.
class RankArenaDefendModel : public ServerModel {
public:
    /// The kinds of boosts.
    enum Boost { Attack = 1, Health = 2 };

    void initialize() override;

    /// The player level that opens the backup soldiers; known along with the boosts.
    std::int32_t defendLevel() const { return _defendLevel; }

    /// The deck that defends, while it is edited.
    const Ref<CardSetModel> deck = make<CardSetModel>();

private:
    void onDefence(const Ref<struct OpenDefendListReply>& reply);
    void onBoostAdded(const Ref<struct AddBuffTimeReply>& reply);
    void onDecks(const Ref<struct OpenDefendKitReply>& reply);

    std::int32_t _defendLevel = 0;
};

}
