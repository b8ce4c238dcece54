/*
 * Offers clipboard actions as a row of buttons that pass a key to `Keyboard`. The constructor
 * fills `_keys` and the labels in the same order, since `onTriggered` finds the key by the
 * button's index.
 */
#include "engine/controls/EditMenu.h"

#include "engine/controls/PopUpManager.h"

namespace engine {

namespace {

constexpr double distance = 8;

EditMenu::Captions& currentCaptions() {
    static EditMenu::Captions captions;
    return captions;
}

}

void EditMenu::setCaptions(Captions captions) {
    currentCaptions() = std::move(captions);
}

EditMenu::EditMenu(bool isMasked) : ButtonRow(Direction::Horizontal, buttonStyle) {
    using enum Keyboard::Key;
    const Captions& captions = currentCaptions();
    if (isMasked) {
        _keys = {SelectAll, Paste};
        setLabels({captions.selectAll, captions.paste});
    } else {
        _keys = {SelectAll, Cut, Copy, Paste};
        setLabels({captions.selectAll, captions.cut, captions.copy, captions.paste});
    }
}

void EditMenu::openAt(const Rectangle& area) {
    PopUpManager::add(Ref<EditMenu>(this), {.isModal = false, .isCentered = false, .overlay = {}});
    if (!isOnStage())
        return;
    // The position depends on the menu's size, which must be known now and not at the next frame.
    validate();
    // With a height of 40, an area at y = 100 puts the menu at 52; one at y = 30 would give -18,
    // so it goes below.
    const double above = area.y - distance - height();
    setPosition(std::clamp(area.center().x - width() / 2, 0.0, std::max(0.0, stage()->stageWidth() - width())),
                above >= 0 ? above : area.bottom() + distance);
}

void EditMenu::onTriggered(std::size_t index) {
    // Leaving the parent may release the last other reference while this method still runs.
    const Ref<EditMenu> keepAlive(this);
    const Keyboard::Key key = _keys[index];
    // What is selected is usually wanted for something.
    if (key != Keyboard::Key::SelectAll)
        removeFromParent();
    Keyboard::key(key);
}

}
