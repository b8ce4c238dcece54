#pragma once

#include "engine/formats/Xml.h"
#include "engine/render/TextureAtlas.h"
#include "engine/storage/Files.h"

namespace engine {

/// A picture file of the application directory; null when it is missing or damaged.
Ref<Texture> loadPicture(const files::Path& file);

/// An atlas from its picture and its description, whose `SubTexture` elements name the regions. Its `scale` is the
/// texture's, for pictures that are drawn finer than the screen's layout.
Ref<TextureAtlas> makeAtlas(const Ref<Texture>& texture, const XmlElement& description);

/// An atlas from two files of the application directory; null when one is missing.
Ref<TextureAtlas> loadAtlas(const files::Path& picture, const files::Path& description);

/// A small atlas that is part of the program itself: a PNG and a description of this name in "assets/embed/". Null when
/// a file is missing.
Ref<TextureAtlas> loadEmbeddedAtlas(const std::string& name);

}
