/*
 * Has the player adopt a pet in the shop, change to the tab with his own pets, choose the first
 * one and send it into battle. The shop tab is opened by the guide, the second one by the player.
 * Both times the chapter waits until the view is shown, since the following step takes a button or
 * cell out of it.
 */
#include "data/CityKeys.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"
#include "modules/pet/PetModule.h"

namespace game::script {

namespace {

// The values go to openTab and tabButton as they are, so their order must be that of the window's
// tabs: Shop is 0, Information is 1.
enum Tab { Shop, Information };

// Null unless the cell holds a PetInfoData, so that 31005 never points at an empty place.
ListCell* firstPet() {
    ListCell* const cell = view<PetModule>()->petItemCanvas->listAllItem()->cellAt(0);
    return cell && cell->data().as<PetInfoData>() ? cell : nullptr;
}

}

/// The player adopts a pet and takes it into battle.
Chapter pets() {
    // Both are looked up on each call; the steps' lambdas keep copies of them, as these locals are
    // gone when the steps run.
    const auto shop = in<PetModule>(&PetView::petShopView);
    const auto information = in<PetModule>(&PetView::petInfoView);
    return {.number = 31000,
            .gate = CityKeys::pets,
            .steps = {
                {.number = 31000, .says = nina("guide-pet1"), .until = {tap()}},
                {.number = 31001, .frame = barEntry(PETS), .until = {wentThere()}},
                {.number = 31002, .does = {openTab<PetModule>(Shop)}, .until = {shown(shop)}},
                {.number = 31003,
                 .frame = {.place = [shop] { return shop()->petShopWin->adoptionSBtn().get(); }},
                 .until = {on(shop, "adoptionPet")}},
                {.number = 31004,
                 .frame = {.place = tabButton<PetModule>(Information), .arrow = Arrow::Up},
                 .until = {shown(information)}},
                {.number = 31005, .frame = {.place = firstPet}, .until = {tap()}},
                {.number = 31006,
                 .frame = {.place = [information] { return information()->petinfoCanvas->onBattleBtn().get(); },
                           .arrow = Arrow::Up},
                 .until = {on(information, "petOnBattle")}},
                {.number = 31007, .says = nina("guide-pet2"), .until = {tap()}},
            }};
}

}
