#pragma once

#include "core/Module.h"
#include "modules/task/TaskController.h"

namespace game {

/// What the player has to do next, and what he gets for it.
class TaskModule : public ModuleOf<TaskModel, TaskView, TaskController> {
public:
    static constexpr const char* NAME = "task";
};

}
