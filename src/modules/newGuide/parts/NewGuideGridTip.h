#pragma once

#include "engine/display/SlicedImage.h"
#include "ui/effects/Blink.h"

namespace game {

/// A blinking frame around what is being explained.
class NewGuideGridTip : public SlicedImage {
public:
    NewGuideGridTip();

    void play();
    void stop();

private:
    Ref<Blink> _blink;
};

}
