#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// One line of a chat, or of another list that looks like one.
struct ChatContentData : Record {
    enum Channel { WORLD, SYSTEM, FAMILY, PRIVATE, ROOM, TEAM, BATTLE, WARN };

    /// A `Channel`.
    std::int32_t channelId = WORLD;
    /// What the line links to, as "card|5" or "item|5"; empty for nothing.
    std::string common_id;
    std::string msg;
    std::int32_t playerId = 0;
    std::string playerName;
    /// For whom the line is: a player's name, a room or a battle.
    std::string specilId;
    /// The speaker's title badge.
    std::string tname;
    /// The addressee of a private line of the player's own.
    std::string pname;
};
BOOST_DESCRIBE_STRUCT(ChatContentData, (Record),
                      (channelId, common_id, msg, playerId, playerName, specilId, tname, pname))

}
