/*
 * Keeps the one asset store, made on first use, and hands out textures, number fonts and text
 * formats from caches that live as long as it does. Texture lookups go through the base class
 * first and fall back to one remembered entry for each missing place. Number formats need
 * initializeBitmapFont to have run before, since a cached format keeps the font it was made with,
 * even a null one.
 */
#include "core/ResourceManager.h"

#include "core/GameConfig.h"
#include "core/MissingPicture.h"
#include "engine/base/Strings.h"

namespace game {

namespace {

Ref<ResourceManager> store;

Ref<BitmapFont> loadNumberFont(const std::string& name) {
    // Uses findTexture, so a missing picture comes back as null and not as a debug tile that
    // glyphs would be cut from.
    const Ref<Texture> picture = ResourceManager::instance().findTexture(name, "cardParts");
    const auto description = files::read(files::directories().application / ("assets/embed/" + name + ".fnt"));
    if (!picture || !description) {
        log("Missing number font " + name);
        return nullptr;
    }
    return make<BitmapFont>(*description, picture);
}

}

ResourceManager& ResourceManager::instance() {
    if (!store)
        store = make<ResourceManager>();
    return *store;
}

Ref<Texture> ResourceManager::getTexture(const std::string& name, const std::string& atlasName) {
    Ref<Texture> texture = findTexture(name, atlasName);
    if (texture || name.empty())
        return texture;
    const std::string place = atlasName.empty() ? name : atlasName + ": " + name;
    // The entry goes in as null before anything is drawn, and its presence alone keeps later calls
    // from logging again. Without the debug tile that null is what callers get.
    const auto [missing, isNew] = _missingPictures.try_emplace(place);
    if (isNew) {
        log("Missing picture " + place);
#ifndef NDEBUG
        missing->second = drawMissingPicture(place);
#endif
    }
    return missing->second;
}

void ResourceManager::reset() {
    store = nullptr;
    // The scale is static and does not go with the store, so it is put back by hand until
    // initializeBitmapFont sets it again.
    TEXTURE_SCALE = 1;
}

std::string ResourceManager::getLanguage(const std::string& key, const std::vector<Value>& values) {
    return fillPlaceholders(getLanguage(key), values);
}

std::string ResourceManager::getResourcePath(const std::string& name) {
    return (files::directories().application / GameConfig::getResourceUrl(name)).string();
}

void ResourceManager::initializeBitmapFont() {
    _bitmapFont30 = loadNumberFont("bmpFont30");
    _bitmapFont45 = loadNumberFont("bmpFont45");
    TEXTURE_SCALE = GameConfig::isHD ? 1 : 2;
}

Ref<TextFormat> ResourceManager::createBitmapFontTextFormat(int size, std::uint32_t color, bool isCacheable) {
    const auto create = [&](const Ref<BitmapFont>& font) {
        auto format = make<TextFormat>(size, color);
        format->bitmapFont = font;
        return format;
    };
    if (!isCacheable)
        return create(_bitmapFont30);
    Ref<TextFormat>& cached = _bitmapFontTextFormatMap[{size, color}];
    // Size 30 still takes the smaller font, 31 the larger. The reference points into the map, so
    // filling it stores the format for the next call.
    if (!cached)
        cached = create(size <= 30 ? _bitmapFont30 : _bitmapFont45);
    return cached;
}

Ref<TextFormat> ResourceManager::createTextFormat(double size, std::uint32_t color, const FormatOptions& options,
                                                  bool isCacheable) {
    const auto create = [&] {
        auto format = make<TextFormat>(size, color, options.bold);
        format->face = GameConfig::FONT_NAME;
        format->align = options.align;
        format->italic = options.italic;
        format->underline = options.underline;
        format->leading = options.leading;
        return format;
    };
    if (!isCacheable)
        return create();
    // An unset option and one set to false are different keys and give two objects. Whoever
    // changes a cached format changes it for all its holders.
    Ref<TextFormat>& cached = _defaultFontTextFormatMap[{size, color, options}];
    if (!cached)
        cached = create();
    return cached;
}

}
