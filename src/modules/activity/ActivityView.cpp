/*
 * Holds an event board and a code form in the same place and shows one of them, depending on the
 * type of the event that the hub hands over. A typed code leaves as an event of the view.
 */
#include "modules/activity/ActivityView.h"

#include "ui/controls/Parts.h"

namespace game {

void ActivityView::initialize() {
    _panel = putPicture(*this, "activities/panel1", "modulesUI3", 20, 4);
    addChild(_event);
    put(*this, _codeForm, 300, 60);
    _codeForm->addEventListener("enter", this,
                                [this](const std::string& code) { dispatchEventWith("exchangeActiveNumEvent", code); });
}

void ActivityView::setSelectedData(const Value& event) {
    constexpr std::int32_t exchangeCode = 8;
    const auto data = event.as<ActivityListData>();
    const bool isCode = data->type == exchangeCode;
    _codeForm->setVisible(isCode);
    _event->setVisible(!isCode);
    if (!isCode)
        _event->setData(*data);
    // Has to come after setData, which decides whether the board is wide. A wide board takes the
    // panel's place.
    _panel->setVisible(isCode || !_event->isWide());
}

}
