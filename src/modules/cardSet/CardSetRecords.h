#pragma once

#include "data/records/Cards.h"

#include <array>

namespace game {

/// What the deck's detail panel sums up.
struct CardSetKitDetailData {
    int cardKitPower = 0;
    int sumCards = 0;
    /// Copies with 1 to 6 stars.
    std::array<int, 6> quality{};
    /// Copies that wait 1 to 5 rounds, and those that wait longer.
    std::array<int, 6> round{};
};

/// Which steps back and forth there are.
struct CardOperateButtonData {
    bool backwardButtonState = false;
    bool forwardButtonState = false;
};

/// One copy added to the deck or taken out.
struct CardOperateRecordData {
    enum Type { ADDED = 1, REMOVED = -1 };
    Type operateType;
    Ref<CardItemData> cardItemData;
};

}
