/*
 * Asks for the list on construction and repeats the request until a reply can be used, which then
 * goes to the callback. Network errors, unreadable text and foreign XML all meet in tryAgain,
 * which counts the failure and schedules send.
 */
#include "platform/ListDownload.h"

#include "core/UpdateManager.h"
#include "engine/formats/FormatError.h"

namespace game {

namespace {

/// Seconds before each new try; the last goes on.
constexpr std::array pauses = {0.0, 1.0, 2.0, 5.0, 10.0};

}

ListDownload::ListDownload(std::string address, Callback<const XmlElement&> onList)
    : _address(std::move(address)), _onList(std::move(onList)) {
    send();
}

ListDownload::~ListDownload() {
    // Takes back a try that is still scheduled. The field is null if none has failed.
    UpdateManager::instance().remove(_pause);
}

void ListDownload::send() {
    const auto request = make<HttpRequest>(_address);
    request->onComplete({this, &ListDownload::onReply});
    request->onError({this, &ListDownload::tryAgain});
    request->send();
}

void ListDownload::onReply(HttpRequest& reply) {
    XmlElement list;
    try {
        list = XmlElement::parse(reply.text());
    } catch (const FormatError& error) {
        log(_address + ": " + error.what());
        return tryAgain();
    }
    // A hot spot's login page may be XML, too. A list may be empty.
    if (!list.children().empty() && list.children("channel").empty()) {
        log(_address + ": no channels");
        return tryAgain();
    }
    _onList(list);
}

void ListDownload::tryAgain() {
    // The first failure is followed by a try after 0 seconds, the second after 1, and the fifth
    // and later ones after 10.
    const double pause = pauses[std::min(_failures, pauses.size() - 1)];
    ++_failures;
    _pause = UpdateManager::instance().delayCall({this, &ListDownload::send}, pause);
}

}
