#include "data/DataManager.h"
#include "engine/storage/KeyValueStore.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"
#include "modules/role/RoleModule.h"
#include "ui/rewards/RewardListTip.h"

namespace game::script {

namespace {

/// What "ReturnPrechange" says when the class costs nothing.
constexpr int free = 99;

/// The player cannot close the choice of a class.
const Hold firstClass{[] {
                          view<RoleModule>()->showChangeProgressPopup();
                          view<RoleModule>()->roleChangeProfession()->setIsHasCloseButton(false);
                      },
                      [] { view<RoleModule>()->roleChangeProfession()->setIsHasCloseButton(true); }};

/// The answer may have been lost with the line, and the game closed over it: the device notes the class that he had.
bool hasChosenClass() {
    const UserData& user = *DataManager::userData;
    const Ref<KeyValueStore> had = KeyValueStore::open("firstClass");
    const std::string player = std::to_string(user.id);
    if (!had->has(player))
        had->set(player, user.career_id);
    return had->get(player).toInt() != user.career_id;
}

void showCardOfClass() {
    for (const int id : {11022, 12001, 13001, 14045}) {
        const Ref<CardData> card = DataManager::getCardByID(id);
        if (card && Value(card->career).toInt() == DataManager::userData->career_id)
            return RewardListTip::show(std::vector<Value>{card});
    }
}

}

/// The player chooses a class, and is given a card of it.
Chapter classChange() {
    const auto choice = in<RoleModule>(&RoleView::roleChangeProfession);
    const Frame classes{.place = choice, .arrow = Arrow::None};
    const Cue changed = on(model<RoleModule>, "ChangeProfessionSucc");
    return {.number = 17000,
            .next = 18000,
            .steps = {
                {.number = 17000, .does = {closeWindows}, .until = {celebrated()}},
                {.number = 17001,
                 .does = {[] { ModuleManager::openByClass<RoleModule>(false); }},
                 .says = nina("guide-profession"),
                 .frame = {.place = [] { return Place(view<RoleModule>(), {}); }, .arrow = Arrow::None},
                 .until = {when(hasChosenClass, 17004), tap()}},
                {.number = 17003,
                 .holds = {&firstClass},
                 .frame = classes,
                 .until = {changed,
                           on(model<RoleModule>, "ReturnPrechange", 17006,
                              [](const Value& price) { return price.toInt() != free; }),
                           refused(model<RoleModule>, 17006)}},
                {.number = 17004,
                 .does = {showCardOfClass},
                 .frame = closeButton<RoleModule>(),
                 .until = {closed<RoleModule>()},
                 .otherwise = 17005,
                 .isCheckpoint = true,
                 .report = 10045},
                {.number = 17005, .next = CHAPTER_END, .report = 10046},

                // It has a price after all, or could not be changed: the player may do without.
                {.number = 17006, .frame = classes, .until = {changed.leadingTo(17004), gone(choice)}},
                {.number = 17007,
                 .frame = closeButton<RoleModule>(),
                 .until = {closed<RoleModule>().leadingTo(17005)},
                 .report = 10045},
            }};
}

}
