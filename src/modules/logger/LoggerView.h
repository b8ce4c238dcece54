#pragma once

#include "engine/lists/List.h"
#include "ui/windows/Window.h"

namespace game {

/// Lists every message to and from the server, and every fault of the line, from the moment it is made. Closing only
/// takes it off the screen.
class LoggerView : public Window {
public:
    LoggerView();

protected:
    void initialize() override;
    void onClose() override { removeFromParent(); }

private:
    void addLine(Event& event, const Value& text);

    Ref<Collection> _lines = make<Collection>();
};

}
