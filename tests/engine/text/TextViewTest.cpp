/*
 * Draws text views and compares the pixels, either with the area that was inked or with a second
 * drawing of the same text. Comparing whole pictures shows that position, scale and a crowded
 * glyph store make no difference where they should not. Settings are changed between drawings of
 * one view, so what was laid out or stored earlier must not show through.
 */
#include "engine/text/TextView.h"

#include "engine/text/FontLibrary.h"
#include "support/Canvas.h"

using namespace engine;

namespace {

// The content scale is shared by the whole process, so the destructor sets it back to 1 for the
// next test.
class TextViewTest : public Canvas {
protected:
    ~TextViewTest() override { FontLibrary::setContentScale(1); }

    static Ref<TextView> view(std::string text, double size = 20, std::uint32_t color = 0xFFFFFF) {
        return make<TextView>(std::move(text), make<TextFormat>(size, color));
    }

    /// The smallest area around all pixels that are at least half lit.
    Rectangle inked() const {
        // Starts empty and grows by one pixel at a time. Red and green are looked at but not blue,
        // so pure blue would not count as ink.
        Rectangle area;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                if (picture.at(x, y)[0] >= 0x80 || picture.at(x, y)[1] >= 0x80)
                    area = area.isEmpty() ? Rectangle{double(x), double(y), 1, 1}
                                          : area.united({double(x), double(y), 1, 1});
        return area;
    }
};

}

TEST_F(TextViewTest, DrawsWithinItsOwnBounds) {
    for (const char* text : {"龙", "Ág", "★", "【】"}) {
        const auto label = view(text);
        label->setPosition(10, 8);
        draw(label);
        const Rectangle ink = inked();
        // Without this, a view that draws nothing would pass the next check.
        EXPECT_GT(ink.width, 5) << text;
        EXPECT_EQ(ink.intersection(label->bounds()), ink) << text;
    }
}

TEST_F(TextViewTest, IsCrispWhereverItStands) {
    const auto label = view("一");
    label->setPosition(10, 10);
    const Bitmap exact = draw(label);
    // Both values round to 10, so the picture must be the same to the last pixel, with no
    // smoothing between pixels.
    label->setPosition(10.4, 9.7);
    EXPECT_EQ(draw(label).pixels, exact.pixels);
}

TEST_F(TextViewTest, DrawsForTheScreenAndNotForTheStage) {
    const Bitmap large = draw(view("龙", 40));
    // Size 20 at scale 2 covers as many pixels as size 40. The pictures match only if the
    // characters are made at that final size and not enlarged afterwards.
    FontLibrary::setContentScale(2);
    const auto small = view("龙", 20);
    small->setScale(2);
    EXPECT_EQ(draw(small).pixels, large.pixels);
}

TEST_F(TextViewTest, SendsAllItsLooksInOneCall) {
    const auto label = view("<font color='#ff0000'>龙</font><b>B</b><u>u</u>");
    label->setMarkup(true);
    draw(label);
    // Red, bold and underlined text still have to share one draw call.
    EXPECT_EQ(painter.drawCount(), 1);
}

TEST_F(TextViewTest, UnderlinesAndColours) {
    // Spaces leave no ink of their own, so what is found is the line alone: one pixel high, in the
    // colour of the font tag inside, and as wide as the text.
    const auto label = view("<u><font color='#ff0000'>    </font></u>");
    label->setMarkup(true);
    draw(label);
    EXPECT_EQ(inked().height, 1);
    EXPECT_NEAR(inked().width, label->measure().x, 1);
    EXPECT_TRUE(shows(0xFF0000, 2, int(inked().y)));
}

TEST_F(TextViewTest, ShowsNamesInEveryWriting) {
    // This character is in no face.
    const Bitmap emptyBox = draw(view("\U000F0000", 40));
    for (const char* letter : {"Ż", "ễ", "Ї", "λ", "김", "ღ", "☠"})
        EXPECT_NE(draw(view(letter, 40)).pixels, emptyBox.pixels) << letter;
    // The text colour is pure blue, so strong red in the picture can come only from the emoji
    // itself.
    draw(view("❤️👍🏽", 40, 0x0000FF));
    EXPECT_GT(picture.at(24, 24)[0], 0xC0) << "an emoji keeps its own colours";
    // The skin tone joins the thumb before it and must not take a place of its own.
    EXPECT_NEAR(view("👍🏽")->measure().x, view("👍")->measure().x, 0.01);
}

TEST_F(TextViewTest, ShowsWhatIsSetLast) {
    const auto label = view("龙");
    draw(label);
    label->setText("");
    draw(label);
    EXPECT_TRUE(inked().isEmpty());
    label->setText("龙龙");
    draw(label);
    // Two characters of 20 each. More than 30 proves that the second one is there, and after
    // wrapping less than 21 proves that it moved down.
    EXPECT_GT(inked().width, 30);
    label->setWrapWidth(20);
    EXPECT_EQ(label->lineCount(), 2);
    draw(label);
    EXPECT_LT(inked().width, 21);
}

TEST_F(TextViewTest, OutlivesAFullAtlas) {
    const auto first = view("龙", 40);
    const Bitmap before = draw(first);
    // Two hundred sizes of a large character need far more room than one picture of usual size
    // has. The first view is kept alive meanwhile, and both it and a new view must then show the
    // character exactly as before.
    for (int size = 300; size < 500; ++size)
        draw(view("龙", size));
    EXPECT_EQ(draw(first).pixels, before.pixels);
    EXPECT_EQ(draw(view("龙", 40)).pixels, before.pixels);
}
