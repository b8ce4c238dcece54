/*
 * Draws lists of quads with OpenGL ES to the screen, to a kept copy of it or into pooled pictures,
 * and blurs such pictures. The drawing calls first run `prepare`, which builds programs and
 * buffers anew when the window's context has changed. `drawList` then sends all corners at once
 * and draws batch by batch, each with its own limit, blend mode and program. Vertex buffers take
 * turns: `endFrame` moves on to the next and waits for the device to be done with it, so it
 * belongs after the drawing of a frame.
 */
#include "engine/render/GraphicsDevice.h"

#include "engine/render/Window.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <stdexcept>
#include <string>

#include <GLES3/gl3.h>

namespace engine {

namespace {

// The locations match the attributes set in `makeBuffer`. The 8 in `unit` is `Vertex::soft`, and
// the three bits below it choose the texture. `gl_VertexID` is the index from `makeIndices`, four
// times the quad plus the corner, so its two lowest bits are the corner: index 6 is corner 2 of
// quad 1 and gives the place (0, 1).
constexpr const char* vertexShader = R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 color;
layout(location = 3) in uint unit;
uniform vec4 projection;
out vec2 at;
out lowp vec4 tint;
flat out uint slot;
out vec2 place;
void main() {
    // Where the corner lies in its quad; a hard quad has no edges to come near to.
    place = (unit & 8u) == 0u ? vec2(0.5) : vec2(gl_VertexID & 1, gl_VertexID >> 1 & 1);
    at = texel;
    tint = color;
    slot = unit & 7u;
    gl_Position = vec4(position * projection.xy + projection.zw, 0.0, 1.0);
}
)";

/// The language allows no computed index into the textures, hence the ladder.
constexpr const char* fragmentShader = R"(
precision mediump float;
in highp vec2 at;
in lowp vec4 tint;
flat in uint slot;
in highp vec2 place;
uniform sampler2D textures[8];
out vec4 result;

#ifdef SINGLE
vec4 pixel() { return textureLod(textures[0], at, 0.0); }
#else
vec4 pixel() {
    if (slot < 4u) {
        if (slot < 2u)
            return slot == 0u ? textureLod(textures[0], at, 0.0) : textureLod(textures[1], at, 0.0);
        return slot == 2u ? textureLod(textures[2], at, 0.0) : textureLod(textures[3], at, 0.0);
    }
    if (slot < 6u)
        return slot == 4u ? textureLod(textures[4], at, 0.0) : textureLod(textures[5], at, 0.0);
    return slot == 6u ? textureLod(textures[6], at, 0.0) : textureLod(textures[7], at, 0.0);
}
#endif

/// Fades the outermost pixel of soft quads, and leaves a thin line its middle.
#ifdef HARD
float cover() { return 1.0; }
#else
float cover() {
    highp vec2 across = dFdx(place), down = dFdy(place);
    highp vec2 pixel = clamp(sqrt(across * across + down * down), 0.0001, 0.5);
    highp vec2 inside = (0.5 - abs(place - 0.5)) / pixel;
    return min(1.0, min(inside.x, inside.y));
}
#endif

#ifdef RECOLOR
uniform mat4 colors;
uniform vec4 offsets;
vec4 recolored(vec4 color) {
    if (color.a <= 0.0)
        return color;
    vec4 changed = clamp(colors * vec4(color.rgb / color.a, color.a) + offsets, 0.0, 1.0);
    return vec4(changed.rgb * changed.a, changed.a);
}
#endif

#ifdef BLUR
uniform highp vec2 step;
uniform float weights[7];
void main() {
    vec4 sum = textureLod(textures[0], at, 0.0) * weights[0];
    for (int i = 1; i < 7; ++i) {
        // Between two pixels, the filter of the device reads both at once.
        highp vec2 away = step * (float(i) * 2.0 - 0.5);
        sum += (textureLod(textures[0], at + away, 0.0) + textureLod(textures[0], at - away, 0.0)) * weights[i];
    }
    result = sum;
}
#elif defined(RECOLOR)
void main() { result = recolored(pixel() * tint) * cover(); }
#else
void main() { result = pixel() * tint * cover(); }
#endif
)";

std::uint32_t compile(GLenum kind, const std::string& source) {
    const std::uint32_t shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint works = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &works);
    if (works)
        return shader;
    std::array<char, 1000> message{};
    glGetShaderInfoLog(shader, message.size(), nullptr, message.data());
    throw std::runtime_error(std::string("shader: ") + message.data());
}

/// Whether the context belongs to a driver that does without a graphics chip, as in most virtual machines.
bool isDrawnByProcessor() {
    const auto* text = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const std::string_view renderer = text ? text : "";
    constexpr std::array software{"llvmpipe", "softpipe", "SwiftShader", "Software Rasterizer", "Basic Render"};
    return std::ranges::any_of(software, [&](const char* name) { return renderer.find(name) != renderer.npos; });
}

/// How much the middle pixel counts, then each of the pairs 1 and 2, 3 and 4, up to 12 pixels away.
std::array<float, 7> bellCurve(double sigma, double strength) {
    // A sigma of 0 would divide by zero. Then only the middle pixel counts, and the blur becomes a
    // copy scaled by `strength`.
    const auto height = [&](int distance) {
        return distance == 0 ? 1 : sigma > 0 ? std::exp(-distance * distance / (2 * sigma * sigma)) : 0;
    };
    // Every distance but 0 occurs on both sides and counts twice, so the weights, as the shader
    // applies them, add up to `strength`. With sigma 1 and strength 1 the sum is about 2.507, the
    // middle weighs 0.399 and the first pair 0.296 on each side.
    double sum = 1;
    for (int distance = 1; distance <= 12; ++distance)
        sum += 2 * height(distance);
    std::array<float, 7> weights{static_cast<float>(strength / sum)};
    for (int pair = 1; pair < 7; ++pair)
        weights[static_cast<std::size_t>(pair)] =
            static_cast<float>((height(pair * 2 - 1) + height(pair * 2)) * strength / sum);
    return weights;
}

}

GraphicsDevice::~GraphicsDevice() {
    release();
}

void GraphicsDevice::release() {
    // Names have a meaning only in the context that made them. In another one the same numbers
    // could belong to other objects, so nothing is deleted there.
    if (_context == 0 || _context != Window::context())
        return;
    for (const Program* program : {&_hard, &_plain, &_mixed, &_recoloring, &_blurring})
        glDeleteProgram(program->name);
    for (const VertexBuffer& buffer : _buffers) {
        glDeleteVertexArrays(1, &buffer.array);
        glDeleteBuffers(1, &buffer.name);
    }
    glDeleteBuffers(1, &_indexBuffer);
    glDeleteTextures(1, &_nothing);
}

GraphicsDevice::Program GraphicsDevice::build(const char* defines) {
    // GLSL ES wants `#version` on the first line, so the defines that choose the variant follow
    // it.
    const std::string start = std::string("#version 300 es\n") + defines;
    const std::uint32_t vertex = compile(GL_VERTEX_SHADER, start + vertexShader);
    const std::uint32_t fragment = compile(GL_FRAGMENT_SHADER, start + fragmentShader);
    Program program;
    program.name = glCreateProgram();
    glAttachShader(program.name, vertex);
    glAttachShader(program.name, fragment);
    glLinkProgram(program.name);
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    GLint works = 0;
    glGetProgramiv(program.name, GL_LINK_STATUS, &works);
    if (!works)
        throw std::runtime_error("shader: the parts do not fit together");
    // A uniform that a variant lacks has location -1, where OpenGL ignores what is set.
    const auto locate = [&](const char* name) { return glGetUniformLocation(program.name, name); };
    program.projection = locate("projection");
    program.colors = locate("colors");
    program.offsets = locate("offsets");
    program.step = locate("step");
    program.weights = locate("weights");
    // `glUniform1iv` writes to the program in use. Texture i is tied to unit i once, so
    // `drawBatch` only has to bind textures to units.
    glUseProgram(program.name);
    constexpr std::array<GLint, DrawList::units> units{0, 1, 2, 3, 4, 5, 6, 7};
    glUniform1iv(locate("textures"), units.size(), units.data());
    return program;
}

// Returns whether there is a context to draw in. In a new one the pool is emptied, and the index
// count returns to 0 so that `makeIndices` fills the new buffer.
bool GraphicsDevice::prepare() {
    if (Window::context() == 0 || _context == Window::context())
        return Window::context() != 0;
    _targets.clear();
    _indexedQuads = 0;
    DrawList::texturesPerBatch = isDrawnByProcessor() ? 1 : DrawList::units;
    _hard = build("#define SINGLE\n#define HARD\n");
    _plain = build("#define SINGLE\n");
    _mixed = build("");
    _recoloring = build("#define RECOLOR\n");
    _blurring = build("#define SINGLE\n#define BLUR\n");

    glGenBuffers(1, &_indexBuffer);
    std::ranges::generate(_buffers, [this] { return makeBuffer(); });

    // Bound in place of textures whose name is 0. Its transparent pixel leaves the target
    // unchanged in all five blend modes.
    glGenTextures(1, &_nothing);
    glBindTexture(GL_TEXTURE_2D, _nothing);
    constexpr std::uint32_t clear = 0;
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &clear);
    // The default filter expects mipmaps; without this line the texture would be incomplete and
    // read as opaque black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    // Set last, so that the next call starts over if a shader fails to build.
    _context = Window::context();
    return true;
}

GraphicsDevice::VertexBuffer GraphicsDevice::makeBuffer() const {
    VertexBuffer buffer;
    glGenVertexArrays(1, &buffer.array);
    // Bound first, because the vertex array records the index buffer and, with each attribute
    // pointer, the vertex buffer bound at that moment.
    glBindVertexArray(buffer.array);
    glGenBuffers(1, &buffer.name);
    glBindBuffer(GL_ARRAY_BUFFER, buffer.name);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indexBuffer);
    const auto place = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    for (GLuint i = 0; i < 4; ++i)
        glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), place(offsetof(Vertex, color)));
    glVertexAttribIPointer(3, 1, GL_UNSIGNED_INT, sizeof(Vertex), place(offsetof(Vertex, unit)));
    return buffer;
}

// Puts the corners behind those already in the buffer and returns where they start, counted in
// quads. Needs at least one quad, and leaves the vertex array bound for the draw calls that
// follow.
std::size_t GraphicsDevice::send(const Vertex* corners, std::size_t quads) {
    constexpr std::size_t quadBytes = 4 * sizeof(Vertex);
    VertexBuffer& buffer = _buffers[_buffer];
    glBindVertexArray(buffer.array);
    glBindBuffer(GL_ARRAY_BUFFER, buffer.name);
    // A full buffer gets new storage and starts again at 0, while draw calls already issued keep
    // the old storage. With 900 of 1024 quads in use, 200 more lead to room for 900 + 2 * 200 =
    // 1300.
    if (buffer.used + quads > buffer.capacity) {
        buffer.capacity = std::max<std::size_t>(1024, buffer.used + quads * 2);
        buffer.used = 0;
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(buffer.capacity * quadBytes), nullptr, GL_DYNAMIC_DRAW);
        makeIndices(buffer.capacity);
    }
    const std::size_t first = std::exchange(buffer.used, buffer.used + quads);
    // The device reads none of this any more, so it need not copy or wait.
    constexpr GLbitfield access = GL_MAP_WRITE_BIT | GL_MAP_INVALIDATE_RANGE_BIT | GL_MAP_UNSYNCHRONIZED_BIT;
    if (void* room = glMapBufferRange(GL_ARRAY_BUFFER, static_cast<GLintptr>(first * quadBytes),
                                      static_cast<GLsizeiptr>(quads * quadBytes), access)) {
        std::copy_n(corners, quads * 4, static_cast<Vertex*>(room));
        glUnmapBuffer(GL_ARRAY_BUFFER);
    }
    return first;
}

void GraphicsDevice::nextBuffer() {
    _buffers[_buffer].fence = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
    _buffer = (_buffer + 1) % _buffers.size();
    VertexBuffer& buffer = _buffers[_buffer];
    buffer.used = 0;
    if (!buffer.fence)
        return;
    constexpr GLuint64 second = 1'000'000'000;
    const auto fence = static_cast<GLsync>(std::exchange(buffer.fence, nullptr));
    // `send` writes without synchronizing, so the device has to be done with this buffer first.
    // The flush sees to it that the fence reaches the device; otherwise the wait could last its
    // full second.
    glClientWaitSync(fence, GL_SYNC_FLUSH_COMMANDS_BIT, second);
    glDeleteSync(fence);
}

/// All vertex arrays read the same indices: every quad has the same two triangles.
void GraphicsDevice::makeIndices(std::size_t quads) {
    if (quads <= _indexedQuads)
        return;
    _indexedQuads = quads;
    std::vector<std::uint32_t> indices;
    indices.reserve(_indexedQuads * 6);
    for (std::size_t i = 0; i < _indexedQuads; ++i)
        for (const std::uint32_t corner : {0, 1, 2, 2, 1, 3})
            indices.push_back(static_cast<std::uint32_t>(i * 4) + corner);
    // The index binding belongs to the vertex array that `send` has just bound. All arrays hold
    // the same buffer, so filling it once serves them all. Quad 1 gets 4, 5, 6, 6, 5, 7.
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(indices[0])), indices.data(),
                 GL_STATIC_DRAW);
}

void GraphicsDevice::drawToScreen(const DrawList& frame, const FrameGround& ground) {
    if (!prepare())
        return;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    drawFrame(frame, ground, ground.whole());
}

void GraphicsDevice::drawToCopy(TextureStorage& copy, const DrawList& frame, const FrameGround& ground,
                                const Scissor& area) {
    if (!prepare())
        return;
    copy.bindAsTarget();
    // Although the target is a texture, `drawFrame` lays out its rows as on the screen, lowest
    // first, so `copyToScreen` need not turn them over.
    drawFrame(frame, ground, area);
}

void GraphicsDevice::copyToScreen(TextureStorage& copy) {
    if (!prepare())
        return;
    // Something else may have been drawn or read since the copy was.
    copy.bindAsTarget();
    const int width = copy.width(), height = copy.height();
    // The scissor test would limit the blit as well.
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void GraphicsDevice::drawFrame(const DrawList& frame, const FrameGround& ground, const Scissor& area) {
    const auto clear = [&](const Scissor& part, std::uint32_t color) {
        const auto channel = [&](int shift) { return static_cast<float>(color >> shift & 0xFF) / 255; };
        limit(part, ground.height, true);
        glClearColor(channel(16), channel(8), channel(0), 1);
        glClear(GL_COLOR_BUFFER_BIT);
    };
    // What lies outside the ground's part turns black. An empty part is skipped below, because
    // `limit` takes an empty area for no limit and the clearing would cover everything.
    const Scissor part = intersection(area, ground.part);
    if (part != area)
        clear(area, 0);
    if (!part.isEmpty())
        clear(part, ground.color);
    // Left empty for a whole frame, which spares `limitOf` the look at each quad. It is emptied
    // again afterwards, as `draw` shares `drawList` and must not be limited.
    _area = area == ground.whole() ? Scissor() : area;
    drawList(frame, ground.width, ground.height, true);
    _area = {};
}

Ref<TextureStorage> GraphicsDevice::draw(const DrawList& list, int width, int height) {
    const bool isReady = prepare();
    Ref<TextureStorage> picture = target(width, height);
    if (!isReady)
        return picture;
    picture->bindAsTarget();
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    // The pool rounds sizes up. Projecting with the real size keeps one unit of the list equal to
    // one pixel.
    drawList(list, picture->width(), picture->height(), false);
    return picture;
}

/// The first row of a picture in memory is the top one, the first row of the screen the lowest.
void GraphicsDevice::setProjection(int width, int height, bool isScreen) {
    const float across = 2 / static_cast<float>(width);
    const float down = 2 / static_cast<float>(height);
    // In a target 200 high, y = 50 becomes 1 - 0.5 = 0.5 on the screen and -1 + 0.5 = -0.5 in a
    // picture.
    _projection = isScreen ? std::array{across, -down, -1.f, 1.f} : std::array{across, down, -1.f, -1.f};
}

void GraphicsDevice::use(const Program& program) {
    glUseProgram(program.name);
    // Each program keeps its own uniforms, so the projection is set again with every change.
    // `setProjection` must have run before.
    glUniform4fv(program.projection, 1, _projection.data());
}

// The factors rely on colours already multiplied by alpha. Multiply with a source of 0.8 at alpha
// 0.5, stored as 0.4, over 0.5 gives 0.4 * 0.5 + 0.5 * 0.5 = 0.45, halfway to the full product of
// 0.4. Erase ignores the source's colour and only scales the target down by its alpha.
void GraphicsDevice::blend(BlendMode mode) {
    switch (mode) {
    case BlendMode::Normal:
        return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case BlendMode::Add:
        return glBlendFunc(GL_ONE, GL_ONE);
    case BlendMode::Multiply:
        return glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
    case BlendMode::Screen:
        return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR);
    case BlendMode::Erase:
        return glBlendFunc(GL_ZERO, GL_ONE_MINUS_SRC_ALPHA);
    }
}

void GraphicsDevice::drawList(const DrawList& list, int width, int height, bool isScreen) {
    // Mapping a range of no bytes is an error in OpenGL ES, so an empty list must not reach
    // `send`.
    if (list.isEmpty())
        return;
    glViewport(0, 0, width, height);
    glEnable(GL_BLEND);
    setProjection(width, height, isScreen);
    const std::size_t first = send(list.vertices(), list.quadCount());
    for (std::size_t i = 0; i < list.batches().size(); ++i) {
        const std::optional<Scissor> area = limitOf(list, i);
        if (!area)
            continue;
        limit(*area, height, isScreen);
        drawBatch(list.batches()[i], first + list.batches()[i].firstQuad, list.quadsIn(i));
    }
}

// An empty area as result means no limit, no result means that the batch can be skipped. If the
// batch's own limit and `_area` do not meet, their intersection is empty, no quad touches it, and
// so it is never mistaken for no limit.
std::optional<Scissor> GraphicsDevice::limitOf(const DrawList& list, std::size_t batch) const {
    const Scissor& own = list.batches()[batch].mode.scissor;
    if (_area.isEmpty())
        return own;
    const Scissor area = own.isEmpty() ? _area : intersection(own, _area);
    const Vertex* const first = list.vertices() + list.batches()[batch].firstQuad * 4;
    for (std::size_t quad = 0; quad < list.quadsIn(batch); ++quad)
        if (!intersection(boundsOf(first + quad * 4), area).isEmpty())
            return area;
    return {};
}

void GraphicsDevice::limit(const Scissor& area, int height, bool isScreen) {
    if (area.isEmpty())
        return glDisable(GL_SCISSOR_TEST);
    glEnable(GL_SCISSOR_TEST);
    // OpenGL counts rows from the lowest on the screen: with 600 rows, an area from 100 to 150
    // starts at 600 - 150 = 450.
    glScissor(area.left, isScreen ? height - area.bottom : area.top, area.right - area.left, area.bottom - area.top);
}

void GraphicsDevice::drawQuads(std::size_t first, std::size_t count) {
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count * 6), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(first * 6 * sizeof(std::uint32_t)));
    ++_drawCount;
}

void GraphicsDevice::drawBatch(const DrawList::Batch& batch, std::size_t firstQuad, std::size_t quads) {
    for (std::uint32_t i = 0; i < batch.textureCount; ++i) {
        const std::uint32_t name = batch.textures[i]->name();
        glActiveTexture(GL_TEXTURE0 + i);
        glBindTexture(GL_TEXTURE_2D, name != 0 ? name : _nothing);
    }
    glActiveTexture(GL_TEXTURE0);

    blend(batch.mode.blend);

    // `_hard` and `_plain` read the first texture only, so they suit batches with one.
    // `_recoloring` and `_mixed` cope with several textures and with soft edges, hence those are
    // asked about later.
    const Program& program = batch.colors             ? _recoloring
                             : batch.textureCount > 1 ? _mixed
                             : batch.hasSoftEdges     ? _plain
                                                      : _hard;
    use(program);
    if (batch.colors) {
        const auto& m = batch.colors->values;
        // The values are four rows of five. OpenGL takes the matrix column by column, and the last
        // value of each row, which is added, goes into `offsets`.
        const std::array matrix{m[0], m[5], m[10], m[15], m[1], m[6], m[11], m[16],
                                m[2], m[7], m[12], m[17], m[3], m[8], m[13], m[18]};
        glUniformMatrix4fv(program.colors, 1, GL_FALSE, matrix.data());
        glUniform4f(program.offsets, m[4], m[9], m[14], m[19]);
    }
    drawQuads(firstQuad, quads);
}

Ref<TextureStorage> GraphicsDevice::blur(const TextureStorage& source, bool isAcross, double sigma, double strength) {
    const bool isReady = prepare();
    Ref<TextureStorage> picture = target(source.width(), source.height());
    if (!isReady || source.name() == 0)
        return picture;
    const std::array<float, 7> weights = bellCurve(sigma, strength);

    picture->bindAsTarget();
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_BLEND);
    glViewport(0, 0, picture->width(), picture->height());
    // With a size of 1 by 1 the quad from 0 to 1 fills the picture, and with blending off it
    // replaces whatever the pooled picture held.
    setProjection(1, 1, false);
    use(_blurring);
    glUniform1fv(_blurring.weights, weights.size(), weights.data());
    glUniform2f(_blurring.step, isAcross ? 1 / static_cast<float>(source.width()) : 0,
                isAcross ? 0 : 1 / static_cast<float>(source.height()));
    glBindTexture(GL_TEXTURE_2D, source.name());
    constexpr Vertex corners[]{{0, 0, 0, 0, 0, 0}, {1, 0, 1, 0, 0, 0}, {0, 1, 0, 1, 0, 0}, {1, 1, 1, 1, 0, 0}};
    drawQuads(send(corners, 1), 1);
    return picture;
}

Ref<TextureStorage> GraphicsDevice::target(int width, int height) {
    // Sizes in steps let an object that grows a little keep its picture.
    constexpr int step = 64;
    // Rounds up to multiples of 64, so 100 by 130 becomes 128 by 192.
    width = (width + step - 1) / step * step;
    height = (height + step - 1) / step * step;
    for (Target& target : _targets) {
        if (target.storage->isShared() || target.storage->width() != width || target.storage->height() != height)
            continue;
        target.idleFrames = 0;
        return target.storage;
    }
    _targets.push_back({make<TextureStorage>(width, height)});
    return _targets.back().storage;
}

Bitmap GraphicsDevice::readScreen(int width, int height) {
    Bitmap bitmap(width, height);
    if (bitmap.isEmpty() || !prepare())
        return bitmap;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // The lowest row of the screen comes first in OpenGL, so row 0 of the bitmap is read from row
    // `height - 1`.
    for (int y = 0; y < height; ++y)
        glReadPixels(0, height - 1 - y, width, 1, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.at(0, y));
    // The screen itself is never transparent, whatever its memory says.
    for (std::size_t i = 3; i < bitmap.pixels.size(); i += 4)
        bitmap.pixels[i] = 255;
    return bitmap;
}

void GraphicsDevice::endFrame() {
    if (prepare())
        nextBuffer();
    constexpr int patience = 60;
    // Shared pictures do not age, and `target` sets the count back to 0. A picture goes at the
    // 61st frame end that finds it idle.
    std::erase_if(_targets,
                  [](Target& target) { return !target.storage->isShared() && ++target.idleFrames > patience; });
}

}
