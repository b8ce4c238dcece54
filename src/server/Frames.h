#pragma once

#include "engine/formats/ByteView.h"
#include "server/Message.h"

#include <optional>

namespace game {

/// The request as it goes over the line. Throws a FormatError for a value that cannot be sent.
std::vector<std::uint8_t> encodeFrame(const Request& request);

/// Puts the server's messages together from the bytes of one connection, in whatever pieces they arrive.
class FrameReader {
public:
    /// What comes next: a message, a fault, or a message with a fault in its value.
    struct Frame {
        std::optional<Response> response;
        /// Of the message's body, uncompressed.
        std::size_t length = 0;
        std::string fault;
    };

    /// Where the next arrival goes: at the end. Call `begin` once it is there.
    std::vector<std::uint8_t>& buffer() { return _buffer; }
    void begin() { _hasHead = false; }
    /// Nothing when more bytes are needed.
    std::optional<Frame> next();
    /// False when the current arrival has ended without the start of a message.
    bool hasHead() const { return _hasHead; }
    /// Drops the bytes that are done with.
    void finish();
    void clear();

private:
    static Frame decode(ByteView body, bool isCompressed);

    std::vector<std::uint8_t> _buffer;
    std::size_t _position = 0;
    bool _hasHead = false;
};

}
