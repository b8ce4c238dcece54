/*
 * Builds a row from stacked skins, a name and a mark, and fills it from a task. The selected skin
 * covers the normal one, so selection only switches the upper skin. Derived rows can replace the
 * creation steps, but show() needs the label and the mark to exist.
 */
#include "ui/lists/TaskListItemRenderer.h"

#include "data/records/Social.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr std::int32_t rewardWaits = 2;

}

void TaskListItemRenderer::initialize() {
    // The panel is opaque; over the skins it would hide which row is selected.
    createPanel();
    _imgNormalSkin = addSkin("task/item-default-skin");
    _imgSelectedSkin = addSkin("task/item-selected-up-skin");
    createCustomLabel();
    _imgFinish = putPicture(*this, "task/ling", "modulesUI");
    _imgFinish->setPosition(width() - _imgFinish->width() - 5, 5);
}

Ref<SlicedImage> TaskListItemRenderer::addSkin(const char* name) {
    const Ref<Texture> texture = getTexture(name, "modulesUI");
    auto skin = make<SlicedImage>(SlicedTexture::grid(texture, {15, 0, 20, 48}));
    skin->setSize(width(), height());
    addChild(skin);
    return skin;
}

void TaskListItemRenderer::createPanel() {
    _panelTask = make<Panel>();
    _panelTask->setSize(width(), height());
    addChild(_panelTask);
}

void TaskListItemRenderer::createCustomLabel() {
    _lblTaskName = make<CustomLabel>(CustomLabel::FONT24);
    _lblTaskName->setX(25);
    addChild(_lblTaskName);
}

void TaskListItemRenderer::commitData() {
    const Ref<TaskData> task = data().as<TaskData>();
    // Without a task the row is empty and unmarked.
    show(task ? task->task_name : "", task && task->task_status == rewardWaits);
}

void TaskListItemRenderer::show(const std::string& name, bool isMarked) {
    _lblTaskName->setText(name);
    // Unmarked, a 280 wide row leaves 270 - 25 - 5 = 240 for the name; marked, the name must end 5
    // before the mark.
    shrinkToFit(*_lblTaskName, (isMarked ? _imgFinish->x() : width() - 10) - _lblTaskName->x() - 5);
    _lblTaskName->setY(centered(height(), _lblTaskName->height() * _lblTaskName->scaleY()));
    _imgFinish->setVisible(isMarked);
}

}
