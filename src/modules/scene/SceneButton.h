#pragma once

#include "engine/display/FrameClip.h"
#include "ui/controls/CustomFlag.h"
#include "ui/controls/PictureButton.h"

namespace game {

/// A round button of the city. It goes by the navigation key that it sends, wears a badge when something waits behind
/// it, and may have a running light around it.
class SceneButton : public PictureButton {
public:
    SceneButton(const std::string& key, const char* picture);

    /// An empty text takes the badge away.
    void setBadge(const std::string& text);
    void setGlowing(bool isGlowing);
    void dispose() override;

protected:
    void draw() override;

private:
    Ref<CustomFlag> _flag;
    Ref<FrameClip> _glow;
};

}
