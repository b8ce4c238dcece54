/*
 * Holds the one shared connection to the game server, writes requests as frames and cuts what
 * arrives back into messages. Bytes go from the socket into _reader; onData takes the frames out
 * one by one, and receive passes their responses to SocketManager. Changes of the line are told to
 * listeners as "connect", "error" and "close".
 */
#include "server/SocketConnection.h"

#include "core/GameConfig.h"
#include "core/Translators.h"
#include "server/LogMask.h"
#include "server/MessageTypes.h"
#include "server/SocketManager.h"
#include "ui/loading/LoadServiceBar.h"

#include <ctime>

namespace game {

namespace {

/// Start and length of a frame.
constexpr std::size_t requestHeadLength = 8;

Ref<SocketConnection> connection;

/// Two messages come all the time and would hide the others.
template <class Message>
bool isLogged(const Message& message) {
    const MessageType type{message.dest, message.cmd};
    return type != LoginCmd::HEARTBEAT && type != MapCmd::UPDATE_ORDER;
}

template <class Message>
std::string describe(const Message& message) {
    // The value is written out only while isOpenLogger is on, and passes through withoutSecrets
    // first.
    return MessageType(message.dest, message.cmd).text() + "  sn:" + std::to_string(message.sn) +
           "  value:" + (GameConfig::isOpenLogger ? ObjectTranslator::toString(withoutSecrets(message.value)) : "");
}

template <class Message>
std::string numbers(const char* verb, const Message& message, const std::string& time, std::size_t length) {
    return std::string(verb) + "(dest:" + std::to_string(message.dest) + "  cmd:" + std::to_string(message.cmd) +
           "  sn:" + std::to_string(message.sn) + "  time:" + time + "  length:" + std::to_string(length) + ")";
}

}

SocketConnection& SocketConnection::instance() {
    if (!connection)
        connection = make<SocketConnection>();
    return *connection;
}

// Requests still open are abandoned, but no "close" is dispatched. The next instance() makes a new
// connection, which has none of the listeners added to this one.
void SocketConnection::reset() {
    if (connection)
        connection->disconnect(true);
    connection = nullptr;
}

SocketConnection::SocketConnection() : _socket(make<TcpConnection>()) {
    _socket->addEventListener("connect", this, &SocketConnection::onConnect);
    _socket->addEventListener("ioError", this, &SocketConnection::onError);
    _socket->addEventListener("close", this, &SocketConnection::onClose);
    _socket->addEventListener("data", this, &SocketConnection::onData);
}

void SocketConnection::connect(const std::string& host, int port) {
    if (isConnected())
        return;
    log("connecting:" + host + ":" + std::to_string(port));
    _socket->connect(host, static_cast<std::uint16_t>(port));
}

void SocketConnection::disconnect(bool silently) {
    // Closed before the requests are abandoned, so that a model told of a missing answer finds the
    // line gone and does not ask again over it.
    _socket->close();
    SocketManager::abandonRequests();
    if (!silently)
        dispatchEventWith("close");
}

void SocketConnection::onConnect() {
    log("connect succeed.");
    // Half a frame left from an earlier connection would otherwise be read as the start of the new
    // stream.
    _reader.clear();
    LoadServiceBar::instance().hide();
    dispatchEventWith("connect");
}

// Only announces the error; open requests are abandoned in onClose and disconnect.
void SocketConnection::onError() {
    log("connect io error.");
    dispatchEventWith("error");
}

void SocketConnection::onClose() {
    log("socket disconnect.");
    SocketManager::abandonRequests();
    dispatchEventWith("close");
}

void SocketConnection::announce(const char* event, const std::string& message) {
    // A listener that fails must not take the rest of an arrival with it.
    guarded([&] { dispatchEventWith(event, message); });
}

void SocketConnection::report(const std::string& message) {
    log(message);
    announce("ErrorMessage", message);
}

// Without a connection the request is dropped with a log line and no event. The time is stamped
// into the caller's request before encoding, so the frame carries it.
void SocketConnection::send(Request& request) {
    if (!isConnected())
        return log("socket未连接,无法发送消息至服务器.");
    request.time = static_cast<std::uint32_t>(std::time(nullptr));
    if (isLogged(request))
        log("发送消息至服务器:" + describe(request));
    try {
        const std::vector<std::uint8_t> frame = encodeFrame(request);
        _socket->write(frame);
        _socket->flush();
        // The length is told without the frame's first 8 bytes: a frame of 50 bytes is announced
        // as 42.
        if (GameConfig::isSocketLogger)
            announce("SendMessage",
                     numbers("发送", request, std::to_string(request.time), frame.size() - requestHeadLength));
    } catch (const std::exception& error) {
        report(std::string("发送失败: ") + error.what());
    }
}

void SocketConnection::onData() {
    _socket->readInto(_reader.buffer());
    _reader.begin();
    // One arrival may hold several frames, so this runs until the reader has no more to give. A
    // frame can bring a fault, a response or both.
    while (const auto frame = _reader.next()) {
        if (!frame->fault.empty())
            report(frame->fault);
        if (frame->response)
            receive(*frame);
        // A message may have ended the connection; nothing more is heard from it.
        if (!isConnected())
            return _reader.clear();
    }
    if (!_reader.hasHead())
        report("读不到数据头!!");
    _reader.finish();
}

void SocketConnection::receive(const FrameReader::Frame& frame) {
    const Response& response = *frame.response;
    // A response with a bad status is logged even if isLogged would leave it out, and it still
    // goes on to SocketManager.
    if (response.status != Response::SUCCEED)
        log("Response Error Status:" + response.statusString() + " " + describe(response));
    if (GameConfig::isSocketLogger)
        announce("RecvMessage", numbers("返回", response, numberToText(response.time()), frame.length));
    if (isLogged(response))
        log("服务器返回消息:" + describe(response));
    // A handler that fails must not keep onData from the frames behind this one.
    attempt([&] { SocketManager::callback(response); });
}

}
