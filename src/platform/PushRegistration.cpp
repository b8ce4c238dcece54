/*
 * Registers this device's push address for the player in three steps, each started by the answer
 * to the one before. The downloaded list yields a host, the host must be stored before the
 * subscription begins, and each token that the system then reports goes to that host with the
 * player's data.
 */
#include "platform/PushRegistration.h"

#include "core/Edition.h"
#include "core/GameConfig.h"
#include "core/WebAddress.h"
#include "data/DataManager.h"
#include "engine/formats/Md5.h"
#include "engine/net/HttpRequest.h"
#include "platform/PlatformManager.h"

#include <chrono>

namespace game {

void PushRegistration::start() {
    const std::string list = webAddress(Edition::current().pushListHost) + "/mirk/ios/push/push.xml";
    _download = make<ListDownload>(list, Callback<const XmlElement&>{this, &PushRegistration::onHosts});
}

void PushRegistration::onHosts(const XmlElement& list) {
    const std::vector<XmlElement> hosts = list.children("channel");
    // With no channel listed the chain ends here, before the player is asked for leave.
    if (hosts.empty())
        return;
    _host = hosts.front().attribute("host");
    PlatformManager::system().push().subscribe({this, &PushRegistration::send});
}

void PushRegistration::send(const std::string& token) {
    const std::string server = std::to_string(PlatformManager::serverId);
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    const auto request = make<HttpRequest>(webAddress(_host));
    request->addField("key", token);
    request->addField("serverid", server);
    request->addField("user_id", std::to_string(DataManager::userData->id));
    request->addField("accountid", PlatformManager::userId);
    request->addField("order", std::to_string(DataManager::userData->order));
    request->addField("log_time", std::to_string(std::chrono::floor<std::chrono::milliseconds>(now).count()));
    request->addField("type", GameConfig::os == "ios" ? "1" : "2");
    // Covers the token, the server's id and the edition's key, joined in this order without
    // separators; the other fields stay outside it.
    request->addField("sign", md5(token + server + Edition::current().pushKey));
    request->send();
}

}
