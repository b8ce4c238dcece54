#include "engine/controls/ImageLoader.h"

namespace engine {

namespace {

ImageLoader::Fetch& currentFetch() {
    static ImageLoader::Fetch fetch;
    return fetch;
}

/// Owner of one request's callback: when the loader drops it, a late answer goes nowhere.
struct Request : RefCounted {
    Ref<RefCounted> work;
};

}

void ImageLoader::setFetch(Fetch fetch) {
    currentFetch() = std::move(fetch);
}

ImageLoader::ImageLoader(Ref<Texture> texture) : _image(make<Image>(std::move(texture))) {
    addChild(_image);
}

void ImageLoader::setSource(Ref<Texture> texture) {
    _source.clear();
    _fetching = nullptr;
    show(texture);
}

void ImageLoader::setSource(std::string pathOrAddress) {
    if (pathOrAddress.empty())
        return setSource(nullptr);
    if (_source == pathOrAddress)
        return;
    _source = std::move(pathOrAddress);
    show(nullptr);
    const Fetch& fetch = currentFetch();
    if (!fetch)
        return;
    const auto request = make<Request>();
    _fetching = request;
    request->work = fetch(_source, {request.get(), [this](const Ref<Texture>& texture) { onFetched(texture); }});
}

void ImageLoader::onFetched(const Ref<Texture>& texture) {
    const Ref<ImageLoader> keepAlive(this);
    _fetching = nullptr;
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
    _image->readjustSize();
    const double naturalWidth = _image->width() * _textureScale;
    const double naturalHeight = _image->height() * _textureScale;
    if (naturalWidth <= 0 || naturalHeight <= 0) {
        setMeasuredSize(0, 0);
        return;
    }
    // One given side decides the other.
    const double scaleX = hasExplicitWidth() ? explicitWidth() / naturalWidth : 1;
    const double scaleY = hasExplicitHeight() ? explicitHeight() / naturalHeight : 1;
    const bool tied = _keepAspect && hasExplicitWidth() != hasExplicitHeight();
    const double tiedScale = hasExplicitWidth() ? scaleX : scaleY;
    setMeasuredSize(naturalWidth * (tied ? tiedScale : scaleX), naturalHeight * (tied ? tiedScale : scaleY));
    Point size{width(), height()};
    if (_keepAspect) {
        const double scale = std::min(width() / naturalWidth, height() / naturalHeight);
        size = {naturalWidth * scale, naturalHeight * scale};
    }
    _image->setSize(size.x, size.y);
    _image->setPosition((width() - size.x) / 2, (height() - size.y) / 2);
}

}
