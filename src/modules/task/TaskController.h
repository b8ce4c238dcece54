#pragma once

#include "core/Controller.h"
#include "modules/task/TaskModel.h"
#include "modules/task/TaskView.h"

namespace game {

/// Asks for the tasks whenever the player comes to look at them. Once he has looked, the city marks them no more.
class TaskController : public ControllerOf<TaskView, TaskModel> {
protected:
    void initialize() override;
};

}
