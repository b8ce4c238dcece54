#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// How a game server answers an account that wants to play there. The fields stand in the order of the reply's text.
struct ResultData : Record {
    enum Status { LOGIN_EXCEPTION = 0, CREATE_CHARACTER = 1, ENTER_GAME = 2, BAN_LOGIN = 3, TEST_LOGIN = 9999 };

    std::int32_t status = LOGIN_EXCEPTION;
    std::int32_t user_id = 0;
    std::string user_name;
    /// Name, id and state of the account at the publisher.
    std::string p_name;
    std::string p_uid;
    std::string p_status;
    std::int32_t server_id = 0;
    std::int32_t b_new_version = 0;
    std::int32_t b_force_update = 0;
    /// Where the new version is, without a scheme.
    std::string updateUrl;
};
BOOST_DESCRIBE_STRUCT(ResultData, (Record),
                      (status, user_id, user_name, p_name, p_uid, p_status, server_id, b_new_version, b_force_update,
                       updateUrl))

}
