/*
 * Renders SVG text with librsvg and Cairo and encodes pixels with stb. paint() returns colours
 * premultiplied by alpha, as Cairo computes them, and savePicture() divides the alpha out again
 * for PNG, which stores straight colours. The encoded bytes gather in memory and reach the disk
 * through writeFile().
 */
#include "Image.h"

#include "Files.h"
#include "Value.h"

#include <librsvg/rsvg.h>

#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#define STBI_WRITE_NO_STDIO
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wmissing-field-initializers"
#pragma GCC diagnostic ignored "-Wunused-function"
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

#include <algorithm>
#include <memory>

namespace art {

namespace {

// One deleter with an overload per type, so that Owned frees each object even when paint() throws
// half way.
struct Release {
    void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_t* context) const { cairo_destroy(context); }
};

template <class Held>
using Owned = std::unique_ptr<Held, Release>;

// Takes over the error: the message is copied before the error is freed. Null is allowed.
std::string messageOf(GError* error) {
    std::string message = error ? error->message : "unknown reason";
    g_clear_error(&error);
    return message;
}

/** Cairo keeps blue in the lowest byte, textures keep red there. */
std::uint32_t swapRedAndBlue(std::uint32_t pixel) {
    // Alpha and green stay in place: 0x80112233 becomes 0x80332211.
    return (pixel & 0xff00ff00u) | ((pixel & 0xff) << 16) | ((pixel >> 16) & 0xff);
}

std::uint32_t withStraightAlpha(std::uint32_t pixel) {
    const unsigned alpha = Image::alpha(pixel);
    // Alpha 0 would divide by zero, and at 255 there is nothing to undo.
    if (alpha == 0 || alpha == 255)
        return pixel;
    auto straight = [&](int shift) {
        // Adding half of alpha rounds to nearest: 64 at alpha 128 gives 16384 / 128 = 128. The
        // minimum keeps a channel that exceeds its alpha from spilling into the next one.
        return std::min(255u, (((pixel >> shift) & 0xff) * 255 + alpha / 2) / alpha) << shift;
    };
    return (alpha << 24) | straight(16) | straight(8) | straight(0);
}

// The encoders may deliver their output in several pieces, so each is added at the end.
void append(void* target, void* data, int size) {
    static_cast<std::string*>(target)->append(static_cast<const char*>(data), size_t(size));
}

}

Image paint(const std::string& svg, int width, int height) {
    GError* error = nullptr;
    Owned<RsvgHandle> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error));
    if (!handle)
        throw ArtError(messageOf(error));
    Owned<cairo_surface_t> surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height));
    Owned<cairo_t> context(cairo_create(surface.get()));
    const RsvgRectangle place{0, 0, double(width), double(height)};
    if (!rsvg_handle_render_document(handle.get(), context.get(), &place, &error))
        throw ArtError(messageOf(error));
    // Cairo must finish pending drawing before its memory is read directly.
    cairo_surface_flush(surface.get());

    Image image(width, height);
    const unsigned char* rows = cairo_image_surface_get_data(surface.get());
    // A row's length in bytes may include padding, so rows are found by stride and copied one at a
    // time.
    const int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < height; ++y) {
        const auto* row = reinterpret_cast<const std::uint32_t*>(rows + size_t(y) * stride);
        std::transform(row, row + width, &image.pixels[size_t(y) * width], swapRedAndBlue);
    }
    return image;
}

void savePicture(const std::filesystem::path& file, const Image& image) {
    std::string encoded;
    if (file.extension() == ".jpg") {
        // JPEG has no alpha; premultiplied colours stored as they are look as if laid on black.
        stbi_write_jpg_to_func(append, &encoded, image.width, image.height, 4, image.pixels.data(), 92);
    } else {
        std::vector<std::uint32_t> straight(image.pixels.size());
        std::transform(image.pixels.begin(), image.pixels.end(), straight.begin(), withStraightAlpha);
        stbi_write_png_to_func(append, &encoded, image.width, image.height, 4, straight.data(), image.width * 4);
    }
    writeFile(file, encoded);
}

}
