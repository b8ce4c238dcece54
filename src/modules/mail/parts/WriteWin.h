#pragma once

#include "engine/controls/TextInput.h"
#include "engine/lists/PickerList.h"
#include "ui/windows/Popup.h"

namespace game {

/// A letter that the player writes. It begins empty each time. Event: "sendMailEvent" with {name, title, content}; the
/// window stays until the server has taken the letter.
class WriteWin : public Popup {
public:
    WriteWin() : Popup(POPUP_TWO) {}

    /// Whom the player may choose: each has a `nick_name`.
    void setFriList(const Ref<Array>& friends);
    void setNameInput(const std::string& name) { _name->setText(name); }
    /// Empties all fields.
    void init();
    /// This letter is the one that the window waits for.
    bool isSending(const Value& letter) const;

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    Ref<TextInput> addInput(const Ref<TextInput>& input, const char* name, const Rectangle& area);
    void onChosen();
    void send();

    const Ref<Collection> _friends = make<Collection>();
    Value _sent;
    Ref<TextInput> _title;
    Ref<TextInput> _name;
    Ref<TextInput> _content;
    Ref<PickerList> _picker;
};

}
