#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A price.
struct NeedDataVO : Record {
    /// In the server's words.
    std::string name;
    /// "S" silver, "H" honour, "G" garnets.
    std::string type;
    std::int32_t num;
    /// The stars of the material for which it holds.
    std::int32_t qua;
};
BOOST_DESCRIBE_STRUCT(NeedDataVO, (Record), (name, type, num, qua))

/// What the server offers for a card.
struct CardChangeVO : Record {
    /// The card that was asked about; the server does not repeat it.
    std::int32_t cid = 0;
    /// The card that it becomes.
    std::int32_t ncid;
    /// Two prices are to be paid. There is a list of `NeedDataVO` for each, of which one holds.
    Value needDataVO;
    /// How likely it succeeds.
    std::int32_t percent;
};
BOOST_DESCRIBE_STRUCT(CardChangeVO, (Record), (ncid, needDataVO, percent))

}
