/*
 * Builds texture atlases from a picture and its XML description, either handed in or read as a
 * pair of files from the embedded assets. Both ways end in `makeAtlas`, which turns each
 * SubTexture into a region.
 */
#include "core/AtlasXml.h"

#include "engine/storage/Files.h"

namespace game {

namespace {

// The names must come in the order x, y, width, height.
Rectangle rectangle(const XmlElement& element, const std::array<const char*, 4>& names) {
    return {element.real(names[0]), element.real(names[1]), element.real(names[2]), element.real(names[3])};
}

}

Ref<TextureAtlas> makeAtlas(const Ref<Texture>& texture, const XmlElement& description) {
    std::vector<TextureAtlas::Region> regions;
    for (const XmlElement& part : description.children("SubTexture")) {
        TextureAtlas::Region region{part.attribute("name"), rectangle(part, {"x", "y", "width", "height"}), {}};
        // The width stands for all four frame values; without it the frame stays empty.
        if (part.has("frameWidth"))
            region.frame = rectangle(part, {"frameX", "frameY", "frameWidth", "frameHeight"});
        regions.push_back(std::move(region));
    }
    return make<TextureAtlas>(texture, regions);
}

Ref<TextureAtlas> loadEmbeddedAtlas(const std::string& name) {
    const files::Path folder = files::directories().application / "assets/embed";
    const auto picture = files::read(folder / (name + ".png"));
    const auto description = files::read(folder / (name + ".xml"));
    if (!picture || !description) {
        log("Missing embedded atlas " + name);
        return nullptr;
    }
    auto bitmap = Bitmap::decode({reinterpret_cast<const std::uint8_t*>(picture->data()), picture->size()});
    // A picture that cannot be decoded gives null before the description is parsed.
    return bitmap ? makeAtlas(Texture::fromBitmap(std::move(*bitmap)), XmlElement::parse(*description)) : nullptr;
}

}
