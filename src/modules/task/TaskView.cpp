/*
 * Shows two lists of tasks that share a single selection, and passes the chosen task to the
 * description beside them. When the model has new tasks, fillTaskList() first lays the lists out
 * for the new counts and then selects a task, which reaches the description through onSelected().
 */
#include "modules/task/TaskView.h"

#include "engine/lists/LinearLayout.h"
#include "ui/controls/Parts.h"
#include "ui/lists/TaskListItemRenderer.h"

namespace game {

namespace {

constexpr double left = 32;
constexpr double top = 76;
constexpr double bottom = 612;
constexpr double rowGap = 6;
constexpr double titleHeight = 44;

// Null when there is no first task. The pointer owns nothing, so it is good only while the task is
// held elsewhere.
const TaskData* firstOf(const Collection& tasks) {
    return tasks.get(0).as<TaskData>().get();
}

}

void TaskView::initialize() {
    Window::initialize();
    _mainTitle = putPicture(*this, "task/txt-main", "modulesUI", left);
    _sideTitle = putPicture(*this, "task/txt-sub", "modulesUI", left);
    _lstMainTask = addList(model()->allMainTaskCollection());
    _lstBranchTask = addList(model()->allBranchTaskCollection());
    // Each list gets the other one as its partner. The listeners capture plain pointers, so a list
    // does not hold a reference to itself.
    for (const auto& [list, other] : {std::pair(_lstMainTask, _lstBranchTask), {_lstBranchTask, _lstMainTask}})
        list->addEventListener("change", this,
                               [this, list = list.get(), other = other.get()] { onSelected(*list, *other); });
    placeLists();

    put(*this, _taskDescriptionCanvas, 332, top);
    _taskDescriptionCanvas->setName("taskDescriptionCanvas");
    _taskDescriptionCanvas->addEventListener("getTaskReward", this, [this](Event&, const Value& task) {
        dispatchEventWith("getTaskReawardRequest", true, task);
    });
    _taskDescriptionCanvas->addEventListener("hideTaskView", this, [this] { dispatchEventWith("Close"); });
}

Ref<List> TaskView::addList(const Ref<Collection>& tasks) {
    auto list = put(*this, make<List>(), left, top);
    list->setLayout(make<VerticalLayout>(rowGap));
    list->setCellFactory([] { return make<TaskListItemRenderer>(); });
    list->setDataProvider(tasks);
    return list;
}

// The main list is as high as its rows, up to three, and the side list takes the rest. Three rows
// make 168, so the side title stands at 120 + 168 + 10 = 298 and its list runs from 342 to 612.
// Without main tasks the side title moves up to 76.
void TaskView::placeLists() {
    constexpr double rowWidth = 280;
    constexpr double rowHeight = 50;
    constexpr int mostRows = 3;
    const int count = model()->allMainTaskCollection()->length();
    const int rows = std::min(count, mostRows);
    _mainTitle->setY(top);
    _lstMainTask->setPosition(left, top + titleHeight);
    _lstMainTask->setSize(rowWidth, rows * (rowHeight + rowGap));
    const double end = rows > 0 ? _lstMainTask->y() + _lstMainTask->height() + 10 : top;
    _sideTitle->setY(end);
    _lstBranchTask->setPosition(left, end + titleHeight);
    _lstBranchTask->setSize(rowWidth, bottom - _lstBranchTask->y());

    const bool hasSideTasks = !model()->allBranchTaskCollection()->isEmpty();
    for (const Ref<DisplayObject>& part : std::initializer_list<Ref<DisplayObject>>{_mainTitle, _lstMainTask})
        part->setVisible(rows > 0);
    for (const Ref<DisplayObject>& part : std::initializer_list<Ref<DisplayObject>>{_sideTitle, _lstBranchTask})
        part->setVisible(hasSideTasks);
}

void TaskView::fillTaskList() {
    placeLists();
    const TaskData* const main = firstOf(*model()->allMainTaskCollection());
    const TaskData* const side = firstOf(*model()->allBranchTaskCollection());
    if (!main && !side)
        return _taskDescriptionCanvas->cleanDesc();
    const auto isFinished = [](const TaskData* task) { return task && task->task_status == TaskVO::FINISHED; };
    // Only the first task of each list counts. A finished main task wins over a finished side
    // task.
    const bool isSideFirst = !main || (!isFinished(main) && isFinished(side));
    (isSideFirst ? _lstBranchTask : _lstMainTask)->setSelectedIndex(0);
}

void TaskView::onSelected(const List& chosen, List& other) {
    const Ref<TaskData> task = chosen.selectedItem().as<TaskData>();
    // Clearing the other list's selection may report a change as well. That call finds no task and
    // ends here, so the two lists do not go on clearing each other.
    if (!task)
        return;
    other.setSelectedIndex(-1);
    _taskDescriptionCanvas->setData(task);
}

}
