/*
 * Answers with the XML lists and small HTML pages that are built from the world's state at each
 * request. The channel, push and button handlers gather dictionaries and let list turn their
 * fields into attributes, while page looks its text up by the end of the path. One page, for the
 * micro-blog, also changes the state and sends the game a message.
 */
#include "sandbox/web/Resources.h"
#include "sandbox/web/Web.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// Works character by character, so the ampersands it inserts are not escaped again. Single quotes
// stay as they are: attributes must stand in double quotes, as in list.
std::string escape(const std::string& text) {
    std::string escaped;
    for (const char c : text)
        escaped += c == '&' ? "&amp;" : c == '<' ? "&lt;" : c == '"' ? "&quot;" : std::string(1, c);
    return escaped;
}

/// An XML list with one element for each record, its fields as attributes.
WebReply list(const char* element, const std::vector<Value>& records) {
    std::string text = "<list>\n";
    for (const Value& record : records) {
        text += std::string("  <") + element;
        for (const auto& [name, value] : record.asDictionary()->fields)
            text += ' ' + name.str() + "=\"" + escape(value.toText()) + '"';
        text += "/>\n";
    }
    return {text + "</list>\n", 200, "text/xml"};
}

/// All channels lead here.
WebReply channels(World& world, const WebRequest&) {
    std::vector<Value> records;
    for (const Value& channel : world.state.list("channels")) {
        // Web services and game share this attribute, so the address has the web port; the game's has its own.
        const Value record = Value::dictionary({{"host", world.webHost},
                                                {"port", world.gamePort},
                                                {"assetsUrl", world.webHost + "/resources"},
                                                {"assetsSise", resourceMegabytes(world)}});
        // The channel's own fields come second and replace the defaults above, so a channel with a
        // "host" of its own leads elsewhere.
        for (const auto& [name, value] : channel.asDictionary()->fields)
            record.asDictionary()->set(name, value);
        records.push_back(record);
    }
    return list("channel", records);
}

WebReply pushHosts(World& world, const WebRequest&) {
    // The "/push" at the end is the path at which registerPush answers.
    return list("channel", {Value::dictionary({{"id", 1}, {"host", world.webHost + "/push"}})});
}

WebReply registerPush(World&, const WebRequest&) {
    return {"ok"};
}

WebReply buttons(World& world, const WebRequest&) {
    std::vector<Value> records;
    for (const Value& button : world.state.list("buttons"))
        records.push_back(
            Value::dictionary({{"id", button["id"]},
                               {"label", button["label"]},
                               {"url", "http://" + world.webHost + "/pages/" + button["page"].toText()}}));
    return list("item", records);
}

WebReply page(World& world, const WebRequest& request) {
    // "/pages/update" gives "update", which is the key under "pages" in the state; loginResult and
    // buttons build their addresses to fit this.
    const std::string name = request.path.substr(request.path.rfind('/') + 1);
    const Value& page = world.state.get("pages")[name];
    if (page.isAbsent())
        return {"There is no such page.", 404};
    return {"<!doctype html><meta charset=\"utf-8\"><meta name=\"viewport\" content=\"width=device-width\"><title>" +
                escape(page["title"].toText()) +
                "</title><body style=\"font:18px/1.5 sans-serif;max-width:34em;margin:2em auto;padding:0 1em\"><h1>" +
                escape(page["title"].toText()) + "</h1><p>" + escape(page["text"].toText()) + "</p>",
            200, "text/html; charset=utf-8"};
}

/// Whoever looks at this page has an account there.
WebReply bindMicroBlog(World& world, const WebRequest& request) {
    constexpr int service = 1;
    // State and message come before the page is looked up, so the binding holds even if the state
    // has no text for this page. A second visit sends the message again.
    world.state.set("micro_blog", service);
    world.push(WeiboCmd::BINDING_MICROBLOG, Value::dictionary({{"score", service}}));
    return page(world, request);
}

}

const std::vector<WebService> pages = {
    {"/list/*/channel.xml", channels},     {"*/push/push.xml", pushHosts},       {"/push", registerPush},
    {"/xml/*/sysButtonData.xml", buttons}, {"/pages/micro-blog", bindMicroBlog}, {"/pages/*", page}};

}
