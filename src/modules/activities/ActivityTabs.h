#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A tab of the activities hub.
struct ActivityTabData : Record {
    /// Names its picture. Tabs may have the same.
    std::int32_t id = 0;
    /// The feature whose view is the page.
    std::string module;
    /// What its page is told when the tab is selected; absent for nothing.
    Value vo;
    bool isNew = false;
    /// 1 when something waits to be collected.
    std::int32_t getState = 0;
};
BOOST_DESCRIBE_STRUCT(ActivityTabData, (Record), (id, module, vo, isNew, getState))

/// The tabs for what the server says is running.
std::vector<Ref<ActivityTabData>> activityTabs(const Value& reply);

}
