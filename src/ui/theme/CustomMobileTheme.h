#pragma once

#include "core/ResourceManager.h"
#include "engine/controls/Button.h"
#include "engine/controls/ThemeBase.h"
#include "engine/lists/DefaultListCell.h"
#include "engine/lists/PickerList.h"

namespace game {

/// Gives every control its look when it comes on screen: pictures, text formats, sizes. All pictures come from one
/// atlas that is part of the program. What a screen sets afterwards wins.
class CustomMobileTheme : public ThemeBase {
public:
    static constexpr std::uint32_t LIGHT_TEXT_COLOR = 0xE5E5E5;
    static constexpr std::uint32_t DARK_TEXT_COLOR = 0x1A1A1A;
    static constexpr std::uint32_t DISABLED_TEXT_COLOR = 0x333333;
    static constexpr std::uint32_t BUTTON_TEXT_COLOR = 0xFFFFFF;
    /// Marks the rows of a picker's list.
    static constexpr const char* COMPONENT_NAME_PICKER_LIST_ITEM_RENDERER = PickerList::rowStyle;

    CustomMobileTheme();

private:
    Ref<Texture> picture(const std::string& name) const;
    /// A picture whose middle stretches, in a size to start from.
    Skin stretched(const std::string& name, const Rectangle& grid, double width = 0, double height = 0) const;

    void initializeLabels();
    void initializePlainButtons();
    void initializeColoredButtons();
    void initializePictureButtons();
    void initializeTabsAndPickers();
    void initializeLists();
    void initializeInputs();
    void initializeFrames();

    void dressPickButton(Button& button) const;
    void dressTab(Button& tab) const;
    void dressPickerRow(DefaultListCell& row) const;
    void dressPlainButton(Button& button, double width, double height, const Ref<TextFormat>& format,
                          const Ref<TextFormat>& disabledFormat) const;

    Ref<TextureAtlas> _atlas;
    std::map<std::string, Ref<TextFormat>> _labelFontMap;
};

}
