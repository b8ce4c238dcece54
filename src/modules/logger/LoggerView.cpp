/*
 * Turns the connection's events into chat lines and lists them. Listening starts in the
 * constructor, so lines gather in the shared collection even before initialize() has made the
 * list.
 */
#include "modules/logger/LoggerView.h"

#include "data/records/Chat.h"
#include "engine/lists/LinearLayout.h"
#include "server/SocketConnection.h"
#include "ui/lists/ChatTextItemRenderer.h"

namespace game {

LoggerView::LoggerView() {
    for (const char* event : {"SendMessage", "RecvMessage", "ErrorMessage"})
        SocketConnection::instance().addEventListener(event, this, &LoggerView::addLine);
}

void LoggerView::initialize() {
    Window::initialize();

    const auto layout = make<VerticalLayout>(20);
    // The first line keeps clear of the title bar.
    layout->setPadding({15, 0, 0, 0});
    const auto list = make<List>();
    list->setSize(ChatTextItemRenderer::LINE_WIDTH, 540);
    list->setPosition(50, 60);
    list->setLayout(layout);
    list->setCellFactory([] { return make<ChatTextItemRenderer>(); });
    // The very collection that addLine() fills, so lines from before the first showing are there
    // too.
    list->setDataProvider(_lines);
    addChild(list);
}

void LoggerView::addLine(Event&, const Value& text) {
    const auto line = make<ChatContentData>();
    // Sent, received and error messages all get the same channel, so their text alone tells them
    // apart.
    line->channelId = ChatContentData::WARN;
    line->msg = text.text();
    _lines->push(line);
}

}
