/*
 * Drives alert boxes as a player would, by tapping button labels and letting time pass, and checks
 * what is on screen and which answers come back. Questions stay until a button is tapped, while
 * toasts leave by themselves or at a tap. The fixture's handler collects the answers in order, so
 * a test can compare the whole sequence at its end. The last test reuses one confirm box instead
 * of creating a new one per question.
 */
#include "ui/alerts/CustomAlert.h"

#include "support/ClientScreen.h"
#include "ui/alerts/CommonConfirmAlertPopup.h"

using namespace game;

namespace {

struct CustomAlertTest : ClientScreen {
    CustomAlertTest() { addTexts({{"comfirm", "Yes"}, {"cancel", "No"}}); }

    // Filled by the handler below. Comparing the whole vector catches an answer that is missing,
    // doubled or out of order.
    std::vector<std::uint32_t> answers;
    CustomAlert::CloseHandler handler{[this](std::uint32_t answer) { answers.push_back(answer); }};
};

TEST_F(CustomAlertTest, AQuestionWaitsForAnAnswer) {
    CustomAlert::show("Spend 50 diamonds?", true, handler);
    // A tap beside the box and five seconds of waiting would both end a toast, but must not end a
    // question.
    player.tapAt(20, 20);
    player.wait(5);
    EXPECT_TRUE(player.sees("Spend 50 diamonds?"));
    player.tap("No");
    EXPECT_FALSE(player.sees("Spend 50 diamonds?"));
    // The fourth argument replaces the label of the confirming button, and the answer is still OK.
    CustomAlert::show("Really?", true, handler, "Of course");
    player.tap("Of course");
    EXPECT_EQ(answers, (std::vector<std::uint32_t>{CustomAlert::CANCEL, CustomAlert::OK}));
}

TEST_F(CustomAlertTest, AToastGoesByItselfOrAtATapAnywhere) {
    CustomAlert::show("The bag is full", false, handler);
    player.wait(1.4);
    EXPECT_TRUE(player.sees("The bag is full"));
    player.wait(0.5);
    EXPECT_FALSE(player.sees("The bag is full"));

    CustomAlert::show("One", false, handler);
    CustomAlert::show("Two", false, handler);
    // At 1.4 seconds a toast is still seen and at 1.9 it is gone, so 1.6 falls while it fades.
    player.wait(1.6);
    player.tapAt(20, 20);
    EXPECT_FALSE(player.sees("One") || player.sees("Two")) << "both close at one tap, also while they fade";
    // Outlasts the toasts' own timers. If a tapped toast answered again at its timeout, there
    // would be more than three answers.
    player.wait(3);
    EXPECT_EQ(answers, (std::vector<std::uint32_t>(3, CustomAlert::CANCEL)));
}

TEST_F(CustomAlertTest, AnAnswerMayOpenTheNextQuestion) {
    // The second box opens from inside the first one's answer, so closing the first must not take
    // the new one with it.
    CustomAlert::alert("First", Callback<std::uint32_t>([&] { CustomAlert::alert("Second"); }));
    player.tap("Yes");
    EXPECT_FALSE(player.sees("First"));
    player.tap("Yes");
    EXPECT_FALSE(player.sees("Second"));
}

TEST_F(CustomAlertTest, ALongMessageGrowsDownwards) {
    std::string text = "Silver earned so far: 250000\n";
    for (int i = 0; i < 8; ++i)
        text +=
            "Who wins a match in the arena of the high town gets <font color='#ffd65c'>WARM MEMORIES</font> for it. ";
    const Ref<CustomAlert> box = CustomAlert::show(text, true);
    player.wait(0.1);
    // The top edge stays where a box 120 high would be centred, so extra text only moves the
    // bottom edge. With a stage 768 high that is y 324.
    EXPECT_EQ(box->y(), (application->stage().stageHeight() - 120) / 2);
    EXPECT_GT(box->height(), 160);
    player.savePicture("long alert");
    EXPECT_LT(player.find("Yes")->boundsIn(box.get()).bottom(), box->height());
    player.tap("Yes");

    CustomAlert::alert(text + text + text + text);
    player.wait(0.1);
    player.tap("Yes");
    EXPECT_FALSE(player.sees("Yes")) << "what is longer than the screen can be closed, too";
}

TEST_F(CustomAlertTest, AConfirmBoxIsShownAgainAndAgain) {
    const auto box = make<CommonConfirmAlertPopup>();
    int left = 0;
    box->addEventListener("ClickBtnLeftHandler", EventCallback([&] { ++left; }));
    for (const char* question : {"Enter?", "Enter again?"}) {
        CustomPopUpManager::addPopUp(box, nullptr, true);
        box->setData(question, "Watch", "Leave");
        player.wait(0.1);
        EXPECT_TRUE(player.sees(question));
        player.tap("Watch");
    }
    // The listener is added once, before the loop. Two taps must give 2, so showing the box again
    // may not double its events.
    EXPECT_EQ(left, 2);
    EXPECT_FALSE(box->isOnStage());
}

}
