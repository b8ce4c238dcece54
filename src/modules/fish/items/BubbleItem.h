#pragma once

#include "core/Engine.h"

namespace game {

/// A bubble that rises, grows and is gone.
class BubbleItem : public Image {
public:
    BubbleItem();
    /// From where it is.
    void beginMove();
};

}
