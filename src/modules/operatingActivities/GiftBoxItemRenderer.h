#pragma once

#include "engine/display/Image.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A gift box with a caption. What has been sent to the player is stamped.
class GiftBoxItemRenderer : public BaseListItemRenderer {
protected:
    /// There are boxes from 1 to 6; others look like the nearest one.
    static std::string numbered(const std::string& picture, int number);

    void initialize() override;
    /// The picture is one of the activities' own.
    void showBox(const std::string& picture);
    void showSent(bool isSent) { _stamp->setVisible(isSent); }
    void showCaption(const std::string& text, double y);

    Ref<Image> _box;

private:
    Ref<Image> _stamp;
    Ref<CustomLabel> _caption;
};

}
