#pragma once

#include "engine/display/Geometry.h"
#include "engine/render/DrawList.h"
#include "engine/render/Texture.h"

#include <functional>
#include <memory>
#include <span>

namespace engine {

class GraphicsDevice;
class FrameKeeper;

/// A piece of a texture to draw: where it goes in the current space, and which part it shows, in pixels of the
/// untrimmed picture.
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
        double alpha = 1;
        /// Adds light instead of covering.
        bool isAdding = false;
        /// The innermost object is turned, and not only what it lies in.
        bool isTurned = false;
        /// The recolouring, and the limit in whole pixels of the target.
        DrawList::Mode mode;
    };

    /// Steps into an object's space, and back out at the end of the scope.
    class Scope {
    public:
        Scope(Painter& painter, const Matrix& matrix, double alpha = 1) : _painter(painter), _saved(painter._state) {
            painter._state.matrix = matrix.then(_saved.matrix);
            painter._state.alpha *= alpha;
            painter._state.isTurned = matrix.a != 0 && matrix.b != 0;
        }
        ~Scope() { _painter._state = _saved; }
        Scope(const Scope&) = delete;
        Scope& operator=(const Scope&) = delete;

    private:
        Painter& _painter;
        const State _saved;
    };

    const State& state() const { return _state; }
    void setBlendMode(BlendMode mode);
    /// Limits drawing to an area of the current space until the scope ends; false when nothing of it is left. The area
    /// stays upright: a turned one limits drawing to the rectangle around it.
    bool clip(const Rectangle& area);

    /// Filled areas and whole pictures get soft edges where the object itself is turned. Patches and what lies in a
    /// turned container keep hard ones: neighbours would show a seam.
    void fill(const Rectangle& area, std::uint32_t color, double alpha = 1);
    /// The whole texture, stretched to the area, its trimmed borders left out.
    void draw(const Texture& texture, const Rectangle& area, std::uint32_t color = 0xFFFFFF);
    void draw(const Texture& texture, std::span<const Patch> patches, std::uint32_t color = 0xFFFFFF);

    using Drawing = std::function<void(Painter&)>;
    /// Keeps what is drawn, for later use. It stays sharp when it is replayed at another scale.
    Ref<RefCounted> record(const Drawing& drawing);
    /// Draws what `record` gave, in the current space.
    void replay(RefCounted& recorded);

    /// Changes the colours of all that is drawn.
    void recolor(const Ref<const ColorMatrix>& colors, const Drawing& drawing);
    /// Draws an area of the current space into a texture that covers it, for effects. A resolution of 1 gives it the
    /// pixels that the area has on the target. It is empty once the graphics context is lost.
    Ref<Texture> picture(const Rectangle& area, double resolution, const Drawing& drawing);
    /// A picture spread out by a bell curve of this deviation, in pixels of the picture. `strength` multiplies its
    /// cover.
    Ref<Texture> blurred(const Ref<Texture>& picture, double sigmaX, double sigmaY, double strength = 1);
    static constexpr double maxSigma = 4;
    /// Scale of the current space.
    double pixelsPerUnit() const;

    /// One frame: everything drawn in between goes to the screen, whose visible part is `viewport` in pixels. Drawing
    /// begins in pixels from its upper left corner.
    void begin(int screenWidth, int screenHeight, const Rectangle& viewport, std::uint32_t color);
    void end();
    /// What the last frame looks like. Ask before the window presents it.
    Bitmap capture() const;
    /// Draw calls of the last frame.
    int drawCount() const;

private:
    struct Box;
    struct Recording;
    std::uint32_t edges() const { return _state.isTurned ? Vertex::soft : 0; }
    void addPatch(const Texture& texture, const Patch& patch, std::uint32_t tint, std::uint32_t edges);
    void addBox(TextureStorage& storage, const Box& box, std::uint32_t tint);
    /// Takes a quad in pixels of the target, and keeps it within the present limit.
    void addQuad(TextureStorage& storage, std::array<Vertex, 4>& corners);
    void addLimited(TextureStorage& storage, std::array<Vertex, 4>& corners);
    void replay(const DrawList& list, std::size_t batch);
    /// The colour as a vertex carries it.
    std::uint32_t tint(std::uint32_t color, double alpha) const;
    static Ref<Texture> shown(Ref<TextureStorage> storage, double width, double height);
    Ref<DrawList> collect(const State& state, const Drawing& drawing);

    State _state;
    std::unique_ptr<GraphicsDevice> _device;
    std::unique_ptr<FrameKeeper> _frames;
    DrawList* _list;
    Ref<TextureStorage> _white;
};

}
