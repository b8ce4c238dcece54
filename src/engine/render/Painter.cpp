/*
 * Turns fills, pictures and recordings into quads in pixels of the target and appends them to the
 * current draw list. New boxes get their place from the state's matrix in `addBox`, replayed quads
 * come ready through `addQuad`, and both pass through `addLimited` while a limit is set. The state
 * carries matrix, alpha, limit and recolouring; scopes restore it. `collect` turns state and list
 * aside for a while, so that recordings and effect pictures use the same path as the screen. A
 * frame runs from `begin`, which fetches a new list, to `end`, which shows it.
 */
#include "engine/render/Painter.h"

#include "engine/render/FrameKeeper.h"

namespace engine {

namespace {

/// Cuts one direction of an upright box down to the limits, and the texture along with it; false when nothing is left.
bool cut(float& from, float& to, float& textureFrom, float& textureTo, float low, float high) {
    // A mirrored box runs backwards. Swapping both pairs together keeps each texture edge with its
    // own side, and the references write the results back to the right variables.
    if (from > to)
        return cut(to, from, textureTo, textureFrom, low, high);
    if (to <= low || from >= high)
        return false;
    // Taken before either end moves, since both cuts need the original slope. With 0 to 10 showing
    // 0 to 1, a low limit of 2 moves the texture's start to 0.2.
    const float step = (textureTo - textureFrom) / (to - from);
    if (from < low) {
        textureFrom += (low - from) * step;
        from = low;
    }
    if (to > high) {
        textureTo -= (to - high) * step;
        to = high;
    }
    return true;
}

/// How far an enlarged piece keeps away from its rim, so that the outermost pixels on screen show the outermost pixels
/// of the piece and nothing of its neighbours. It grows from 0 at natural size to half a pixel of the texture.
double inset(double targetPixels, double sourcePixels) {
    // On a single pixel or less the formula would divide by zero or turn negative. Half the source
    // lets both texture edges meet in the middle instead.
    if (targetPixels <= 1)
        return sourcePixels / 2;
    // Chosen so that the centre of the outermost screen pixel hits the centre of the outermost
    // texture pixel. For 10 pixels on 20 the inset is 0.25 / 0.95 = 0.263; half a screen pixel
    // further in adds 0.237, which makes 0.5.
    return 0.5 * (1 - sourcePixels / targetPixels) / (1 - 1 / targetPixels);
}

// The clamp keeps huge positions within the range of an int before the conversion.
int wholePixel(double position) {
    return static_cast<int>(std::lround(std::clamp(position, -1e6, 1e6)));
}

// Each edge is rounded by itself, not the size, so areas that touch still touch afterwards: an
// edge at 10.4 becomes 10 for both neighbours.
Scissor wholePixels(const Rectangle& area) {
    return {wholePixel(area.x), wholePixel(area.y), wholePixel(area.right()), wholePixel(area.bottom())};
}

// Red lies in the lowest byte and alpha in the highest. Values must lie within 0 to 255: nothing
// is masked, and a larger one would spill into the next channel.
std::uint32_t packed(double red, double green, double blue, double alpha) {
    const auto byte = [](double value) { return static_cast<std::uint32_t>(value + 0.5); };
    return byte(red) | byte(green) << 8 | byte(blue) << 16 | byte(alpha) << 24;
}

/// A packed colour at another transparency.
std::uint32_t faded(std::uint32_t color, double alpha) {
    // The colour channels already have their alpha multiplied in, so they must fade along with it.
    return packed((color & 0xFF) * alpha, (color >> 8 & 0xFF) * alpha, (color >> 16 & 0xFF) * alpha,
                  (color >> 24) * alpha);
}

void write(const std::array<Vertex, 4>& corners, Vertex* place) {
    for (const Vertex& corner : corners) {
        // `add` has the say over the unit in the list. The one in the corner only carried the soft
        // flag, or belongs to the batch of a recording.
        const std::uint32_t unit = place->unit;
        *place = corner;
        place++->unit = unit;
    }
}

/// The inner change of colours first, then the outer one; either may be missing.
Ref<const ColorMatrix> combined(const ColorMatrix* inner, const ColorMatrix* outer) {
    // With one matrix missing, the other is shared and not copied; with both missing the result is
    // null. The caller must hold the result while the state points to it, because the state keeps
    // a bare pointer.
    if (!inner || !outer)
        return Ref<const ColorMatrix>(inner ? inner : outer);
    return make<ColorMatrix>(inner->then(*outer));
}

}

/// An upright piece of the current space and what it shows, in shares of the texture's storage.
struct Painter::Box {
    double left, top, right, bottom;
    double textureLeft, textureTop, textureRight, textureBottom;
    std::uint32_t edges;
};

// The list is in pixels of the target at the time of recording; `toLocal` leads from there back to
// the units of the space it was recorded in.
struct Painter::Recording : RefCounted {
    Recording(Ref<DrawList> list, const Matrix& toLocal) : list(std::move(list)), toLocal(toLocal) {}
    const Ref<DrawList> list;
    const Matrix toLocal;
};

// The keeper uses the device, so the device must be made first. The frame begun here gives `_list`
// a target before the first real `begin`.
Painter::Painter()
    : _device(std::make_unique<GraphicsDevice>()), _frames(std::make_unique<FrameKeeper>(*_device)),
      _list(&_frames->begin({})) {
    // One white pixel lets plain areas take the same path as pictures, so the tint alone gives the
    // colour.
    Bitmap white(1, 1);
    std::ranges::fill(white.pixels, 255);
    _white = make<TextureStorage>(std::move(white));
}

// Stands here because the unique pointers need the full types of the device and the keeper to
// delete them.
Painter::~Painter() = default;

void Painter::setBlendMode(BlendMode mode) {
    // Light without cover is drawn as colour without alpha, which shares its batch with everything else.
    _state.isAdding = mode == BlendMode::Add;
    _state.mode.blend = _state.isAdding ? BlendMode::Normal : mode;
}

// When this returns false the state is unchanged, so the caller must skip the drawing itself.
bool Painter::clip(const Rectangle& area) {
    Scissor limit = wholePixels(_state.matrix.boundsOf(area));
    if (!_state.mode.scissor.isEmpty())
        limit = intersection(limit, _state.mode.scissor);
    // An empty scissor in the state means no limit at all. Storing an empty result would therefore
    // open the whole target.
    if (limit.isEmpty())
        return false;
    _state.mode.scissor = limit;
    return true;
}

std::uint32_t Painter::tint(std::uint32_t color, double alpha) const {
    alpha *= _state.alpha;
    // A shortcut for the usual case that only swaps red and blue: 0x112233 becomes 0xFF332211.
    if (alpha == 1 && !_state.isAdding)
        return 0xFF000000 | (color & 0xFF) << 16 | (color & 0xFF00) | (color >> 16 & 0xFF);
    // Alpha is multiplied into the colour: 0xFF8000 at 0.5 gives red 128, green 64, blue 0 and
    // alpha 128. When adding, only the alpha byte is 0.
    return packed((color >> 16 & 0xFF) * alpha, (color >> 8 & 0xFF) * alpha, (color & 0xFF) * alpha,
                  _state.isAdding ? 0 : 255 * alpha);
}

void Painter::fill(const Rectangle& area, std::uint32_t color, double alpha) {
    addBox(*_white, {area.x, area.y, area.right(), area.bottom(), 0, 0, 1, 1, edges()},
           tint(color, std::clamp(alpha, 0.0, 1.0)));
}

void Painter::draw(const Texture& texture, const Rectangle& area, std::uint32_t color) {
    addPatch(texture, {area, {0, 0, texture._frame.width, texture._frame.height}}, tint(color, 1), edges());
}

void Painter::draw(const Texture& texture, std::span<const Patch> patches, std::uint32_t color) {
    const std::uint32_t tinted = tint(color, 1);
    for (const Patch& patch : patches)
        addPatch(texture, patch, tinted, 0);
}

void Painter::addPatch(const Texture& texture, const Patch& patch, std::uint32_t tint, std::uint32_t edges) {
    const Rectangle& region = texture._region;
    const double scaleX = patch.target.width / patch.source.width;
    const double scaleY = patch.target.height / patch.source.height;
    // In pixels of the region, which may hold less than the untrimmed picture.
    double left = patch.source.x + texture._frame.x, right = left + patch.source.width;
    double top = patch.source.y + texture._frame.y, bottom = top + patch.source.height;
    Box box{patch.target.x, patch.target.y, patch.target.right(), patch.target.bottom(), 0, 0, 0, 0, edges};
    // Trimmed borders make the frame's offset negative. With an offset of -5, a source from 0 and
    // a scale of 2, `left` is -5: the box starts 10 units later and the texture at pixel 0. The
    // other three sides work alike.
    if (left < 0) {
        box.left -= left * scaleX;
        left = 0;
    }
    if (top < 0) {
        box.top -= top * scaleY;
        top = 0;
    }
    if (right > region.width) {
        box.right -= (right - region.width) * scaleX;
        right = region.width;
    }
    if (bottom > region.height) {
        box.bottom -= (bottom - region.height) * scaleY;
        bottom = region.height;
    }
    // A patch that lies wholly in a trimmed border ends up here: a source from 0 to 3 with an
    // offset of -5 gives 0 and -2.
    if (!(left < right && top < bottom))
        return;

    const Matrix& matrix = _state.matrix;
    // Squared screen pixels per texture pixel along each axis, so that the root is only taken for
    // enlarged pieces.
    const double pixelsX = (matrix.a * matrix.a + matrix.b * matrix.b) * scaleX * scaleX;
    const double pixelsY = (matrix.c * matrix.c + matrix.d * matrix.d) * scaleY * scaleY;
    // Turning alone gives sums a little over 1.
    constexpr double enlarged = 1.0002;
    const double insetX = pixelsX > enlarged ? inset(std::sqrt(pixelsX) * (right - left), right - left) : 0;
    const double insetY = pixelsY > enlarged ? inset(std::sqrt(pixelsY) * (bottom - top), bottom - top) : 0;
    TextureStorage& storage = texture.storage();
    const double unitX = 1.0 / storage.width();
    const double unitY = 1.0 / storage.height();
    // From pixels of the region to shares of the whole storage, which may hold other pictures
    // beside this one.
    box.textureLeft = (region.x + left + insetX) * unitX;
    box.textureRight = (region.x + right - insetX) * unitX;
    box.textureTop = (region.y + top + insetY) * unitY;
    box.textureBottom = (region.y + bottom - insetY) * unitY;
    addBox(storage, box, tint);
}

void Painter::addBox(TextureStorage& storage, const Box& box, std::uint32_t tint) {
    const Matrix& m = _state.matrix;
    // Leaves `unit` alone, because in the unlimited case the corner is already in the list and its
    // unit must survive.
    const auto set = [&](Vertex& corner, double x, double y, double u, double v) {
        corner.x = static_cast<float>(m.a * x + m.c * y + m.tx);
        corner.y = static_cast<float>(m.b * x + m.d * y + m.ty);
        corner.u = static_cast<float>(u);
        corner.v = static_cast<float>(v);
        corner.color = tint;
    };
    // The order is upper left, upper right, lower left, lower right; `addLimited` relies on it.
    const auto setAll = [&](Vertex* corners) {
        set(corners[0], box.left, box.top, box.textureLeft, box.textureTop);
        set(corners[1], box.right, box.top, box.textureRight, box.textureTop);
        set(corners[2], box.left, box.bottom, box.textureLeft, box.textureBottom);
        set(corners[3], box.right, box.bottom, box.textureRight, box.textureBottom);
    };
    // Without a limit the corners are written straight into the list. With one they are built
    // aside first, since they may be cut or dropped.
    if (_state.mode.scissor.isEmpty()) {
        if (Vertex* place = _list->add(storage, _state.mode, box.edges))
            setAll(place);
        return;
    }
    std::array<Vertex, 4> corners;
    setAll(corners.data());
    // The soft flag travels in the first corner only, which is where `addLimited` looks for it.
    corners[0].unit = box.edges;
    addLimited(storage, corners);
}

void Painter::addQuad(TextureStorage& storage, std::array<Vertex, 4>& corners) {
    if (!_state.mode.scissor.isEmpty())
        return addLimited(storage, corners);
    if (Vertex* place = _list->add(storage, _state.mode, corners[0].unit & Vertex::soft))
        write(corners, place);
}

// Cuts upright quads by calculation, so that they need no scissor and can share a batch with
// unlimited ones.
void Painter::addLimited(TextureStorage& storage, std::array<Vertex, 4>& corners) {
    const Scissor& limit = _state.mode.scissor;
    const auto left = static_cast<float>(limit.left), right = static_cast<float>(limit.right);
    const auto top = static_cast<float>(limit.top), bottom = static_cast<float>(limit.bottom);
    auto& [one, two, three, four] = corners;
    // Only what the limit really cuts at an angle needs the device's help, and with it a batch of its own.
    DrawList::Mode mode = _state.mode;
    const std::uint32_t edges = one.unit & Vertex::soft;
    mode.scissor = {};
    // Mirrored boxes pass this test and `cut` handles them. A quarter turn does not, and goes the
    // other way.
    if (one.y == two.y && three.y == four.y && one.x == three.x && two.x == four.x) {
        if (!cut(one.x, two.x, one.u, two.u, left, right) || !cut(one.y, three.y, one.v, three.v, top, bottom))
            return;
        // Only corners one, two and three were cut, each along one direction. The rest is copied
        // from them, which holds because the texture lies upright in the box too.
        three.x = one.x, three.u = one.u;
        two.y = one.y, two.v = one.v;
        four = {two.x, three.y, two.u, three.v, four.color, 0};
    } else {
        const auto [low, high] = std::minmax({one.x, two.x, three.x, four.x});
        const auto [upper, lower] = std::minmax({one.y, two.y, three.y, four.y});
        // Judged by the rectangle around the quad: wholly outside it is dropped, wholly inside it
        // goes without a limit, and only one that crosses the border keeps the scissor.
        if (high <= left || low >= right || lower <= top || upper >= bottom)
            return;
        if (low < left || high > right || upper < top || lower > bottom)
            mode.scissor = limit;
    }
    if (Vertex* place = _list->add(storage, mode, edges))
        write(corners, place);
}

Ref<DrawList> Painter::collect(const State& state, const Drawing& drawing) {
    struct Detour {
        Painter& painter;
        const State state = painter._state;
        DrawList* const list = painter._list;
        ~Detour() {
            painter._state = state;
            painter._list = list;
        }
    };
    const Ref<DrawList> collected = make<DrawList>();
    // Must be made before state and list change, as it saves them. Its destructor puts them back
    // even when the drawing throws.
    const Detour detour{*this};
    _state = state;
    _list = collected.get();
    drawing(*this);
    return collected;
}

Ref<RefCounted> Painter::record(const Drawing& drawing) {
    // Recorded at the present scale, so that whatever chooses its fineness by it does so rightly.
    State state;
    // Only the matrix is taken over. Alpha, limit and recolouring of this moment stay out, because
    // `replay` applies those of its own moment.
    state.matrix = _state.matrix;
    return make<Recording>(collect(state, drawing), state.matrix.inverted());
}

void Painter::replay(RefCounted& recorded) {
    const auto& recording = static_cast<const Recording&>(recorded);
    // Recorded pixels go back to local units and from there through the present matrix. At an
    // unchanged matrix the two cancel out.
    const Scope scope(*this, recording.toLocal);
    for (std::size_t i = 0; i < recording.list->batches().size(); ++i) {
        // Each batch changes limit, colours and blend mode of the state, which must not reach the
        // next batch.
        const Scope batchScope(*this, Matrix());
        replay(*recording.list, i);
    }
}

void Painter::replay(const DrawList& list, std::size_t index) {
    const DrawList::Batch& batch = list.batches()[index];
    const Scissor& limit = batch.mode.scissor;
    // The recorded limit is in recorded pixels, so `clip` carries it through the matrix and joins
    // it with the present one. With nothing left the batch is skipped.
    if (!limit.isEmpty() && !clip({double(limit.left), double(limit.top), double(limit.right - limit.left),
                                   double(limit.bottom - limit.top)}))
        return;
    // The recorded change of colours comes first and the present one after it. This reference
    // keeps a newly made matrix alive while the quads are added.
    const Ref<const ColorMatrix> colors = combined(batch.mode.colors, _state.mode.colors);
    _state.mode.colors = colors.get();
    // A recorded normal mode gives way to the present one; a special mode prevails.
    if (batch.mode.blend != BlendMode::Normal)
        _state.mode.blend = batch.mode.blend;

    const Matrix& m = _state.matrix;
    const Vertex* vertex = list.vertices() + batch.firstQuad * 4;
    for (std::size_t quad = list.quadsIn(index); quad > 0; --quad) {
        // Without the soft flag, the unit is the index of the texture within this batch. The first
        // corner speaks for all four.
        TextureStorage& texture = *batch.textures[vertex->unit & ~Vertex::soft];
        std::array<Vertex, 4> corners;
        for (Vertex& corner : corners) {
            corner = *vertex++;
            const Point place = m.apply({corner.x, corner.y});
            corner.x = static_cast<float>(place.x);
            corner.y = static_cast<float>(place.y);
            if (_state.alpha != 1)
                corner.color = faded(corner.color, _state.alpha);
            // Clears the alpha byte, as `tint` does when adding.
            if (_state.isAdding)
                corner.color &= 0xFFFFFF;
        }
        addQuad(texture, corners);
    }
}

void Painter::recolor(const Ref<const ColorMatrix>& colors, const Drawing& drawing) {
    const Scope scope(*this, Matrix());
    // The new matrix goes inside those already set, so nested calls apply the innermost change
    // first. A null `colors` leaves the present ones.
    const Ref<const ColorMatrix> all = combined(colors.get(), _state.mode.colors);
    _state.mode.colors = all.get();
    drawing(*this);
}

Ref<Texture> Painter::picture(const Rectangle& area, double resolution, const Drawing& drawing) {
    // Caps each side in pixels. A larger area is not cut off but drawn more coarsely, as the
    // matrix below is derived from the capped size.
    constexpr double largest = 2048;
    const Matrix& m = _state.matrix;
    const auto pixels = [&](double length, double scale) {
        return std::clamp(std::ceil(length * scale * resolution), 1.0, largest);
    };
    // The length of the axis is its scale whatever the turn, so a turned object gets a picture as
    // large as an upright one.
    const double width = pixels(area.width, std::hypot(m.a, m.b));
    const double height = pixels(area.height, std::hypot(m.c, m.d));
    State state;
    // The area must have a size, as it divides here. 100 units from x = 10 at scale 1.5 give 150
    // pixels, a factor of 1.5 and a shift of -15, which brings the area's corner to 0.
    state.matrix.a = width / area.width;
    state.matrix.d = height / area.height;
    state.matrix.tx = -area.x * state.matrix.a;
    state.matrix.ty = -area.y * state.matrix.d;
    const Ref<DrawList> list = collect(state, drawing);
    return shown(_device->draw(*list, static_cast<int>(width), static_cast<int>(height)), width, height);
}

Ref<Texture> Painter::blurred(const Ref<Texture>& picture, double sigmaX, double sigmaY, double strength) {
    const Rectangle& region = picture->region();
    // Two passes, first across and then down. The strength belongs to the second alone, or it
    // would count twice.
    const Ref<TextureStorage> across = _device->blur(picture->storage(), true, std::min(sigmaX, maxSigma), 1);
    return shown(_device->blur(*across, false, std::min(sigmaY, maxSigma), strength), region.width, region.height);
}

// Takes the larger axis, so that unevenly scaled content is fine enough in both directions.
double Painter::pixelsPerUnit() const {
    const Matrix& m = _state.matrix;
    return std::max(std::hypot(m.a, m.b), std::hypot(m.c, m.d));
}

/// The used part of a picture that was drawn on the device.
Ref<Texture> Painter::shown(Ref<TextureStorage> storage, double width, double height) {
    // The storage may be larger than what was asked for; the region keeps the unused rest out of
    // sight.
    const Ref<Texture> whole(new Texture(std::move(storage), 1), false);
    return Texture::fromRegion(whole, {0, 0, width, height});
}

void Painter::begin(int screenWidth, int screenHeight, const Rectangle& viewport, std::uint32_t color) {
    const Scissor screen{0, 0, screenWidth, screenHeight};
    const Scissor part = intersection(wholePixels(viewport), screen);
    _device->beginFrame();
    _list = &_frames->begin({screenWidth, screenHeight, part, color});
    _state = State();
    _state.matrix.tx = viewport.x;
    _state.matrix.ty = viewport.y;
    // A part that fills the screen sets no limit, which spares every quad the cutting.
    if (part != screen)
        _state.mode.scissor = part;
}

void Painter::end() {
    // Not before the pictures of effects are done: turning to them and back makes phones store and load the screen.
    _frames->show();
    _device->endFrame();
}

Bitmap Painter::capture() const {
    // The size comes from the ground given to the latest `begin`.
    return _device->readScreen(_frames->ground().width, _frames->ground().height);
}

int Painter::drawCount() const {
    return _device->drawCount();
}

}
