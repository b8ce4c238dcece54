#include "data/CityKeys.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"
#include "modules/smithy/SmithyModule.h"

namespace game::script {

namespace {

enum Tab { Enchanting, Crafting };

constexpr auto bench = in<SmithyModule>(&SmithyView::strengthenView);

/// The first piece on a shelf, which the player puts onto the bench.
Frame firstOf(List* (SmithyStrengthenView::*shelf)() const) {
    return {.place = [shelf]() -> Place {
        ListCell* const cell = (bench()->*shelf)()->cellAt(0);
        const auto item = cell ? cell->data().as<EquipData>() : nullptr;
        return item && item->item_id != 0 ? cell : nullptr;
    }};
}

/// The player has put something onto the bench at once, or looks at it first.
std::vector<Cue> putOrSeen(int put) {
    return {on(bench, "AddItem", put), on(bench, "SelectItem")};
}
/// Puts what the player looks at onto the bench.
Step putFromTip(int number) {
    return {.number = number,
            .frame = {.place = [] { return bench()->itemTip()->btnOperate(); }, .shade = 0},
            .until = {on(bench, "AddItem")}};
}

/// One more stone, unless the chance needs none.
std::vector<Step> addStone(int number, int enough) {
    std::vector<Cue> until = putOrSeen(number + 2);
    until.push_back(when([] { return bench()->chance() >= 100; }, enough));
    return {
        {.number = number, .frame = firstOf(&SmithyStrengthenView::lstMaterials), .until = until, .otherwise = enough},
        putFromTip(number + 1)};
}

}

/// The player enchants a piece of equipment, and is told how to craft.
Chapter smithy() {
    const Frame building{.place = []() -> Place {
                             DisplayObject* const smithy = script::building(CityKeys::smithy);
                             return {smithy, {20, 15, smithy->width() - 40, smithy->height() - 30}};
                         },
                         .depth = 15};
    const Frame workshop{
        .place = []() -> Place { return {view<SmithyModule>()->compositeView(), {505, 65, 430, 430}}; },
        .arrow = Arrow::None,
        .isBlinking = true};
    return {
        .number = 23000,
        .gate = CityKeys::smithy,
        .steps =
            std::vector<Step>{{.number = 23000, .says = nina("guide-smithy1"), .until = {tap()}},
                              {.number = 23001, .opensGate = true, .frame = building, .until = {wentThere()}},
                              {.number = 23002, .does = {openTab<SmithyModule>(Enchanting)}, .until = {shown(bench)}},
                              // Who has no equipment, or no stone for it, can still be told how to craft.
                              {.number = 23003,
                               .frame = firstOf(&SmithyStrengthenView::lstEquips),
                               .until = putOrSeen(23006),
                               .otherwise = 23014},
                              putFromTip(23004)} +
            addStone(23006, 23012) + addStone(23008, 23012) + addStone(23010, 23012) +
            std::vector<Step>{{.number = 23012,
                               .frame = {.place = [] { return bench()->btnStrengthen(); }},
                               .until = {on(bench, "StrengthenEquip")},
                               .otherwise = 23014},
                              {.number = 23013, .until = {after(1)}},
                              {.number = 23014,
                               // What became of the piece may still be on the screen.
                               .frame = {.place = tabButton<SmithyModule>(Crafting), .arrow = Arrow::Up, .shade = 0},
                               .until = {shown(in<SmithyModule>(&SmithyView::compositeView))}},
                              {.number = 23015, .says = nina("guide-smithy2"), .frame = workshop, .until = {tap()}},
                              {.number = 23016, .says = nina("guide-smithy3"), .frame = workshop, .until = {tap()}}}};
}

}
