#pragma once

#include "engine/display/FrameClip.h"

namespace game {

/// A hero who stands there and breathes while on screen. Its position is the spot under the feet.
class HeroFigure : public Container {
public:
    /// As on the battlefield, or as large as the hero's own screen has it.
    enum class Size { Field, Large };

    explicit HeroFigure(Size size = Size::Field) : _size(size) { setTouchable(false); }
    /// With the wings of this item, if there are pictures of them. The same hero goes on as before.
    void setHero(int career, int sex, int wings = 0);
    /// Shows nobody.
    void clear();

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    Ref<FrameClip> addClip(const std::string& pictures, const std::string& atlas, double framesPerSecond);

    const Size _size;
    std::vector<Ref<FrameClip>> _clips;
};

}
