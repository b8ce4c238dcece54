/*
 * Tests the controls that keep one index selected among several children, and the button group,
 * which only runs handlers. Taps and calls from code go through the same selection, and recorded
 * events show which of them counted as a change. The tab bar differs in timing: new captions set
 * its index at once, but the event waits for the next validation.
 */
#include "Screen.h"
#include "engine/controls/ButtonGroup.h"
#include "engine/controls/CheckBox.h"
#include "engine/controls/PageIndicator.h"
#include "engine/controls/TabBar.h"
#include "engine/controls/ToggleGroup.h"

namespace engine {

/// Controls that choose one of several things.
class ChoiceTest : public Screen {
protected:
    Ref<Texture> square(int size) { return Texture::fromBitmap(Bitmap(size, size)); }
};

TEST_F(ChoiceTest, AToggleGroupAlwaysHasOneChoice) {
    const auto group = make<ToggleGroup>();
    std::vector<Ref<Button>> boxes;
    for (int i = 0; i < 3; ++i) {
        boxes.push_back(make<Radio>());
        boxes.back()->setSize(50, 50);
        // The boxes are 50 high and 100 apart, so a tap in the middle of one cannot hit its
        // neighbour.
        show(boxes.back(), 0, i * 100);
        group->add(boxes.back());
    }
    record(group.get(), "change");
    record(boxes[0].get(), "change", "first ");
    EXPECT_EQ(group->selectedIndex(), 0);

    tap(*boxes[0]);
    EXPECT_TRUE(boxes[0]->isSelected());
    EXPECT_EQ(heard(), "") << "the chosen one cannot be switched off";
    tap(*boxes[2]);
    EXPECT_EQ(group->selectedIndex(), 2);
    // The first "change" is box 0 losing its selection, the second is the group's own. The group
    // speaks after the old choice is already off.
    EXPECT_EQ(heard(), "first change change");
    boxes[1]->setSelected(true);
    EXPECT_EQ(group->selectedIndex(), 1);
    EXPECT_FALSE(boxes[2]->isSelected());
    EXPECT_EQ(heard(), "change");

    group->setSelectedIndex(2);
    boxes[2]->setEnabled(false);
    // Called only to drop the events of the setup above.
    heard();
    group->skipDisabled();
    EXPECT_EQ(group->selectedIndex(), 0) << "after the last comes the first";
    group->remove(boxes[0]);
    // Removing the chosen item moves the choice on, here to box 1. Box 0 is still on the stage,
    // but tapping it no longer reaches the group.
    EXPECT_EQ(group->selectedItem(), boxes[1].get());
    tap(*boxes[0]);
    EXPECT_EQ(group->selectedItem(), boxes[1].get());
}

TEST_F(ChoiceTest, ATabBarAnnouncesItsFirstTabAtItsNextValidation) {
    const auto bar = make<TabBar>();
    bar->setHeight(50);
    record(bar.get(), "change");
    stage->addChild(bar);
    bar->setCaptions({"Cards", "", "Items"});
    EXPECT_EQ(bar->selectedIndex(), 0);
    EXPECT_EQ(heard(), "");
    frame();
    EXPECT_EQ(heard(), "change");
    // The empty caption gets a tab as well, so indexes match the list of captions.
    ASSERT_EQ(bar->childCount(), 3u);
    EXPECT_TRUE(bar->button(1)->hasStyleName(TabBar::tabStyle));

    tap(*bar->button(2));
    EXPECT_EQ(bar->selectedIndex(), 2);
    EXPECT_EQ(heard(), "change");
    tap(*bar->button(2));
    bar->setSelectedIndex(2);
    EXPECT_EQ(heard(), "");

    bar->setCaptions({"Pets", "Cards"});
    frame();
    // Index 2 no longer exists among two tabs, so the choice falls back to the last one, and that
    // counts as a change.
    EXPECT_EQ(bar->selectedIndex(), 1);
    EXPECT_TRUE(bar->button(1)->isSelected());
    EXPECT_EQ(heard(), "change");
    bar->setEnabled(false);
    frame();
    tap(*bar->button(0));
    EXPECT_EQ(heard(), "");
}

TEST_F(ChoiceTest, AHandlerMayPutTheTabBarBack) {
    const auto bar = make<TabBar>();
    bar->setCaptions({"Open", "Locked"});
    show(bar);
    // The handler selects again while the tap on tab 1 is still being handled. Its choice must
    // win, both in the index and in the look of the two tabs.
    bar->addEventListener("change", [&] { bar->setSelectedIndex(0); });
    tap(*bar->button(1));
    EXPECT_EQ(bar->selectedIndex(), 0);
    EXPECT_TRUE(bar->button(0)->isSelected());
    EXPECT_FALSE(bar->button(1)->isSelected());
}

TEST_F(ChoiceTest, AButtonGroupSharesItsSpaceAndCallsTheHandlers) {
    const auto group = make<ButtonGroup>();
    group->setDirection(ButtonGroup::Direction::Horizontal);
    group->setGap(15);
    group->setSize(315, 60);
    group->setEntries({{"Yes", [this] { events += "yes "; }}, {"No", [this] { events += "no "; }}});
    record(group.get(), "triggered");
    show(group);
    // Two buttons share 315 - 15 = 300, so each is 150 wide and the second starts at 150 + 15 =
    // 165. The tap at 200 therefore hits "No".
    EXPECT_EQ(group->button(1)->x(), 165);
    EXPECT_EQ(group->button(1)->width(), 150);
    tap(200, 30);
    // The handler runs before the event. It writes its own blank and record() adds another, hence
    // two.
    EXPECT_EQ(heard(), "no  triggered");
}

TEST_F(ChoiceTest, APageIndicatorGoesToTheTappedPage) {
    const auto pages = make<PageIndicator>();
    pages->setSymbols(square(10), square(10));
    pages->setGap(10);
    pages->setPadding(Padding::all(6));
    pages->setPageCount(4);
    record(pages.get(), "change");
    show(pages);
    // Four symbols, three gaps and 6 of padding on both sides make 82.
    EXPECT_EQ(pages->width(), 4 * 10 + 3 * 10 + 12);
    EXPECT_EQ(pages->height(), 22);
    tap(*pages->childAt(2));
    EXPECT_EQ(pages->selectedIndex(), 2);
    pages->setPageCount(2);
    EXPECT_EQ(pages->selectedIndex(), 1);
    pages->setSelectedIndex(7);
    // The two changes are the tap and the cut from four pages to two, which moves index 2 to 1.
    // Index 7 lies past the end and adds none.
    EXPECT_EQ(heard(), "change change");
}

}
