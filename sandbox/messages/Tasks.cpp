/*
 * Keeps the player's task list, hands out rewards for finished tasks and pushes a notification
 * when one becomes collectable. The path runs through currentTasks, which starts the day if needed
 * and picks the tasks on show; statusOf then grades each one. Listing, collecting and announcing
 * share that selection, so a task that is not shown can be neither paid nor announced. State lives
 * in the "tasks.*" entries, with progress read from the counters that a task names.
 */
#include "sandbox/messages/Tasks.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Campaign.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

bool isIn(World& world, const char* list, const Value& task) {
    return std::ranges::count(world.state.list(list), task["task_id"]) > 0;
}

/// Whatever is to be done each day begins anew.
void beginDay(World& world) {
    if (!isNewDay(world.state, "tasks.day"))
        return;
    // A copy, since the deeds go on.
    world.state.set("tasks.morning", Value::dictionary({{"deeds", world.fill(world.state.get("deeds"))}}));
    // Main tasks stay collected for good, while daily ones and ids that no longer name a task are
    // dropped from both lists.
    for (const char* list : {"tasks.collected", "tasks.announced"})
        std::erase_if(world.state.list(list), [&](const Value& id) {
            const Dictionary* const task = world.state.find("tasks.all", "task_id", id);
            return !task || task->get("daily").toBool();
        });
}

/// One main task after the other, and a few for the day, as far as their screens are open to the player. The only way
/// to a screen stays when its reward is collected.
std::vector<Value> currentTasks(World& world) {
    constexpr int mostDaily = 4;
    beginDay(world);
    std::vector<Value> current;
    int main = 0;
    int daily = 0;
    for (const Value& task : world.state.list("tasks.all")) {
        const bool isDaily = task["daily"].toBool();
        // Collected tasks leave before the counters below move, so the next one takes the free
        // place. Of six open daily tasks the first four show; once the first is collected, the
        // fifth joins them. A collected task that "stays" is listed without using up a place.
        const bool isCollected = isIn(world, "tasks.collected", task);
        if (task["level"].toInt() > world.state.number("player.level") || (isCollected && !task["stays"].toBool()))
            continue;
        if (isCollected || (isDaily ? ++daily <= mostDaily : ++main == 1))
            current.push_back(task);
    }
    return current;
}

bool isDone(World& world, const Value& task) {
    if (const int stage = task["stage"].toInt(); stage != 0)
        return hasPassed(world, stage);
    // The deed is a path into the state, and the morning copy sits under "deeds" so that the same
    // path finds the old count. A daily task for 3 deeds that began the day at 12 is done at 15; a
    // main task counts from zero.
    const std::string deed = task["deed"].toText();
    const int before = task["daily"].toBool() ? valueAt(world.state.get("tasks.morning"), deed).toInt() : 0;
    return world.state.number(deed) - before >= task["times"].toInt();
}

enum Status { Open = 1, Finished = 2, Collected = 3 };

Status statusOf(World& world, const Value& task) {
    if (isIn(world, "tasks.collected", task))
        return Collected;
    return isDone(world, task) ? Finished : Open;
}

Value listTasks(World& world, const Value&) {
    std::vector<Value> entries;
    for (const Value& task : currentTasks(world))
        entries.push_back(Value::dictionary({{"id", task["task_id"]},
                                             {"task_id", task["task_id"]},
                                             {"task_reward", task["reward"]},
                                             {"task_type", task["daily"].toBool() ? 1 : 0},
                                             {"task_status", static_cast<int>(statusOf(world, task))}}));
    return Value::dictionary({{"mainTaskVO", Value::array(std::move(entries))}});
}

Value collect(World& world, const Value& request) {
    for (const Value& task : currentTasks(world)) {
        const Status status = statusOf(world, task);
        // A collected task that is still listed is passed over too, so asking for it again ends in
        // the refusal below and not in a second payment.
        if (status == Collected || !task["task_id"].looselyEquals(request["task_id"]))
            continue;
        if (status == Open)
            return refusal("Nearly! Do the other half as well.");
        gifts::give(world, listOf(task["reward"]));
        world.state.list("tasks.collected").push_back(task["task_id"]);
        return head(1);
    }
    return refusal("You have been paid for this already.");
}

}

void announceTasks(World& world) {
    constexpr int rewardWaits = 1;
    // On calls 15, 30 and so on the announced list is emptied first, so a finished but uncollected
    // task is pushed again in that same call.
    constexpr int beatsPerReminder = 15;
    // Clients take the mark away with the window, whatever still waits there.
    if (world.state.add("turns.tasks", 1) % beatsPerReminder == 0)
        announceTasksAgain(world);
    for (const Value& task : currentTasks(world)) {
        if (isIn(world, "tasks.announced", task) || statusOf(world, task) != Finished)
            continue;
        world.state.list("tasks.announced").push_back(task["task_id"]);
        world.push(SceneCmd::NEW_NOTIFICATION, Value::dictionary({{"type", rewardWaits}}));
    }
}

void announceTasksAgain(World& world) {
    world.state.list("tasks.announced").clear();
}

const Handlers taskMessages = {{TaskCmd::OPEN_MAIN_TASK, listTasks}, {TaskCmd::GET_REWARD, collect}};

}
