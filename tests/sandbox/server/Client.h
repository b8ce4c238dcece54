/*
 * Talks to a sandbox server over a loopback connection in framed messages. A request is numbered
 * and written by send; what comes back piles up in one buffer, from which readFrames cuts whole
 * frames and appends each as a Reply. Replies and pushes share that list, which ask searches by
 * number and waitForPush by type. Both run the loop while they wait, since the list grows inside
 * the connection's data listener.
 */
#pragma once

#include "engine/formats/Amf3.h"
#include "engine/formats/ByteReader.h"
#include "engine/formats/ByteWriter.h"
#include "engine/formats/Zlib.h"
#include "engine/net/TcpConnection.h"
#include "sandbox/Sandbox.h"
#include "support/PrintedTypes.h"
#include "support/RunLoop.h"

#include <gtest/gtest.h>

using namespace engine;
using namespace game;
using sandbox::Sandbox;

inline constexpr std::int32_t frameStart = -2010112988;
inline constexpr std::size_t frameHead = 12;

struct Reply {
    MessageType type;
    std::int32_t sn;
    std::int32_t status;
    Value value;
    bool isCompressed;
};

/// A client that knows the frames and nothing else.
class Client : public RefCounted {
public:
    explicit Client(const Sandbox& sandbox) {
        connection->addEventListener("data", this, [this] {
            ++arrivals;
            connection->readInto(bytes);
            readFrames();
        });
        connection->addEventListener("close", this, [this] { isClosed = true; });
        connection->connect("127.0.0.1", sandbox.port());
        EXPECT_TRUE(runLoopUntil([this] { return connection->isConnected(); }));
    }

    void send(MessageType type, const Value& value = {}) {
        ByteWriter body;
        // The list is evaluated left to right, so the first request carries number 1. Five words
        // make 20 bytes, which is the whole body when there is no value.
        for (const std::int32_t word : {++sn, type.dest, type.cmd, 0, 0})
            body.integer(word);
        if (!value.isAbsent())
            body.bytes(amf3::encode(value));
        // A request's head is start and length, 8 bytes; a reply's has the compression flag
        // between them, hence the 12 of frameHead.
        ByteWriter frame;
        frame.integer(frameStart);
        frame.integer(static_cast<std::int32_t>(body.data.size()));
        frame.bytes(body.data);
        connection->write(frame.data);
        connection->flush();
    }
    /// Sends a request and gives its reply.
    Value ask(MessageType type, const Value& value = {}) {
        send(type, value);
        EXPECT_TRUE(runLoopUntil([this] { return find(sn); })) << type;
        return find(sn) ? find(sn)->value : Value();
    }
    // The pointer leads into replies, so it holds only until another reply arrives or waitForPush
    // erases some.
    const Reply* find(std::int32_t number) const {
        const auto found = std::ranges::find(replies, number, &Reply::sn);
        return found == replies.end() ? nullptr : &*found;
    }
    /// The value of the next push of this type; what came before it is forgotten.
    Value waitForPush(MessageType type) {
        const auto isThere = [&] { return std::ranges::find(replies, type, &Reply::type); };
        EXPECT_TRUE(runLoopUntil([&] { return isThere() != replies.end(); })) << type;
        const auto found = isThere();
        if (found == replies.end())
            return {};
        // Copied before the erase destroys it. If A, P and B have come, waiting for P leaves B,
        // and A can no longer be found by its number.
        const Value value = found->value;
        replies.erase(replies.begin(), found + 1);
        return value;
    }

    std::vector<Reply> replies;
    std::vector<std::uint8_t> bytes;
    int arrivals = 0;
    bool isClosed = false;
    std::int32_t sn = 0;
    Ref<TcpConnection> connection = make<TcpConnection>();

private:
    void readFrames() {
        while (bytes.size() >= frameHead) {
            ByteReader reader(bytes);
            // Out of step with the frames, it drops one byte and looks again.
            if (reader.integer<std::int32_t>() != frameStart) {
                bytes.erase(bytes.begin());
                continue;
            }
            const bool isCompressed = reader.integer<std::int32_t>() == 1;
            const auto length = static_cast<std::size_t>(reader.integer<std::int32_t>());
            // Nothing is consumed yet, so the next arrival reads this frame again from its head.
            if (reader.remaining() < length)
                return;
            const ByteView content = reader.bytes(length);
            const auto plain = isCompressed ? zlib::inflate(content) : std::vector(content.begin(), content.end());
            ByteReader body(plain);
            Reply reply{.isCompressed = isCompressed};
            reply.sn = body.integer<std::int32_t>();
            reply.type.dest = body.integer<std::int32_t>();
            reply.type.cmd = body.integer<std::int32_t>();
            body.bytes(8);
            reply.status = body.integer<std::int32_t>();
            if (body.remaining() > 0)
                reply.value = amf3::decode(body.bytes(body.remaining()));
            replies.push_back(std::move(reply));
            // This comes last because content is a view into bytes. A body of 24 bytes takes 36
            // off the buffer.
            bytes.erase(bytes.begin(), bytes.begin() + static_cast<std::ptrdiff_t>(frameHead + length));
        }
    }
};
