/*
 * Builds two chapters of a single step each, in which Nina says one text and a tap ends it;
 * nothing is framed or opened.
 */
#include "data/CityKeys.h"
#include "modules/newGuide/chapters/Chapters.h"

/// Chapters that only tell what has opened.
namespace game::script {

Chapter dungeon() {
    return {.number = 21000,
            .gate = CityKeys::dungeons,
            .steps = {{.number = 21000, .says = nina("guide-copy"), .until = {tap()}}}};
}

Chapter arena() {
    return {.number = 22000,
            .gate = CityKeys::arena,
            .steps = {{.number = 22000, .says = nina("guide-arena"), .until = {tap()}}}};
}

}
