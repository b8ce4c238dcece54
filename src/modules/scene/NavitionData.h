#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// An entry of the city's navigation bar.
struct NavitionData : Record {
    enum Flag { NONE, CLAIM, MAIL, TASK, FRIEND, CARD, ROLE };

    std::string upSkin;
    std::string downSkin;
    /// The navigation key that it sends.
    std::string name;
    /// A `Flag`: something to claim, or news.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(NavitionData, (Record), (upSkin, downSkin, name, flag))

}
