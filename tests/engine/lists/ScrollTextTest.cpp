/*
 * Fills a small text area with more words than fit, then with a single one, and checks that lines
 * wrap at its width and that only the surplus height can be scrolled.
 */
#include "engine/lists/ScrollText.h"

#include "engine/controls/ValidationQueue.h"
#include "engine/display/Stage.h"

#include <gtest/gtest.h>

namespace engine {

TEST(ScrollTextTest, WrapsWithinItsPaddingAndScrollsTheRest) {
    const auto stage = make<Stage>(400, 400);
    const auto text = make<ScrollText>();
    text->setSize(200, 100);
    text->setPadding({20, 25, 20, 20});
    stage->addChild(text);
    ValidationQueue::validate();
    EXPECT_EQ(text->maxVerticalScrollPosition(), 0);
    std::string notice;
    for (int i = 0; i < 60; ++i)
        notice += "maintenance ";
    // No validate() follows either change of text, so the limits have to be current when asked
    // for.
    text->setText(notice);
    EXPECT_GT(text->maxVerticalScrollPosition(), 100);
    EXPECT_EQ(text->maxHorizontalScrollPosition(), 0);
    text->setText("over");
    EXPECT_EQ(text->maxVerticalScrollPosition(), 0);
}

}
