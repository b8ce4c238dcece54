/*
 * Builds a small menu from a table of captions and actions, and reports the chosen action to its
 * listener. Showing it starts a watch for taps beside it, and hiding it ends that watch.
 */
#include "modules/chat/ChatUserOperate.h"

#include "core/ResourceManager.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

struct Entry {
    const char* labelKey;
    const char* action;
};
constexpr Entry entries[] = {{"chat-siliao", "PrivateChat"}, {"chat-jiahaoyou", "BeFriend"}, {"chat-qiecuo", "PK"}};

}

ChatUserOperate::ChatUserOperate() {
    setSize(120, 150);
    setVisible(false);
}

void ChatUserOperate::initialize() {
    double y = 3;
    for (const Entry& entry : entries) {
        const auto choose = [this, action = entry.action] {
            // Hides first, so the menu is closed and its watch stopped before a listener acts.
            hide();
            dispatchEventWith("OperateUser", action);
        };
        const auto button = make<CustomButton>();
        button->setLabel(text(entry.labelKey));
        button->setFormat(textFormat(26, 0xFFFFFF, {.bold = true}));
        button->setSize(width(), 48);
        button->addEventListener("triggered", this, choose);
        put(*this, button, 0, y);
        // The buttons begin at 3, 51 and 99, so the last ends at 147 within the height of 150.
        y += button->height();
    }
}

void ChatUserOperate::show() {
    setVisible(true);
    _tapBeside->start(stage());
}

void ChatUserOperate::hide() {
    setVisible(false);
    _tapBeside->stop();
}

// The watch was started on the stage, so it must stop when the menu leaves it, even if nothing was
// tapped.
void ChatUserOperate::onRemovedFromStage() {
    hide();
    BaseAlert::onRemovedFromStage();
}

}
