/*
 * Shows text fields with different limits and looks, and a label that tells what happens to the
 * first one. putField puts a heading, places the field 24 below it and hands it back for the
 * settings that differ. The first field gets the focus last, when its listeners are in place and
 * can hear it.
 */
#include "engine/controls/TextInput.h"
#include "gallery/Pages.h"

namespace gallery {

void showInput(Page& page) {
    const auto putField = [&page](double x, double y, const char* name, const Ref<TextInput>& input) {
        page.note(x, y, name);
        TextInput* const field = page.put(x, y + 24, input);
        field->setWidth(360);
        return field;
    };

    TextInput* const first = putField(0, 0, "Any text", make<TextInput>("北门 Northern Gate"));
    first->setName("any text");

    TextInput* const empty = putField(400, 0, "Empty", make<TextInput>());
    empty->setPrompt("Your name");

    TextInput* const digits = putField(0, 100, "Four digits at most", make<TextInput>("2048"));
    digits->setAllowedCharacters("0-9");
    digits->setMaxLength(4);

    putField(400, 100, "Hidden", make<TextInput>("dragon"))->setPassword(true);
    putField(0, 200, "Switched off", make<TextInput>("Not now"))->setEnabled(false);

    // A text area passes as a text input and so goes through the same helper; its width of 360 is
    // replaced by 760 below.
    TextInput* const area = putField(0, 300, "Several lines", make<TextArea>());
    area->setText("Bring three lamps.\n带三盏灯。\n\nThe text scrolls when it grows longer than the field.");
    area->setSize(760, 160);

    page.note(0, 510, "What the first field says");
    Label* const heard = page.put(0, 534, make<Label>());
    // One listener for each event, with its own copy of the name: a change to "fox" shows "change:
    // fox".
    for (const char* type : {"focusIn", "focusOut", "change", "enter"})
        first->addEventListener(type,
                                [heard, first, type] { heard->setText(std::string(type) + ": " + first->text()); });
    first->setFocus();
}

}
