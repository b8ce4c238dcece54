/*
 * Exchanges invitations, micro-blog, sharing and contacts with the server, and fetches the
 * channel's list of web pages over HTTP. initialize() ties each service name to a command and to
 * the handler of its reply, which turns the reply into stored values, events or a message. The
 * page list is loaded once from there, and open() and openAssistant() depend on what it holds.
 */
#include "modules/setting/SettingModel.h"

#include "core/Edition.h"
#include "core/Module.h"
#include "core/WebAddress.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/formats/FormatError.h"
#include "engine/net/HttpRequest.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/windows/WebCanvas.h"

namespace game {

namespace {

// Must equal the label in the page list exactly, or the support page opens without the player's
// details.
constexpr const char* supportLabel = "Support";
constexpr std::int32_t assistantId = 2;

}

void SettingModel::initialize() {
    addService("openService", SettingCmd::SERVICE, &SettingModel::onContacts);
    addService("getInviteinfoService", SettingCmd::GET_INVITE_INFO, &SettingModel::onInvitation);
    addService("setInviteService", SettingCmd::SET_INVITE, &SettingModel::onInvitationSet);
    addService("removeMicroBlog", WeiboCmd::WEIBO_CANCEL, &SettingModel::onMicroBlogRemoved);
    addService("fackbookShareAgo", WeiboCmd::FACK_BOOK_SHARE, &SettingModel::onShareState);
    addService("fackbookShareReward", WeiboCmd::FACK_BOOK_REWARD, &SettingModel::onShareReward,
               {.once = "fackbookShareAgo"});
    loadWebButtons();
}

void SettingModel::loadWebButtons() {
    // The host comes from the channel data; without it there is nothing to ask, and the page list
    // stays empty.
    if (!PlatformManager::channelData)
        return;
    const std::string list = "/xml/" + Edition::current().platform + "/sysButtonData.xml";
    const auto request = make<HttpRequest>(webAddress(PlatformManager::channelData->host) + list);
    const auto onList = [this](HttpRequest& reply) {
        // A list that cannot be read is only logged, and "WebButtons" is not sent for it.
        try {
            for (const XmlElement& item : XmlElement::parse(reply.text()).children("item")) {
                auto button = make<SettingConfigData>();
                button->id = item.leadingInt("id");
                button->label = item.attribute("label");
                button->url = item.attribute("url");
                _webButtons.push_back(button);
            }
            dispatchEventWith("WebButtons");
        } catch (const FormatError& error) {
            log(std::string("Web buttons: ") + error.what());
        }
    };
    request->onComplete({this, onList});
    request->send();
}

void SettingModel::open(const SettingConfigData& page) const {
    // This request is never sent. It only puts the address and its query together for the web
    // canvas.
    const auto address = make<HttpRequest>(page.url);
    if (page.label == supportLabel && DataManager::userData) {
        address->addQuery("game", "Sigilfall");
        address->addQuery("userid", PlatformManager::userId);
        address->addQuery("server", "S" + std::to_string(PlatformManager::serverId));
        address->addQuery("role", DataManager::userData->playerName);
    }
    WebCanvas::show(address->url());
}

// Does nothing while the list has not come, or when it holds no page with the assistant's id.
void SettingModel::openAssistant() const {
    const auto page = std::ranges::find_if(_webButtons, [](const auto& button) { return button->id == assistantId; });
    if (page != _webButtons.end())
        open(**page);
}

void SettingModel::onContacts(const Value& reply) {
    // A reply without contacts keeps the earlier ones and sends no event, so no alert appears.
    if (reply["listVO"].isNull())
        return;
    _contacts = replaceAll(reply["listVO"]["qq"].toText(), "\r\n", "\n");
    dispatchEventWith("OpenServiceDataReturn");
}

void SettingModel::onInvitation(const Value& reply) {
    if (!reply.isNull())
        dispatchEventWith("getInviteinfoResult", reply["invite_flag"]);
}

void SettingModel::onInvitationSet(const Value& reply) {
    if (!reply.isNull())
        dispatchEventWith("setInviteResult", reply["invite_flag"]);
}

// `sent` is the data of the request itself. Type 1, which the settings window sends, clears the
// binding. That has to be stored before the event, because the window's refresh reads it to choose
// between its two buttons.
void SettingModel::onMicroBlogRemoved(const Value& reply, const Value& sent) {
    if (reply.isNull())
        return;
    if (sent["stype"].toInt() == 1)
        DataManager::settingData->store("isBindingMicroBlog", 0);
    dispatchEventWith("removeMicroBlogResult");
    CustomAlert::show(reply["msg"].toText());
}

void SettingModel::onShareState(const Value& reply) {
    // The share state is the reply's `cold_time`; the module, not the model, tells it to others.
    DataManager::userData->shareState = ActionResult::headOf(reply)->cold_time;
    owner()->dispatchEventWith("fackBookShareType", DataManager::userData->shareState);
}

void SettingModel::onShareReward(const Ref<ActionResult>& reply) {
    // The claimed reward resets the state. The tip shows amounts without their sign, so -500
    // silver appears as 500.
    DataManager::userData->shareState = 0;
    RewardListTip::show({}, {.silver = std::abs(reply->silver), .garnets = std::abs(reply->gold)});
}

}
