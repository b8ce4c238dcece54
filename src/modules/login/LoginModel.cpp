/*
 * Holds the list of servers and leads a login from the connected line into the game. The list,
 * from the web or from a file, settles which server is chosen, and "ChannelChanged" tells of it.
 * Once the line is connected, doLoginResult acts on the status of the login: it refuses, opens
 * character creation or enters the game. The chosen server and the login result live in
 * PlatformManager, so they must be set there before the steps that read them.
 */
#include "modules/login/LoginModel.h"

#include "core/Edition.h"
#include "core/GameConfig.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/WebAddress.h"
#include "data/DataManager.h"
#include "engine/formats/FormatError.h"
#include "platform/AccountStore.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

/// Data that screens need before the rest of the game is loaded.
XmlElement readResource(const char* name) {
    // A missing file and one that cannot be parsed both give an empty element, so the callers
    // carry on without entries.
    const auto content = files::read(files::directories().application / GameConfig::getResourceUrl(name));
    try {
        return content ? XmlElement::parse(*content) : XmlElement();
    } catch (const FormatError& error) {
        log(std::string(name) + ": " + error.what());
        return {};
    }
}

}

void LoginModel::initialize() {
    addService("login", LoginCmd::LOGIN, &LoginModel::onLogin, {.waiting = Waiting::Hidden});
    PlatformManager::login().addEventListener("LoginFail", this, &LoginModel::onLoginFailed);
    PlatformManager::line().addEventListener("Connected", this, &LoginModel::onConnected);
    // This one is raised on the module when the game is entered; the model's own "LoginSuccess"
    // comes earlier, from rememberAccount.
    PlatformManager::line().addEventListener("EnterGame", this, [this] { owner()->dispatchEventWith("LoginSuccess"); });
    // A stored name means a named account, so a leftover guest mark is cleared.
    if (!AccountStore::get("username").isNull())
        AccountStore::set("guest", 0);
    // The server of the last time allows a login before the list is there.
    PlatformManager::channelData = toRecord<ChannelData>(AccountStore::get("channelData"));
    loadLists();
    loadTips();
}

void LoginModel::loadLists() {
    const Edition& edition = Edition::current();
    // Developers without a list server have a list of their own beside the program.
    if (GameConfig::isDebugger && edition.channelListHost.empty())
        return onChannelList(readResource("channel.xml"));
    const std::string path = "/list/" + GameConfig::os + "/" + PlatformManager::device().appVersion + "/channel.xml";
    _channelList = make<ListDownload>(webAddress(edition.channelListHost) + path,
                                      Callback<const XmlElement&>(this, &LoginModel::onChannelList));
}

void LoginModel::loadTips() {
    DataManager::analysisTipXML(readResource("loginTips.xml"));
}

void LoginModel::onChannelList(const XmlElement& list) {
    std::vector<Value> channels;
    for (const XmlElement& channel : list.children("channel"))
        channels.push_back(ChannelData::read(channel));
    _channels->setItems(std::move(channels));
    // The choice is looked up again by id, as the new entry may carry other data. A server that
    // the list no longer has gives way to the newest: with 12 entries that is number 12. An empty
    // list finds nothing and leaves the choice null.
    const Ref<ChannelData> chosen = PlatformManager::channelData;
    const Ref<ChannelData> listed = chosen ? getChannelByID(chosen->id) : nullptr;
    if (listed)
        AccountStore::set("channelData", listed->toDictionary());
    // Servers are numbered as they open, so the newest has the number that the list is long.
    chooseChannel(listed ? listed : getChannelByID(_channels->length()));
}

Ref<ChannelData> LoginModel::getChannelByID(int id) const {
    for (const Value& item : _channels->items())
        if (const Ref<ChannelData> channel = item.as<ChannelData>(); channel->id == id)
            return channel;
    return nullptr;
}

Ref<ChannelData> LoginModel::lastChannel() const {
    // The store is read and not the current choice, so picking a server in the panel does not
    // change where the player was last.
    const Ref<ChannelData> stored = toRecord<ChannelData>(AccountStore::get("channelData"));
    return stored ? renewed(stored) : nullptr;
}

Ref<ChannelData> LoginModel::renewed(const Ref<ChannelData>& channel) const {
    const Ref<ChannelData> listed = getChannelByID(channel->id);
    return listed ? listed : channel;
}

void LoginModel::chooseChannel(Ref<ChannelData> channel) {
    // Set before the event, because listeners read the choice from PlatformManager. Null is
    // allowed and means that no server is chosen.
    PlatformManager::channelData = std::move(channel);
    dispatchEventWith("ChannelChanged");
}

// rememberAccount drops the download; if the login fails after that and no list has come, it is
// fetched again. A download still held is left alone.
void LoginModel::onLoginFailed() {
    // The player is back on the login screen, where he may choose another server.
    if (!_channelList && _channels->length() == 0)
        loadLists();
    dispatchEventWith("LoginFail");
}

void LoginModel::onConnected() {
    // This comes first: a result from before may still say CREATE_CHARACTER and would open the
    // creation again, though the character may exist.
    if (_isCharacterUnknown)
        return logInAgain();
    if (PlatformManager::login().result())
        return doLoginResult();
    // The line is back, and the player has yet to log in.
    if (!GameConfig::isDebugger)
        return;
    const GameLogin::Account& account = PlatformManager::login().account();
    request("login", Value::dictionary({{"p_name", account.userName}, {"passWord", account.passWord}}));
}

void LoginModel::onLogin(const Value& reply) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    if (!head->isSuccess())
        return PlatformManager::login().fail(head->msg);
    PlatformManager::login().setResult(toRecord<ResultData>(reply["resultVO"]));
    doLoginResult();
}

void LoginModel::doLoginResult() {
    // Both accepted ways remember the account before they go on; a status not named here does
    // nothing.
    switch (PlatformManager::login().result()->status) {
    case ResultData::LOGIN_EXCEPTION:
        return refuse("login_yichangdenglu");
    case ResultData::BAN_LOGIN:
        return refuse("login_jinzhidenglu");
    case ResultData::CREATE_CHARACTER:
        rememberAccount();
        return createCharacter();
    case ResultData::ENTER_GAME:
    case ResultData::TEST_LOGIN:
        rememberAccount();
        return enterGame();
    default:
        return;
    }
}

void LoginModel::refuse(const char* textKey) {
    PlatformManager::login().fail(text(textKey));
}

void LoginModel::rememberAccount() {
    // The list may still come; the server that has agreed stays the chosen one.
    _channelList = nullptr;
    // The server that took the login counts, even if the player has picked another since. It has
    // to be chosen before the next lines, which read it back from PlatformManager.
    chooseChannel(renewed(PlatformManager::login().channel()));
    DataManager::isMultiuser = PlatformManager::channelData->isMultiuser;
    AccountStore::set("channelData", PlatformManager::channelData->toDictionary());
    const GameLogin::Account& account = PlatformManager::login().account();
    // A guest leaves no stored user, and an account that lacks a name or password leaves the
    // stored one untouched.
    if (AccountStore::get("guest").toBool())
        AccountStore::removeUser();
    else if (!account.userName.empty() && !account.passWord.empty())
        AccountStore::setUser(account.userName, account.passWord);
    dispatchEventWith("LoginSuccess");
}

void LoginModel::createCharacter() {
    owner()->view()->setVisible(false);
    if (Module* const creation = ModuleManager::registerModule("createCharacter")) {
        creation->addEventListener("CreateCharacterSuccess", this, &LoginModel::onCharacterCreated);
        creation->addEventListener("CreateCharacterUnanswered", this, &LoginModel::onCreationUnanswered);
    }
}

void LoginModel::onCharacterCreated() {
    // Should the line break now, the way back leads into the game.
    PlatformManager::login().result()->status = ResultData::ENTER_GAME;
    leaveCreation();
    enterGame();
}

void LoginModel::leaveCreation() {
    ModuleManager::removeModule("createCharacter");
    owner()->view()->setVisible(true);
    dispatchEventWith("CharacterCreated");
}

void LoginModel::onCreationUnanswered() {
    leaveCreation();
    // If the line is already down, the flag stays set and onConnected takes it up when the line is
    // back. Otherwise the line is cut and the login begins at once.
    _isCharacterUnknown = true;
    if (!SocketConnection::instance().isConnected())
        return;
    // A line on which answers are lost is no line.
    SocketConnection::instance().disconnect(true);
    logInAgain();
}

void LoginModel::logInAgain() {
    // Cleared before the start; otherwise the next "Connected" would begin yet another login
    // instead of acting on the new result.
    _isCharacterUnknown = false;
    // start gets a copy, so it can replace the stored account without overwriting its own
    // argument.
    PlatformManager::login().start(GameLogin::Account(PlatformManager::login().account()));
}

void LoginModel::enterGame() {
    // A result must be in place: doLoginResult and onCharacterCreated have both used it before
    // they come here.
    const ResultData& result = *PlatformManager::login().result();
    const Ref<Dictionary> request = PlatformManager::device().toRequest();
    request->set("p_uid", result.p_uid);
    request->set("p_name", result.p_name);
    PlatformManager::line().enterGame(request);
}

}
