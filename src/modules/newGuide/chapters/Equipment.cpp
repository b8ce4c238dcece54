#include "core/CustomPopUpManager.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"
#include "modules/role/RoleModule.h"
#include "modules/task/TaskModule.h"

namespace game::script {

namespace {

/// The first cell of the bag, if there is something to put on.
ListCell* firstEquipment() {
    ListCell* const cell = view<RoleModule>()->roleItemCanvas()->listAllItem()->cellAt(0);
    const Ref<RoleItemData> item = cell ? cell->data().as<RoleItemData>() : nullptr;
    return item && item->item_id != 0 && item->item_type == ItemData::EQUIPMENT ? cell : nullptr;
}

/// That of a piece which was not put on still lies over the window.
void closeDetail() {
    CustomPopUpManager::removePopUpsOf(view<RoleModule>());
}

}

/// The player collects the reward of a task and puts on what was in it.
Chapter equipment() {
    const auto bag = in<RoleModule>(&RoleView::roleItemCanvas);
    const auto detail = in<RoleModule>(&RoleView::equipDetail);
    // Dark around it: the next reward would look as if it could be collected now.
    const Frame wayOut{.place = in<TaskModule>(&Window::closeButton), .arrow = Arrow::Up};
    return {.number = 15000,
            .next = 16000,
            .steps = {
                {.number = 15000, .frame = barEntry(TASKS), .until = {wentThere()}},
                {.number = 15001,
                 .frame = {.place = [] { return view<TaskModule>()->taskDescriptionCanvas()->btnTaskReward(); }},
                 .until = {on(view<TaskModule>, "getTaskReawardRequest")},
                 .otherwise = 15003,
                 .report = 10037},
                // The tap closes what was received, unless nobody heard of that.
                {.number = 15002,
                 .touches = Touches::All,
                 .until = {tap(), refused(model<TaskModule>, 15003)},
                 .report = 10038},
                {.number = 15003, .frame = wayOut, .until = {closed<TaskModule>()}, .otherwise = 15004},

                {.number = 15004, .frame = barEntry(CHARACTER), .until = {wentThere()}, .report = 10039},
                {.number = 15005,
                 .frame = {.place = firstEquipment},
                 .until = {on(bag, "SetUpEquip", 15007), on(bag, "SelectedItem")},
                 .otherwise = 15008},
                {.number = 15006,
                 .frame = {.place = [] { return view<RoleModule>()->equipDetail()->btnUse(); }, .shade = 0},
                 .until = {on(detail, "SetUpEquip")}},
                {.number = 15007, .says = nina("guide-talk1049"), .until = {tap()}},
                {.number = 15008,
                 .does = {closeDetail},
                 .frame = closeButton<RoleModule>(),
                 .until = {closed<RoleModule>()}},
            }};
}

}
