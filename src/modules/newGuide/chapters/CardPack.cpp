/*
 * Describes the chapter in which a card pack is torn and a deck is then filled automatically. The
 * first half plays in the shop and the second in the card set, with closeWindows before each so
 * that both start from the city. While a pack is being torn, two steps share a hold that keeps a
 * flag of the pack model set.
 */
#include "data/CityKeys.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"
#include "modules/shop/ShopModule.h"
#include "modules/shop/tearPackage/TearPackageItemRenderer.h"

namespace game::script {

namespace {

enum ShopTab { Packs };

// Serves as event source for the tearing steps and as owner of the flag that openShop sets and
// clears.
TearPackageModel* packs() {
    return model<ShopModule>()->tearPackageModel.get();
}

/// Packs can be torn while the shop's pictures are still being downloaded.
const Hold openShop{[] { packs()->isNewerTear = true; }, [] { packs()->isNewerTear = false; }};

// The first cell may be missing or of another type; the cast then yields null, and so does the
// function, instead of a button.
CustomButton* firstPackForSilver() {
    const List* const list = view<ShopModule>()->tearPackageView->listPackage();
    const auto* const cell = dynamic_cast<TearPackageItemRenderer*>(list->cellAt(0));
    return cell ? cell->btnSilver() : nullptr;
}

}

/// The player tears a card pack and lets a deck be made of all his cards.
Chapter cardPack() {
    // Used by two steps: 19001 shows the shop while Nina speaks and ends at a tap, 19002 waits
    // until the player goes there.
    const Frame shop{.place = cityButton(CityKeys::shop)};
    // A refused pack leads from 19004 straight to 19006, past the wait and the checkpoint of
    // 19005. That wait ends after 3 seconds or as soon as the pack view is gone, whichever comes
    // first. Step 19006 allows all touches, so the player may tear more packs before he closes the
    // shop. The last step has neither words nor cues and only carries a report.
    return {.number = 19000,
            .next = 20000,
            .steps = {
                {.number = 19000, .does = {closeWindows}, .until = {celebrated()}},
                {.number = 19001, .says = nina("guide-shop"), .frame = shop, .until = {tap()}},
                {.number = 19002, .frame = shop, .until = {wentThere()}, .report = 10052},
                {.number = 19003,
                 .does = {openTab<ShopModule>(Packs)},
                 .until = {shown(in<ShopModule>(&ShopView::tearPackageView))}},
                {.number = 19004,
                 .holds = {&openShop},
                 .frame = {.place = firstPackForSilver},
                 .until = {on(packs, "returnTearPackageCardData"), refused(packs, 19006)}},
                {.number = 19005,
                 .holds = {&openShop},
                 .until = {after(3), gone(in<ShopModule>(&ShopView::tearPackageView))},
                 .isCheckpoint = true,
                 .report = 10053},
                {.number = 19006,
                 .frame = {.place = in<ShopModule>(&Window::closeButton), .arrow = Arrow::Up, .isOpen = true},
                 .touches = Touches::All,
                 .until = {closed<ShopModule>()},
                 .otherwise = 19007},

                // He may have left the shop for another window.
                {.number = 19007,
                 .does = {closeWindows},
                 .frame = barEntry(CARDS),
                 .until = {wentThere()},
                 .report = 10054},
                {.number = 19008, .says = nina("guide-autoCard"), .until = {tap()}, .report = 10055},
                {.number = 19010,
                 .frame = {.place = in<CardSetModule>(&CardSetView::btnAutoChooseCard)},
                 .until = {on(view<CardSetModule>, "AutoChooseCard")}},
                {.number = 19011,
                 .frame = closeButton<CardSetModule>(),
                 .until = {closed<CardSetModule>()},
                 .report = 10056},
                {.number = 19012, .report = 10057},
            }};
}

}
