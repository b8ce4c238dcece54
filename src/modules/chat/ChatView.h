#pragma once

#include "engine/controls/TextInput.h"
#include "engine/lists/List.h"
#include "engine/time/Clock.h"
#include "modules/chat/ChatModel.h"
#include "modules/chat/ChatUserOperate.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Window.h"

namespace game {

/// The lines of the chosen channel, and a field to say something on it. The city opens it over everything as a pop-up,
/// all others as a window.
///
/// Events: "talking" with {msg, channelID}; "BeFriend" with a player's name.
class ChatView : public ViewOf<Window, ChatModel> {
public:
    static constexpr std::size_t LONGEST_LINE = 48;
    static constexpr double SECONDS_BETWEEN_LINES = 3;

    void showNewest();
    /// Private lines go to somebody else now.
    void turnToPrivateChat();

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onClose() override;
    void onTabBarChange() override;

private:
    void addList();
    void addInput();
    void showTarget();
    /// What the player has to do before anybody could hear a line, as a text key; null when somebody can.
    const char* missingTarget(int channelId) const;
    void send();

    void onShowUser(Event& event, const Value& user);
    void onShowItem(const Ref<ChatContentData>& line);
    void onOperateUser(Event& event, const Value& action);

    Ref<List> _list;
    Ref<CustomLabel> _target;
    Ref<TextInput> _input;
    const Ref<ChatUserOperate> _userOperate = make<ChatUserOperate>();
    /// Runs after each line: nothing is sent meanwhile.
    Ref<DelayedCall> _pause;
};

}
