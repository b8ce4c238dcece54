#pragma once

#include "data/records/Social.h"
#include "engine/lists/Collection.h"
#include "modules/task/TaskRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The player's tasks in the server's order, as `TaskData`.
///
/// Events: "fillTaskList" when they were told anew.
class TaskModel : public ServerModel {
public:
    void initialize() override;
    const Ref<Collection>& allMainTaskCollection() const { return _mainTasks; }
    const Ref<Collection>& allBranchTaskCollection() const { return _sideTasks; }

private:
    void onTasks(const Ref<TaskListVO>& list);
    void onReward(const Ref<ActionResult>& reply, const Value& sent);

    const Ref<Collection> _mainTasks = make<Collection>();
    const Ref<Collection> _sideTasks = make<Collection>();
};

}
