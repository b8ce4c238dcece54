/*
 * Keeps the main and side tasks in two collections, refilled from each task list the server sends.
 * Claiming a reward shows what was won and then requests the list again.
 */
#include "modules/task/TaskModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

void TaskModel::initialize() {
    addService("openMainTask", TaskCmd::OPEN_MAIN_TASK, &TaskModel::onTasks, {.success = Success::AnyValue});
    addService("getReward", TaskCmd::GET_REWARD, &TaskModel::onReward, {.onceEach = "openMainTask"});
}

// Joins the server's status and reward with the task's own data; entries without such data are
// left out. Type 0 is a main task, any other a side task.
void TaskModel::onTasks(const Ref<TaskListVO>& list) {
    std::vector<Ref<TaskData>> mainTasks;
    std::vector<Ref<TaskData>> sideTasks;
    for (const Ref<TaskVO>& entry : list->mainTaskVO) {
        const Ref<TaskData> task = DataManager::getTaskByID(entry->task_id, true);
        if (!task)
            continue;
        task->task_status = entry->task_status;
        task->task_reward = entry->task_reward;
        (task->task_type == 0 ? mainTasks : sideTasks).push_back(task);
    }
    _mainTasks->setItems(mainTasks);
    _sideTasks->setItems(sideTasks);
    // Sent after both collections are filled, since the view reads both.
    dispatchEventWith("fillTaskList");
}

// The reward is read from the task still held here, so it is shown before the new list is
// requested.
void TaskModel::onReward(const Ref<ActionResult>&, const Value& sent) {
    for (const Ref<Collection>& tasks : {_mainTasks, _sideTasks})
        for (const Value& item : tasks->items())
            if (const Ref<TaskData> task = item.as<TaskData>(); task->task_id == sent["task_id"].toInt())
                RewardListTip::show(toRecords<BaseAwardData>(task->task_reward));
    request("openMainTask");
}

}
