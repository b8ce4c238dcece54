/*
 * Cuts one shared texture into named parts and keeps them in a sorted map. Both prefix lookups
 * walk that map in its order, so for the same prefix their results match index by index.
 */
#include "engine/render/TextureAtlas.h"

namespace engine {

bool TextureAtlas::ByLetters::operator()(std::string_view one, std::string_view other) const {
    const auto lower = [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter + ('a' - 'A') : int(letter); };
    const auto order =
        std::lexicographical_compare_three_way(one.begin(), one.end(), other.begin(), other.end(),
                                               [&](char left, char right) { return lower(left) <=> lower(right); });
    // Names that differ only in capitals must still be ordered, or the map would take them for one
    // key: "Ab" and "ab" tie above, and the plain comparison puts "Ab" first.
    return order != 0 ? order < 0 : one < other;
}

TextureAtlas::TextureAtlas(Ref<Texture> texture, const std::vector<Region>& regions) : _texture(std::move(texture)) {
    for (const Region& region : regions)
        if (Ref<Texture> part = Texture::fromRegion(_texture, region.area, region.frame))
            _regions.insert_or_assign(region.name, std::move(part));
}

Ref<Texture> TextureAtlas::texture(std::string_view name) const {
    const auto found = _regions.find(name);
    return found == _regions.end() ? nullptr : found->second;
}

std::vector<std::string> TextureAtlas::names(std::string_view prefix) const {
    std::vector<std::string> names;
    // The prefix is matched with its capitals, unlike the order, so matches need not be neighbours
    // and the whole map is searched.
    for (const auto& [name, texture] : _regions)
        if (name.starts_with(prefix))
            names.push_back(name);
    return names;
}

std::vector<Ref<Texture>> TextureAtlas::textures(std::string_view prefix) const {
    std::vector<Ref<Texture>> textures;
    for (const auto& [name, texture] : _regions)
        if (name.starts_with(prefix))
            textures.push_back(texture);
    return textures;
}

}
