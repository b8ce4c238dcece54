/*
 * Shows the chosen task in two boxes, goal above and reward below. setData() only stores the task
 * and marks the data invalid; draw() then fills the parts and decides which buttons can be used.
 * The buttons send events upwards, and go() also follows the task's link.
 */
#include "modules/task/parts/TaskDescriptionCanvas.h"

#include "engine/lists/LinearLayout.h"
#include "modules/task/TaskGoto.h"
#include "modules/task/TaskRecords.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr Lettering heading = {24, 0xFFD65C, {.bold = true}};
constexpr double margin = 18;
constexpr double buttonWidth = 130;

}

void TaskDescriptionCanvas::initialize() {
    addGoal();
    addReward();
}

void TaskDescriptionCanvas::addGoal() {
    const auto box = put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, width(), 240});
    putLabel(*box, heading, text("task_target"), margin, 14);
    _goal = putLabel(*box, {24, 0x66FF00}, {}, margin, 50);
    _btnGo = putButton(*box, CustomButton::YELLOW48, text("task_goto"), width() - margin - buttonWidth, 24,
                       {this, &TaskDescriptionCanvas::go});
    _btnGo->setWidth(buttonWidth);
    _btnGo->setName("btnGoto");
    const auto paper = put(*box, make<Panel>(), {margin, 92, width() - 2 * margin, 130});
    _description = put(*paper, make<ScrollText>(), 14, 12);
    _description->setSize(paper->width() - 28, paper->height() - 24);
    _description->setFormat(textFormat(22));
}

// This box starts 12 below the goal's and is 284 high. The list ends at 32 + 194 = 226, just where
// the button begins.
void TaskDescriptionCanvas::addReward() {
    const auto box = put(*this, make<Panel>(Panel::PANEL_TWO), {0, 252, width(), height() - 252});
    putLabel(*box, heading, text("task_reward"), margin, 14);
    _casTaskReward =
        putList<BaseAwardItemRenderer>(*box, make<HorizontalLayout>(5), {margin, 32, width() - 2 * margin, 194});
    _casTaskReward->setScrollBarDisplay(ScrollBarDisplay::None);
    _btnTaskReward = putButton(*box, CustomButton::BLUE48, text("task_getReward"), centered(width(), buttonWidth),
                               box->height() - 58, {this, &TaskDescriptionCanvas::getReward});
    _btnTaskReward->setWidth(buttonWidth);
    _btnTaskReward->setName("btnTaskReward");
}

void TaskDescriptionCanvas::setData(const Ref<TaskData>& task) {
    if (_task == task)
        return;
    _task = task;
    invalidate(Invalid::Data);
}

// Also handles the case of no task: the texts and the list become empty, the way there is hidden
// and the reward button disabled.
void TaskDescriptionCanvas::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    _goal->setText(_task ? _task->target_detail : "");
    // Needs the new text in place. The goal may reach up to a margin before the button: 448 - 18 -
    // 18 = 412.
    shrinkToFit(*_goal, _btnGo->x() - _goal->x() - margin);
    _description->setText(_task ? _task->task_desc : "");
    _btnGo->setVisible(_task && !_task->task_goto.empty());
    _btnTaskReward->setEnabled(_task && _task->task_status == TaskVO::FINISHED);
    _casTaskReward->setDataProvider(_task && _task->task_reward ? make<Collection>(_task->task_reward->items)
                                                                : nullptr);
}

// Reads _task without a check, relying on draw() to enable the button only for a finished task.
void TaskDescriptionCanvas::getReward() {
    dispatchEventWith("getTaskReward", Value::dictionary({{"task_id", _task->task_id}, {"task_type", 0}}));
}

void TaskDescriptionCanvas::go() {
    // Copied first, so the link no longer depends on _task once the listeners of "hideTaskView"
    // have run.
    const std::string link = _task->task_goto;
    dispatchEventWith("hideTaskView");
    TaskGoto::go(link);
}

}
