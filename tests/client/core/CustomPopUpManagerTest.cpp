/*
 * Puts pop-ups on the stage through CustomPopUpManager and checks that the overlay behind a modal
 * one comes and goes with it. The tests remove the pop-up in different ways: by the manager, by
 * removeFromParent, by taking away its parent window, and from within its own initialize. Counting
 * the children afterwards shows whether anything was left behind.
 */
#include "core/CustomPopUpManager.h"

#include "support/ClientScreen.h"

using namespace game;

namespace {

struct CustomPopUpManagerTest : ClientScreen {
    Ref<Quad> popUp = make<Quad>(200, 100, 0xFF0000);
    Stage& stage = application->stage();
    // Taken before a test adds anything, so the counts hold whatever the application itself keeps
    // on the stage.
    const std::size_t before = stage.childCount();
};

TEST_F(CustomPopUpManagerTest, AModalPopUpIsCentredAndKeepsTouchesFromWhatLiesBeneath) {
    int taps = 0;
    const auto below = make<Quad>(1024, 768);
    below->addEventListener("touch", EventCallback([&] { ++taps; }));
    LayerManager::scene()->addChild(below);
    CustomPopUpManager::addPopUp(popUp, nullptr, true);
    EXPECT_EQ(popUp->x(), (stage.stageWidth() - 200) / 2);
    player.tapAt(10, 10);
    EXPECT_EQ(taps, 0);
    CustomPopUpManager::removePopUp(popUp.get());
    player.tapAt(10, 10);
    EXPECT_GT(taps, 0);
}

TEST_F(CustomPopUpManagerTest, TheOverlayGoesHoweverThePopUpLeaves) {
    CustomPopUpManager::addPopUp(popUp, nullptr, true);
    CustomPopUpManager::addPopUp(popUp, nullptr, true);
    // The two more children are the pop-up and its overlay; a second pair would make four.
    EXPECT_EQ(stage.childCount(), before + 2) << "adding it again changes nothing";
    popUp->removeFromParent();
    EXPECT_FALSE(CustomPopUpManager::isPopUp(popUp.get()));
    EXPECT_EQ(stage.childCount(), before);
    EXPECT_THROW(CustomPopUpManager::removePopUp(popUp.get()), std::invalid_argument);

    const auto window = make<Container>();
    stage.addChild(window);
    CustomPopUpManager::addPopUp(popUp, window.get(), true);
    window->removeFromParent();
    EXPECT_FALSE(CustomPopUpManager::isPopUp(popUp.get()));
    EXPECT_EQ(window->childCount(), 0u) << "the window comes back without it";
}

TEST_F(CustomPopUpManagerTest, DimsTheWholeScreenWhereverItsParentLies) {
    const auto window = make<Control>();
    window->setSize(600, 400);
    window->setPosition(100, 50);
    stage.addChild(window);
    CustomPopUpManager::addDimmed(popUp, window.get());
    EXPECT_EQ(window->childAt(0)->boundsIn(&stage), (Rectangle{0, 0, width, height}));
    // Measured inside the window: (600 - 200) / 2 = 200, while the overlay covers the stage
    // despite the window's offset of 100 and 50.
    EXPECT_EQ(popUp->x(), 200) << "it stands in the middle of its parent";
}

TEST_F(CustomPopUpManagerTest, AScreenIsFreeAgainAfterAPopUpThatClosesItselfAtOnce) {
    struct NothingToSay : Control {
        // Runs while the pop-up is being added, so addPopUp has to cope with one that has already
        // left.
        void initialize() override { removeFromParent(); }
    };
    const auto silent = make<NothingToSay>();
    CustomPopUpManager::addPopUp(silent, nullptr, true);
    EXPECT_FALSE(CustomPopUpManager::isPopUp(silent.get()));
    EXPECT_EQ(stage.childCount(), before);
}

}
