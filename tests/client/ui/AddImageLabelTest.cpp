/*
 * Checks how marked text is taken apart, how marked-up text is wrapped by its measured width and
 * how a label lays out the resulting rows. Most label tests go through show(), which lays the
 * label out at once so that its children can be measured. The last test follows a counter through
 * its change of number and colour.
 */
#include "ui/text/AddImageLabel.h"

#include "support/ClientScreen.h"
#include "ui/text/StyleLabel.h"
#include "ui/text/TextCut.h"

using namespace game;

namespace {

TEST(TextCut, TakesTextsApartAtTheirMarks) {
    // A mark is "#!", a name and "#", and yields the bare name. A line break yields "br" whether
    // it is a real newline or a backslash followed by n. An opening without its end stays ordinary
    // text, and an empty text gives no pieces.
    const std::vector<std::pair<std::string, std::vector<std::string>>> cases = {
        {"250#!g#", {"250", "g"}}, {"one\\ntwo\nthree", {"one", "br", "two", "br", "three"}},
        {"#!g##!s#", {"g", "s"}},  {"#!open", {"#!open"}},
        {"a #! b", {"a #! b"}},    {"", {}},
    };
    for (const auto& [text, pieces] : cases)
        EXPECT_EQ(splitAtMarks(text), pieces) << text;
}

struct AddImageLabelTest : ClientScreen {
    Ref<AddImageLabel> show(const std::string& text, double width = 0) {
        auto label = make<AddImageLabel>();
        label->setWidth(width);
        label->setTextFormat(ResourceManager::instance().createTextFormat(24, 0xFFFFFF, {.align = TextAlign::Center}));
        label->setText(text);
        application->stage().addChild(label);
        // Forces the layout now; without it the tests would look for rows that aren't there yet.
        label->validate();
        return label;
    }
};

TEST_F(AddImageLabelTest, EndsWithWhateverItIsGiven) {
    // There is nothing to expect but the return: a wrap that makes no progress, say at a width of
    // 1 where no letter fits, would loop forever.
    for (const char* text :
         {"", "\n", "\n\nword", "#!br##!br#", "<font>", "#!#", "averyveryverylongwordwithoutanybreak",
          "<font color='#ff0000'></font>", "words and words and words"})
        for (const double width : {0.0, 1.0, 30.0, 300.0})
            show(text, width);
}

TEST_F(AddImageLabelTest, BreaksRowsAndCentresEach) {
    const Ref<AddImageLabel> label = show("First line\\n\\nSecond", 500);
    ASSERT_EQ(label->childCount(), 2u) << "two breaks make no empty row";
    const DisplayObject& first = *label->childAt(0);
    const DisplayObject& second = *label->childAt(1);
    EXPECT_GE(second.y(), first.y() + first.height() - 1);
    // Half of the 500 wide label is 250, and both rows are centred there on their own, though they
    // differ in length. The tolerance of 1 leaves room for rounding.
    EXPECT_NEAR(first.x() + first.width() / 2, 250, 1);
    EXPECT_NEAR(second.x() + second.width() / 2, 250, 1);
    EXPECT_EQ(label->width(), 500);
}

TEST_F(AddImageLabelTest, BreaksTextsByTheirMeasuredWidth) {
    const auto format = ResourceManager::instance().createTextFormat(24, 0xFFFFFF);
    // Room is given as sample text, not in pixels, so the cases hold whatever the font's measures
    // are.
    struct Case {
        std::string text;
        /// As much of the text as the first row and each further one has room for.
        std::string firstRoom, room;
        std::vector<std::string> rows;
    };
    for (const Case& one : {
             // A word too long for any row is cut: "unbr", "eaka", "ble". If the later rows can
             // hold it whole, it isn't cut; the first row stays empty and the word moves down.
             // Spaces at a break are dropped, but the one ending "here " stays. Chinese text may
             // break between any two characters. An open font tag is closed at the row's end and
             // opened again on the next, and "&amp;" takes the room of a single character.
             Case{"short", "shorter", "shorter", {"short"}},
             {"iiii WWWW iiii WWWW", "WWWW iiii", "WWWW iiii", {"iiii WWWW", "iiii WWWW"}},
             {"several  words here ", "several w", "several w", {"several", "words", "here "}},
             {"unbreakable", "unbr", "unbr", {"unbr", "eaka", "ble"}},
             {"unbreakable", "unbr", "unbreakable", {"", "unbreakable"}},
             {"", "", "a", {""}},
             {"一二三四五六", "一二", "一二三", {"一二", "三四五", "六"}},
             {"HP < 5 &amp; more", "HP < 5 &", "more", {"HP < 5 &amp;", "more"}},
             {"<font color='#ff0000'>red words</font> more",
              "red",
              "words more",
              {"<font color='#ff0000'>red</font>", "<font color='#ff0000'>words</font> more"}},
             {"red words</font> more", "red", "words more", {"red", "words</font> more"}},
         }) {
        const auto width = [&](const std::string& text) { return TextView(text, format).measure().x; };
        EXPECT_EQ(wrapMarkup(one.text, format, width(one.firstRoom), width(one.room)), one.rows) << one.text;
    }
}

TEST_F(AddImageLabelTest, NothingSticksOut) {
    // Mixes narrow and wide letters with words that overfill the smallest width, and an escaped
    // "<" that must not be taken for a tag.
    const std::string wide = "WWWWWWWW MMMMMMMMMMMM WWWWWW ";
    for (const double width : {90.0, 240.0, 700.0}) {
        const Ref<AddImageLabel> label = show("iiiiiiiiiiiiiiiiiiiiiii" + wide + wide + wide + "&lt;b" + wide, width);
        for (const auto& row : label->children()) {
            EXPECT_GE(row->x(), 0) << width;
            EXPECT_LE(row->x() + row->width(), width) << width;
        }
    }
}

TEST_F(AddImageLabelTest, ACounterPulsesWhenItsNumberChanges) {
    const auto counter = make<StyleLabel>();
    application->stage().addChild(counter);
    counter->fadeLabel(100);
    EXPECT_EQ(counter->text(), "<font color='#ffffff'>100</font>") << "the first number stands still";
    counter->fadeLabel(150, 1);
    // After 0.21 seconds the old number is still there, already in the colour of the change; by
    // 0.61 the new one stands in white.
    player.wait(0.21);
    EXPECT_EQ(counter->text(), "<font color='#00FF00'>100</font>");
    player.wait(0.4);
    EXPECT_EQ(counter->text(), "<font color='#ffffff'>150</font>");
    counter->fadeLabel(0, 0, "#AD0000");
    player.wait(0.2);
    // Comes 0.2 seconds into the change to 0, when the label still reads 150. The new target
    // equals what is shown, but the change must not be skipped, or the label would end at 0.
    counter->fadeLabel(150, 1);
    player.wait(1);
    EXPECT_EQ(counter->text(), "<font color='#ffffff'>150</font>") << "it was back before the change was over";
}

}
