#pragma once

#include "core/Engine.h"
#include "engine/controls/ImageLoader.h"

namespace game {

/// A picture that is touched only where it holds image: the borders that were trimmed off in its atlas let touches
/// through.
class SceneNavitionImage : public ImageLoader {
public:
    DisplayObject* hitTest(Point local) override;
};

}
