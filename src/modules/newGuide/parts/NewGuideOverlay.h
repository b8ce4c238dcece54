#pragma once

#include "core/Engine.h"

namespace game {

/// Darkens the screen around a hole and catches the touches there, so that only what lies under the hole can be used.
class NewGuideOverlay : public Container {
public:
    NewGuideOverlay();

    /// An empty hole covers everything. With `alpha` 0 nothing is darkened, but touches are caught all the same.
    void setHollowRectangle(const Rectangle& hole, double alpha = 0.5);

private:
    /// Above, below, left and right of the hole.
    std::array<Ref<Quad>, 4> _quads;
};

}
