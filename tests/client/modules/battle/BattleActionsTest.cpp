/*
 * Plays battle actions written as JSON on a small field made of a real model, formation, effect
 * layer and hand. The model turns the text into an action, actions::play runs it, and player.wait
 * lets it unfold step by step. The tests then look at how long an action holds up the next one,
 * when health changes, which sounds are heard and what becomes of the owner's cards. A Playing
 * object reports the end through its callback; where nobody waits for the end, null is passed
 * instead.
 */
#include "core/SoundManager.h"
#include "engine/formats/Json.h"
#include "modules/battle/actions/Actions.h"
#include "support/SampleWorld.h"

using namespace game;

namespace {

/// A battlefield with two soldiers, on which single actions are played.
struct BattleActionsTest : SampleWorld {
    BattleActionsTest() {
        for (const char* atlas : {"battle", "battleEffect", "fx-arrow", "fx-fire"})
            ResourceManager::instance().enqueueBattleAtlas(atlas);
        // The queued atlases are loaded before anything is put on the field, and the model has its
        // user, owner and row count before the formation is settled with it.
        loadQueue();
        const auto user = make<BattleUserData>();
        user->id = 1;
        user->pos_y = 1;
        model->akUsers.push_back(user);
        model->ownerID = 1;
        model->rowNum = 3;
        formation->settle(model.get());
        for (DisplayObject* part : std::initializer_list<DisplayObject*>{formation.get(), effect.get(), hand.get()})
            LayerManager::battle()->addChild(part);
        // Unit 1 belongs to the owner and stands in column 2, unit 2 belongs to the opponent and
        // stands in column 8. Both begin with 50, and the "hp" of later actions is what remains,
        // not what is lost.
        formation->joinAction(read(R"({"tid": 1, "id": 1, "pos_x": 2, "pos_y": 0, "hp": 50, "userid": 1})"));
        formation->joinAction(read(R"({"tid": 2, "id": 1, "pos_x": 8, "pos_y": 0, "hp": 50, "userid": 2})"));
    }
    Action read(const std::string& text) const { return model->toAction(json::parse(text)); }

    /// Plays an action, and gives the seconds for which the next one would have to wait.
    double play(const std::string& text) {
        double seconds = 0;
        bool isOver = false;
        auto playing = make<Playing>(Callback<>([&] { isOver = true; }));
        actions::play(*playback, read(text), playing);
        // The test has to let go of its own reference, or the callback that marks the end would be
        // held back by the test itself.
        playing = nullptr;
        // Time is counted in steps of 0.01, and an action that never ends gives up at about 9
        // seconds instead of hanging the test.
        for (; !isOver && seconds < 9; seconds += 0.01)
            player.wait(0.01);
        return seconds;
    }
    // The unit must be on the field, as the animation is used without a check.
    int health(int unit) const { return formation->getAnimation(unit)->data()->hp; }

    Ref<BattleModel> model = make<BattleModel>();
    Ref<BattleFormation> formation = make<BattleFormation>(3, 12);
    Ref<BattleEffect> effect = make<BattleEffect>();
    Ref<BattleCardList> hand = make<BattleCardList>();
    // Members are built in the order of their declaration, so the playback has to stay below the
    // four parts that it is given.
    Ref<Playback> playback = make<Playback>(*model, formation, effect, hand);
};

TEST_F(BattleActionsTest, TheNextActionWaitsForWhatIsSeen) {
    // The cases share one field, so their order counts: the walk to column 3 takes the time of a
    // single column because the actions before it leave unit 1 in column 2.
    const struct {
        const char* action;
        double seconds;
    } cases[] = {
        {R"({"action": 3, "tid": 2, "hp": 40, "stay_flag": true})", 0},
        {R"({"action": 5, "tid": 2, "hp": 30, "stay_flag": true})", 0.2},
        {R"({"action": 2, "tid": 1, "pos_x": 2, "pos_y": 0})", 0.53},
        {R"({"action": 13, "tid": 1, "pos_x": 2, "pos_y": 0})", 0.53},
        {R"({"action": 6, "tid": 1, "pos_x": 2, "pos_y": 0})", 0.67},
        // One column at the pace of a walk.
        {R"({"action": 1, "tid": 1, "pos_x": 3, "pos_y": 0})", 0.18},
        // Who is not there is not waited for.
        {R"({"action": 1, "tid": 9, "pos_x": 3, "pos_y": 0})", 0},
        // The opponent's card, then the light in which it arrives.
        {R"({"action": 0, "tid": 3, "id": 2, "userid": 2, "pos_x": 9, "pos_y": 1})", 0.77},
        {R"({"action": 35, "tid": 1, "pos_x": 2, "pos_y": 0})", 0.5},
        {R"({"action": 39, "tid": 1})", 0},
        // A skill card without a record only shows itself.
        {R"({"action": 7, "id": 1, "userid": 2, "pos_x": 2, "pos_y": 0})", 0.33},
        {R"({"action": 9, "tid": 1})", 0},
        {R"({"action": 1000})", 0},
    };
    // The tolerance allows for about three of the steps in which play() counts.
    for (const auto& [action, seconds] : cases)
        EXPECT_NEAR(play(action), seconds, 0.035) << action;
}

TEST_F(BattleActionsTest, WhatHappensToAUnitWaitsBehindTheArrowAndThePush) {
    std::vector<int> seen;
    const Action shot = read(R"({"action": 2, "tid": 1, "id": 73, "pos_x": 2, "pos_y": 0, "skill_id": [1122]})");
    // One shot carries three results for the same unit: a blow that leaves 40, a push from column
    // 8 to 9 that leaves 30, and a further loss that leaves 20.
    for (const char* target : {R"({"action": 3, "tid": 2, "pos_x": 8, "pos_y": 0, "hp": 40, "stay_flag": true})",
                               R"({"action": 12, "tid": 2, "pos_x": 9, "pos_y": 0, "hp": 30, "stay_flag": true})",
                               R"({"action": 5, "tid": 2, "pos_x": 9, "pos_y": 0, "hp": 20, "stay_flag": true})"})
        shot->df_list.push_back(read(target));
    bool isOver = false;
    actions::play(*playback, shot, make<Playing>(Callback<>([&] { isOver = true; })));
    // Health is sampled after each step for at most 3 seconds, and just its changes are kept. The
    // 40 is missing from the expected list because the push has set 30 before the next sample is
    // taken.
    for (int i = 0; i < 300 && !isOver; ++i) {
        player.wait(0.01);
        if (seen.empty() || seen.back() != health(2))
            seen.push_back(health(2));
    }
    EXPECT_TRUE(isOver);
    // The blow lands with the arrow and the push begins at once; the last loss waits for its end.
    EXPECT_EQ(seen, (std::vector{50, 30, 20}));
    EXPECT_EQ(formation->getAnimation(2)->data()->pos_x, 9);
}

TEST_F(BattleActionsTest, SkillCardsReachTheirArea) {
    // Three columns and one row; only the first cell has a target.
    const Action card = read(R"({"action": 7, "id": 12001, "userid": 1, "pos_x": 8, "pos_y": 0})");
    card->df_list.push_back(
        read(R"({"action": 3, "tid": 2, "pos_x": 8, "pos_y": 0, "hp": 45, "stay_flag": true, "skill_id": []})"));
    actions::play(*playback, card, nullptr);
    player.wait(2);
    // Playing the card has added the two cells without a target to its own list, so the one result
    // in column 8 is followed by columns 9 and 10.
    ASSERT_EQ(card->df_list.size(), 3u);
    EXPECT_EQ(card->df_list[1]->pos_x, 9);
    EXPECT_EQ(card->df_list[2]->pos_x, 10);
    // The target came with an empty skill list, so the card's id found here was filled in while
    // the card was played.
    EXPECT_EQ(Playback::skillsOf(*card->df_list[0]), std::vector{12001});
    EXPECT_EQ(health(2), 45);
}

TEST_F(BattleActionsTest, BlowsAreHeardTwiceAndSkillCardsOnce) {
    ResourceManager::instance().enqueueFile(files::directories().application / GameConfig::soundUrl);
    loadQueue();
    SoundManager::init(0, 1);
    std::string heard;
    // The listener writes into a local string, so it has to be taken off again before the test
    // returns.
    Sound::setPlayListener([&](const Sound& sound, int) { heard += sound.name() + ' '; });
    const struct {
        int action;
        int card;
        int skill;
        const char* sounds;
    } cases[] = {
        {7, 11002, 11002, "warrelease "},
        {7, 12001, 12001, "volleyrelease "},
        {7, 13002, 13002, "spellrelease "},
        {7, 14009, 14009, "prayerrelease "},
        // A healer, and a hero.
        {2, 225, 0, "windrelease windhit "},
        {2, 100000, 1301, "slashrelease slashhit "},
    };
    for (const auto& [action, card, skill, sounds] : cases) {
        // The text ends with the closing brace of the object, so it has to come last in both
        // actions below.
        const std::string ids = R"("skill_id": [)" + std::to_string(skill) + "]}";
        const Action blow = read(R"({"tid": 1, "userid": 1, "pos_x": 8, "pos_y": 0, "action": )" +
                                 std::to_string(action) + R"(, "id": )" + std::to_string(card) + ", " + ids);
        blow->df_list.push_back(read(R"({"action": 3, "tid": 2, "pos_x": 8, "pos_y": 0, "hp": 45, "stay_flag": true, )"
                                     R"("ak_id": )" +
                                     std::to_string(card) + ", " + ids));
        SoundManager::resetEffectMap();
        actions::play(*playback, blow, nullptr);
        player.wait(2);
        // The exchange empties the string as it reads it, so each case is compared with its own
        // sounds alone.
        EXPECT_EQ(std::exchange(heard, {}), sounds) << card;
    }
    Sound::setPlayListener(nullptr);
    SoundManager::reset();
}

TEST_F(BattleActionsTest, OnlyTheOwnersCardsChange) {
    // Gives the rounds of card 70 after the action, or -1 if the hand does not hold it.
    const auto card = [this](int user, int rounds) {
        play(R"({"action": 27, "tid": 70, "id": 1, "userid": )" + std::to_string(user) + R"(, "status_round": )" +
             std::to_string(rounds) + "}");
        const BattleCard* const held = hand->getCardByTID(70);
        return held ? held->card()->round : -1;
    };
    // User 2 is not the owner, so nothing reaches the hand. For user 1 the card arrives with 3
    // rounds, and the same tid once more changes it to 1 round.
    EXPECT_EQ(card(2, 3), -1);
    EXPECT_EQ(card(1, 3), 3);
    EXPECT_EQ(card(1, 1), 1);
    // Two cards go to the dead ones and card 2 is taken back: 1 + 1 - 1 leaves one, and card 1 is
    // on show again.
    play(R"({"action": 30, "id": 1, "userid": 1})");
    play(R"({"action": 30, "id": 2, "userid": 1})");
    play(R"({"action": 32, "id": 2, "userid": 1})");
    EXPECT_EQ(model->deadCardCollection->length(), 1);
    EXPECT_EQ(hand->deadCard().dataVO()->id, 1);
}

}
