/*
 * Checks how pop-ups are stacked, placed and closed on a stage that changes its size. PopUpManager
 * adds them and their overlays to the stage, and PopUpPlacement adds sides, margins and closing on
 * an outside touch. Expected positions follow from stage sizes of 960 and 1136.
 */
#include "Screen.h"
#include "engine/controls/PopUpPlacement.h"

namespace engine {

class PopUpTest : public Screen {
protected:
    Ref<Control> window(double width, double height) {
        const auto window = make<Control>();
        window->setSize(width, height);
        window->addChild(box(width, height));
        return window;
    }
    Ref<PopUpPlacement> placement = make<PopUpPlacement>();
};

TEST_F(PopUpTest, AModalPopUpLiesOnAnOverlayThatGoesWithIt) {
    const auto below = show(box(960, 640));
    const auto popUp = window(200, 100);
    PopUpManager::add(popUp);
    PopUpManager::add(popUp);
    // The three are the box below, one overlay and the pop-up; adding it a second time changes
    // nothing.
    EXPECT_EQ(stage->childCount(), 3u);
    // Centred: (960 - 200) / 2 = 380, and after the resize (1136 - 200) / 2 = 468.
    EXPECT_EQ(popUp->x(), 380);
    EXPECT_NE(stage->hitTest({5, 5}), below.get());
    stage->resize(1136, 640);
    EXPECT_EQ(popUp->x(), 468);
    EXPECT_NE(stage->hitTest({1130, 5}), stage.get()) << "the overlay follows the stage";

    const auto second = window(10, 10);
    PopUpManager::add(second, {.isModal = false});
    EXPECT_EQ(PopUpManager::top(), second.get());
    popUp->removeFromParent();
    EXPECT_FALSE(PopUpManager::isPopUp(popUp.get()));
    // The overlay has gone with its pop-up, and the second one, not being modal, blocks nothing
    // here.
    EXPECT_EQ(stage->hitTest({5, 5}), below.get());
}

TEST_F(PopUpTest, ClosesOnlyOnATouchThatBeginsAndEndsOutside) {
    record(placement.get(), "close");
    const auto tip = window(200, 100);
    // The tip will cover 380 to 580 by 270 to 370, so (10, 10) is outside and (480, 320) inside.
    // This touch begins before the tip opens, so its end must not close it.
    press(10, 10);
    placement->open(tip);
    release(10, 10);
    EXPECT_TRUE(placement->isOpen()) << "the touch that opened it";
    press(480, 320);
    release(10, 10);
    press(10, 10);
    release(480, 320);
    tap(480, 320);
    EXPECT_TRUE(placement->isOpen());
    tap(10, 10);
    EXPECT_FALSE(placement->isOpen());
    EXPECT_FALSE(tip->isOnStage());
    EXPECT_EQ(heard(), "close");

    placement->open(tip);
    tip->removeFromParent();
    EXPECT_FALSE(placement->isOpen());
    EXPECT_EQ(heard(), "close") << "however it leaves";
}

TEST_F(PopUpTest, StandsInTheMiddleOrInOneHalfOfTheStage) {
    using enum PopUpPlacement::Side;
    placement->open(window(555, 392));
    const struct {
        PopUpPlacement::Side side;
        double narrow, wide;
    } cases[] = {{Left, 0, 6.5}, {Center, 202.5, 290.5}, {Right, 405, 574.5}};
    for (const auto& [side, narrow, wide] : cases) {
        placement->setSide(side);
        stage->resize(960, 640);
        EXPECT_EQ(placement->content()->x(), narrow);
        stage->resize(1136, 640);
        EXPECT_EQ(placement->content()->x(), wide);
        EXPECT_EQ(placement->content()->y(), 124);
    }
}

TEST_F(PopUpTest, ContentIsCutToTheFreeSpaceAndGrowsBack) {
    const auto tall = window(300, 600);
    placement->setMargins(Padding::all(86));
    placement->open(tall);
    // 640 less two margins of 86 leaves 468. At 900 there is room for 728, so the original 600
    // returns.
    EXPECT_EQ(tall->height(), 468);
    EXPECT_EQ(tall->y(), 86);
    stage->resize(960, 900);
    EXPECT_EQ(tall->height(), 600);
    tall->setHeight(100);
    EXPECT_EQ(tall->y(), 400);
}

}
