#pragma once

#include "engine/render/DrawList.h"

#include <optional>

namespace engine {

/// What lies beneath a frame, in pixels: a colour in the game's part, and black around it.
struct FrameGround {
    int width = 0;
    int height = 0;
    Scissor part;
    std::uint32_t color = 0;
    Scissor whole() const { return {0, 0, width, height}; }
    bool operator==(const FrameGround&) const = default;
};

/// Carries draw lists out in the window's graphics context. Without a window it does nothing. Everything that it
/// made itself is made anew when the context has changed.
class GraphicsDevice {
public:
    ~GraphicsDevice();

    void beginFrame() { _drawCount = 0; }
    void drawToScreen(const DrawList& frame, const FrameGround& ground);
    /// Draws an area of a frame into a copy of the screen, which stays as it is elsewhere.
    void drawToCopy(TextureStorage& copy, const DrawList& frame, const FrameGround& ground, const Scissor& area);
    void copyToScreen(TextureStorage& copy);
    /// Draws into a picture of at least this size that is clear before.
    Ref<TextureStorage> draw(const DrawList& list, int width, int height);
    /// Spreads every pixel along one direction by a bell curve of this deviation in pixels, and multiplies the result.
    Ref<TextureStorage> blur(const TextureStorage& source, bool isAcross, double sigma, double strength);
    /// Lets go of pictures that have not been needed for a while.
    void endFrame();
    Bitmap readScreen(int width, int height);
    int drawCount() const { return _drawCount; }

private:
    struct Program {
        std::uint32_t name = 0;
        int projection = -1;
        int colors = -1;
        int offsets = -1;
        int step = -1;
        int weights = -1;
    };
    /// Takes the vertices of one frame.
    struct VertexBuffer {
        std::uint32_t array = 0;
        std::uint32_t name = 0;
        std::size_t capacity = 0;
        std::size_t used = 0;
        /// Passed when the device has read everything.
        void* fence = nullptr;
    };
    struct Target {
        Ref<TextureStorage> storage;
        int idleFrames = 0;
    };

    bool prepare();
    /// A picture to draw into. It is used again when nobody refers to it any more.
    Ref<TextureStorage> target(int width, int height);
    void release();
    Program build(const char* defines);
    void drawFrame(const DrawList& frame, const FrameGround& ground, const Scissor& area);
    void drawList(const DrawList& list, int width, int height, bool isScreen);
    /// Where a batch may draw; empty for everywhere, and nothing when it need not be drawn.
    std::optional<Scissor> limitOf(const DrawList& list, std::size_t batch) const;
    void drawBatch(const DrawList::Batch& batch, std::size_t firstQuad, std::size_t quads);
    void limit(const Scissor& area, int height, bool isScreen);
    void drawQuads(std::size_t first, std::size_t count);
    void use(const Program& program);
    void blend(BlendMode mode);
    VertexBuffer makeBuffer() const;
    /// Hands quads to the device, and says where in the buffer they lie.
    std::size_t send(const Vertex* corners, std::size_t quads);
    void nextBuffer();
    void makeIndices(std::size_t quads);
    void setProjection(int width, int height, bool isScreen);

    std::uint32_t _context = 0;
    /// For one texture without soft edges, which is most of every screen; for one, for several, and the rest.
    Program _hard, _plain, _mixed, _recoloring, _blurring;
    /// While one is filled, the device may still be reading the others.
    std::array<VertexBuffer, 3> _buffers;
    std::size_t _buffer = 0;
    std::uint32_t _indexBuffer = 0, _nothing = 0;
    std::size_t _indexedQuads = 0;
    std::array<float, 4> _projection{};
    /// The area that is drawn now; empty for all.
    Scissor _area;
    std::vector<Target> _targets;
    int _drawCount = 0;
};

}
