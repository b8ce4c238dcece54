#pragma once

#include <cstdint>

namespace game {

/// What features tell one another about themselves, since none can see another one's classes: how a feature is to open
/// the next time, set by whoever opens it, and where a feature stands, kept by itself.
struct FeatureLinks {
    /// To the world map itself, to one chapter, to the newest one that the player's level has opened, or on to its
    /// newest stage.
    enum class MapOpening { None = 0, World = 1, Chapter = 2, Newest = 3, NewestStage = 4 };
    MapOpening mapOpening = MapOpening::World;
    /// The campaign chapter that was last on screen; 0 for none.
    std::int32_t mapId = 0;
    /// The page of the world map.
    std::int32_t worldIndex = 0;

    /// The choice between the arenas, the ranked ladder, the encounter arena, or its rewards.
    enum class RankArenaOpening { Choice = 0, Ladder = 1, Encounter = 2, Rewards = 3 };
    RankArenaOpening rankArenaOpening = RankArenaOpening::Choice;
    /// The encounter arena opens its rewards, and leads back to the sky city.
    bool isArenaOpeningRewards = false;

    /// The deck editor opens its list of decks.
    bool isDeckListOpening = false;

    /// The guild window opens on its war tab.
    bool isGuildOpeningOnWar = false;

    /// The new-player guide leads the player through a chapter.
    bool isGuideActing = false;

    /// The time of a draw after a victory runs.
    bool isDrawingCards = false;

    static FeatureLinks& current() {
        static FeatureLinks links;
        return links;
    }
};

}
