/*
 * Shows controls that choose something or show a value. Three helpers fill the left and the middle
 * of the page, and showChoices adds the picker list and the page indicator at the right. The radio
 * buttons and the tabs report through "change" listeners, which ask the control for its selection
 * instead of keeping a copy. One progress bar is moved by a tween on the page's clock, so it runs
 * while the page is seen.
 */
#include "engine/controls/CheckBox.h"
#include "engine/controls/PageIndicator.h"
#include "engine/controls/ProgressBar.h"
#include "engine/controls/TabBar.h"
#include "engine/controls/ToggleGroup.h"
#include "engine/lists/PickerList.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

void putBoxes(Page& page) {
    page.note(0, 0, "Boxes to tick");
    page.put(0, 28, make<CheckBox>("Music"))->setSelected(true);
    page.put(0, 76, make<CheckBox>("Effects"));
    CheckBox* const disabled = page.put(0, 124, make<CheckBox>("Not now"));
    disabled->setSelected(true);
    disabled->setEnabled(false);

    page.note(280, 0, "One of several");
    // The group is not shown, so no container would hold it. keep() ties its life to the page, and
    // the listener below can use the bare pointer.
    ToggleGroup* const group = page.keep(make<ToggleGroup>());
    double y = 28;
    for (const char* label : {"Knights", "Rangers", "Wizards"}) {
        group->add(page.put(280, y, make<Radio>(label)));
        y += 48;
    }
    Label* const chosen = page.note(280, 180, "");
    // Added after the radio buttons have joined, so a change during the filling would not be
    // heard; the label stays empty until a later one.
    group->addEventListener("change",
                            [chosen, group] { chosen->setText("Chosen: " + group->selectedItem()->label()); });
}

void putTabs(Page& page) {
    page.note(0, 230, "Tabs");
    TabBar* const tabs = page.put(0, 258, make<TabBar>());
    tabs->setGap(4);
    tabs->setWidth(480);
    tabs->setCaptions({"Heroes", "Pets", "Items"});
    Label* const content = page.put(16, 316, make<Label>());
    tabs->addEventListener("change", [tabs, content] {
        // The caption is looked up when the event comes: index 1 gives "Here are your Pets".
        const std::string& caption = tabs->captions()[static_cast<std::size_t>(tabs->selectedIndex())];
        content->setText("Here are your " + caption);
    });
}

void putProgress(Page& page) {
    page.note(0, 380, "Progress");
    double y = 408;
    // The bars stand at 408, 448 and 488, which leaves y at 528 for the moving one.
    for (const double value : {0.0, 0.3, 1.0}) {
        ProgressBar* const bar = page.put(0, y, make<ProgressBar>());
        bar->setWidth(320);
        bar->setValue(value);
        y += 40;
    }
    ProgressBar* const moving = page.put(0, y, make<ProgressBar>());
    moving->setWidth(320);
    // Fills the bar up to 1 in three seconds and then starts again; a repeat count of 0 means
    // without end.
    const auto tween = make<Tween>(moving, 3);
    tween->animate(property::value, 1)->setRepeatCount(0);
    page.clock->add(tween);

    ProgressBar* const upright = page.put(360, 408, make<ProgressBar>());
    upright->setDirection(ProgressBar::Direction::Vertical);
    upright->setSize(30, 150);
    upright->setValue(0.6);
}

}

void showChoices(Page& page) {
    putBoxes(page);
    putTabs(page);
    putProgress(page);

    page.note(520, 0, "A list that opens");
    PickerList* const picker = page.put(520, 28, make<PickerList>());
    picker->setPrompt("Choose a city");
    picker->setDataProvider(
        make<Collection>(std::vector<Value>{"Amber Bay", "Northern Gate", "Old Mill", "Salt Road"}));

    page.note(520, 380, "Pages");
    PageIndicator* const pages = page.put(520, 400, make<PageIndicator>());
    pages->setPageCount(5);
    pages->setSelectedIndex(2);
}

}
