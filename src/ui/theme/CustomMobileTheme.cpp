/*
 * Registers functions that dress controls, by control type and style name. The constructor loads
 * the atlas and then registers the looks; pictures are looked up later, when a look runs on a
 * control. The looks hold a pointer to the theme, so it has to outlive their use. Text formats
 * made while registering are shared by the controls that a look dresses. A picture that is not
 * found gives an empty skin or a null texture and raises no error here.
 */
#include "ui/theme/CustomMobileTheme.h"

#include "core/GameConfig.h"
#include "engine/app/Pictures.h"
#include "engine/controls/ButtonGroup.h"
#include "engine/controls/CheckBox.h"
#include "engine/controls/EditMenu.h"
#include "engine/controls/Label.h"
#include "engine/controls/PageIndicator.h"
#include "engine/controls/PopUpManager.h"
#include "engine/controls/ProgressBar.h"
#include "engine/controls/TabBar.h"
#include "engine/controls/TextInput.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/ScrollText.h"
#include "engine/text/FontLibrary.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/PickListItemRenderer.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Popup.h"

namespace game {

namespace {

// The grids give x, y, width and height of the part that stretches; the edges around it keep their
// size. Here the left and top edges are 5.
constexpr Rectangle defaultGrid{5, 5, 22, 22};
constexpr Rectangle plainButtonGrid{5, 5, 50, 50};
/// The arrow on the right keeps its form.
constexpr Rectangle pickListButtonGrid{9, 8, 36, 24};
constexpr Rectangle frameGrid{8, 8, 36, 36};
constexpr Rectangle secondAlertGrid{28, 25, 15, 15};
// Covers the full height of 30 that the bar starts with, so at that height just the width
// stretches.
constexpr Rectangle progressBarGrid{10, 0, 68, 30};
constexpr Rectangle textInputGrid{7, 7, 40, 40};

/// The heights in which coloured buttons come.
struct ButtonSize {
    // Follows the colour in style and picture names: "blue" and "40" make "blue40".
    const char* name;
    double height;
    // The upper edge, the middle and an equal lower edge add up to the height, as in 9 + 22 + 9 =
    // 40. A picture of that height is therefore stretched in width alone.
    Rectangle grid;
    double fontSize;
};
constexpr std::array buttonSizes = {
    ButtonSize{"40", 40, {12, 9, 56, 22}, 18},
    ButtonSize{"48", 48, {13, 9, 70, 30}, 20},
    ButtonSize{"80", 80, {10, 10, 140, 60}, 25},
};

/// Buttons that are a picture and nothing else, with the begin of the picture's name.
constexpr std::pair<const char*, const char*> pictureButtons[] = {
    {CustomButton::CLOSE, "close"},
    {CustomButton::ASK, "ask"},
    {CustomButton::ADD, "add"},
    {CustomButton::SUB, "sub"},
    {CustomButton::LEFT_ARROW, "arrow-left"},
    {CustomButton::RIGHT_ARROW, "arrow-right"},
    {CustomButton::UP_ARROW, "arrow-up"},
    {CustomButton::DOWN_ARROW, "arrow-down"},
};

// Makes a new format on each call, so controls share one only where a look captures the result.
Ref<TextFormat> controlFormat(double size, std::uint32_t color, bool bold = false) {
    auto format = make<TextFormat>(size, color, bold);
    format->face = GameConfig::FONT_NAME;
    return format;
}

Ref<DisplayObject> createOverlay() {
    auto overlay = make<Quad>(100, 100, CustomMobileTheme::DARK_TEXT_COLOR);
    overlay->setAlpha(0.85);
    return overlay;
}

}

// The atlas is loaded before the body runs, and the looks reach it through the theme.
CustomMobileTheme::CustomMobileTheme() : _atlas(loadEmbeddedAtlas("themeworks")) {
    PopUpManager::setOverlayFactory(createOverlay);
    initializeLabels();
    initializePlainButtons();
    initializeColoredButtons();
    initializePictureButtons();
    initializeTabsAndPickers();
    initializeLists();
    initializeInputs();
    initializeFrames();
}

Ref<Texture> CustomMobileTheme::picture(const std::string& name) const {
    return _atlas ? _atlas->texture(name) : nullptr;
}

// An empty skin stands for a missing picture; it tests as false, which the look of the canvas
// uses. The coloured buttons pass a width of 0 because just their height is given.
Skin CustomMobileTheme::stretched(const std::string& name, const Rectangle& grid, double width, double height) const {
    const Ref<Texture> texture = picture(name);
    return texture ? Skin(SlicedTexture::grid(texture, grid), width, height) : Skin();
}

// Fills _labelFontMap with two formats for each size, such as "font18" and "font18_bold", and
// turns every key into a style of CustomLabel. Labels of one style get the same format object.
void CustomMobileTheme::initializeLabels() {
    ResourceManager& assets = ResourceManager::instance();
    for (const int size : {18, 20, 24, 32, 48}) {
        const std::string name = "font" + std::to_string(size);
        _labelFontMap[name] = assets.createTextFormat(size);
        _labelFontMap[name + "_bold"] = assets.createTextFormat(size, 0xFFFFFF, {.bold = true});
    }
    const auto plain = controlFormat(15, LIGHT_TEXT_COLOR);
    setLook<Label>([plain](Label& label) { label.setFormat(plain); });
    setLook<ScrollText>([plain](ScrollText& text) {
        text.setFormat(plain);
        text.setPadding({20, 25, 20, 20});
    });
    // The look takes its own reference to the format, so it does not depend on the entry in the
    // map.
    for (const auto& [name, format] : _labelFontMap)
        setLook<CustomLabel>([format = format](CustomLabel& label) { label.setFormat(format); }, name);
}

// Five states get a picture, and both disabled ones share disabledFormat. Width and height are the
// size the skins start with, while the minimum of 30 by 30 is the same for all callers. The
// padding is set here as well, so a caller that wants another must set it after this call.
void CustomMobileTheme::dressPlainButton(Button& button, double width, double height, const Ref<TextFormat>& format,
                                         const Ref<TextFormat>& disabledFormat) const {
    using enum ButtonState;
    constexpr std::pair<ButtonState, const char*> skins[] = {{Up, "button-up-skin"},
                                                             {Down, "button-down-skin"},
                                                             {Disabled, "button-disabled-skin"},
                                                             {SelectedUp, "button-selected-up-skin"},
                                                             {SelectedDisabled, "button-selected-disabled-skin"}};
    for (const auto& [state, name] : skins)
        button.setSkin(stretched(name, plainButtonGrid, width, height), state);
    button.setFormat(format);
    button.setFormat(disabledFormat, Disabled);
    button.setFormat(disabledFormat, SelectedDisabled);
    button.setPadding({3, 5, 3, 5});
    button.setGap(12);
    button.setMinSize(30, 30);
    button.setMinTouchSize(30, 30);
}

// The formats are locals, so the looks capture them by value: the references keep them alive after
// this method returns.
void CustomMobileTheme::initializePlainButtons() {
    const auto dark = controlFormat(15, DARK_TEXT_COLOR, true);
    const auto disabled = controlFormat(15, DISABLED_TEXT_COLOR, true);
    setLook<Button>([=, this](Button& button) { dressPlainButton(button, 60, 30, dark, disabled); });
    const auto largeDark = controlFormat(20, DARK_TEXT_COLOR, true);
    const auto largeDisabled = controlFormat(20, DISABLED_TEXT_COLOR, true);
    // The skins start with a height of 20, below the minimum of 30 that dressPlainButton sets.
    setLook<Button>([=, this](Button& button) { dressPlainButton(button, 40, 20, largeDark, largeDisabled); },
                    ButtonGroup::buttonStyle);
    setLook<Button>(
        [=, this](Button& button) {
            dressPlainButton(button, 60, 44, largeDark, largeDisabled);
            // Must follow dressPlainButton, which would otherwise replace it with its own padding.
            button.setPadding({3, 14, 3, 14});
        },
        EditMenu::buttonStyle);
    setLook<ButtonGroup>([](ButtonGroup& group) {
        group.setMinSize(560, 0);
        group.setGap(15);
    });
    const auto light = controlFormat(15, LIGHT_TEXT_COLOR, true);
    // Check boxes stand on dark panels, without a face of their own.
    const auto dimmed = controlFormat(15, 0x8C87A6, true);
    // Check boxes and radio choices differ in their two icons alone. This function is a local too,
    // so both looks copy it together with its formats.
    const auto dressCheck = [=, this](CheckBox& check, const char* icon, const char* selectedIcon) {
        check.setIcon(picture(icon));
        check.setIcon(picture(selectedIcon), ButtonState::SelectedUp);
        check.setFormat(light);
        check.setFormat(dimmed, ButtonState::Disabled);
        check.setFormat(dimmed, ButtonState::SelectedDisabled);
        check.setGap(12);
        check.setMinTouchSize(30, 30);
    };
    setLook<CheckBox>([=](CheckBox& check) { dressCheck(check, "check-up-icon", "check-selected-up-icon"); });
    setLook<Radio>(
        [=](Radio& choice) { dressCheck(choice, "picker-list-item-default-icon", "picker-list-item-selected-icon"); });
}

// Three heights in three colours make nine styles, with one format for each height. The style
// "red48" leads to "red48-button-up-skin" and its likes for "down" and "disabled"; the picture for
// "down" also serves the selected state.
void CustomMobileTheme::initializeColoredButtons() {
    for (const ButtonSize& size : buttonSizes) {
        const auto format = controlFormat(size.fontSize, BUTTON_TEXT_COLOR, true);
        for (const char* color : {"blue", "red", "yellow"}) {
            const std::string style = std::string(color) + size.name;
            // Style, size and format are copied, since the loop variables are gone when the look
            // runs.
            setLook<CustomButton>(
                [=, this](CustomButton& button) {
                    using enum ButtonState;
                    const auto skin = [&](const char* state) {
                        return stretched(style + "-button-" + state + "-skin", size.grid, 0, size.height);
                    };
                    button.setSkin(skin("up"));
                    button.setSkin(skin("down"), Down);
                    button.setSkin(skin("down"), SelectedUp);
                    button.setSkin(skin("disabled"), Disabled);
                    button.setFormat(format);
                    button.setPadding({0, 15, 0, 15});
                },
                style);
        }
    }
}

void CustomMobileTheme::initializePictureButtons() {
    // The name is stored as a string because two character pointers cannot be joined with +.
    // "close" becomes "close-button-up-skin" and "close-button-down-skin", both used whole,
    // without a grid.
    for (const auto& [style, name] : pictureButtons)
        setLook<CustomButton>(
            [this, name = std::string(name)](CustomButton& button) {
                button.setSkin(picture(name + "-button-up-skin"));
                button.setSkin(picture(name + "-button-down-skin"), ButtonState::Down);
            },
            style);
}

// Takes the base type, so that the game's own button and the one of a picker share the look. The
// grid's 8 + 24 + 8 equals the height of 40, which leaves the stretching to the width.
void CustomMobileTheme::dressPickButton(Button& button) const {
    using enum ButtonState;
    const auto skin = [&](const char* state) {
        return stretched("pick-list-button-" + std::string(state) + "-skin", pickListButtonGrid, 0, 40);
    };
    button.setSkin(skin("up"));
    button.setSkin(skin("down"), Down);
    button.setSkin(skin("down"), SelectedUp);
    button.setSkin(skin("disabled"), Disabled);
    button.setFormat(controlFormat(18, BUTTON_TEXT_COLOR, true));
    // Moves the text to the left, away from the arrow in the picture.
    button.setLabelOffset(-7, 0);
    button.setGap(Button::largestGap);
}

void CustomMobileTheme::dressTab(Button& tab) const {
    // Tabs take their pictures whole, and just for the normal and the selected state.
    const Ref<Texture> up = picture("tab-up-skin");
    tab.setSkin(up);
    tab.setSkin(picture("tab-selected-skin"), ButtonState::SelectedUp);
    // Two lines fit into the height of a window's tabs.
    tab.setFormat(textFormat(20, 0xFFFFFF, {.align = TextAlign::Center, .leading = -5}));
    tab.setLabelWrap(true);
    tab.setLabelOffset(0, 2);
    tab.setPadding({8, 5, 8, 5});
    tab.setGap(12);
    tab.setMinSize(44, 44);
    tab.setMinTouchSize(44, 44);
}

// Pictures, formats and padding go to the button inside the row, the minimum sizes to the row
// itself.
void CustomMobileTheme::dressPickerRow(DefaultListCell& row) const {
    ResourceManager& assets = ResourceManager::instance();
    Button& face = row.face();
    face.setSkin(stretched("panel-background", frameGrid, 88, 60));
    face.setIcon(picture("picker-list-item-default-icon"));
    face.setIcon(picture("picker-list-item-selected-icon"), ButtonState::SelectedUp);
    face.setFormat(assets.createTextFormat(20, LIGHT_TEXT_COLOR));
    face.setFormat(assets.createTextFormat(20, DARK_TEXT_COLOR), ButtonState::Down);
    face.setAlign(TextAlign::Left);
    face.setPadding({8, 24, 8, 32});
    face.setGap(12);
    row.setMinSize(30, 30);
    row.setMinTouchSize(30, 30);
}

// Each of the three dressing functions is registered for two types, because a look belongs to one
// type.
void CustomMobileTheme::initializeTabsAndPickers() {
    setLook<CustomButton>([this](CustomButton& button) { dressPickButton(button); }, CustomButton::PICK_LIST);
    setLook<Button>([this](Button& button) { dressPickButton(button); }, PickerList::buttonStyle);
    setLook<CustomButton>([this](CustomButton& tab) { dressTab(tab); }, CustomButton::TAB);
    setLook<Button>([this](Button& tab) { dressTab(tab); }, TabBar::tabStyle);

    setLook<PickerList>([this](PickerList& picker) {
        picker.placement().setMargins(Padding::all(86));
        // Made within the look, so that pickers do not share a layout.
        const auto layout = make<VerticalLayout>(5, Align::Stretch);
        layout->setVerticalAlign(Align::End);
        List& list = picker.list();
        list.setLayout(layout);
        list.setScrollBarDisplay(ScrollBarDisplay::Always);
        list.setBackground(stretched("background-disabled-skin", defaultGrid, 20, 20));
        list.setPadding(Padding::all(8));
    });
    setLook<DefaultListCell>([this](DefaultListCell& row) { dressPickerRow(row); },
                             COMPONENT_NAME_PICKER_LIST_ITEM_RENDERER);
    setLook<PickListItemRenderer>([this](PickListItemRenderer& row) { dressPickerRow(row); });
}

void CustomMobileTheme::initializeLists() {
    setLookForAll<List>([this](List& list) {
        // A factory, because the picture and the padding depend on the direction. Without a thumb
        // picture the bar is still returned, with no thumb skin set here.
        list.setScrollBarFactory([this](ScrollDirection direction) {
            const bool isVertical = direction == ScrollDirection::Vertical;
            const auto bar = make<ScrollBar>(direction);
            const Ref<Texture> thumb =
                picture(isVertical ? "vertical-scroll-bar-thumb-skin" : "horizontal-scroll-bar-thumb-skin");
            // Sliced along its length alone, so the thickness of the thumb does not stretch; 10 is
            // the length it starts with.
            if (thumb)
                bar->setThumb(isVertical ? Skin(SlicedTexture::alongY(thumb, 5, 14), 0, 10)
                                         : Skin(SlicedTexture::alongX(thumb, 5, 14), 10, 0));
            bar->setPadding(isVertical ? Padding{4, 4, 4, 0} : Padding{0, 4, 4, 4});
            return bar;
        });
    });
}

void CustomMobileTheme::initializeInputs() {
    // Does not go through controlFormat, which would set GameConfig::FONT_NAME as the face.
    const auto typed = make<TextFormat>(24, LIGHT_TEXT_COLOR);
    typed->face = FontLibrary::inputFace;
    setLookForAll<TextInput>([this, typed](TextInput& input) {
        // The three backgrounds share grid and start size, so a change of state swaps the picture
        // and not the measures.
        const auto background = [&](const char* name) { return stretched(name, textInputGrid, 200, 50); };
        input.setBackground(background("textinput-background-skin"));
        input.setBackground(background("textinput-background-disabled-skin"), TextInput::Look::Disabled);
        input.setBackground(background("textinput-background-focused-skin"), TextInput::Look::Focused);
        input.setPadding({8, 14, 8, 14});
        input.setMinSize(30, 30);
        input.setMinTouchSize(30, 30);
        input.setFormat(typed);
    });
    setLookForAll<PageIndicator>([this](PageIndicator& pages) {
        pages.setSymbols(picture("page-indicator-normal-skin"), picture("page-indicator-selected-skin"));
        pages.setGap(10);
        pages.setPadding(Padding::all(6));
        pages.setMinTouchSize(30, 30);
    });
    setLook<ProgressBar>([this](ProgressBar& bar) {
        bar.setBackground(stretched("progress-bar-background-skin", progressBarGrid, 240, 30));
        bar.setFill(stretched("progress-bar-fill-skin", progressBarGrid, 15, 30));
    });
}

// One look serves all framed areas and picks the picture by the area's style, so a new frame needs
// just an entry in the map.
void CustomMobileTheme::initializeFrames() {
    struct Frame {
        const char* picture;
        // Left empty for fixed pictures, where it is not read.
        Rectangle grid;
        /// The area takes the size of the picture.
        bool isFixed = false;
    };
    // Static, because the look uses the map without capturing it and runs after this method has
    // returned.
    static const std::map<std::string, Frame> frames = {
        {Panel::PANEL_ONE, {"panel-background", frameGrid}},
        {Panel::PANEL_TWO, {"panel2-background", frameGrid}},
        {Panel::PANEL_THREE, {"panel3-background", frameGrid}},
        {Popup::POPUP_ONE, {"popup-background", frameGrid}},
        {Popup::POPUP_TWO, {"popup2-background-skin", {}, true}},
        {Popup::POPUP_THREE, {"popup3-background-skin", {}, true}},
        {Popup::POPUP_FOUR, {"popup4-background-skin", frameGrid}},
        {BaseAlert::ALERT_ONE, {"alert-background", frameGrid}},
        {BaseAlert::ALERT_TWO, {"alert2-background", secondAlertGrid}},
    };
    setLookForAll<Canvas>([this](Canvas& canvas) {
        if (const Skin skin = stretched("canvas-background", frameGrid))
            canvas.setBackground(skin.get());
    });
    setLookForAll<Framed>([this](Framed& area) {
        // An unknown style and a missing picture both end in a null texture, and the area is left
        // as it is.
        const auto frame = frames.find(area.style());
        const Ref<Texture> texture = frame == frames.end() ? nullptr : picture(frame->second.picture);
        if (!texture)
            return;
        // A popup of the style POPUP_TWO, for example, gets its width and height from the picture.
        // Frames that are not fixed leave the size to the area.
        if (frame->second.isFixed) {
            area.setBackground(make<Image>(texture));
            area.setSize(texture->width(), texture->height());
        } else {
            area.setBackground(make<SlicedImage>(SlicedTexture::grid(texture, frame->second.grid)));
        }
    });
}

}
