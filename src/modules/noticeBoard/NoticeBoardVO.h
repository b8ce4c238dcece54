#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// One announcement of the operators.
struct NoticeBoardVO : Record {
    /// Worded by the server.
    std::string notice_time;
    /// May carry tags.
    std::string notice_content;
    /// "1" marks a new one.
    std::string is_new;
    std::string title;
    std::int32_t order = 0;
};
BOOST_DESCRIBE_STRUCT(NoticeBoardVO, (Record), (notice_time, notice_content, is_new, title, order))

}
