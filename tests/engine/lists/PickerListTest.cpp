/*
 * Opens, taps and closes a picker and sets its selection from code, checking the button's label,
 * the list and the "change" events against each other. The fixture records these events, and
 * heard() hands over what has come since it was last asked, so each check covers the steps since
 * the one before. A picker without a selection, at index -1, shows its prompt.
 */
#include "engine/lists/PickerList.h"

#include "Finger.h"
#include "engine/lists/DefaultListCell.h"

namespace engine {
namespace {

class PickerListTest : public Finger {
protected:
    PickerListTest() {
        picker->setPrompt("Choose");
        picker->setDataProvider(
            make<Collection>(std::vector<Value>{Value::dictionary({{"text", "All"}, {"quality", 0}}),
                                                Value::dictionary({{"text", "One"}, {"quality", 1}}), Value("plain")}));
        // Rows leave this factory without a style name, so the rowStyle checked below has to be
        // added afterwards.
        picker->list().setCellFactory([] {
            auto row = make<DefaultListCell>();
            row->setHeight(60);
            return row;
        });
        picker->setSize(120, 40);
        show(picker);
        record(picker.get(), "change");
    }

    Ref<PickerList> picker = make<PickerList>();
};

TEST_F(PickerListTest, ThePlayerChoosesFromTheList) {
    EXPECT_EQ(picker->button().label(), "Choose");
    picker->placement().setMargins(Padding::all(86));
    tap({60, 20});
    frame();
    ASSERT_TRUE(picker->isOpen());
    EXPECT_TRUE(picker->button().isSelected());
    EXPECT_EQ(picker->list().width(), 960 - 2 * 86);
    const Ref<ListCell> second(picker->list().cellAt(1));
    EXPECT_TRUE(second->hasStyleName(PickerList::rowStyle));
    tap(*second);
    EXPECT_FALSE(picker->isOpen());
    EXPECT_FALSE(picker->button().isSelected());
    EXPECT_EQ(heard(), "change");
    EXPECT_EQ(picker->button().label(), "One");
    EXPECT_EQ(picker->selectedItem()["quality"], Value(1));

    // The same once more is a choice too, but no change.
    tap({60, 20});
    tap(*picker->list().cellAt(1));
    EXPECT_FALSE(picker->isOpen());
    EXPECT_EQ(heard(), "");
    // So is none at all.
    tap({60, 20});
    // x = 5 lies left of the list, which starts at 86, so this closes it without choosing.
    tap({5, 600});
    EXPECT_FALSE(picker->isOpen());
    EXPECT_EQ(heard(), "");
}

TEST_F(PickerListTest, CodeChoosesOrChoosesNothing) {
    picker->setSelectedIndex(-1);
    EXPECT_EQ(heard(), "");
    picker->setSelectedIndex(2);
    picker->setSelectedIndex(2);
    EXPECT_EQ(heard(), "change");
    frame();
    EXPECT_EQ(picker->button().label(), "plain");
    picker->setSelectedIndex(7);
    EXPECT_EQ(picker->selectedIndex(), -1);
    picker->setSelectedIndex(0);
    // Index 7 is beyond the three items and clears the selection, which is one change; going on to
    // 0 is the second.
    EXPECT_EQ(heard(), "change change");
    picker->setDataProvider(numbers(3));
    EXPECT_EQ(heard(), "change");
    frame();
    EXPECT_EQ(picker->button().label(), "Choose");
}

TEST_F(PickerListTest, TheListGoesWithThePicker) {
    tap({60, 20});
    picker->removeFromParent();
    EXPECT_FALSE(picker->isOpen());
    EXPECT_FALSE(picker->list().isOnStage());
}

}
}
