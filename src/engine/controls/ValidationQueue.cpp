#include "engine/controls/ValidationQueue.h"

#include "engine/base/Log.h"

namespace engine {

namespace {

std::vector<Ref<Control>> waiting;

int depthOf(const DisplayObject* object) {
    int depth = 0;
    while ((object = object->parent()))
        ++depth;
    return depth;
}

}

void ValidationQueue::add(Control* control) {
    // Twice in the queue costs nothing: the second time the control is up to date.
    waiting.emplace_back(control);
}

void ValidationQueue::validate() {
    // Controls that change each other for ever must not stop the program; the rest waits for the next frame.
    for (int round = 0; !waiting.empty() && round < 10; ++round) {
        const std::vector<Ref<Control>> controls = std::exchange(waiting, {});
        std::vector<std::pair<int, Control*>> byDepth;
        for (const auto& control : controls)
            byDepth.emplace_back(depthOf(control.get()), control.get());
        std::ranges::stable_sort(byDepth, {}, &std::pair<int, Control*>::first);
        for (const auto& [depth, control] : byDepth)
            if (control->isOnStage())
                attempt([control] { control->validate(); });
    }
}

bool ValidationQueue::isEmpty() {
    return waiting.empty();
}

}
