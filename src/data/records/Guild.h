#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A city of the guild war.
struct FamilyCityData : Record {
    std::int32_t id;
    std::string name;
    std::string res;
    std::string nameRes;
    /// Where the city's picture and its entry marker stand.
    std::int32_t offsetX;
    std::int32_t offsetY;
    std::int32_t offEntryX;
    std::int32_t offEntryY;
    /// Entries joined by "|", each a type, an item id and a count joined by ",".
    std::string warReward;
    std::string dayReward;
};
BOOST_DESCRIBE_STRUCT(FamilyCityData, (Record),
                      (id, name, res, nameRes, offsetX, offsetY, offEntryX, offEntryY, warReward, dayReward))

/// A level of the guild's techs with what each tech gives there; or a tech with its name and picture.
struct CorpsTechsData : Record {
    using Groups = std::vector<std::vector<std::string>>;

    std::int32_t id;
    std::int32_t level;
    Groups quartermaster;
    Groups emblem;
    Groups attack;
    Groups defense;
    Groups silver;
    Groups experience;
    std::string name;
    std::string desc;
    std::string assets;
};
BOOST_DESCRIBE_STRUCT(CorpsTechsData, (Record),
                      (id, level, quartermaster, emblem, attack, defense, silver, experience, name, desc, assets))

}
