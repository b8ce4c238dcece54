/*
 * Shows buttons in their states, with icons, as bare pictures and in a group. showButtons lets two
 * helpers fill their parts and then adds the group and a button to tap or hold. Both of these
 * report to one shared label, so it shows whichever event came last. Their callbacks hold bare
 * pointers, which works because the page owns the label.
 */
#include "engine/controls/Button.h"
#include "engine/controls/ButtonGroup.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

void putStates(Page& page) {
    page.note(0, 0, "Up, switched off, selected: press one to see it down");
    double y = 28;
    for (const char* style : {"", GalleryTheme::red, GalleryTheme::yellow}) {
        // Captures by reference, so each call sees the style and the y of the current row. The
        // style name goes on before put(), since the theme needs it before the button is shown.
        const auto putButton = [&](double x, const char* label) {
            const auto button = make<Button>(label);
            button->addStyleName(style);
            button->setWidth(140);
            return page.put(x, y, button);
        };
        putButton(0, "Attack");
        putButton(156, "Attack")->setEnabled(false);
        Button* const toggle = putButton(312, "Toggle");
        toggle->setToggle(true);
        toggle->setSelected(true);
        y += 50;
    }
}

void putIcons(Page& page) {
    page.note(0, 200, "With a picture");
    using enum Button::IconPosition;
    constexpr std::pair<const char*, Button::IconPosition> places[] = {
        {"Left", Left}, {"Right", Right}, {"Above", Top}, {"Below", Bottom}};
    // Buttons 140 wide at steps of 156 leave gaps of 16: they start at 0, 156, 312 and 468.
    double x = 0;
    for (const auto& [label, position] : places) {
        Button* const button = page.put(x, 228, make<Button>(label));
        button->setIcon(page.theme.picture("page-indicator-selected-skin"));
        button->setIconPosition(position);
        button->setSize(140, 64);
        x += 156;
    }
    Button* const wide = page.put(0, 306, make<Button>("Picture and text at the edges"));
    wide->setIcon(page.theme.picture("page-indicator-selected-skin"));
    wide->setWidth(374);
    // The largest gap is no distance to be kept: it uses up the spare width and so pushes picture
    // and text to the edges.
    wide->setGap(Button::largestGap);

    page.note(490, 306, "Pictures only");
    x = 490;
    for (const char* name : {"close", "ask", "add", "sub", "arrow-left", "arrow-right"}) {
        const auto button = make<Button>();
        button->addStyleName(GalleryTheme::plain);
        // Each name stands for two pictures of the atlas: "add" gives "add-button-up-skin" and
        // "add-button-down-skin". The call without a state sets the general skin, the second one
        // only that for Down.
        button->setSkin(page.theme.picture(std::string(name) + "-button-up-skin"));
        button->setSkin(page.theme.picture(std::string(name) + "-button-down-skin"), ButtonState::Down);
        page.put(x, 330, button);
        x += 48;
    }
}

}

void showButtons(Page& page) {
    putStates(page);
    putIcons(page);

    page.note(490, 0, "A group of buttons");
    Label* const heard = page.put(0, 470, make<Label>("Nothing was tapped yet"));
    ButtonGroup* const group = page.put(490, 28, make<ButtonGroup>());
    group->setWidth(286);
    std::vector<ButtonGroup::Entry> entries;
    // The caption is copied as a pointer to a string literal, so it stays valid when the loop and
    // `entries` are gone.
    for (const char* caption : {"Fight", "Trade", "Leave"})
        entries.push_back({caption, [heard, caption] { heard->setText(std::string(caption) + " was chosen"); }});
    group->setEntries(entries);

    page.note(0, 380, "Tap or hold");
    Button* const button = page.put(0, 408, make<Button>("Tap me, then hold me"));
    button->setHoldTime(0.5);
    button->addEventListener("triggered", [heard] { heard->setText("Tapped"); });
    button->addEventListener("hold", [heard] { heard->setText("Held"); });
}

}
