#pragma once

#include "ui/controls/CustomLabel.h"

#include <deque>

namespace game {

/// Lets the server's announcements run past, one after another, and is seen only while one does. Battles borrow it; it
/// goes on wherever it is.
class SceneCenterBroadCastPanel : public Control {
public:
    SceneCenterBroadCastPanel();

    void addMsgToArray(const Value& text);
    void dispose() override;

protected:
    void initialize() override;

private:
    void showFirst();
    void showNext();

    std::deque<std::string> _allMsgArray;
    Ref<CustomLabel> _label;
    Ref<Tween> _run;
};

}
