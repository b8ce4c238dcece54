#pragma once

#include "engine/render/ColorMatrix.h"
#include "engine/render/TextureStorage.h"

#include <algorithm>
#include <array>
#include <memory>
#include <vector>

namespace engine {

enum class BlendMode : std::uint8_t { Normal, Add, Multiply, Screen, Erase };

/// Corner of a quad, as the graphics device reads it. The colour is multiplied by alpha.
struct Vertex {
    float x, y, u, v;
    std::uint32_t color;
    /// The texture's, with `soft` added in quads whose edges fade out.
    std::uint32_t unit;
    static constexpr std::uint32_t soft = 8;
};

/// Whole pixels of the target.
struct Scissor {
    int left = 0, top = 0, right = 0, bottom = 0;
    bool isEmpty() const { return right <= left || bottom <= top; }
    bool operator==(const Scissor&) const = default;
};

constexpr Scissor intersection(const Scissor& one, const Scissor& other) {
    return {std::max(one.left, other.left), std::max(one.top, other.top), std::min(one.right, other.right),
            std::min(one.bottom, other.bottom)};
}

/// The pixels that a quad touches.
Scissor boundsOf(const Vertex* corners);

/// Quads in the order in which they are drawn, gathered into as few batches as possible.
class DrawList : public RefCounted {
public:
    static constexpr std::size_t units = 8;
    /// How many of the units a batch may use. Few batches are best for a graphics chip. Where the processor draws, a
    /// pixel that chooses among textures costs far more than another batch.
    static inline std::size_t texturesPerBatch = units;

    /// What all quads of a batch have in common.
    struct Mode {
        const ColorMatrix* colors = nullptr;
        /// Empty for no limit.
        Scissor scissor;
        BlendMode blend = BlendMode::Normal;
        bool operator==(const Mode& other) const {
            return blend == other.blend && scissor == other.scissor &&
                   (colors == other.colors || (colors && other.colors && *colors == *other.colors));
        }
    };

    struct Batch {
        Mode mode;
        Ref<const ColorMatrix> colors;
        std::array<Ref<TextureStorage>, units> textures;
        std::uint32_t textureCount = 0;
        std::size_t firstQuad = 0;
        /// Whether there are quads in it whose edges fade out.
        bool hasSoftEdges = false;
    };

    /// Room for the four corners of one more quad, with the texture's unit and the kind of edges set, `Vertex::soft` or
    /// 0; null when the texture shows nothing.
    Vertex* add(TextureStorage& texture, const Mode& mode, std::uint32_t edges) {
        if (_batches.empty() || !(_batches.back().mode == mode))
            startBatch(mode);
        if (texture._batch != _serial && !join(texture))
            return nullptr;
        if (_quadCount == _capacity)
            grow();
        _batches.back().hasSoftEdges |= edges != 0;
        Vertex* corners = &_vertices[_quadCount++ * 4];
        corners[0].unit = corners[1].unit = corners[2].unit = corners[3].unit = texture._unit | edges;
        return corners;
    }

    void clear();
    bool isEmpty() const { return _quadCount == 0; }
    std::size_t quadCount() const { return _quadCount; }
    const Vertex* vertices() const { return _vertices.get(); }
    const std::vector<Batch>& batches() const { return _batches; }
    std::size_t quadsIn(std::size_t batch) const {
        const std::size_t end = batch + 1 < _batches.size() ? _batches[batch + 1].firstQuad : _quadCount;
        return end - _batches[batch].firstQuad;
    }

private:
    void startBatch(const Mode& mode);
    bool join(TextureStorage& texture);
    void grow();

    std::unique_ptr<Vertex[]> _vertices;
    std::size_t _quadCount = 0;
    std::size_t _capacity = 0;
    std::vector<Batch> _batches;
    std::uint64_t _serial = 0;
};

}
