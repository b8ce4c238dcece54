/*
 * Cuts the bytes that arrive on each line into HTTP requests, asks `_answer` for a reply and
 * writes it back on the same line. The listener hands new lines to `greet`, which keeps them in
 * `_lines` and has `serve` run when bytes have come. Late replies wait in `_held` as finished
 * bytes beside a bare pointer to their line, until `release` sends them. So a line has to stay in
 * `_lines` for as long as `_held` points at it.
 */
#include "sandbox/HttpServer.h"

#include "engine/base/Strings.h"

#include <sstream>

#include <boost/beast/http.hpp>
#include <curl/curl.h>

namespace sandbox {

namespace http = boost::beast::http;

namespace {

// Plus signs become spaces before the percent codes are decoded: "a+b%2Bc" gives "a b+c". The
// other way round, the encoded plus would be lost as well.
std::string unescape(const std::string& text) {
    const std::string spaced = engine::replaceAll(text, "+", " ");
    int length = 0;
    const std::unique_ptr<char, void (*)(void*)> plain(
        curl_easy_unescape(nullptr, spaced.data(), static_cast<int>(spaced.size()), &length), curl_free);
    return {plain.get(), static_cast<std::size_t>(length)};
}

// The form is split before anything is unescaped, so an encoded "&" or "=" stays inside its value.
// Only the first "=" divides: "a=1=2" gives "1=2" for "a". Fields without "=" are dropped, and of
// equal names the last one counts.
void readFields(const std::string& form, WebRequest& request) {
    for (const std::string& field : engine::split(form, "&"))
        if (const auto equals = field.find('='); equals != field.npos)
            request.fields[unescape(field.substr(0, equals))] = unescape(field.substr(equals + 1));
}

WebRequest toWebRequest(const http::request<http::string_body>& message) {
    const std::string target(message.target());
    const auto question = target.find('?');
    WebRequest request{unescape(target.substr(0, question)), {}};
    if (question != target.npos)
        readFields(target.substr(question + 1), request);
    // Read after the query, so a field that is in both has the body's value.
    readFields(message.body(), request);
    return request;
}

}

HttpServer::HttpServer(std::uint16_t port, std::function<WebReply(const WebRequest&)> answer)
    : _answer(std::move(answer)), _listener(port, [this](std::unique_ptr<Line> line) { greet(std::move(line)); }) {}

void HttpServer::greet(std::unique_ptr<Line> line) {
    // A late reply still needs its line, open or not.
    if (_held.empty())
        std::erase_if(_lines, [](const auto& old) { return !old->isOpen(); });
    // The line owns this handler, so the bare pointer cannot outlive what it points at.
    line->onData([this, line = line.get()] { serve(*line); });
    _lines.push_back(std::move(line));
}

void HttpServer::release() {
    // The list is emptied before anything is sent, so a second `release` repeats nothing.
    for (const auto& [line, bytes] : std::exchange(_held, {}))
        if (line->isOpen())
            line->send(bytes);
}

void HttpServer::serve(Line& line) {
    // One arrival may bring several requests, or only a part of one.
    while (line.isOpen() && !line.input.empty()) {
        http::request_parser<http::string_body> parser;
        // Without this the parser would stop after the header and leave the body unread.
        parser.eager(true);
        boost::system::error_code error;
        const std::size_t length = parser.put(boost::asio::buffer(line.input), error);
        if (error && error != http::error::need_more)
            return line.close();
        // The input is still untouched here. When more bytes come, a new parser reads the request
        // again from its first byte.
        if (!parser.is_done())
            return;
        line.input.erase(0, length);

        // Pages of others, open in the same browser, must not play for the player.
        const bool isForeign = parser.get()["Sec-Fetch-Site"] == "cross-site";
        WebReply reply = isForeign ? WebReply{.status = 403} : _answer(toWebRequest(parser.get()));
        // Status 0 stands for no reply at all: the client just sees the connection end.
        if (reply.status == 0)
            return line.close();
        http::response<http::string_body> response(static_cast<http::status>(reply.status), parser.get().version(),
                                                   std::move(reply.body));
        response.set(http::field::content_type, reply.type);
        response.keep_alive(parser.get().keep_alive());
        // Sets the length of the body, by which the client knows where the reply ends on a
        // connection that stays open.
        response.prepare_payload();
        std::ostringstream bytes;
        bytes << response;
        if (reply.isLate)
            return void(_held.emplace_back(&line, bytes.str()));
        line.send(bytes.view());
        if (!response.keep_alive())
            line.finish();
    }
}

}
