/*
 * Tells when a step lets the player touch something and which step follows another within a
 * chapter.
 */
#include "modules/newGuide/script/Step.h"

namespace game::script {

bool Step::isOperable() const {
    return touches == Touches::All || (touches == Touches::Framed && frame.place && !says.text);
}

std::vector<Step> operator+(std::vector<Step> first, const std::vector<Step>& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

const Step* Chapter::find(int step) const {
    const auto found = std::ranges::find(steps, step, &Step::number);
    return found == steps.end() ? nullptr : &*found;
}

const Step* Chapter::after(const Step& step) const {
    // Counts on the step being an element of this chapter's own vector; a copy would lead astray.
    const Step* const next = &step + 1;
    return next == steps.data() + steps.size() ? nullptr : next;
}

int Chapter::wayFrom(const Step& step, int next) const {
    // The cue's choice goes before the step's, and both before the order of the list: 0, 0 and a
    // step 7 below give 7.
    if (next == 0)
        next = step.next;
    if (next != 0)
        return next;
    const Step* const below = after(step);
    return below ? below->number : CHAPTER_END;
}

}
