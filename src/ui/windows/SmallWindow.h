#pragma once

#include "ui/windows/Window.h"

namespace game {

/// A window in the frame of a pop-up, for features that need little room.
class SmallWindow : public Window {
public:
    /// The title is the name of its picture.
    explicit SmallWindow(std::string title = {}) : _title(std::move(title)) {}

protected:
    void initialize() override;

private:
    const std::string _title;
};

}
