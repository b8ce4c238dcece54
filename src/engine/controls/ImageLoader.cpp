/*
 * Shows a texture that is given directly or loaded from a path or web address, and fits it into
 * the control. A new source empties the image and starts a `Load`; its bytes arrive in `onFile`,
 * which makes the texture, shows it and sends "complete". Giving a texture directly drops the
 * running load. `draw` derives the control's size from the texture and the explicit sides, then
 * centres the image in it.
 */
#include "engine/controls/ImageLoader.h"

#include "engine/time/Timer.h"

#include <filesystem>
#include <fstream>

namespace engine {

namespace {

ImageLoader::Download& currentDownload() {
    static ImageLoader::Download download;
    return download;
}

}

struct ImageLoader::Load : RefCounted {
    Ref<RefCounted> work;
};

void ImageLoader::setDownload(Download download) {
    currentDownload() = std::move(download);
}

// Has to stand after the definition of `Load`, because releasing `_load` needs the complete type.
ImageLoader::~ImageLoader() = default;

ImageLoader::ImageLoader(Ref<Texture> texture) : _image(make<Image>(std::move(texture))) {
    addChild(_image);
}

void ImageLoader::setSource(Ref<Texture> texture) {
    _source.clear();
    _load = nullptr;
    show(texture);
}

void ImageLoader::setSource(std::string pathOrAddress) {
    if (pathOrAddress.empty())
        return setSource(nullptr);
    if (_source == pathOrAddress)
        return;
    _source = std::move(pathOrAddress);
    show(nullptr);
    // The local reference keeps the load alive if the download answers at once: `onFile` then
    // clears `_load` before the result is stored in `work`.
    const Ref<Load> load = _load = make<Load>();
    if (!_source.starts_with("http://") && !_source.starts_with("https://"))
        load->work = Timer::once({load.get(), [this] { readFile(); }}, 0);
    else if (const Download& download = currentDownload())
        load->work = download(_source, {load.get(), [this](std::span<const std::uint8_t> file) { onFile(file); }});
}

void ImageLoader::readFile() {
    std::ifstream file(std::filesystem::path(_source), std::ios::binary);
    // A file that cannot be opened yields no bytes and takes the same way through `onFile`.
    const std::vector<char> bytes{std::istreambuf_iterator<char>(file), {}};
    onFile({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
}

void ImageLoader::onFile(std::span<const std::uint8_t> file) {
    const Ref<ImageLoader> keepAlive(this);
    _load = nullptr;
    const Ref<Texture> texture = Texture::fromFile(file);
    // Without a texture the image stays empty, as `setSource` has left it, and no "complete" is
    // sent.
    if (!texture)
        return;
    show(texture);
    dispatchEventWith("complete");
}

void ImageLoader::show(const Ref<Texture>& texture) {
    if (_image->texture() == texture)
        return;
    _image->setTexture(texture);
    invalidate(Invalid::Data);
}

void ImageLoader::setKeepAspect(bool keep) {
    if (_keepAspect == keep)
        return;
    _keepAspect = keep;
    invalidate(Invalid::Layout);
}

void ImageLoader::setTextureScale(double scale) {
    if (_textureScale == scale)
        return;
    _textureScale = scale;
    invalidate(Invalid::Layout);
}

void ImageLoader::draw() {
    // The last `draw` has set the image to its fitted size; measuring must start from the
    // texture's own size again.
    _image->readjustSize();
    const double naturalWidth = _image->width() * _textureScale;
    const double naturalHeight = _image->height() * _textureScale;
    // Keeps the divisions below from dividing by zero.
    if (naturalWidth <= 0 || naturalHeight <= 0) {
        setMeasuredSize(0, 0);
        return;
    }
    // One given side decides the other.
    const double scaleX = hasExplicitWidth() ? explicitWidth() / naturalWidth : 1;
    const double scaleY = hasExplicitHeight() ? explicitHeight() / naturalHeight : 1;
    // For a natural size of 200 x 100 and only the width fixed at 100, `scaleX` 0.5 serves both
    // sides and gives 100 x 50. Without the kept aspect the height would stay 100.
    const bool tied = _keepAspect && hasExplicitWidth() != hasExplicitHeight();
    const double tiedScale = hasExplicitWidth() ? scaleX : scaleY;
    setMeasuredSize(naturalWidth * (tied ? tiedScale : scaleX), naturalHeight * (tied ? tiedScale : scaleY));
    Point size{width(), height()};
    if (_keepAspect) {
        // The smaller ratio lets the whole picture fit: 200 x 100 in a control of 100 x 100 is
        // scaled by 0.5 to 100 x 50 and placed at y = 25.
        const double scale = std::min(width() / naturalWidth, height() / naturalHeight);
        size = {naturalWidth * scale, naturalHeight * scale};
    }
    _image->setSize(size.x, size.y);
    _image->setPosition((width() - size.x) / 2, (height() - size.y) / 2);
}

}
