/*
 * Checks drag and drop with a simulated finger, from the touch that starts a drag to the event
 * that ends it. Targets note in `events` what they hear and accept a drag on `dragEnter` if they
 * know its format; the source adds " dropped" or " back" on `dragComplete`. The resulting text
 * shows the order of events across all objects, and `heard` gives it to the tests.
 */
#include "Finger.h"
#include "engine/base/Log.h"
#include "engine/lists/DragDropManager.h"

namespace engine {
namespace {

/// A card that is dragged from the first touch on, and still opens its tip on a short one.
class DragCell : public TestCell {
protected:
    void onTouch(const Touch& touch) override {
        // The drag starts before the cell itself sees the touch, which it still gets afterwards so
        // that a short one remains a tap.
        if (touch.phase == TouchPhase::Began)
            DragDropManager::start(this, touch, make<DragData>("Card", data()), picture, -10, -20);
        TestCell::onTouch(touch);
    }

public:
    // Shared by all cells and made anew for each test. It measures 20 by 40, so the offset of -10
    // and -20 puts its center under the finger.
    static inline Ref<DisplayObject> picture;
};

class DragDropTest : public Finger {
protected:
    DragDropTest() { DragCell::picture = make<Quad>(20, 40); }
    ~DragDropTest() override {
        // The drag ends while the stage is still filled; the base class empties it afterwards.
        DragDropManager::cancel();
        DragCell::picture = nullptr;
    }

    Ref<Quad> target(const char* name, const char* format, Container* parent, Rectangle place) {
        auto quad = make<Quad>(place.width, place.height);
        quad->setPosition(place.x, place.y);
        parent->addChild(quad);
        listen(quad.get(), name, format);
        return quad;
    }
    // The noting listener is added before the accepting one, so the text shows an event even if a
    // later listener throws.
    void listen(DisplayObject* object, const std::string& name, const std::string& format) {
        for (const char* type : {"dragEnter", "dragExit", "dragDrop"})
            record(object, type, name + ":");
        object->addEventListener("dragEnter", [object, format](DragEvent& event) {
            if (event.dragData->has(format))
                DragDropManager::acceptDrag(object);
        });
    }
    void hearComplete(DisplayObject* source) {
        source->addEventListener("dragComplete",
                                 [this](DragEvent& event) { events += event.isDropped ? " dropped" : " back"; });
    }
};

TEST_F(DragDropTest, CarriesACardToTheTargetThatKnowsIt) {
    auto list = make<List>();
    list->setCellFactory([] { return make<DragCell>(); });
    list->setDataProvider(numbers(100));
    list->setSize(100, 200);
    show(list);
    target("a", "Card", stage.get(), {200, 0, 100, 100});
    const auto other = target("b", "Pet", stage.get(), {300, 0, 100, 100});
    int dropped = 0;
    // Child 0 is the list, so child 1 is the target "a".
    DragDropManager::acceptDrops(*stage->childAt(1), "Card", [&dropped](int card) { dropped = card; });
    hearComplete(list->cellAt(2));

    // Rows are 50 high, so this touches item 2, the value that arrives with the drop.
    press({50, 120});
    EXPECT_TRUE(DragDropManager::isDragging());
    EXPECT_EQ(stage->childAt(stage->childCount() - 1), DragCell::picture.get());
    moveTo({50, 20}, 0.2);
    // The finger moved up by 100, but a drag keeps the list from scrolling.
    EXPECT_EQ(list->verticalScrollPosition(), 0);
    moveTo({350, 50}, 0.2);
    moveTo({250, 50}, 0.2);
    // 250 - 10 and 50 - 20, the finger plus the offset.
    EXPECT_EQ(DragCell::picture->x(), 240);
    EXPECT_EQ(DragCell::picture->y(), 30);
    release();
    // "b" hears no `dragExit` because it never accepted.
    EXPECT_EQ(heard(), "a:dragEnter a:dragExit b:dragEnter a:dragEnter a:dragDrop dropped");
    EXPECT_EQ(dropped, 2);
    EXPECT_FALSE(DragCell::picture->isOnStage());
    EXPECT_EQ(list->selectedIndex(), -1);

    // The next touch is free to scroll where nothing is dragged, and a short touch is still a tap.
    press({50, 120});
    release();
    EXPECT_EQ(list->selectedIndex(), 2);
    EXPECT_EQ(heard(), " back");
}

TEST_F(DragDropTest, TheInnermostTargetThatAcceptsHasTheDrag) {
    const auto source = show(make<Quad>(50, 50));
    source->addEventListener(TouchEvent::type, [source = source.get()](TouchEvent& event) {
        const Touch& touch = event.touch;
        if (touch.phase == TouchPhase::Began)
            DragDropManager::start(source, touch, make<DragData>("Card", 1));
    });
    hearComplete(source.get());
    const auto canvas = make<Container>();
    canvas->addChild(make<Quad>(300, 100));
    listen(canvas.get(), "canvas", "Card");
    target("box", "Card", canvas.get(), {100, 0, 50, 50});
    target("deaf", "Pet", canvas.get(), {200, 0, 50, 50});
    show(canvas, 200, 0);

    // On the stage the canvas covers 200 to 500, the box 300 to 350 and the deaf target 400 to
    // 450. A time of 0 makes each move a single event, so nothing is touched in between.
    press({10, 10});
    moveTo({220, 20}, 0);
    moveTo({320, 20}, 0);
    moveTo({370, 20}, 0);
    moveTo({420, 20}, 0);
    release();
    // The canvas keeps the drag until the box inside it has accepted, hence `box:dragEnter` before
    // `canvas:dragExit`. The deaf target is asked but does not accept, so the canvas still has the
    // drag when the finger lifts.
    EXPECT_EQ(heard(), "canvas:dragEnter box:dragEnter canvas:dragExit box:dragExit canvas:dragEnter deaf:dragEnter "
                       "canvas:dragDrop dropped");
}

TEST_F(DragDropTest, TheSourceAlwaysHearsTheEnd) {
    const auto source = show(make<Quad>(50, 50));
    // The press has to come first: it provides the current touch that the drag follows.
    const auto begin = [&] {
        press({10, 10});
        DragDropManager::start(source.get(), *stage->currentTouch(), make<DragData>("Card", 1));
    };
    hearComplete(source.get());
    begin();
    // The source is off the stage when the drag ends, and must hear of it nevertheless.
    source->removeFromParent();
    release();
    EXPECT_EQ(heard(), " back");
    show(source);

    const auto keeper = target("a", "Card", stage.get(), {200, 0, 100, 100});
    // Even if the target fails in its handler, the source is told of the drop. The log is silenced
    // meanwhile, since the error is expected.
    keeper->addEventListener("dragDrop", [] { throw std::runtime_error("no room"); });
    begin();
    moveTo({250, 50}, 0.1);
    setLogSink([](std::string_view) {});
    release();
    setLogSink(nullptr);
    EXPECT_EQ(heard(), "a:dragEnter a:dragDrop dropped");

    // A new drag ends the old one.
    begin();
    begin();
    EXPECT_EQ(heard(), " back");
    DragDropManager::cancel();
    EXPECT_EQ(heard(), " back");
}

}
}
