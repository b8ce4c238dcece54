#include "server/SocketConnection.h"

#include "core/GameConfig.h"
#include "core/Translators.h"
#include "engine/formats/Amf3.h"
#include "engine/formats/ByteReader.h"
#include "engine/formats/ByteWriter.h"
#include "engine/formats/Zlib.h"
#include "server/LogMask.h"
#include "server/SocketManager.h"
#include "ui/loading/LoadServiceBar.h"

#include <ctime>

namespace game {

namespace {

constexpr std::int32_t PACKAGE_HEAD = -2010112988;
constexpr std::size_t HEAD_LENGTH = 12;
/// Up to the status word.
constexpr std::int32_t shortestBody = 24;
constexpr std::int32_t longestBody = 16 << 20;

Ref<SocketConnection> connection;

/// Two messages come all the time and would hide the others.
template <class Message>
bool isLogged(const Message& message) {
    const MessageType type{message.dest, message.cmd};
    return type != SocketManager::HEARTBEAT && type != MapCmd::UPDATE_ORDER;
}

template <class Message>
std::string describe(const Message& message) {
    return std::to_string(message.dest) + "-" + std::to_string(message.cmd) + "  sn:" + std::to_string(message.sn) +
           "  value:" + ObjectTranslator::toString(withoutSecrets(message.value));
}

template <class Message>
std::string numbers(const char* verb, const Message& message, const std::string& time, std::size_t length) {
    return std::string(verb) + "(dest:" + std::to_string(message.dest) + "  cmd:" + std::to_string(message.cmd) +
           "  sn:" + std::to_string(message.sn) + "  time:" + time + "  length:" + std::to_string(length) + ")";
}

std::vector<std::uint8_t> encode(const Request& request) {
    ByteWriter body;
    body.integer(request.sn);
    body.integer(request.dest);
    body.integer(request.cmd);
    body.integer<std::int32_t>(0);
    body.integer(request.time);
    if (request.value.toBool())
        body.bytes(amf3::encode(request.value));
    return std::move(body.data);
}

}

std::string Response::statusString() const {
    constexpr std::array names = {"ERROR", "SUCCEED", "NO_RESULTED", "RESOLVE_ERROR", "NO_RIGHT"};
    return status >= ERROR && status <= NO_RIGHT ? names[static_cast<std::size_t>(status + 1)] : "";
}

SocketConnection& SocketConnection::instance() {
    if (!connection)
        connection = make<SocketConnection>();
    return *connection;
}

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
    _socket->close();
    if (!silently)
        dispatchEventWith("close");
}

void SocketConnection::onConnect() {
    log("connect succeed.");
    _readBuffer.clear();
    ++_connection;
    LoadServiceBar::instance().hide();
    dispatchEventWith("connect");
}

void SocketConnection::onError() {
    log("connect io error.");
    dispatchEventWith("error");
}

void SocketConnection::onClose() {
    log("socket disconnect.");
    dispatchEventWith("close");
}

void SocketConnection::report(const std::string& message) {
    log(message);
    dispatchEventWith("ErrorMessage", false, message);
}

void SocketConnection::send(Request& request) {
    if (!isConnected())
        return log("socket未连接,无法发送消息至服务器.");
    request.time = static_cast<std::uint32_t>(std::time(nullptr));
    if (isLogged(request))
        log("发送消息至服务器:" + describe(request));
    try {
        const std::vector<std::uint8_t> body = encode(request);
        ByteWriter head;
        head.integer(PACKAGE_HEAD);
        head.integer(static_cast<std::int32_t>(body.size()));
        _socket->write(head.data);
        _socket->write(body);
        _socket->flush();
        if (GameConfig::isSocketLogger)
            dispatchEventWith("SendMessage", false,
                              numbers("发送", request, std::to_string(request.time), body.size()));
    } catch (const std::exception& error) {
        report(std::string("发送失败: ") + error.what());
    }
}

void SocketConnection::onData() {
    _socket->readInto(_readBuffer);
    const int current = _connection;
    // A message may end the connection and begin another, whose bytes go to a buffer of their own.
    std::vector<std::uint8_t> bytes = std::exchange(_readBuffer, {});
    const std::size_t used = readFrames(bytes);
    if (current != _connection)
        return;
    bytes.erase(bytes.begin(), bytes.begin() + static_cast<std::ptrdiff_t>(used));
    _readBuffer = std::move(bytes);
}

std::size_t SocketConnection::readFrames(ByteView bytes) {
    const int current = _connection;
    std::size_t position = 0;
    bool hasHead = false;
    while (bytes.size() - position >= HEAD_LENGTH) {
        ByteReader reader(bytes.subspan(position));
        const auto head = reader.integer<std::int32_t>();
        const bool isCompressed = reader.integer<std::int32_t>() == 1;
        const auto length = reader.integer<std::int32_t>();
        // A frame that claims an impossible length is no frame; the next one may begin inside it.
        hasHead = head == PACKAGE_HEAD && length >= (isCompressed ? 1 : shortestBody) && length <= longestBody;
        if (!hasHead) {
            report("数据头出错:" + std::to_string(head));
            ++position;
            continue;
        }
        if (reader.remaining() < static_cast<std::size_t>(length))
            break;
        const ByteView body = reader.bytes(static_cast<std::size_t>(length));
        position += HEAD_LENGTH + body.size();
        try {
            isCompressed ? decode(zlib::inflate(body, longestBody * 4)) : decode(body);
        } catch (const FormatError& error) {
            report(std::string("读取value失败:") + error.what());
        }
        if (current != _connection)
            return position;
    }
    if (!hasHead)
        report("读不到数据头!!");
    return position;
}

void SocketConnection::decode(ByteView body) {
    ByteReader reader(body);
    Response response;
    response.sn = reader.integer<std::int32_t>();
    response.dest = reader.integer<std::int32_t>();
    response.cmd = reader.integer<std::int32_t>();
    response.timeA = reader.integer<std::int32_t>();
    response.timeB = reader.integer<std::uint32_t>();
    response.status = reader.integer<std::int32_t>();
    if (response.status != Response::SUCCEED) {
        log("Response Error Status:" + response.statusString() + " " + describe(response));
    } else if (reader.remaining() > 0) {
        try {
            response.value = amf3::decode(reader.bytes(reader.remaining()));
        } catch (const FormatError& error) {
            report(std::string("读取value失败:") + error.what());
        }
    }
    if (GameConfig::isSocketLogger)
        dispatchEventWith("RecvMessage", false,
                          numbers("返回", response, numberToText(response.time()), body.size()));
    if (isLogged(response))
        log("服务器返回消息:" + describe(response));
    guarded([&] { SocketManager::callback(response); });
}

}
