/*
 * Brings pictures from memory to OpenGL ES textures when they are first needed, and again after
 * the graphics context has changed. A storage starts with a source, with a function that makes
 * one, or as an empty target to draw into. `prepare` runs `readAgain` and `upload` in one call;
 * `prepareAside` first has another thread decode ASTC blocks that the device cannot read, and then
 * ends in `prepare`. Whether a texture exists is judged by `name`, which checks the context it was
 * made in.
 */
#include "engine/render/TextureStorage.h"

#include "engine/base/Log.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"

#include <algorithm>
#include <cstring>
#include <mutex>
#include <thread>

#include <GLES3/gl3.h>

namespace engine {

namespace {

/// GL_COMPRESSED_RGBA_ASTC_4x4_KHR and its like; the standard headers leave extensions out.
GLenum astcFormat(int blockSide) {
    switch (blockSide) {
    case 5:
        return 0x93B2;
    case 6:
        return 0x93B4;
    case 8:
        return 0x93B7;
    default:
        return 0x93B0;
    }
}

bool readsAstc() {
    GLint count = 0;
    glGetIntegerv(GL_NUM_EXTENSIONS, &count);
    for (GLint i = 0; i < count; ++i)
        if (!std::strcmp(reinterpret_cast<const char*>(glGetStringi(GL_EXTENSIONS, static_cast<GLuint>(i))),
                         "GL_KHR_texture_compression_astc_ldr"))
            return true;
    return false;
}

// A future from std::async waits in its destructor, so a storage that is destroyed early holds up
// its thread until the decoding is over, including the wait for the lock.
std::future<std::optional<Bitmap>> decodeAside(AstcFile file) {
    return std::async(std::launch::async, [file = std::move(file)] {
        // The other processors may be needed to draw.
        static std::mutex oneAtATime;
        const std::lock_guard lock(oneAtATime);
        return file.decode();
    });
}

std::uint64_t updates = 0;

bool fitsDevice(int width, int height) {
    GLint largest = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largest);
    return width <= largest && height <= largest;
}

}

TextureStorage::TextureStorage(Source source) : _source(std::move(source)) {
    std::visit(
        [this]<class Kind>(const Kind& picture) {
            // The kinds are told apart by their members. A std::monostate has neither, so the size
            // stays 0, which `prepare` takes for nothing to draw.
            if constexpr (requires { picture.blocks(); }) {
                _width = picture.width();
                _height = picture.height();
            } else if constexpr (requires { picture.pixels; }) {
                _width = picture.width;
                _height = picture.height;
            }
        },
        _source);
}

TextureStorage::TextureStorage(int width, int height, Restore restore)
    : _restore(std::move(restore)), _width(width), _height(height) {}

TextureStorage::TextureStorage(int width, int height) : _width(width), _height(height), _isTarget(true) {}

TextureStorage::~TextureStorage() {
    release();
}

std::uint32_t TextureStorage::name() const {
    // A name from a lost context means nothing in the next one, where the same number may belong
    // to another texture.
    return _context == Window::context() ? _name : 0;
}

void TextureStorage::release() {
    // Names from an earlier context went with it and are only forgotten; deleting them here could
    // hit textures of the current one.
    if (name() != 0) {
        glDeleteTextures(1, &_name);
        if (_frameBuffer != 0)
            glDeleteFramebuffers(1, &_frameBuffer);
    }
    _name = _frameBuffer = 0;
}

void TextureStorage::dispose() {
    release();
    _source = std::monostate();
    _restore = nullptr;
    _batch = 0;
    _width = _height = 0;
}

void TextureStorage::update(const Bitmap& part, int x, int y) {
    auto* bitmap = std::get_if<Bitmap>(&_source);
    // Only a source that is held as a bitmap can be changed. A part that does not fit is dropped
    // whole, not clipped: 10 pixels at x = 95 do not go into a width of 100.
    if (!bitmap || x < 0 || y < 0 || x + part.width > _width || y + part.height > _height)
        return;
    ++updates;
    // The copy in memory changes even when the texture exists, so that an upload into a later
    // context brings the new pixels.
    for (int row = 0; row < part.height; ++row)
        std::copy_n(part.at(0, row), part.width * 4, bitmap->at(x, y + row));
    if (name() == 0)
        return;
    glBindTexture(GL_TEXTURE_2D, _name);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE, part.pixels.data());
}

std::uint64_t TextureStorage::updateCount() {
    return updates;
}

bool TextureStorage::prepare() {
    if (_width == 0)
        return false;
    // Having no window yet is no failure: the upload is put off until a later call.
    if (Window::context() == 0 || name() != 0)
        return true;
    // A target gets its texture in `bindAsTarget`; before that it has nothing to show.
    if (_isTarget)
        return false;
    readAgain();
    if (std::holds_alternative<std::monostate>(_source) || !fitsDevice(_width, _height)) {
        log("a picture of " + std::to_string(_width) + " by " + std::to_string(_height) + " cannot be drawn");
        dispose();
        return false;
    }
    upload();
    // OpenGL has taken its own copy by now, and `_restore` can make the pixels again for another
    // context.
    if (_restore)
        _source = std::monostate();
    return true;
}

bool TextureStorage::prepareAside() {
    if (Window::context() != 0 && name() == 0 && !_decoded.valid())
        readAgain();
    const auto* file = std::get_if<AstcFile>(&_source);
    if (file && !_decoded.valid() && Window::context() != 0 && !readsAstc())
        _decoded = decodeAside(*file);
    if (_decoded.valid()) {
        // The wait is one millisecond at most, so a call costs the frame little while the thread
        // is still decoding.
        if (_decoded.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready)
            return false;
        // `get` leaves the future invalid, so a result is taken once. With a bitmap as the source,
        // `upload` has nothing left to decode on this thread.
        if (std::optional<Bitmap> bitmap = _decoded.get())
            _source = std::move(*bitmap);
    }
    prepare();
    return true;
}

void TextureStorage::readAgain() {
    if (!_restore || !std::holds_alternative<std::monostate>(_source))
        return;
    const Ref<Texture> again = _restore();
    // A picture of another size is refused. The source then stays empty, and `prepare` gives the
    // storage up.
    if (again && again->storage()._width == _width && again->storage()._height == _height)
        _source = std::move(again->storage()._source);
}

void TextureStorage::upload() {
    _context = Window::context();
    glGenTextures(1, &_name);
    glBindTexture(GL_TEXTURE_2D, _name);
    // Only level 0 is filled. The default filter expects mipmaps, without which the texture would
    // be incomplete and read as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);

    const auto* file = std::get_if<AstcFile>(&_source);
    if (file && readsAstc()) {
        const auto blocks = file->blocks();
        glCompressedTexImage2D(GL_TEXTURE_2D, 0, astcFormat(file->blockSide()), _width, _height, 0,
                               static_cast<GLsizei>(blocks.size()), blocks.data());
        return;
    }
    // The count is 0 where the system cannot tell it, hence at least 1.
    const unsigned processors = std::max(1U, std::thread::hardware_concurrency());
    const std::optional<Bitmap> decoded = file ? file->decode(processors) : std::nullopt;
    // A target has no pixels yet: given null, OpenGL reserves the memory and leaves its content
    // undefined.
    const auto* bitmap = file ? (decoded ? &*decoded : nullptr) : std::get_if<Bitmap>(&_source);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, _width, _height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 bitmap ? bitmap->pixels.data() : nullptr);
}

void TextureStorage::bindAsTarget() {
    // Texture and frame buffer are made together, once for each context. After a loss the target
    // starts anew, and its picture has to be drawn again.
    if (name() == 0) {
        _source = std::monostate();
        upload();
        glGenFramebuffers(1, &_frameBuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, _frameBuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _name, 0);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, _frameBuffer);
}

}
