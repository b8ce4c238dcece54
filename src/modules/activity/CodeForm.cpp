/*
 * Lays out a field for the code, a button and two links. The field's own "enter" and the button
 * lead to the same method, which sends the code on unless it is empty.
 */
#include "modules/activity/CodeForm.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/windows/WebCanvas.h"

namespace game {

void CodeForm::initialize() {
    putLabel(*this, {24, 0xFFFF00}, text("activity_input"), 0, 12);
    _code->setName("exchangeCode");
    put(*this, _code, 0, 55);
    _code->setFormat(textFormat(30));
    _code->setSize(430, 60);
    _code->addEventListener("enter", this, &CodeForm::enter);
    putButton(*this, CustomButton::BLUE80, text("activity_lingqu"), 450, 45, {this, &CodeForm::enter});
    putLink("activity_exchange_link1", "facebook", 160);
    putLink("activity_exchange_link2", "twitter", 250);
}

void CodeForm::putLink(const char* key, const char* link, double y) {
    const std::string address = DataManager::getLinkByName(link);
    const Ref<CustomLabel> line = putLabel(*this, {24}, {}, 0, y, 600);
    line->setMarkup(true);
    line->setText(text(key, HtmlTranslator::toUnderline(address)));
    // The listener has its own copy of the address, but only a bare pointer to the label: a
    // counted reference would let the label keep itself alive through its own listener.
    line->addEventListener(TouchEvent::type, this, [line = line.get(), address](TouchEvent& event) {
        // Counts as a tap only if the touch ends over the line, so sliding off it cancels.
        if (event.getTouch(line, TouchPhase::Ended) && line->isUnder(event.touch))
            WebCanvas::show(address);
    });
}

void CodeForm::enter() {
    // Emptiness is all that is checked here; the text goes out untrimmed.
    if (_code->text().empty())
        CustomAlert::show(text("activity_rechargeno"));
    else
        dispatchEventWith("enter", _code->text());
}

}
