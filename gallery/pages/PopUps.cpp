/*
 * Fills a gallery page with buttons that open small windows in different ways. The upper row hands
 * windows to PopUpManager directly, while the lower row shares one PopUpPlacement and a label that
 * reports whether its window is open. The listeners run long after the page is built, so they hold
 * the page by reference and the local helpers by copy.
 */
#include "engine/controls/Button.h"
#include "engine/controls/PopUpManager.h"
#include "engine/controls/PopUpPlacement.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

/// A small window with a button that closes it.
class Notice : public Control {
public:
    Notice(const GalleryTheme& theme, const std::string& text) : _frame(theme.frame("alert2-background", 25)) {
        _text = text;
        setSize(340, 200);
    }

protected:
    // Reads the size that is set when it runs, so a caller who wants another size sets it before
    // that. At 340 by 200 the text is 284 wide and the button stands at 105, 136.
    void initialize() override {
        const auto frame = make<SlicedImage>(_frame);
        frame->setSize(width(), height());
        addChild(frame);
        const auto text = make<Label>(_text);
        text->setWordWrap(true);
        text->setWidth(width() - 56);
        text->setPosition(28, 28);
        addChild(text);
        const auto button = make<Button>("Very well");
        button->setSize(130, 40);
        button->setPosition((width() - 130) / 2, height() - 64);
        // The Ref is made when the button fires. A Ref captured by the listener would let the
        // window hold itself through its own child.
        button->addEventListener("triggered", this, [this] { PopUpManager::remove(Ref<DisplayObject>(this)); });
        addChild(button);
    }

private:
    const SlicedTexture _frame;
    std::string _text;
};

}

void showPopUps(Page& page) {
    const auto putButton = [&page](double x, double y, const char* label, std::function<void()> action) {
        Button* const button = page.put(x, y, make<Button>(label));
        button->setWidth(240);
        button->addEventListener("triggered", [action = std::move(action)] { action(); });
    };

    page.note(0, 0, "Above everything else");
    putButton(0, 28, "Modal", [&page] {
        PopUpManager::add(make<Notice>(page.theme, "Nothing else can be tapped until this one is closed."));
    });
    putButton(260, 28, "Beside the rest", [&page] {
        const auto notice = make<Notice>(page.theme, "The page below can still be used.");
        // The position counts because isCentered is false below.
        notice->setPosition(400, 420);
        PopUpManager::add(notice, {.isModal = false, .isCentered = false});
    });
    putButton(520, 28, "One on another", [&page] {
        PopUpManager::add(make<Notice>(page.theme, "This one was there first."));
        const auto second = make<Notice>(page.theme, "And this one came later.");
        // Smaller than the usual 340 by 200, so the first window still shows around this one.
        second->setSize(300, 160);
        PopUpManager::add(second);
    });

    page.note(0, 110, "Placed on the screen, closed by a tap beside it");
    PopUpPlacement* const placement = page.keep(make<PopUpPlacement>());
    placement->setMargins(Padding::all(40));
    Label* const state = page.note(0, 190, "");
    placement->addEventListener("close", [state] { state->setText("Closed again"); });
    const auto open = [&page, placement, state](PopUpPlacement::Side side) {
        placement->setSide(side);
        placement->open(make<Notice>(page.theme, "Tap beside this window to close it."));
        // Written after open, so "Open" stands last even if opening sends a "close" first.
        state->setText("Open");
    };
    // Copies open, since page.pose is run after this local lambda is gone.
    page.pose = [open] { open(PopUpPlacement::Side::Center); };
    double x = 0;
    // std::pair turns the labels, literals of different lengths, into const char*, which gives the
    // three pairs one type.
    for (const auto& [label, side] : {std::pair("In the left half", PopUpPlacement::Side::Left),
                                      std::pair("In the middle", PopUpPlacement::Side::Center),
                                      std::pair("In the right half", PopUpPlacement::Side::Right)}) {
        putButton(x, 138, label, [open, side] { open(side); });
        x += 260;
    }
}

}
