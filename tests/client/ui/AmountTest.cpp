/*
 * Runs a table of amounts through the three formatting rules and compares the texts.
 */
#include "ui/text/Amount.h"

#include "core/ResourceManager.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

TEST(Amount, IsWrittenInThousandsByTheRuleOfItsPlace) {
    // Fixes the thousands suffix to "k", so the results don't depend on a real language file.
    ResourceManager::instance().addLanguage(
        XmlElement::parse("<language name='test'><language key='wan' value='k'/></language>"));
    struct Case {
        std::int32_t amount;
        const char* price;
        const char* count;
        const char* honour;
    };
    // Prices shorten from 1000 on and keep three decimals. Counts shorten above 1000 and round to
    // two, so 1999999 becomes "2000.00k", yet an even 2000 is "2k". Honour is divided even below
    // 1000; negatives stay whole.
    for (const Case& one : {Case{0, "0", "0", "0k"},
                            {999, "999", "999", "0.999k"},
                            {1000, "1k", "1000", "1k"},
                            {1500, "1.5k", "1.50k", "1.5k"},
                            {2000, "2k", "2k", "2k"},
                            {1005, "1.005k", "1.01k", "1.005k"},
                            {12345, "12.345k", "12.35k", "12.345k"},
                            {1999999, "1999.999k", "2000.00k", "1999.999k"},
                            {2147483647, "2147483.647k", "2147483.65k", "2147483.647k"},
                            {-5000, "-5000", "-5000", "-5000"}}) {
        EXPECT_EQ(formatAmount(one.amount, shopPrice), one.price);
        EXPECT_EQ(formatAmount(one.amount, awardCount), one.count);
        EXPECT_EQ(formatAmount(one.amount, honourAmount), one.honour);
    }
    ResourceManager::reset();
}

}
