#pragma once

#include "modules/copy/draw/DrawRecords.h"
#include "modules/rooms/RoomModel.h"

#include <array>

namespace game {

/// The dungeons that two players fight together. It also receives the invitations to rooms of every kind, and the
/// rewards from which the player draws after a dungeon or a floor of the tower.
///
/// Events, besides those of every room: "beInviteResult" when an invitation has come, "invitePlayerListResult" when it
/// is known who can be invited, "cardRoll" with new rewards to draw from.
class CopyModel : public RoomModel {
public:
    CopyModel() : RoomModel(Room::Kind::Dungeon, 1, "copy_zhunbeizhuangtai") {}
    void initialize() override;

    /// Whether the dungeon is made for so many players.
    bool isOpenPos(int pos) const;
    /// What was found in the treasure cave: entries {item_id, item_num}.
    const Ref<Collection>& awards() const { return _awards; }
    /// Who can be invited: players online, helpers and friends, as `isPartner` numbers them.
    const std::array<Ref<Collection>, 3>& candidates() const { return _candidates; }
    /// Everybody can be invited again, unless the room is full.
    void resetCandidates();
    /// The invitations that wait for an answer, the latest first, one from each player.
    const Ref<Collection>& invitations() const { return _invitations; }
    /// Null before the first.
    const Ref<CardRollVO>& cardRoll() const { return _cardRoll; }

private:
    void onCopyHall(const Value& reply);
    void onRoomMade(const Value& reply);
    void onRoomJoined(const Value& reply) { takeRoom(reply, "join_room"); }
    void onCaveJoined(const Value& reply) { takeRoom(reply, "join_cangb"); }
    void onRoomPushed(const Value& news) { takeRoom(news, "push_join_room"); }
    void takeRoom(const Value& reply, const std::string& service);
    enum class Way { Made, Joined };
    void enter(const Value& reply, Way way);
    void onCandidates(const Value& reply);
    void onInvitation(const Ref<RoomInviteVO>& invitation);
    void onCardRoll(const Ref<CardRollVO>& roll);

    const Ref<Collection> _awards = make<Collection>();
    const std::array<Ref<Collection>, 3> _candidates = {make<Collection>(), make<Collection>(), make<Collection>()};
    const Ref<Collection> _invitations = make<Collection>();
    Ref<CardRollVO> _cardRoll;
};

}
