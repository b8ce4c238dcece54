#pragma once

#include "core/ModuleManager.h"

namespace game {

/// Something that one feature asks of another, which it cannot see: an event on the module of that name.
struct ModuleEvent {
    const char* module;
    const char* name;

    operator std::string_view() const { return name; }

    /// Tells the module, if there is one. A module that does not listen would swallow a player's tap, so the log says
    /// it.
    void send(const Value& data = {}) const {
        Module* const target = ModuleManager::getModuleByName(module);
        if (!target)
            return;
        if (!target->hasEventListener(name))
            log(std::string(module) + " does not listen to " + name);
        target->dispatchEventWith(name, data);
    }
};

/// What a feature has to listen to on its module once it is built:
///
///     owner()->addEventListener(ModuleEvents::OPEN_CHAT, this, &ChatController::onOpen);
struct ModuleEvents {
    /// From the city's chat strip and button: the chat opens over everything instead of as a window.
    static constexpr ModuleEvent OPEN_CHAT{"chat", "Open"};
    /// The player says {msg, channelID} on a channel of `ChatContentData`.
    static constexpr ModuleEvent SAY{"chat", "Say"};
    /// The player with this name is the one to whom private lines go from now on; an open chat turns to them.
    static constexpr ModuleEvent PRIVATE_CHAT{"chat", "SetPrivateChatName"};
    /// The dungeon room whose members hear the room's lines: its id, or an empty text when the player has left it.
    static constexpr ModuleEvent ROOM_CHAT{"chat", "SetRoomID"};

    /// Goes where one of the `CityKeys` leads.
    static constexpr ModuleEvent GO_TO{"scene", "GoTo"};
    /// What waits behind an entry of the navigation bar: {name, flag}, see `CityKeys` and `NavitionData`.
    static constexpr ModuleEvent MARK_ENTRY{"scene", "UpdateNavition"};
    /// How another button of the city looks: {name, badge, isGlowing, isVisible}, where the name is its key. What is
    /// left out stays.
    static constexpr ModuleEvent MARK_BUTTON{"scene", "UpdateButton"};
    /// Music or effects were switched.
    static constexpr ModuleEvent SETTINGS_CHANGED{"scene", "SettingChange"};
    /// The guide has shown what a level has opened: the key of a gate.
    static constexpr ModuleEvent GUIDE_COMPLETED{"scene", "GuideActionComplete"};
    /// The time of day, after each heartbeat.
    static constexpr ModuleEvent UPDATE_TIME{"scene", "UpdateTime"};
    /// From the player panel: the player wants to buy stamina.
    static constexpr ModuleEvent BUY_ORDER{"map", "BuyOrder"};

    /// The mark on the activities hub's tab for a feature: {module, status}, with 1 while something waits there.
    static constexpr ModuleEvent MARK_ACTIVITY{"activities", "updateActivitiesFlag"};

    /// Plays the stored battle with the given key.
    static constexpr ModuleEvent REPORT{"battle", "Report"};
    /// A feature asks for a stored battle by a message of its own: true before it does, and false when nothing will
    /// come.
    static constexpr ModuleEvent EXPECT_REPORT{"battle", "ExpectReport"};
    /// Goes on with the battle that the server holds for the player.
    static constexpr ModuleEvent RELOAD{"battle", "Reload"};
    /// The line is lost in a battle: it ends without a result.
    static constexpr ModuleEvent CLOSE_BATTLE{"battle", "CloseBattle"};
    /// The player follows a hint that lies over the result: the battle ends as with its own button.
    static constexpr ModuleEvent CLOSE_RESULT{"battle", "CloseResult"};

    /// The line is lost in a room: nothing is sent, and the room is left.
    static constexpr ModuleEvent LEAVE_DUNGEON_ROOM{"copy", "LeaveRoom"};
    static constexpr ModuleEvent LEAVE_ARENA_ROOM{"arena", "LeaveRoom"};
    /// A battle that began in the room is being resumed: the room waits for its "BattleFinish".
    static constexpr ModuleEvent RESUME_DUNGEON_BATTLE{"copy", "ResumeBattle"};
    static constexpr ModuleEvent RESUME_ARENA_BATTLE{"arena", "ResumeBattle"};

    /// The player is busy on the world map or in a room: no invitations meanwhile. Back in the city they are taken
    /// again.
    static constexpr ModuleEvent HOLD_INVITATIONS{"copy", "onRemoveBeInviteResult"};
    static constexpr ModuleEvent TAKE_INVITATIONS{"copy", "againBeInviteResult"};

    /// Makes a room for {copy_id, room_pass}, which may be a treasure cave; joins the one that {room_id, room_pass,
    /// copy_id} names.
    static constexpr ModuleEvent MAKE_DUNGEON_ROOM{"copy", "createCopyRoomRequest"};
    static constexpr ModuleEvent JOIN_DUNGEON_ROOM{"copy", "findCopyRoomRequest"};
    /// After a victory: the player draws from the rewards that the server has told last, over whatever is on screen.
    static constexpr ModuleEvent DRAW_CARDS{"copy", "DrawCards"};
    /// The player accepts an invitation, a `RoomInviteVO`. Unless he is bound in an arena's room he goes there: to an
    /// arena's room (without a `roomCode`) by the arena itself, to any other by `JOIN_DUNGEON_ROOM`.
    static constexpr ModuleEvent FOLLOW_INVITATION{"arena", "isMatching"};

    /// Makes an arena's room for {room_name, room_pass, mode, match}.
    static constexpr ModuleEvent MAKE_ARENA_ROOM{"arena", "createArenaRoomRequest"};
    /// Opens the ranking over the encounter arena, which is on screen.
    static constexpr ModuleEvent SHOW_ARENA_RANKING{"arena", "openArenaRank"};

    /// Shares {stype, content} on the micro-blog.
    static constexpr ModuleEvent SHARE_MICRO_BLOG{"shop", "shareMicroBlog"};
    /// An account of the micro-blog service with this number was bound while the shop is open: it offers to share.
    static constexpr ModuleEvent MICRO_BLOG_BOUND{"shop", "MicroBlogBound"};
    /// A setting was stored by another feature: the window follows.
    static constexpr ModuleEvent SETTINGS_STORED{"setting", "SettingsStored"};
    /// Opens the assistant's web page.
    static constexpr ModuleEvent SHOW_ASSISTANT{"setting", "ShowAssistant"};
    /// A gate of the city has opened: the guide plays the chapter with the given number.
    static constexpr ModuleEvent GUIDE_CHAPTER{"NewGuide", "Action"};
};

/// Rooms in which a battle can have been interrupted. The start-up opens the module, and asks its model for the service
/// that leads back into the room.
struct ResumableRoom {
    /// What the player's `fight_flag` says.
    int fightFlag;
    const char* service;
    ModuleEvent resume;
};
constexpr ResumableRoom resumableRooms[] = {{1, "FindArenaRoom", ModuleEvents::RESUME_ARENA_BATTLE},
                                            {3, "join_room", ModuleEvents::RESUME_DUNGEON_BATTLE},
                                            {7, "join_cangb", ModuleEvents::RESUME_DUNGEON_BATTLE}};

}
