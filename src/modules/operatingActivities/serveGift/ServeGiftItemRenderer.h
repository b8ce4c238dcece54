#pragma once

#include "modules/operatingActivities/GiftBoxItemRenderer.h"

namespace game {

/// The gift for so many garnets, with a point on the bar below it.
class ServeGiftItemRenderer : public GiftBoxItemRenderer {
public:
    /// The name of its pictures, without their number.
    explicit ServeGiftItemRenderer(const char* box) : _picture(std::string("Activity/") + box) { setSize(100, 150); }

protected:
    void initialize() override;
    void commitData() override;

private:
    const std::string _picture;
};

}
