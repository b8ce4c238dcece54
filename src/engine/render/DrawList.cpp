/*
 * Opens batches of quads, takes textures into them and enlarges the vertex array behind the list.
 * A texture remembers the serial and unit of the batch it last joined, so a quad whose texture
 * carries the current serial needs no `join`. Serials come from one counter for all lists, so no
 * two batches share one.
 */
#include "engine/render/DrawList.h"

#include <cmath>

namespace engine {

namespace {

std::uint64_t lastSerial = 0;

}

Scissor boundsOf(const Vertex* corners) {
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    // Beyond the range of int the conversion would be undefined, hence the clamp.
    const auto pixel = [](float place) { return static_cast<int>(std::clamp(place, -1e6F, 1e6F)); };
    return {pixel(std::floor(left)), pixel(std::floor(top)), pixel(std::ceil(right)), pixel(std::ceil(bottom))};
}

void DrawList::clear() {
    _quadCount = 0;
    _batches.clear();
    _serial = 0;
}

void DrawList::startBatch(const Mode& mode) {
    // One that has got no quad is of no use to anybody.
    if (!_batches.empty() && _batches.back().firstQuad == _quadCount)
        _batches.pop_back();
    _batches.push_back({mode, Ref<const ColorMatrix>(mode.colors), {}, 0, _quadCount});
    _serial = ++lastSerial;
}

bool DrawList::join(TextureStorage& texture) {
    if (!texture.prepare())
        return false;
    // The mode is copied because `startBatch` changes the vector that holds it.
    if (_batches.back().textureCount >= texturesPerBatch)
        startBatch(Mode(_batches.back().mode));
    Batch& batch = _batches.back();
    texture._batch = _serial;
    texture._unit = batch.textureCount;
    batch.textures[batch.textureCount++] = &texture;
    return true;
}

void DrawList::grow() {
    const std::size_t capacity = std::max<std::size_t>(256, _capacity * 2);
    auto vertices = std::make_unique_for_overwrite<Vertex[]>(capacity * 4);
    std::copy_n(_vertices.get(), _quadCount * 4, vertices.get());
    _vertices = std::move(vertices);
    _capacity = capacity;
}

}
