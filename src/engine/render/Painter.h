#pragma once

#include "engine/display/Geometry.h"
#include "engine/render/Texture.h"

#include <array>
#include <functional>
#include <memory>
#include <span>

namespace engine {

enum class BlendMode : std::uint8_t { Normal, Add, Multiply, Screen, Erase };

/// A piece of a texture to draw: where it goes in the current space, and which part it shows, in pixels of the region.
struct Patch {
    Rectangle target;
    Rectangle source;
};

/// Draws in the space of the object whose turn it is. What is drawn is collected and sent to the graphics device in
/// as few calls as possible. Colours are 0xRRGGBB and tint white pixels fully.
class Painter {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;
    Painter& operator=(const Painter&) = delete;

    /// Where and how drawing happens now.
    struct State {
        Matrix matrix;
        float alpha = 1;
        BlendMode blendMode = BlendMode::Normal;
        /// In pixels of the target; the whole target when empty.
        Rectangle clip;
    };

    /// Steps into an object's space, and back out at the end of the scope.
    class Scope {
    public:
        Scope(Painter& painter, const Matrix& matrix, double alpha = 1) : _painter(painter), _saved(painter._state) {
            painter._state.matrix = matrix.then(_saved.matrix);
            painter._state.alpha *= static_cast<float>(alpha);
        }
        ~Scope() { _painter._state = _saved; }
        Scope(const Scope&) = delete;
        Scope& operator=(const Scope&) = delete;

    private:
        Painter& _painter;
        const State _saved;
    };

    const State& state() const { return _state; }
    void setBlendMode(BlendMode mode) { _state.blendMode = mode; }
    /// Limits drawing to an area of the current space until the scope ends; false when nothing of it is left.
    bool clip(const Rectangle& area);

    void fill(const Rectangle& area, std::uint32_t color, double alpha = 1);
    /// The whole texture, stretched to the area, its trimmed borders left out.
    void draw(const Texture& texture, const Rectangle& area, std::uint32_t color = 0xFFFFFF);
    void draw(const Texture& texture, std::span<const Patch> patches, std::uint32_t color = 0xFFFFFF);

    using Drawing = std::function<void(Painter&)>;
    /// Draws into a picture of its own that covers `bounds` of the current space, and gives it back for later use.
    Ref<RefCounted> record(const Rectangle& bounds, const Drawing& drawing);
    void replay(RefCounted& recorded);

    /// One frame: everything drawn in between goes to the screen, whose visible part is `viewport` in pixels.
    void begin(int screenWidth, int screenHeight, const Rectangle& viewport, std::uint32_t color);
    void end();
    /// What the last frame looks like.
    Bitmap capture() const;
    /// Draw calls of the last frame.
    int drawCount() const;

private:
    friend class Filter;
    struct Device;
    State _state;
    std::unique_ptr<Device> _device;
};

}
