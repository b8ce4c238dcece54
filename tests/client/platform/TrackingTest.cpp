/*
 * Reads what the client tells the tracking services from its log lines, and checks the web request
 * that registers a device for messages. The fixture sets its own tokens first, since an event
 * without a token must leave no line.
 */
#include "engine/base/Log.h"
#include "engine/formats/Json.h"
#include "engine/formats/Md5.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

/// What the desktop's stand-ins would have told the services outside.
struct TrackingTest : OnlineWorld {
    TrackingTest() {
        Edition::current().trackingTokens =
            json::parse(R"({"registration": "reg", "level": {"1": "lv1"}, "purchase": {"4.99": "p4", "19.99": "p19"}})")
                .asDictionary();
        setLogSink([this](std::string_view line) {
            if (line.starts_with("Tracking: "))
                lines.emplace_back(line.substr(10));
        });
    }
    // The sink refers to this fixture, so it has to go before the lines it fills are destroyed.
    ~TrackingTest() override { setLogSink(nullptr); }
    std::vector<std::string> lines;
};

TEST_F(TrackingTest, PricesBecomeCentsAndUnknownEventsStayUntold) {
    Tracking& tracking = PlatformManager::tracking();
    tracking.event("level", "1");
    tracking.event("level", "2");
    tracking.event("open");
    tracking.purchase("4.99");
    tracking.purchase("19.99");
    tracking.purchase("1.99");
    tracking.registration();
    // Level 2 and "open" have no token and are missing here. 1.99 has none either, so its revenue
    // line is absent but the purchase is still told. 19.99 must become 1999, not 1998 through a
    // cut-off binary fraction.
    EXPECT_EQ(lines,
              (std::vector<std::string>{"event lv1", "revenue p4 499", "purchase 4.99 USD", "revenue p19 1999",
                                        "purchase 19.99 USD", "purchase 1.99 USD", "event reg", "registration"}));
}

TEST_F(TrackingTest, ADeviceIsRegisteredForMessagesUnderItsPlayer) {
    system().push().setToken("device-1");
    const auto registration = make<PushRegistration>();
    registration->start();
    ASSERT_TRUE(waitUntil([&] { return !sandbox.webRequests("/push").empty(); }));
    const sandbox::WebRequest request = sandbox.webRequests("/push").front();
    EXPECT_EQ(request.field("user_id"), "70001");
    EXPECT_EQ(request.field("accountid"), PlatformManager::userId);
    // The signed text is the token "device-1", then a "1", then the push key.
    EXPECT_EQ(request.field("sign"), md5("device-11" + Edition::current().pushKey));
}

}
