/*
 * Shows the name of a class, and a mark while one of its achievements has a reward to collect.
 */
#include "modules/achievement/parts/AchClassListItemRenderer.h"

#include "modules/achievement/AchievementRecords.h"
#include "ui/controls/Centering.h"

namespace game {

void AchClassListItemRenderer::initialize() {
    TaskListItemRenderer::initialize();
    _lblTaskName->setTextFormat(24, 0xFFFFFF, {.bold = true});
    _imgFinish->setX(4);
}

void AchClassListItemRenderer::commitData() {
    constexpr double markWidth = 44;
    const auto one = data().as<AchieveClassInfoVO>();
    _lblTaskName->setText(one ? one->ach_class_name : "");
    // Both sides give up the width of the mark, so the room for the name is symmetrical: 240 - 2 *
    // 44 leaves 152.
    fitIn(*_lblTaskName, {markWidth, 0, width() - 2 * markWidth, height()});
    _imgFinish->setVisible(one && one->isAnyReached());
}

}
