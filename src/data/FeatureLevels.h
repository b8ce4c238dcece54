#pragma once

/// The player level that opens each feature. Some stand in other places, too, which change with them:
/// - `art/tables/scene.table`: the plates of locked buildings
/// - `assets/language/newGuide.xml` and `pet.xml`: what the player is told
/// - `sandbox/sample/activities.json`: events that lead to buildings
namespace game::FeatureLevels {

inline constexpr int dungeons = 8;
inline constexpr int arena = 11;
inline constexpr int smithy = 13;
inline constexpr int alchemy = 14;
inline constexpr int aquarium = 16;
inline constexpr int caravans = 18;
inline constexpr int cardSchool = 20;
inline constexpr int luckyDraw = 20;
inline constexpr int luckShop = 28;
inline constexpr int skyCity = 30;
inline constexpr int pets = 32;
inline constexpr int guild = 35;
inline constexpr int astrology = 37;
inline constexpr int awakening = 40;

}
