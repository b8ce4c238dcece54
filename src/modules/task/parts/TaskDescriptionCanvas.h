#pragma once

#include "data/records/Social.h"
#include "engine/lists/List.h"
#include "engine/lists/ScrollText.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// A task's goal and reward, with the way there.
///
/// Events: "getTaskReward" with {task_id, task_type}; "hideTaskView" before another screen takes the window's place.
class TaskDescriptionCanvas : public Control {
public:
    TaskDescriptionCanvas() { setSize(596, 536); }

    void setData(const Ref<TaskData>& task);
    /// Shows no task.
    void cleanDesc() { setData(nullptr); }
    CustomButton* btnTaskReward() const { return _btnTaskReward.get(); }
    List* casTaskReward() const { return _casTaskReward.get(); }

protected:
    void initialize() override;
    void draw() override;

private:
    void addGoal();
    void addReward();
    void getReward();
    void go();

    Ref<TaskData> _task;
    Ref<CustomLabel> _goal;
    Ref<ScrollText> _description;
    Ref<CustomButton> _btnGo;
    Ref<List> _casTaskReward;
    Ref<CustomButton> _btnTaskReward;
};

}
