#pragma once

#include "engine/controls/Control.h"
#include "engine/display/Image.h"

#include <span>

namespace engine {

/// Shows a texture, or a picture that it loads from a file or an address, soon after it was told to. While there is
/// none, and when loading fails, it stays empty.
///
/// Events: "complete" when a loaded picture is there.
class ImageLoader : public Control {
public:
    /// Gets the file at an http address and calls back once, with nothing when that fails. What it returns is held as
    /// long as the picture is wanted. Without it, addresses stay empty.
    using Download =
        std::function<Ref<RefCounted>(const std::string& address, Callback<std::span<const std::uint8_t>> done)>;
    static void setDownload(Download download);

    explicit ImageLoader(Ref<Texture> texture = nullptr);
    ~ImageLoader() override;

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
    void readFile();
    void onFile(std::span<const std::uint8_t> file);

    Ref<Image> _image;
    std::string _source;
    /// Owner of the callbacks of one load: when it goes, a late answer goes nowhere.
    struct Load;
    Ref<Load> _load;
    double _textureScale = 1;
    bool _keepAspect = true;
};

}
