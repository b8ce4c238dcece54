/*
 * Checks how a Label measures, wraps and aligns its text, and when it asks for a redraw. Most
 * cases call validate() directly and never show the label, since measuring works without a stage.
 * Widths are compared with loose bounds because they depend on the font.
 */
#include "engine/controls/Label.h"

#include "Screen.h"

namespace engine {

using LabelTest = Screen;

TEST_F(LabelTest, CanBeMeasuredBeforeItIsShown) {
    const auto label = make<Label>("Quantity:");
    label->setFormat(make<TextFormat>(24));
    label->validate();
    const double width = label->width();
    EXPECT_GT(width, 50);
    label->setText("Quantity: 12");
    label->validate();
    EXPECT_GT(label->width(), width);
}

TEST_F(LabelTest, WrapsAtItsOwnOrItsLargestWidthOnlyWhenTold) {
    const auto label = make<Label>("Spend Spire Tokens in the shop, or keep them for later");
    label->setWidth(120);
    label->validate();
    // A given width alone does not wrap; the text stays on one line until word wrap is switched
    // on.
    EXPECT_EQ(label->lineCount(), 1);
    label->setWordWrap(true);
    label->validate();
    EXPECT_GT(label->lineCount(), 2);
    EXPECT_GT(label->height(), 25);

    const auto limited = make<Label>("short");
    limited->setWordWrap(true);
    limited->setMaxSize(200, 500);
    limited->validate();
    EXPECT_LT(limited->width(), 60) << "the limit is no fixed width";
    limited->setText(label->text());
    limited->validate();
    EXPECT_GT(limited->lineCount(), 1);
    EXPECT_LE(limited->width(), 200);
}

TEST_F(LabelTest, TheFormatInUseChangesNothing) {
    const auto format = make<TextFormat>(18);
    const auto label = make<Label>("12");
    label->setFormat(format);
    show(label);
    // Marks the stage as drawn, so that needsRedraw() tells only of the calls after it.
    stage->drawn();
    label->setFormat(format);
    label->setText("12");
    EXPECT_FALSE(stage->needsRedraw());
    // A different format object counts as a change, even with the same size.
    label->setFormat(make<TextFormat>(18));
    EXPECT_TRUE(stage->needsRedraw());
}

TEST_F(LabelTest, StandsInItsWidthAsTheFormatSays) {
    const auto label = make<Label>("100");
    const auto format = make<TextFormat>(20);
    format->align = TextAlign::Right;
    label->setFormat(format);
    label->setWidth(300);
    show(label);
    const Rectangle text = label->childAt(0)->bounds();
    // The text must end at the label's right edge of 300, give or take one unit.
    EXPECT_NEAR(text.right(), 300, 1);
}

}
