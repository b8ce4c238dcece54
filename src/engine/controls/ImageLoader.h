#pragma once

#include "engine/controls/Control.h"
#include "engine/display/Image.h"

namespace engine {

/// Shows a texture, or a picture from a file or an address that it loads in the background. While there is none, and
/// when loading fails, it stays empty.
///
/// Events: "complete" when a loaded picture is there.
class ImageLoader : public Control {
public:
    /// Gets a picture by path or address, and calls back once: with null when that fails. What it returns is held until
    /// then, and let go when the picture is no longer wanted.
    using Fetch = std::function<Ref<RefCounted>(const std::string& source, Callback<const Ref<Texture>&> done)>;
    static void setFetch(Fetch fetch);

    explicit ImageLoader(Ref<Texture> texture = nullptr);

    const Ref<Texture>& texture() const { return _image->texture(); }
    /// The path or address, unless the source is a texture.
    const std::string& source() const { return _source; }
    void setSource(Ref<Texture> texture);
    void setSource(std::string pathOrAddress);
    void setSource(const char* pathOrAddress) { setSource(std::string(pathOrAddress ? pathOrAddress : "")); }
    void setSource(std::nullptr_t) { setSource(Ref<Texture>()); }

    /// A picture in a given width and height is shown whole and centred; without this it fills them.
    bool isKeepingAspect() const { return _keepAspect; }
    void setKeepAspect(bool keep);
    /// Enlarges the natural size.
    void setTextureScale(double scale);
    void setColor(std::uint32_t color) { _image->setColor(color); }

protected:
    void draw() override;

private:
    void show(const Ref<Texture>& texture);
    void onFetched(const Ref<Texture>& texture);

    Ref<Image> _image;
    std::string _source;
    Ref<RefCounted> _fetching;
    double _textureScale = 1;
    bool _keepAspect = true;
};

}
