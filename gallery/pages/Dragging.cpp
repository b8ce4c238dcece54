/*
 * Shows two lists between which rows can be carried. A touch that begins on a row starts a drag
 * with the row's item as its data. The list that is entered accepts the drag if it comes from
 * elsewhere, and appends the item when it is dropped. The row that was carried removes its own
 * item when the drag is complete, so each side changes only its own collection.
 */
#include "engine/lists/DefaultListCell.h"
#include "engine/lists/DragDropManager.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/List.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

// The key under which an item travels. The start of the drag, the check on entering and the drop
// have to use the same one.
constexpr const char* format = "hero";

/// A row that can be carried to another list.
class HeroCell : public DefaultListCell {
public:
    HeroCell() {
        addEventListener("dragComplete", this, [this](DragEvent& event) {
            // A drag that ends without a drop leaves the item where it was. The index is read now,
            // not at the start of the drag.
            if (event.isDropped)
                owner()->dataProvider()->removeAt(index());
        });
    }

protected:
    void onTouch(const Touch& touch) override {
        DefaultListCell::onTouch(touch);
        // Only the beginning of a touch starts a drag; its later phases would otherwise start more
        // of them.
        if (touch.phase != TouchPhase::Began)
            return;
        // A new button with the row's text is carried, while the row itself stays in its list.
        const auto carried = make<Button>(textOf(data(), labelField()));
        DragDropManager::start(this, touch, make<DragData>(format, data()), carried, -20, -30);
    }
};

/// Takes heroes from the other list, and puts them where they are dropped: at the end.
List* putHeroes(Page& page, double x, const char* name, std::vector<Value> heroes) {
    page.note(x, 0, name);
    List* const list = page.put(x, 28, make<List>());
    list->setName(name);
    list->setLayout(make<VerticalLayout>(4, Align::Stretch));
    list->setCellFactory([] { return make<HeroCell>(); });
    list->setDataProvider(make<Collection>(std::move(heroes)));
    list->setSize(340, 560);

    // White brings the background's own colours back. The cast is unchecked, so it relies on the
    // theme giving lists a SlicedImage as background.
    const auto highlight = [list](std::uint32_t color) {
        static_cast<SlicedImage*>(list->background().get())->setColor(color);
    };
    list->addEventListener("dragEnter", [list, highlight](DragEvent& event) {
        const Ref<DragData>& data = event.dragData;
        const DisplayObject* const source = DragDropManager::source();
        // Data of another format is refused, and so is a row of this very list, which would
        // otherwise be appended to its own collection.
        if (!data->has(format) || list->contains(source))
            return;
        DragDropManager::acceptDrag(list);
        highlight(0x80FF80);
    });
    list->addEventListener("dragExit", [highlight] { highlight(0xFFFFFF); });
    list->addEventListener("dragDrop", [list, highlight](DragEvent& event) {
        highlight(0xFFFFFF);
        list->dataProvider()->push(event.dragData->get(format));
    });
    return list;
}

}

void showDragging(Page& page) {
    putHeroes(page, 0, "At home", {"Archer", "Blacksmith", "Fox", "Knight", "Snail", "Wizard"});
    putHeroes(page, 436, "On the road", {"Rider"});
    page.note(0, 606, "Drag a hero from one list to the other.");
}

}
