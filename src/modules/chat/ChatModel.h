#pragma once

#include "data/records/Chat.h"
#include "engine/lists/Collection.h"
#include "server/ServerModel.h"

#include <map>

namespace game {

/// To whom the lines go that are not for everybody; empty for nobody.
struct ChatChannelData {
    /// A player's name.
    std::string priChatName;
    /// As the server names the group of players in a dungeon room.
    std::string roomID;
};

/// Keeps the latest lines of each channel, all of them `ChatContentData`.
///
/// Events: "updateChatText" with each new line, "updateCenterBroadCastText" with the text of a system line,
/// "UpdatePrivateChatName" and "UpdateRoomID" when lines go to somebody else.
class ChatModel : public ServerModel {
public:
    static constexpr int MAX_LENGTH = 100;

    void initialize() override;

    /// Sends what the player says. It is shown when the server tells it to everybody.
    void talking(const std::string& msg, int channelId);
    /// Puts a line of the client's own into a channel.
    void warn(int channelId, const std::string& textKey);

    const ChatChannelData& channelData() const { return _channelData; }
    void setPrivateChatName(const std::string& name);
    void setRoomID(const std::string& room);

    const Ref<Collection>& allContent() const { return _allContent; }
    /// The lines of the world, the guild, the room, or the private ones.
    const Ref<Collection>& contentOf(int channelId) const { return _contents.at(channelId); }

private:
    void onLine(const Ref<ChatContentData>& line);
    void onSignedInElsewhere(const Value& notice);
    void onMicroBlogBound(const Value& notice);
    static void keep(Collection& lines, const Ref<ChatContentData>& line);

    ChatChannelData _channelData;
    const Ref<Collection> _allContent = make<Collection>();
    const std::map<int, Ref<Collection>> _contents = {{ChatContentData::WORLD, make<Collection>()},
                                                      {ChatContentData::FAMILY, make<Collection>()},
                                                      {ChatContentData::PRIVATE, make<Collection>()},
                                                      {ChatContentData::ROOM, make<Collection>()}};
};

}
