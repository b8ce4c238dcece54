#include "engine/render/FrameKeeper.h"

#include "engine/render/Window.h"

#include <algorithm>
#include <cstring>

namespace engine {

namespace {

/// Each area costs a look at the whole frame.
constexpr std::size_t mostAreas = 4;
/// The share of the screen from which on the copy no longer pays.
constexpr double mostCover = 0.4;

double size(const Scissor& area) {
    return static_cast<double>(area.right - area.left) * (area.bottom - area.top);
}

Scissor hull(const Scissor& one, const Scissor& other) {
    return {std::min(one.left, other.left), std::min(one.top, other.top), std::max(one.right, other.right),
            std::max(one.bottom, other.bottom)};
}

/// Whether the quads of both lists answer to each other one by one.
bool haveSameStructure(const DrawList& one, const DrawList& other) {
    const auto isSame = [](const DrawList::Batch& mine, const DrawList::Batch& theirs) {
        return mine.firstQuad == theirs.firstQuad && mine.mode == theirs.mode && mine.textures == theirs.textures;
    };
    return one.quadCount() == other.quadCount() && std::ranges::equal(one.batches(), other.batches(), isSame);
}

/// Adds an area to the few there are, to the one that grows least by it where it touches one or there is no more room.
void add(const Scissor& area, std::vector<Scissor>& areas) {
    const auto growth = [&](const Scissor& other) { return size(hull(area, other)) - size(other); };
    const auto nearest = std::ranges::min_element(areas, {}, growth);
    if (nearest != areas.end() && (areas.size() == mostAreas || growth(*nearest) < size(area)))
        *nearest = hull(area, *nearest);
    else
        areas.push_back(area);
}

}

std::optional<std::vector<Scissor>> changedAreas(const DrawList& before, const DrawList& now, const Scissor& screen) {
    if (!haveSameStructure(before, now))
        return {};
    std::vector<Scissor> areas;
    for (std::size_t quad = 0; quad < now.quadCount(); ++quad) {
        const Vertex* const old = before.vertices() + quad * 4;
        const Vertex* const corners = now.vertices() + quad * 4;
        if (std::memcmp(old, corners, 4 * sizeof(Vertex)) == 0)
            continue;
        const Scissor area = intersection(hull(boundsOf(old), boundsOf(corners)), screen);
        if (area.isEmpty())
            continue;
        add(area, areas);
        double cover = 0;
        for (const Scissor& each : areas)
            cover += size(each);
        if (cover > mostCover * size(screen))
            return {};
    }
    return areas;
}

DrawList& FrameKeeper::begin(const FrameGround& ground) {
    _next.list->clear();
    _next.ground = ground;
    return *_next.list;
}

std::optional<std::vector<Scissor>> FrameKeeper::changes() const {
    if (_next.ground != _shown.ground || _next.context != _shown.context ||
        _next.textureUpdates != _shown.textureUpdates)
        return {};
    return changedAreas(*_shown.list, *_next.list, _next.ground.whole());
}

void FrameKeeper::show() {
    _next.context = Window::context();
    _next.textureUpdates = TextureStorage::updateCount();
    const FrameGround& ground = _next.ground;
    std::optional<std::vector<Scissor>> areas = changes();
    if (!areas) {
        _copy = nullptr;
        _device.drawToScreen(*_next.list, ground);
    } else {
        if (!_copy) {
            _copy = make<TextureStorage>(ground.width, ground.height);
            areas = {ground.whole()};
        }
        for (const Scissor& area : *areas)
            _device.drawToCopy(*_copy, *_next.list, ground, area);
        _device.copyToScreen(*_copy);
    }
    std::swap(_next, _shown);
    // A frame must not keep textures alive that nobody shows any more.
    _next.list->clear();
}

}
