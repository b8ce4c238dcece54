/*
 * Checks that serviceReply() finds the line that begins with an ok or fail answer, drops what
 * surrounds it, and returns an empty text when there is none.
 */
#include "platform/ServiceReply.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

TEST(ServiceReplyTest, AnswersAreToldFromWhatOthersSay) {
    // The separator differs between services. Finding it is not enough: "Error in line #12"
    // contains one but starts with no answer word.
    const struct {
        char separator;
        std::string_view text;
        std::string_view reply;
    } cases[] = {
        {'#', "ok", "ok"},
        {'#', "\xEF\xBB\xBF\r\n\tok#1\r\n", "ok#1"},
        {'#', "Fail#0#This is not ok#1.\nAsk the desk.", "Fail#0#This is not ok#1.\nAsk the desk."},
        {':', "fail:0:Closed until 12:30.", "fail:0:Closed until 12:30."},
        {'#', "Notice: old certificate in line #12\r\nok#1", "ok#1"},
        {':', "<br />\n<b>Notice</b>: old certificate in line 12<br />\nok:2:7", "ok:2:7"},
        {'#', "", ""},
        {'#', "Database gone", ""},
        {'#', "Error in line #12", ""},
        {':', "Warning: no database: in line 12", ""},
        {'#', "<html>Is the hot spot ok#1?</html>", ""},
        {':', "{\"error\":\"offline\",\"code\":1}", ""},
    };
    for (const auto& [separator, text, reply] : cases)
        EXPECT_EQ(serviceReply(text, separator), reply) << text;
}

}
