/*
 * Writes requests as bytes and cuts the incoming stream back into responses. Bytes are added to
 * the reader's buffer, `begin` marks the arrival, and `next` is called until it returns nothing;
 * `finish` then drops what was read and keeps an unfinished message for the next arrival.
 */
#include "server/Frames.h"

#include "engine/formats/Amf3.h"
#include "engine/formats/ByteReader.h"
#include "engine/formats/ByteWriter.h"
#include "engine/formats/Zlib.h"

namespace game {

namespace {

constexpr std::int32_t PACKAGE_HEAD = -2010112988;
// Three 32-bit integers: the marker, the compression flag and the body's length.
constexpr std::size_t HEAD_LENGTH = 12;
/// Up to the status word.
constexpr std::int32_t shortestBody = 24;
constexpr std::int32_t longestBody = 16 << 20;
constexpr std::size_t longestContent = 64 << 20;

std::string valueFault(const std::exception& error) {
    return std::string("读取value失败:") + error.what();
}

}

std::string Response::statusString() const {
    constexpr std::array names = {"ERROR", "SUCCEED", "NO_RESULTED", "RESOLVE_ERROR", "NO_RIGHT"};
    // ERROR is -1, so the index is one higher than the status: NO_RIGHT, 3, finds the fifth name.
    // The initial -2 gives an empty text.
    return status >= ERROR && status <= NO_RIGHT ? names[static_cast<std::size_t>(status + 1)] : "";
}

std::vector<std::uint8_t> encodeFrame(const Request& request) {
    const std::vector<std::uint8_t> value =
        request.value.toBool() ? amf3::encode(request.value) : std::vector<std::uint8_t>();
    ByteWriter frame;
    frame.integer(PACKAGE_HEAD);
    // Counts what follows this word: five integers and the value, so 20 without a value.
    frame.integer(static_cast<std::int32_t>(5 * sizeof(std::int32_t) + value.size()));
    frame.integer(request.sn);
    frame.integer(request.dest);
    frame.integer(request.cmd);
    frame.integer<std::int32_t>(0);
    frame.integer(request.time);
    frame.bytes(value);
    return std::move(frame.data);
}

std::optional<FrameReader::Frame> FrameReader::next() {
    const ByteView unread = ByteView(_buffer).subspan(_position);
    if (unread.size() < HEAD_LENGTH)
        return std::nullopt;
    ByteReader reader(unread);
    const auto head = reader.integer<std::int32_t>();
    const bool isCompressed = reader.integer<std::int32_t>() == 1;
    const auto length = reader.integer<std::int32_t>();
    // A frame that claims an impossible length is no frame; the next one may begin inside it.
    _hasHead = head == PACKAGE_HEAD && length >= (isCompressed ? 1 : shortestBody) && length <= longestBody;
    if (!_hasHead) {
        // Only one byte is skipped, so that the search finds a marker at any offset.
        ++_position;
        return Frame{.fault = "数据头出错:" + std::to_string(head)};
    }
    // `_position` stays, and the same head is read again when more has arrived.
    if (reader.remaining() < static_cast<std::size_t>(length))
        return std::nullopt;
    const ByteView body = reader.bytes(static_cast<std::size_t>(length));
    // Moved before decoding, so that a faulty body is not read twice.
    _position += HEAD_LENGTH + body.size();
    try {
        return decode(body, isCompressed);
    } catch (const FormatError& error) {
        return Frame{.fault = valueFault(error)};
    }
}

FrameReader::Frame FrameReader::decode(ByteView body, bool isCompressed) {
    std::vector<std::uint8_t> content;
    if (isCompressed) {
        content = zlib::inflate(body, longestContent);
        // From here on both kinds are read alike, and `length` is the inflated size.
        body = content;
    }
    Frame frame{.response = Response(), .length = body.size()};
    Response& response = *frame.response;
    ByteReader reader(body);
    response.sn = reader.integer<std::int32_t>();
    response.dest = reader.integer<std::int32_t>();
    response.cmd = reader.integer<std::int32_t>();
    response.timeA = reader.integer<std::int32_t>();
    response.timeB = reader.integer<std::uint32_t>();
    response.status = reader.integer<std::int32_t>();
    if (response.status != Response::SUCCEED || reader.remaining() == 0)
        return frame;
    try {
        response.value = amf3::decode(reader.bytes(reader.remaining()));
    } catch (const FormatError& error) {
        // The response is kept with its fault, so its `sn` still tells which request was answered.
        frame.fault = valueFault(error);
    }
    return frame;
}

void FrameReader::finish() {
    _buffer.erase(_buffer.begin(), _buffer.begin() + static_cast<std::ptrdiff_t>(_position));
    _position = 0;
}

void FrameReader::clear() {
    _buffer.clear();
    _position = 0;
}

}
