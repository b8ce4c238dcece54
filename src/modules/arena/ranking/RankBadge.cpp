#include "modules/arena/ranking/RankBadge.h"

#include "core/ResourceManager.h"

namespace game {

// Takes the first limit that the rank does not pass, so the table must rise: 4 to 10 give
// "arena/b", 201 gives null. Callers keep out 0, which would get "arena/a".
Ref<Texture> rankBadge(std::int32_t rank) {
    constexpr std::pair<std::int32_t, const char*> lastPlaces[] = {{3, "arena/a"},  {10, "arena/b"},  {30, "arena/c"},
                                                                   {50, "arena/d"}, {100, "arena/e"}, {200, "arena/f"}};
    for (const auto& [last, badge] : lastPlaces)
        if (rank <= last)
            return getTexture(badge, "modulesUI");
    return nullptr;
}

}
