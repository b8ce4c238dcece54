/*
 * Collects a title, a receiver and a text, and hands them out as an event. The picker only copies
 * a friend's name into the name field, where the player may also type one. What was handed out
 * stays in _sent, and isSending compares a confirmed letter with it, so that the owner knows
 * whether to close the window. init forgets both the input and _sent.
 */
#include "modules/mail/parts/WriteWin.h"

#include "core/ResourceManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double margin = 40;
constexpr double fieldLeft = 165;
constexpr double fieldWidth = 200;
constexpr std::size_t longestTitle = 10;
constexpr std::size_t longestContent = 500;

}

void WriteWin::initialize() {
    Popup::initialize();
    putLabel(*this, {24}, text("mail_theme"), margin, 42);
    _title = addInput(make<TextInput>(), "title", {fieldLeft, 32, fieldWidth, 50});
    _title->setMaxLength(longestTitle);
    putLabel(*this, {24}, text("mail_receiveName"), margin, 102);
    _name = addInput(make<TextInput>(), "name", {fieldLeft, 92, fieldWidth, 50});
    _content = addInput(make<TextArea>(), "content", {margin, 152, width() - 2 * margin, height() - 152 - 90});
    _content->setMaxLength(longestContent);

    _picker = put(*this, make<PickerList>(), fieldLeft + fieldWidth + 10, 98);
    _picker->setWidth(width() - margin - _picker->x());
    _picker->setLabelField("nick_name");
    _picker->setPrompt(text("friendShip_friendlist"));
    // The collection lasts as long as the window, so friends that came before the window was built
    // are already in it.
    _picker->setDataProvider(_friends);
    _picker->addEventListener("change", this, &WriteWin::onChosen);

    const Ref<CustomButton> send = putButton(*this, CustomButton::BLUE48, text("mail_send"), {this, &WriteWin::send});
    send->setWidth(150);
    send->setPosition(centered(width(), 150), height() - 72);
    init();
}

Ref<TextInput> WriteWin::addInput(const Ref<TextInput>& input, const char* name, const Rectangle& area) {
    input->setName(name);
    input->setSize(area.width, area.height);
    return put(*this, input, area.x, area.y);
}

void WriteWin::onRemovedFromStage() {
    // Forgets _sent as well, so that an answer that comes after closing matches nothing.
    init();
    Popup::onRemovedFromStage();
}

void WriteWin::setFriList(const Ref<Array>& friends) {
    // No list at all counts as an empty one.
    _friends->setItems(friends ? friends->items : std::vector<Value>());
}

void WriteWin::init() {
    _sent = {};
    // The owner may call this before the window was first shown, when there are no fields yet.
    if (!isInitialized())
        return;
    // The title alone starts with a ready text, which the player may replace.
    _title->setText(text("mail_playerMail"));
    for (const Ref<TextInput>& input : {_name, _content})
        input->setText({});
    _picker->setSelectedIndex(-1);
}

void WriteWin::onChosen() {
    // Clearing the picker leaves no item; the name in the field then stays as it is.
    if (const Value& friendly = _picker->selectedItem(); !friendly.isNull())
        setNameInput(friendly["nick_name"].toText());
}

// False before anything was sent and after init. A letter with the same name and title but another
// content does not match.
bool WriteWin::isSending(const Value& letter) const {
    // By its words: a second tap on Send has made another record of the same letter.
    return !_sent.isNull() && std::ranges::all_of(std::array{"name", "title", "content"},
                                                  [&](const char* field) { return _sent[field] == letter[field]; });
}

void WriteWin::send() {
    const std::pair<TextInput*, const char*> needed[] = {
        {_title.get(), "mail_sendAlert1"}, {_name.get(), "mail_sendAlert2"}, {_content.get(), "mail_sendAlert3"}};
    // Only the first empty field, in the order title, name, content, is reported, and nothing is
    // sent.
    for (const auto& [input, reminder] : needed)
        if (input->text().empty()) {
            CustomAlert::show(text(reminder));
            return;
        }
    // Kept before the event goes out, so that an answer finds something to be compared with.
    _sent = Value::dictionary({{"name", _name->text()}, {"title", _title->text()}, {"content", _content->text()}});
    dispatchEventWith("sendMailEvent", _sent);
}

}
