#pragma once

#include "core/AssetManager.h"
#include "engine/text/BitmapFont.h"
#include "engine/text/TextFormat.h"

namespace game {

/// The one asset store of the game, with the shared text formats.
class ResourceManager : public AssetManager {
public:
    /// How much larger effect art is drawn than it was made.
    static inline int TEXTURE_SCALE = 1;

    static ResourceManager& instance();
    /// Starts over with an empty store.
    static void reset();
    static std::string getLanguage(const std::string& key) { return instance().AssetManager::getLanguage(key); }
    /// The text with its places "{0}", "{1}" and so on filled.
    static std::string getLanguage(const std::string& key, const std::vector<Value>& values);

    /// One that does not exist is logged once. In debug builds a tile with its name stands in its place, else there is
    /// none.
    Ref<Texture> getTexture(const std::string& name, const std::string& atlasName = {});
    /// For pictures that only some things have: null without a word.
    Ref<Texture> findTexture(const std::string& name, const std::string& atlasName = {}) {
        return AssetManager::getTexture(name, atlasName);
    }

    /// The path of a loose picture, for controls that load it when they show it.
    static std::string getResourcePath(const std::string& name);

    /// Makes the two number fonts out of the card pictures. Called once those are loaded.
    void initializeBitmapFont();

    /// A format in the number font whose size fits better. The same arguments give the same object.
    Ref<TextFormat> createBitmapFontTextFormat(int size = 24, std::uint32_t color = 0xFFFFFF, bool isCacheable = true);

    /// What a text format says; what is left out stays unset.
    struct FormatOptions {
        std::optional<bool> bold;
        std::optional<TextAlign> align;
        std::optional<bool> italic;
        std::optional<bool> underline;
        std::optional<double> leading;
        auto operator<=>(const FormatOptions&) const = default;
    };
    /// A format in the game's face. The same arguments give the same object.
    Ref<TextFormat> createTextFormat(double size = 24, std::uint32_t color = 0xFFFFFF,
                                     const FormatOptions& options = {}, bool isCacheable = true);

private:
    std::map<std::string, Ref<Texture>> _missingPictures;
    Ref<BitmapFont> _bitmapFont30;
    Ref<BitmapFont> _bitmapFont45;
    std::map<std::pair<int, std::uint32_t>, Ref<TextFormat>> _bitmapFontTextFormatMap;
    std::map<std::tuple<double, std::uint32_t, FormatOptions>, Ref<TextFormat>> _defaultFontTextFormatMap;
};

/// What the player reads for this key, with its places "{0}", "{1}" and so on filled.
template <class... Values>
std::string text(const std::string& key, const Values&... values) {
    if constexpr (sizeof...(Values) == 0)
        return ResourceManager::getLanguage(key);
    else
        return ResourceManager::getLanguage(key, {Value(values)...});
}

/// A picture of an atlas, as `ResourceManager::getTexture` gives it.
inline Ref<Texture> getTexture(const std::string& name, const std::string& atlas) {
    return ResourceManager::instance().getTexture(name, atlas);
}

/// A format in the game's face, as `ResourceManager::createTextFormat` gives it.
inline Ref<TextFormat> textFormat(double size, std::uint32_t color = 0xFFFFFF,
                                  const ResourceManager::FormatOptions& options = {}) {
    return ResourceManager::instance().createTextFormat(size, color, options);
}

}
