/*
 * Takes the player into the guild building, opens the ranking tab for him and points at the button
 * for founding a guild. The tab's view must be shown before 30004, which reaches through it for
 * the button. That last step lets no touch through and ends by time, so the button is seen but not
 * pressed.
 */
#include "data/CityKeys.h"
#include "modules/corps/CorpsModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"

namespace game::script {

/// The player sees the guilds, and where he can found one.
Chapter guild() {
    // The frame lies inside the building's bounds: a hall of 200 by 140 gives 175 by 100, starting
    // at (15, 15), which leaves 10 free on the right and 25 below.
    const Frame building{.place = []() -> Place {
                             DisplayObject* const hall = script::building(CityKeys::legion);
                             return {hall, {15, 15, hall->width() - 25, hall->height() - 40}};
                         },
                         .arrow = Arrow::Up};
    // This is a function that finds the view when called, not the view itself. The lambda in 30004
    // copies it, because the chapter outlives this call.
    const auto guildList = in<CorpsModule>(&CorpsView::corpsRankView);
    return {.number = 30000,
            .gate = CityKeys::legion,
            .steps = {
                {.number = 30000, .says = nina("guide-group1"), .until = {tap()}},
                {.number = 30001, .opensGate = true, .frame = building, .until = {wentThere()}},
                {.number = 30002, .does = {openTab<CorpsModule>(CorpsView::RANK)}, .until = {shown(guildList)}},
                {.number = 30003, .says = nina("guide-group2"), .until = {tap()}},
                {.number = 30004,
                 .frame = {.place = [guildList] { return guildList()->btnCreateCorps(); }, .arrow = Arrow::None},
                 .touches = Touches::None,
                 .until = {after(1)}},
            }};
}

}
