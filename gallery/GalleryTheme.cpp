/*
 * Gives the controls of the gallery their look. The constructor registers functions, grouped by
 * kind of control, that set skins, text formats and spacing on the control they are given. Those
 * functions look up pictures by name through picture and frame, and hold this theme by a plain
 * pointer, so it must outlive their use. The text formats are captured by value and thus shared by
 * all controls of a look.
 */
#include "gallery/GalleryTheme.h"

#include "engine/app/Pictures.h"
#include "engine/controls/ButtonGroup.h"
#include "engine/controls/CheckBox.h"
#include "engine/controls/Label.h"
#include "engine/controls/PageIndicator.h"
#include "engine/controls/PopUpManager.h"
#include "engine/controls/ProgressBar.h"
#include "engine/controls/TabBar.h"
#include "engine/controls/TextInput.h"
#include "engine/display/Quad.h"
#include "engine/lists/DefaultListCell.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/PickerList.h"
#include "engine/lists/ScrollText.h"

namespace gallery {

using enum ButtonState;

namespace {

// The colour of ordinary text.
constexpr std::uint32_t light = 0xF0EAF8;
// For what should stand back: notes, prompts and disabled choices.
constexpr std::uint32_t faint = 0xA99BD0;
// For the text of a selected list row, which lies on a different picture from the others.
constexpr std::uint32_t dark = 0x2A1A10;

}

GalleryTheme::GalleryTheme() : _atlas(loadEmbeddedAtlas("themeworks")) {
    // Formats are made once and shared: equal formats are recognised by being the same object.
    setLook<Label>([format = make<TextFormat>(18, light)](Label& label) { label.setFormat(format); });
    // Only for labels that ask for the note style; it is smaller and fainter than the look above.
    setLook<Label>([format = make<TextFormat>(15, faint)](Label& label) { label.setFormat(format); }, note);
    dressButtons();
    dressChoices();
    dressLists();
    dressInputs();
    // Runs anew for each overlay that is asked for, so no two share a veil. At 0.6, four tenths of
    // what lies behind still shows through.
    PopUpManager::setOverlayFactory([] {
        const auto veil = make<Quad>(1, 1, 0x000000);
        veil->setAlpha(0.6);
        return veil;
    });
}

// Cuts a picture into a grid whose outer strips are rim wide, so that the middle can grow while
// the corners keep their shape. A picture of 40 by 40 with a rim of 10 has a middle of 20 by 20
// that begins at 10, 10. The picture must be larger than two rims each way, or no middle is left.
SlicedTexture GalleryTheme::frame(const std::string& name, double rim) const {
    const Ref<Texture> texture = picture(name);
    // A name without a picture gives an empty texture, so callers need no check of their own.
    if (!texture)
        return {};
    return SlicedTexture::grid(texture, {rim, rim, texture->width() - 2 * rim, texture->height() - 2 * rim});
}

void GalleryTheme::dressButtons() {
    const auto format = make<TextFormat>(18, light, true);
    // Makes the look for one colour: "red" leads to "red40-button-up-skin" and its companions. The
    // inner function runs long after this one has returned, so it takes copies of the colour's
    // name and of the format; a reference to either would be stale by then.
    const auto dressAs = [=, this](const std::string& color) {
        return [=, this](Button& button) {
            button.setSkin(frame(color + "40-button-up-skin"));
            button.setSkin(frame(color + "40-button-down-skin"), Down);
            // A button that stays selected looks like one held down.
            button.setSkin(frame(color + "40-button-down-skin"), SelectedUp);
            button.setSkin(frame(color + "40-button-disabled-skin"), Disabled);
            button.setFormat(format);
            button.setPadding({4, 16, 4, 16});
            button.setGap(8);
            button.setMinTouchSize(44, 44);
        };
    };
    setLook<Button>(dressAs("blue"));
    setLook<Button>(dressAs("red"), red);
    setLook<Button>(dressAs("yellow"), yellow);
    // Sets nothing, so that such a button gets none of the coloured skins.
    setLook<Button>([](Button&) {}, plain);
    // Buttons in a group look like the yellow ones; the group itself only sets the distance
    // between them.
    setLook<Button>(dressAs("yellow"), ButtonGroup::buttonStyle);
    setLook<ButtonGroup>([](ButtonGroup& group) { group.setGap(8); });
}

void GalleryTheme::dressChoices() {
    const auto format = make<TextFormat>(18, light);
    const auto disabled = make<TextFormat>(18, faint);
    // The part that check boxes, radio buttons and tabs have in common. It is copied into each of
    // their looks, and with it the two formats. Both disabled states are named, so that a selected
    // choice turns faint as well.
    const auto dressText = [=](Button& button) {
        button.setFormat(format);
        button.setFormat(disabled, Disabled);
        button.setFormat(disabled, SelectedDisabled);
        button.setGap(10);
    };
    setLook<CheckBox>([=, this](CheckBox& check) {
        check.setIcon(picture("check-up-icon"));
        check.setIcon(picture("check-selected-up-icon"), SelectedUp);
        dressText(check);
    });
    setLook<Radio>([=, this](Radio& radio) {
        // Radio buttons borrow the pictures of the picker list's rows.
        radio.setIcon(picture("picker-list-item-default-icon"));
        radio.setIcon(picture("picker-list-item-selected-icon"), SelectedUp);
        dressText(radio);
    });
    setLook<Button>(
        [=, this](Button& tab) {
            // An unselected tab uses the background of a text input, a selected one the blue
            // button.
            tab.setSkin(frame("textinput-background-skin"));
            tab.setSkin(frame("blue40-button-up-skin"), SelectedUp);
            tab.setPadding({8, 14, 8, 14});
            dressText(tab);
        },
        TabBar::tabStyle);
    setLookForAll<PageIndicator>([this](PageIndicator& pages) {
        pages.setSymbols(picture("page-indicator-normal-skin"), picture("page-indicator-selected-skin"));
        pages.setGap(10);
        pages.setPadding(Padding::all(8));
    });
    setLook<ProgressBar>([this](ProgressBar& bar) {
        bar.setBackground(Skin(frame("progress-bar-background-skin"), 240));
        bar.setFill(Skin(frame("progress-bar-fill-skin"), 20));
    });
}

void GalleryTheme::dressLists() {
    // Every kind of scroller gets the same thumb.
    setLookForAll<Scroller>([this](Scroller& scroller) {
        // The scroller calls this for a direction, and each call makes a bar of its own. The inner
        // function also holds the theme, since the thumb is looked up only then.
        scroller.setScrollBarFactory([this](ScrollDirection direction) {
            const auto bar = make<ScrollBar>(direction);
            const bool isVertical = direction == ScrollDirection::Vertical;
            const Ref<Texture> thumb =
                picture(isVertical ? "vertical-scroll-bar-thumb-skin" : "horizontal-scroll-bar-thumb-skin");
            // Without a picture the bar simply gets no thumb from here. Otherwise it is cut only
            // along the way it moves, so a vertical thumb can grow in height.
            if (thumb)
                bar->setThumb(isVertical ? SlicedTexture::alongY(thumb, 5, 14) : SlicedTexture::alongX(thumb, 5, 14));
            bar->setPadding(Padding::all(3));
            return bar;
        });
    });
    setLookForAll<List>([this](List& list) {
        list.setBackground(frame("panel2-background"));
        list.setPadding(Padding::all(6));
    });
    // Pages derive rows of their own from the usual one.
    setLookForAll<DefaultListCell>(
        [format = make<TextFormat>(18, light), chosen = make<TextFormat>(18, dark, true), this](DefaultListCell& row) {
            // A row shows itself through a button, so its looks are set as button states;
            // SelectedUp is the chosen row.
            Button& face = row.face();
            face.setSkin(Skin(frame("panel-background"), 0, 40));
            face.setSkin(Skin(frame("button-selected-up-skin"), 0, 40), SelectedUp);
            face.setFormat(format);
            face.setFormat(chosen, SelectedUp);
            face.setAlign(TextAlign::Left);
            face.setPadding({6, 14, 6, 14});
            face.setGap(10);
        });
    setLook<PickerList>([](PickerList& picker) { picker.placement().setMargins({86, 300, 86, 300}); });
    setLook<Button>(
        [format = make<TextFormat>(18, light), this](Button& button) {
            // The button that opens a picker has pictures of its own, tied to the picker's button
            // style, so that the blue look does not apply to it.
            button.setSkin(Skin(frame("pick-list-button-up-skin"), 200, 40));
            button.setSkin(Skin(frame("pick-list-button-down-skin"), 200, 40), Down);
            button.setFormat(format);
            button.setPadding({4, 14, 4, 14});
        },
        PickerList::buttonStyle);
}

void GalleryTheme::dressInputs() {
    const auto typed = make<TextFormat>(20, light);
    const auto prompt = make<TextFormat>(20, faint);
    setLookForAll<TextInput>([=, this](TextInput& input) {
        // All three looks are given the same two numbers. Change them together, so that the field
        // stays alike when it gains focus or is disabled.
        input.setBackground(Skin(frame("textinput-background-skin"), 240, 48));
        input.setBackground(Skin(frame("textinput-background-focused-skin"), 240, 48), TextInput::Look::Focused);
        input.setBackground(Skin(frame("textinput-background-disabled-skin"), 240, 48), TextInput::Look::Disabled);
        // Typed text and prompt have the same size and differ only in colour, so the line does not
        // jump when typing begins.
        input.setFormat(typed);
        input.setPromptFormat(prompt);
        input.setPadding({10, 14, 10, 14});
    });
}

}
