/*
 * Moves figures about the battle layer and checks where they are, which frames they show and which
 * events they send. show() places a figure at (100, 300) and counts its "MoveComplete" events in
 * `arrivals`; the tests then step the player's clock and compare. The last test does the same with
 * loaded pictures of a real unit and saves a picture of the scene.
 */
#include "ui/figures/Animation.h"

#include "support/SampleWorld.h"

using namespace game;

namespace {

struct AnimationTest : ClientScreen {
    static Ref<Texture> picture(int width, int height) { return Texture::fromBitmap(Bitmap(width, height)); }

    Ref<Animation> show(KeyFrame frame = {"stand", {picture(40, 60)}}) {
        auto figure = make<Animation>("nobody", std::move(frame));
        figure->setPosition(100, 300);
        figure->addEventListener("MoveComplete", EventCallback([this] { ++arrivals; }));
        LayerManager::battle()->addChild(figure);
        return figure;
    }
    int arrivals = 0;
};

TEST_F(AnimationTest, ArrivesInTimeExactlyAndOnce) {
    const Ref<Animation> figure = show();
    figure->move({400, 300});
    // The way is 300 long: not done after 0.95 seconds, done after 1.05, which makes a pace of 300
    // a second.
    player.wait(0.95);
    EXPECT_EQ(arrivals, 0);
    player.wait(0.1);
    EXPECT_EQ(arrivals, 1);
    EXPECT_EQ(figure->currPos(), (Point{400, 300}));
    figure->move({400, 300});
    player.wait(0.1);
    EXPECT_EQ(arrivals, 2) << "a move to where it stands ends at once";
    // NaN equals nothing, not even itself, so a test for having arrived could never succeed. The
    // move has to end at once and leave the position alone.
    figure->move({NAN, 300});
    player.wait(0.1);
    EXPECT_EQ(arrivals, 3) << "and so does one to no place at all";
    EXPECT_EQ(figure->currPos(), (Point{400, 300}));
}

TEST_F(AnimationTest, FliesHigherTheFartherItGoes) {
    for (const auto& [distance, height] : std::map<double, double>{{80, 0}, {160, 22}, {240, 29}, {-240, 29}}) {
        const Ref<Animation> figure = show();
        figure->fly({100 + distance, 300}, 300);
        // y grows downwards, so the highest point is the smallest y. Starting from the ground
        // gives a height of 0 for the short flight of 80, which never leaves it.
        double top = 300;
        while (figure->isWalking()) {
            player.wait(1.0 / 60);
            top = std::min(top, figure->y());
        }
        // The top is sampled once a frame and may fall between two samples, hence the tolerance.
        // Flying left, at -240, must reach the same height as flying right.
        EXPECT_NEAR(300 - top, height, 1) << distance;
        EXPECT_EQ(figure->y(), 300);
        figure->removeFromParent(true);
    }
}

TEST_F(AnimationTest, AWalkAfterAFlightStaysOnTheGround) {
    const Ref<Animation> figure = show();
    // show() added its counter first, so `arrivals` is already 1 when this runs at the end of the
    // flight. The walk thus starts inside the flight's own event, where a left-over arc would lift
    // it off y 300.
    figure->addEventListener("MoveComplete", EventCallback([&] {
                                 if (arrivals == 1)
                                     figure->move({100, 300});
                             }));
    figure->fly({340, 300});
    while (arrivals == 0)
        player.wait(1.0 / 60);
    while (figure->isWalking()) {
        EXPECT_EQ(figure->y(), 300);
        player.wait(1.0 / 60);
    }
    EXPECT_EQ(arrivals, 2);
}

TEST_F(AnimationTest, WithoutPicturesItsEventsStillCome) {
    const Ref<Animation> figure = show({"stand", {}});
    int passes = 0;
    figure->addEventListener("complete", EventCallback([&] { ++passes; }));
    // Without looping, a pass through the frames ends once, even when there are none.
    figure->setLoop(false);
    figure->move({200, 300});
    player.wait(1);
    EXPECT_EQ(arrivals, 1);
    EXPECT_EQ(passes, 1);
}

TEST_F(AnimationTest, SwitchesBetweenItsStates) {
    const Ref<Animation> figure = show();
    const Ref<Texture> blow = picture(80, 60);
    figure->addKeyFrame({"attack", {blow, blow, blow}});
    // A state that is already known keeps its first frames, so "attack" still has three below.
    figure->addKeyFrame({"attack", {blow}});
    figure->addKeyFrame({"move", {}});
    // "move" has no pictures and "unknown" was never added, so both leave the three frames of
    // "attack" in place; "stand" then really switches to its one.
    for (const auto& [state, frames] : std::vector<std::pair<const char*, std::size_t>>{
             {"attack", 3}, {"move", 3}, {"unknown", 3}, {"stand", 1}, {"attack", 3}}) {
        figure->playFrame(state);
        EXPECT_EQ(figure->mc().frameCount(), frames) << state;
    }
    player.wait(0.1);
    const std::size_t reached = figure->mc().currentFrame();
    EXPECT_GT(reached, 0u);
    figure->playFrame("attack");
    EXPECT_EQ(figure->mc().currentFrame(), reached) << "the running state is not restarted";
    for (const int dir : {1, -1}) {
        figure->setDir(dir);
        // Turning round mirrors the picture about its middle, so an 80 by 60 frame covers the same
        // box either way.
        EXPECT_EQ(figure->mc().boundsIn(figure.get()), (Rectangle{-40, -30, 80, 60}));
    }
}

struct FigureTest : SampleWorld {};

TEST_F(FigureTest, AUnitWalksStrikesAndLooksBothWays) {
    ResourceManager& assets = ResourceManager::instance();
    assets.enqueueDynamicAtlas("1301");
    // The atlas is merely queued until this runs; its textures are fetched below.
    loadQueue();
    const auto ground = make<Quad>(width, height, 0x5A6B4A);
    LayerManager::battle()->addChild(ground);
    std::vector<Ref<Animation>> units;
    for (const char* state : {"stand", "move", "attack"}) {
        for (const int dir : {1, -1}) {
            auto unit = make<Animation>("1301", KeyFrame{"stand", assets.getTextures("stand", "1301")}, 12, dir);
            unit->addKeyFrame({state, assets.getTextures(state, "1301")});
            unit->playFrame(state);
            // Two units share a state, and the integer division puts each pair in one row: y 150,
            // 350 and 550. Those facing right stand at x 200, the others at 800.
            unit->setPosition(dir > 0 ? 200 : 800, 150 + 200 * static_cast<double>(units.size() / 2));
            LayerManager::battle()->addChild(unit);
            units.push_back(unit);
        }
    }
    units[2]->move({400, 350});
    units[5]->fly({480, 550});
    player.wait(0.5);
    player.savePicture("figures");
    // Half a second at 300 a second takes the unit from 200 to 350; the tolerance is about one
    // frame's step of 5.
    EXPECT_NEAR(units[2]->x(), 350, 6);
    EXPECT_LT(units[5]->y(), 520);
    // The feet stand a little above the middle of the cell.
    EXPECT_EQ(units[0]->mc().boundsIn(units[0].get()), (Rectangle{-60, -80, 120, 120}));
    EXPECT_EQ(units[1]->mc().boundsIn(units[1].get()), (Rectangle{-60, -80, 120, 120}));
}

}
