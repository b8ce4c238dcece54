/*
 * Fills four lists: very many plain rows, rows as high as their text, rows with icons, and a row
 * that runs sideways. Each list gets a layout and a collection, and a factory for its cells where
 * the default row is not enough. A cell takes over its item in commitData(). The first two lists
 * also have buttons that scroll them or add an item, through pointers to things that outlive the
 * setup.
 */
#include "engine/controls/Button.h"
#include "engine/lists/DefaultListCell.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/List.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

/// A row that is as high as its text.
class MessageCell : public ListCell {
public:
    MessageCell() { addChild(_text); }

protected:
    void commitData() override { _text->setText(data().toText()); }
    // The height follows from the width, so the order counts: the text gets the cell's width,
    // validate() lays it out at once, and only then is its height right. The 12 are 6 above, set
    // in initialize(), and 6 below, so a text 40 high makes a row of 52. The width is reported as
    // 0 because the layout stretches the rows.
    void draw() override {
        ListCell::draw();
        _text->setWidth(width());
        _text->validate();
        setMeasuredSize(0, _text->height() + 12);
    }
    void initialize() override {
        // Without wrapping, the width given in draw() would not change the height of the text.
        _text->setWordWrap(true);
        _text->setPosition(0, 6);
    }

private:
    const Ref<Label> _text = make<Label>();
};

/// The usual row, with a picture that its item names.
class IconCell : public DefaultListCell {
public:
    explicit IconCell(const GalleryTheme& theme) : _theme(theme) {}

protected:
    void commitData() override {
        DefaultListCell::commitData();
        // Set with every item, so a cell that gets another one does not keep the old picture. The
        // icon "ask" gives "ask-button-up-skin".
        face().setIcon(_theme.picture(data()["icon"].text() + "-button-up-skin"));
    }

private:
    // Only a reference, so the theme has to outlive the cells.
    const GalleryTheme& _theme;
};

// Makes a new layout with each call, so the lists do not share one.
Ref<VerticalLayout> rows() {
    return make<VerticalLayout>(3, Align::Stretch);
}

void putLongList(Page& page) {
    page.note(0, 0, "Ten thousand rows");
    std::vector<Value> items;
    for (int i = 1; i <= 10000; ++i)
        items.push_back("Row " + std::to_string(i));
    List* const list = page.put(0, 28, make<List>());
    list->setName("long list");
    list->setLayout(rows());
    list->setDataProvider(make<Collection>(std::move(items)));
    list->setScrollBarDisplay(ScrollBarDisplay::Always);
    list->setSize(248, 560);
    list->setSelectedIndex(2);

    Label* const chosen = page.note(0, 652, "");
    const auto tell = [list, chosen] { chosen->setText("Selected: " + list->selectedItem().toText()); };
    // The row was selected before the listener existed, so the first text has to be written by
    // hand.
    tell();
    list->addEventListener("change", tell);
    page.put(0, 600, make<Button>("To the end"))->addEventListener("triggered", [list] {
        // Items count from 0, so 9999 is the last one, "Row 10000".
        list->scrollToItem(9999, 1);
    });
    page.put(140, 600, make<Button>("Back"))->addEventListener("triggered", [list] { list->scrollToItem(0, 1); });
}

void putMessages(Page& page) {
    page.note(264, 0, "Rows as high as their text");
    // Kept in a variable because the button below adds to the same collection that the list shows.
    const auto messages = make<Collection>(std::vector<Value>{
        "Mira: The gate is open.",
        "Tom: Then let us go before anybody closes it again. I shall bring the lamps.",
        "Mira: 好的，北门见。",
        "Ann: Wait for me! My horse has lost a shoe, and the smith wants to see silver first.",
        "Tom: Again?",
    });
    List* const list = page.put(264, 28, make<List>());
    list->setLayout(rows());
    list->setCellFactory([] { return make<MessageCell>(); });
    list->setDataProvider(messages);
    list->setPadding(Padding::all(14));
    list->setSelectable(false);
    list->setSize(248, 560);

    page.put(264, 600, make<Button>("Say something"))->addEventListener("triggered", [list, messages] {
        // The length is read before the item is added: with five messages the new one is called
        // number 6. Afterwards length() - 1 is its index, 5, and the list scrolls there.
        messages->push("You: Here is message number " + std::to_string(messages->length() + 1) + ".");
        list->scrollToItem(messages->length() - 1, 0.3);
    });
}

void putRowsWithPictures(Page& page) {
    page.note(528, 0, "Rows with pictures");
    List* const list = page.put(528, 28, make<List>());
    list->setLayout(rows());
    // Cells may be made after this function has returned. The reference is to the page itself, not
    // to a local, so it still holds then.
    list->setCellFactory([&page] { return make<IconCell>(page.theme); });
    list->setDataProvider(make<Collection>(std::vector<Value>{
        Value::dictionary({{"text", "Helpers"}, {"icon", "add"}}),
        Value::dictionary({{"text", "Questions"}, {"icon", "ask"}}),
        Value::dictionary({{"text", "Enemies"}, {"icon", "sub"}}),
    }));
    list->setSize(248, 190);
}

void putRowOfCards(Page& page) {
    page.note(528, 240, "Sideways, varying widths");
    const auto layout = make<HorizontalLayout>(6);
    layout->setVerticalAlign(Align::Center);
    List* const list = page.put(528, 268, make<List>());
    list->setLayout(layout);
    // Plain texts for the default row; their different lengths make the widths vary.
    list->setDataProvider(make<Collection>(
        std::vector<Value>{"Sword", "Shield of the North", "Bow", "Lamp", "Map of the old road", "Key"}));
    list->setSize(248, 70);
}

}

void showLists(Page& page) {
    putLongList(page);
    putMessages(page);
    putRowsWithPictures(page);
    putRowOfCards(page);
}

}
