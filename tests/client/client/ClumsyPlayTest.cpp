/*
 * Plays at random to find states that break the game or trap the player. Each round makes 25 taps
 * on whatever can be reached and then has to find the way back to the city. The log is watched all
 * the while, and lines that tell of an error fail the test. The taps since the city was last seen
 * are noted down and printed with a failure, so that the path to it can be followed.
 */
#include "core/ModuleManager.h"
#include "data/BattleInfoData.h"
#include "data/CityKeys.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/controls/Button.h"
#include "engine/lists/ListCell.h"
#include "support/PlayedGame.h"

#include <random>

using namespace game;

namespace {

/// Taps whatever can be tapped, faster than anybody reads. The parameter decides on what.
struct ClumsyPlayTest : PlayedGame, testing::WithParamInterface<unsigned> {
    // The place is the grid point at which the object was met, so a tap there reaches the same
    // object while nothing has moved.
    struct Thing {
        DisplayObject* object;
        Point place;
    };

    ClumsyPlayTest() {
        setLogSink([this](std::string_view line) {
            for (const char* sign : {"Given up", "Uncaught error", "Missing ", "does not listen to"})
                if (line.find(sign) != line.npos)
                    ADD_FAILURE() << line << taps;
        });
        // The game's own chance gets the same seed as the player's, so that a failing parameter
        // can be played again.
        Random::seed(GetParam());
        enter();
    }
    // The sink refers to this test and must not outlive it.
    ~ClumsyPlayTest() override { setLogSink(nullptr); }

    void enter() {
        player->tap("play");
        for (int i = 0; i < 6000 && !ModuleManager::getModuleByName("scene"); ++i)
            player->wait(0.02);
        EXPECT_NE(ModuleManager::getModuleByName("scene"), nullptr);
    }

    /// The buttons and list cells that a finger can meet.
    std::vector<Thing> reachable() {
        // Feels the stage at every 20th point from 10,10 on, so something smaller than that may be
        // missed. What is hit may be a part within a button or cell, hence the climb through the
        // parents. Each object is listed once, with the first point that met it.
        Stage& stage = client->application().stage();
        std::vector<Thing> things;
        for (double y = 10; y < stage.stageHeight(); y += 20)
            for (double x = 10; x < stage.stageWidth(); x += 20) {
                DisplayObject* hit = stage.hitTest({x, y});
                while (hit && !dynamic_cast<Button*>(hit) && !dynamic_cast<ListCell*>(hit))
                    hit = hit->parent();
                if (hit && std::ranges::find(things, hit, &Thing::object) == things.end())
                    things.push_back({hit, {x, y}});
            }
        return things;
    }
    static bool isWayOut(const Thing& thing) {
        const auto* button = dynamic_cast<const Button*>(thing.object);
        const std::string& name = thing.object->name();
        const std::string label = button ? button->label() : "";
        return name == "close" || name == "back" || label == "Exit" || label == "Cancel" || label == "Return";
    }

    void tap(const Thing& thing) {
        const auto* button = dynamic_cast<const Button*>(thing.object);
        taps += "\n  " + std::to_string(thing.place.x) + " " + std::to_string(thing.place.y) + " " +
                thing.object->name() + " " + (button ? button->label() : "");
        player->tapAt(thing.place.x, thing.place.y);
    }
    /// Without a thing to tap, a touch anywhere may close what is there.
    void tapAny(const std::vector<Thing>& things) {
        things.empty() ? player->tapAt(5, 5) : tap(things[chance() % things.size()]);
    }
    void play(int count) {
        for (; count > 0; --count) {
            std::vector<Thing> things = reachable();
            // In one turn of four only the ways out are left to choose from, which keeps the play
            // from staying in one window. Without any of them the list stays whole, so it is never
            // emptied here.
            if (chance() % 4 == 0 && std::ranges::any_of(things, isWayOut))
                std::erase_if(things, std::not_fn(isWayOut));
            tapAny(things);
            // Without a wait the next tap comes before anything could settle.
            player->wait(std::array{0.0, 0.1, 0.5, 2.0}[chance() % 4]);
        }
    }

    /// Closes what is open until the city can be tapped again.
    bool comesHome() {
        for (int i = 0; i < 60; ++i) {
            // A way out may also have confirmed leaving the program, so the game is started anew.
            if (client->application().isExiting()) {
                start();
                enter();
            }
            // Asked in turns 0, 10, 20 and so on, as one request may not be enough to end the
            // battle.
            if (BattleInfoData::current().isInBattle && i % 10 == 0)
                ModuleManager::getModelByName("battle")->request("giveup");
            const std::vector<Thing> things = reachable();
            // Whatever covers the city also catches the hits, so meeting the notice board means
            // that nothing lies over it.
            if (std::ranges::any_of(things,
                                    [](const Thing& thing) { return thing.object->name() == CityKeys::noticeBoard; }))
                return true;
            // Turns 3, 7, 11 and so on tap at random even if a way out was found.
            const auto out = std::ranges::find_if(things, isWayOut);
            // Some ways out only lead back and forth.
            out != things.end() && i % 4 != 3 ? tap(*out) : tapAny(things);
            player->wait(1);
        }
        return false;
    }

    std::mt19937 chance{GetParam()};
    /// Since the city was last seen.
    std::string taps;
};

TEST_P(ClumsyPlayTest, NothingBreaksAndThereIsAlwaysAWayBackToTheCity) {
    for (int round = 0; round < 12; ++round) {
        play(25);
        if (!comesHome()) {
            player->savePicture("clumsy-play-stuck");
            FAIL() << "No way back to the city after" << taps;
        }
        taps.clear();
    }
}

// The end of the range is left out: the seeds are 1 and 2.
INSTANTIATE_TEST_SUITE_P(Seeds, ClumsyPlayTest, testing::Range(1u, 3u));

}
