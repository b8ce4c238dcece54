#pragma once

#include "data/records/Awards.h"

namespace game {

/// A task as the server lists it. What it is about stands in the data files.
struct TaskVO : Record {
    /// In `task_status`: the reward waits.
    static constexpr int FINISHED = 2;

    std::int32_t id;
    std::int32_t task_id;
    Ref<Array> task_reward;
    std::int32_t task_type;
    std::int32_t task_status;
};
BOOST_DESCRIBE_STRUCT(TaskVO, (Record), (id, task_id, task_reward, task_type, task_status))

struct TaskListVO : Record {
    std::vector<Ref<TaskVO>> mainTaskVO;
};
BOOST_DESCRIBE_STRUCT(TaskListVO, (Record), (mainTaskVO))

}
