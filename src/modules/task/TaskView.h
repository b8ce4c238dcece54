#pragma once

#include "engine/lists/List.h"
#include "modules/task/TaskModel.h"
#include "modules/task/parts/TaskDescriptionCanvas.h"
#include "ui/windows/Window.h"

namespace game {

/// The main tasks and, below them, the side tasks; beside them the chosen one.
///
/// Events: "getTaskReawardRequest" with {task_id, task_type}, which bubbles.
class TaskView : public ViewOf<Window, TaskModel> {
public:
    TaskView() : ViewOf("task") {}

    TaskDescriptionCanvas* taskDescriptionCanvas() const { return _taskDescriptionCanvas.get(); }
    List* lstMainTask() const { return _lstMainTask.get(); }
    List* lstBranchTask() const { return _lstBranchTask.get(); }

    /// The tasks are new ones. The first one is chosen, unless only a side task has its reward waiting.
    void fillTaskList();

protected:
    void initialize() override;

private:
    Ref<List> addList(const Ref<Collection>& tasks);
    void placeLists();
    /// One task is chosen in both lists together.
    void onSelected(const List& chosen, List& other);

    const Ref<TaskDescriptionCanvas> _taskDescriptionCanvas = make<TaskDescriptionCanvas>();
    Ref<Image> _mainTitle;
    Ref<Image> _sideTitle;
    Ref<List> _lstMainTask;
    Ref<List> _lstBranchTask;
};

}
