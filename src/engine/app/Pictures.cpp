/*
 * Reads pictures and atlas descriptions from the application directory and builds textures and
 * atlases from them. The loading functions build on each other and hand null on when a file cannot
 * be used.
 */
#include "engine/app/Pictures.h"

#include "engine/base/Log.h"
#include "engine/formats/ByteView.h"

namespace engine {

namespace {

Rectangle rectangle(const XmlElement& element, const std::array<const char*, 4>& names) {
    return {element.real(names[0]), element.real(names[1]), element.real(names[2]), element.real(names[3])};
}

}

Ref<Texture> loadPicture(const files::Path& file) {
    const auto content = files::read(files::directories().application / file);
    return content ? Texture::fromFile(ByteView(*content)) : nullptr;
}

Ref<TextureAtlas> makeAtlas(const Ref<Texture>& texture, const XmlElement& description) {
    // Without this attribute the texture keeps the scale it has.
    if (description.has("scale"))
        texture->setScale(description.real("scale"));
    std::vector<TextureAtlas::Region> regions;
    for (const XmlElement& part : description.children("SubTexture")) {
        TextureAtlas::Region region{part.attribute("name"), rectangle(part, {"x", "y", "width", "height"}), {}};
        // A region without `frameWidth` keeps an empty frame; one that has it is expected to give
        // all four frame values.
        if (part.has("frameWidth"))
            region.frame = rectangle(part, {"frameX", "frameY", "frameWidth", "frameHeight"});
        regions.push_back(std::move(region));
    }
    return make<TextureAtlas>(texture, regions);
}

Ref<TextureAtlas> loadAtlas(const files::Path& picture, const files::Path& description) {
    const Ref<Texture> texture = loadPicture(picture);
    const auto content = files::read(files::directories().application / description);
    // Both files are read before this check, and one that fails is enough to give up, since
    // neither is of use alone.
    if (!texture || !content) {
        log("Missing atlas " + picture.string());
        return nullptr;
    }
    return makeAtlas(texture, XmlElement::parse(*content));
}

// The name "icons" stands for "assets/embed/icons.png" and "assets/embed/icons.xml".
Ref<TextureAtlas> loadEmbeddedAtlas(const std::string& name) {
    const std::string path = "assets/embed/" + name;
    return loadAtlas(path + ".png", path + ".xml");
}

}
