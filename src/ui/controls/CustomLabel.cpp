/*
 * Connects a label with its look, either by a style name or by a format from the resource manager.
 */
#include "ui/controls/CustomLabel.h"

namespace game {

CustomLabel::CustomLabel(std::string style, bool isBitmapText) {
    // A style passed along with `isBitmapText` is dropped, and `style()` stays empty.
    if (isBitmapText)
        return;
    _style = std::move(style);
    addStyleName(_style);
}

void CustomLabel::setTextFormat(int size, std::uint32_t color, const ResourceManager::FormatOptions& options,
                                bool isCacheable) {
    setFormat(ResourceManager::instance().createTextFormat(size, color, options, isCacheable));
}

}
