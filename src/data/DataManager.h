#pragma once

#include "data/UserData.h"

namespace game {

struct AddImageLabelData : Record {
    std::string type;
    std::string res;
};
BOOST_DESCRIBE_STRUCT(AddImageLabelData, (Record), (type, res))

class DataManager {
public:
    /// The signed-in player; null before the game is entered.
    static inline Ref<UserData> userData;
    /// The data with which the game was entered, to enter it again after a reconnection.
    static inline Value account;
    /// 1 when the line was lost during a battle that is to be resumed.
    static inline int reConectFight_flag = 0;
    static Ref<AddImageLabelData> getAddImageLabelDataByID(const std::string& type);
};

}
