/*
 * Takes connections, cuts their input into frames, lets the World or a fixed answer reply, and
 * sends the result back with any pushes. Bytes arrive in serve, which hands each complete request
 * to answer, and there a planned Fault may spoil the outcome. Replies held for Late wait until
 * release, and those cut by Split wait in _pieces for sendPieces. Clients stay in _clients after
 * their line closes, which keeps the pointers in both queues valid.
 */
#include "sandbox/GameServer.h"

#include "engine/formats/Amf3.h"
#include "engine/formats/ByteReader.h"
#include "engine/formats/ByteWriter.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Zlib.h"
#include "engine/time/LoopSource.h"

#include <ctime>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

constexpr std::int32_t frameStart = -2010112988;
constexpr std::size_t requestHead = 8;
constexpr std::int32_t longestRequest = 1 << 20;
/// Replies from this size on are worth compressing.
constexpr std::size_t largeBody = 1024;
constexpr std::size_t mostRemembered = 1000;

// Writes a head of 12 bytes, with start, compression flag and length, and then a body that begins
// with six words. The length is that of the content as sent, after any compression.
std::string frame(MessageType type, std::int32_t sn, std::int32_t status, const Value& value,
                  bool isCompressed = false) {
    ByteWriter body;
    for (const std::int32_t word : {sn, type.dest, type.cmd, 0, static_cast<std::int32_t>(std::time(nullptr)), status})
        body.integer(word);
    if (status == 0 && !value.isAbsent())
        body.bytes(amf3::encode(value));
    isCompressed |= body.data.size() >= largeBody;
    const std::vector<std::uint8_t> content = isCompressed ? zlib::deflate(body.data) : std::move(body.data);

    ByteWriter frame;
    frame.integer(frameStart);
    frame.integer(std::int32_t{isCompressed});
    frame.integer(static_cast<std::int32_t>(content.size()));
    frame.bytes(content);
    return std::string(ByteView(frame.data).asText());
}

std::string frame(const Message& message) {
    return frame(message.type, 0, 0, message.value);
}

}

GameServer::GameServer(std::uint16_t port, World& world)
    : _world(world), _listener(port, [this](std::unique_ptr<Line> line) { greet(std::move(line)); }) {}

void GameServer::greet(std::unique_ptr<Line> line) {
    auto client = std::make_unique<Client>();
    client->line = std::move(line);
    // The plain pointer stays valid when _clients grows, because the vector moves the unique_ptr
    // and not the Client.
    client->line->onData([this, client = client.get()] { serve(*client); });
    _clients.push_back(std::move(client));
}

void GameServer::serve(Client& client) {
    Line& line = *client.line;
    // One delivery may hold several frames or part of one. Complete ones are answered in turn, and
    // a rest stays in the input until more data comes.
    while (line.isOpen() && line.input.size() >= requestHead) {
        ByteReader reader{ByteView(line.input)};
        const auto start = reader.integer<std::int32_t>();
        const auto length = reader.integer<std::int32_t>();
        // A negative length is refused here, before the cast below would turn it into a huge one.
        if (start != frameStart || length < 0 || length > longestRequest) {
            _world.log("A client sends no frames; hanging up");
            return line.close();
        }
        if (reader.remaining() < static_cast<std::size_t>(length))
            return;
        Request request;
        try {
            ByteReader body(reader.bytes(static_cast<std::size_t>(length)));
            request.sn = body.integer<std::int32_t>();
            request.type.dest = body.integer<std::int32_t>();
            request.type.cmd = body.integer<std::int32_t>();
            // Skips eight bytes of the request that are not used here.
            body.bytes(8);
            if (body.remaining() > 0)
                request.value = amf3::decode(body.bytes(body.remaining()));
        } catch (const FormatError& error) {
            _world.log("A request cannot be read: " + std::string(error.what()));
            return line.close();
        }
        // Removed after reading, since the reader looks into this very buffer, and before the
        // answer, so the loop goes on with the next frame.
        line.input.erase(0, requestHead + static_cast<std::size_t>(length));
        answer(client, request);
    }
}

void GameServer::answer(Client& client, const Request& request) {
    const MessageType type = request.type;
    received.push_back({type, request.value});
    if (received.size() > mostRemembered)
        received.pop_front();
    if (type != LoginCmd::HEARTBEAT)
        _world.log(type.text());

    const std::optional<Fault> fault = faultOf(type);
    // Silent and Close leave before the World is asked, so the request changes nothing in it. It
    // has been recorded in received all the same.
    if (fault == Fault::Silent)
        return;
    if (fault == Fault::Close)
        return client.line->close();

    const auto fixed = _answers.find(type);
    // Status, Refuse and fixed answers also pass the World by. Cut, Late, Split and the other
    // faults still let it act.
    const Value value = fault == Fault::Status    ? Value()
                        : fault == Fault::Refuse  ? refusal("Refused.")
                        : fixed != _answers.end() ? fixed->second
                                                  : _world.answer(type, request.value);
    // The World has done its work by now. send finds the line closed and drops the reply, while
    // other clients still get their pushes.
    if (fault == Fault::Cut)
        client.line->close();
    // Goes out ahead of the reply, unlike the pushes at the end.
    sendToAll(_world.takeEarlyPushes());
    std::string reply = frame(type, request.sn, fault == Fault::Status ? 1 : 0, value, fault == Fault::Compressed);
    if (fault == Fault::Late) {
        _held.push_back({&client, std::move(reply)});
    } else if (fault == Fault::Split) {
        // The head has 12 bytes, so the first piece ends inside it and the second, up to byte 16,
        // ends inside the body. The -1 becomes the largest size, which means the rest.
        for (const auto& [from, count] : {std::pair(0, 7), std::pair(7, 9), std::pair(16, -1)})
            _pieces.push_back({&client, reply.substr(static_cast<std::size_t>(from), static_cast<std::size_t>(count))});
        LoopSource::wakeLoop();
    } else {
        send(client, (fault == Fault::Garbage ? "???" : "") + reply);
    }
    // Set after the reply, so a client entering now misses the early pushes of this request but
    // gets the later ones.
    client.hasEntered |= type == LoginCmd::ENTER_GAME;
    sendPushes();
}

// A fault set for this type goes before the one set for any type. Each use counts down: with 2,
// two requests are spoiled and then the entry goes.
std::optional<Fault> GameServer::faultOf(MessageType type) {
    auto found = _faults.find(type);
    if (found == _faults.end())
        found = _faults.find(std::nullopt);
    if (found == _faults.end())
        return std::nullopt;
    // Copied first, since erasing destroys the entry.
    const Fault fault = found->second.fault;
    if (--found->second.times == 0)
        _faults.erase(found);
    return fault;
}

// While pieces wait for this client, a new frame queues behind them, so it cannot land in the
// middle of a split one.
void GameServer::send(Client& client, std::string frame) {
    const bool isWaiting = std::ranges::any_of(_pieces, [&](const Piece& piece) { return piece.client == &client; });
    if (isWaiting)
        _pieces.push_back({&client, std::move(frame)});
    else if (client.line->isOpen())
        client.line->send(frame);
}

void GameServer::sendPieces() {
    if (_pieces.empty())
        return;
    // The next one is due in the next loop, whether or not anything else happens.
    LoopSource::wakeLoop();
    // One piece per call, so the parts arrive separately. A piece for a closed line is dropped.
    const Piece piece = std::move(_pieces.front());
    _pieces.pop_front();
    if (piece.client->line->isOpen())
        piece.client->line->send(piece.bytes);
}

void GameServer::push(const Message& message) {
    for (const auto& client : _clients)
        send(*client, frame(message));
}

void GameServer::sendPushes() {
    sendToAll(_world.takePushes());
}

void GameServer::sendToAll(const std::vector<Message>& pushes) {
    for (const Message& message : pushes)
        for (const auto& client : _clients)
            if (client->hasEntered)
                send(*client, frame(message));
}

void GameServer::release() {
    // Empties _held before sending. The replies go through send and so keep behind any waiting
    // pieces.
    for (Piece& held : std::exchange(_held, {}))
        send(*held.client, std::move(held.bytes));
}

void GameServer::disconnect() {
    for (const auto& client : _clients)
        client->line->close();
}

}
