#pragma once

#include "modules/map/MapRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/effects/LoopingClip.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A stage of a chapter, with its number or a lock. Light runs around one that is still to be beaten. The sky city
/// derives its stages from it.
class MapItemRenderer : public BaseListItemRenderer {
public:
    /// Shared by all stages, and writable.
    static inline double WIDTH = 120;
    static inline double HEIGHT = 140;

    MapItemRenderer() { setSize(WIDTH, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

    /// Shows another picture in the middle of the round ground.
    void showInMiddle(Image& image, const std::string& picture) const;

    Ref<Image> _ground;
    Ref<Image> _stars;
    Ref<Image> _node;
    Ref<LoopingClip> _runningLight;
    Ref<Image> _number;
    Ref<CustomLabel> _name;
};

}
