#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// What an event gives for something.
struct ActivityAwardData : Record {
    /// What follows a "/" is not for the player.
    std::string condition;
    /// Amounts of garnets, silver and sapphires; empty for none.
    std::string awardG;
    std::string awardE;
    std::string awardB;
    /// Further rewards in words, which may hold icons.
    std::string award_right;
};
BOOST_DESCRIBE_STRUCT(ActivityAwardData, (Record), (condition, awardG, awardE, awardB, award_right))

/// An event that is running, as the server tells the hub. Its texts may carry tags.
struct ActivityListData : Record {
    std::string active_desc;
    std::int32_t etime = 0;
    std::int32_t ltime = 0;
    std::int32_t stime = 0;
    /// Decides which feature shows it.
    std::int32_t type = 0;
    std::vector<Ref<ActivityAwardData>> reward_desc;
    /// When it runs, in the server's words.
    std::string time_str;
    /// 1 when something waits to be collected.
    std::int32_t status = 0;
};
BOOST_DESCRIBE_STRUCT(ActivityListData, (Record),
                      (active_desc, etime, ltime, stime, type, reward_desc, time_str, status))

/// A notice of the operators about something that takes place elsewhere in the game.
struct ActMiscellaneousData : Record {
    /// Decides where that is.
    std::int32_t oper_id = 0;
    std::string aname;
    /// May carry tags.
    std::string detail;
    std::string stime;
    std::string etime;
};
BOOST_DESCRIBE_STRUCT(ActMiscellaneousData, (Record), (oper_id, aname, detail, stime, etime))

}
