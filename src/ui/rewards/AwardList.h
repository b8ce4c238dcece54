#pragma once

#include "data/records/Awards.h"
#include "engine/lists/List.h"

namespace game {

/// Rewards side by side. A tap on one tells more of it.
class AwardList : public List {
public:
    explicit AwardList(double gap = 5, Align align = Align::Center);

    void setAwards(const std::vector<Ref<BaseAwardData>>& awards);
};

}
