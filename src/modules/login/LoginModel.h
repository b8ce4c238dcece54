#pragma once

#include "engine/lists/Collection.h"
#include "platform/ListDownload.h"
#include "platform/PlatformManager.h"
#include "server/ServerModel.h"

namespace game {

/// Knows the game servers, and takes a player whom one of them has let in to character creation or into the game.
///
/// Events: "ChannelChanged" when another server is chosen or its name has come, "LoginSuccess" when the account is let
/// in, "LoginFail" when it is not, "CharacterCreated" when the login screen is back from the creation and waits.
class LoginModel : public ServerModel {
public:
    void initialize() override;

    /// The servers as `ChannelData`, in the order of the list. Empty until the list is there.
    const Ref<Collection>& channels() const { return _channels; }
    /// Null when the list has none.
    Ref<ChannelData> getChannelByID(int id) const;
    /// Where the player was last, as the list has it now; null for a new player.
    Ref<ChannelData> lastChannel() const;
    void chooseChannel(Ref<ChannelData> channel);

private:
    void loadLists();
    void loadTips();
    void onChannelList(const XmlElement& list);
    /// The same server as the list has it now; as it is while the list has none.
    Ref<ChannelData> renewed(const Ref<ChannelData>& channel) const;

    void onLoginFailed();
    void onConnected();
    /// The reply to the login of developers' builds.
    void onLogin(const Value& reply);
    void doLoginResult();
    void rememberAccount();
    void refuse(const char* textKey);
    void createCharacter();
    void onCharacterCreated();
    /// The character may be there, and only the answer is not: another login tells.
    void onCreationUnanswered();
    void leaveCreation();
    void logInAgain();
    void enterGame();

    const Ref<Collection> _channels = make<Collection>();
    Ref<ListDownload> _channelList;
    bool _isCharacterUnknown = false;
};

}
