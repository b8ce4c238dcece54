#pragma once

#include "core/ResourceManager.h"
#include "engine/controls/Label.h"

namespace game {

/// The text of every screen. Its style, if it has one, gives it a white format of that size; otherwise the screen sets
/// the format itself.
class CustomLabel : public Label {
public:
    static constexpr const char* FONT18 = "font18";
    static constexpr const char* FONT20 = "font20";
    static constexpr const char* FONT24 = "font24";
    static constexpr const char* FONT32 = "font32";
    static constexpr const char* FONT48 = "font48";
    static constexpr const char* FONT18_BOLD = "font18_bold";
    static constexpr const char* FONT20_BOLD = "font20_bold";
    static constexpr const char* FONT24_BOLD = "font24_bold";
    static constexpr const char* FONT32_BOLD = "font32_bold";
    static constexpr const char* FONT48_BOLD = "font48_bold";

    /// A label for a number font has no style: its screen gives it a bitmap format.
    explicit CustomLabel(std::string style = {}, bool isBitmapText = false);

    const std::string& style() const { return _style; }
    /// Takes the shared format for these values; without `isCacheable` one of its own.
    void setTextFormat(int size = 24, std::uint32_t color = 0xFFFFFF,
                       const ResourceManager::FormatOptions& options = {}, bool isCacheable = true);

private:
    std::string _style;
};

}
