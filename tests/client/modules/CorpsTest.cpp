/*
 * Plays the guild window against a sandbox server, from applying and founding to members, emblem,
 * techs, wheel, depot and shop. A test reaches its starting point either by tapping through the
 * window or by writing into sandbox.state(). Such a write changes the server alone, so the window
 * has to ask again before it shows, which is why tests reopen it or switch to another tab and
 * back. Results are read from the screen, the server's state and received requests,
 * DataManager::userData, and own, which holds the latest reply about the player's guild.
 */
#include "data/FeatureLinks.h"
#include "modules/corps/CorpsModule.h"
#include "modules/friendShip/FriendShipModule.h"
#include "modules/scene/SceneModule.h"
#include "support/OnlineWorld.h"
#include "ui/controls/CustomButton.h"

using namespace game;

namespace {

using sandbox::Fault;

// A family_place without officer's rights. Smaller numbers may do more: 2 is an officer and 1 the
// leader, as the cases in OfficersAndLeadersMayDoMoreThanMembers show.
constexpr int ordinaryMember = 3;

/// The guild window of a player who is in none, or in one that the test has put him into.
struct CorpsTest : OnlineWorld {
    CorpsTest() {
        loadAtlases({"guide", "modulesUI2", "modulesUI3", "modulesUI4", "modulesUI5"});
        ModuleManager::registerModule<SceneModule>();
        ModuleManager::registerModule<FriendShipModule>();
        player.wait(0.3);
        guild = ModuleManager::registerModule<CorpsModule>();
        // Attached before any window opens, so that own also catches the first reply.
        guild->model()->addEventListener("openUserFamilyResult",
                                         EventCallback([this](const Ref<CorpsUserReply>& reply) { own = reply; }));
    }

    CorpsView& view() { return *static_cast<CorpsView*>(guild->view()); }
    void open() {
        ModuleManager::openByView(guild->view(), false);
        player.wait(0.6);
    }
    // The place is written after the founding, which would otherwise settle it, and before the
    // opening, so that the window's first request already brings it.
    void openAs(int place) {
        foundLegion();
        sandbox.state().set("player.family_place", place);
        open();
    }
    /// Through the server alone, as if it had been long ago.
    void foundLegion() {
        ask(CorpsCmd::CREATE_CORPS, {{"family_name", "Test Pilots"}});
        ask(CorpsCmd::CREATE_CORPS_BADGE, {{"desc", "We fall well."}, {"hnum", 3}});
        // The congratulations have gone.
        player.wait(2);
        // Three members join the founder without applying, which makes the 4 of 7 that later tests
        // count from. The client is not told, so this has to come before the window opens.
        for (const int member : {71050, 71051, 71052})
            sandbox.state()
                .find("guild.families", "family_name", "Test Pilots")
                ->get("members")
                .asArray()
                ->items.emplace_back(member);
    }
    // A real tap in the middle of the tab instead of setting the index, so that a blocked window
    // ignores it; the wheel test depends on this.
    void choose(CorpsView::Tab tab) {
        const Point middle = view().tabBar()->button(tab)->boundsIn(view().stage()).center();
        player.tapAt(middle.x, middle.y);
        player.wait(0.5);
    }
    // The first wait lets the popup with the button appear, the last one lets the server's reply
    // arrive and be shown.
    void answer(const char* button) {
        player.wait(0.3);
        player.tap(button);
        player.wait(0.5);
    }
    int number(const char* path) { return sandbox.state().number(path); }
    /// The name of a member.
    std::string rivalName(int id) const {
        // Searches the latest reply, not the server's state, so the window must have asked for the
        // guild before. An id that is not listed gives "nobody", which is how the kick is checked.
        const auto member = std::ranges::find(own->familyInfo, id, &CorpsMemberVO::user_id);
        return member == own->familyInfo.end() ? "nobody" : (*member)->nickname;
    }

    CorpsModule* guild = nullptr;
    Ref<CorpsUserReply> own;
};

TEST_F(CorpsTest, TheWayIntoAGuildLeadsOverAnApplication) {
    open();
    player.savePicture("guild-list");
    EXPECT_EQ(asked(CorpsCmd::OPEN_CORPS_RANK), 1u);
    EXPECT_EQ(view().tabBar()->captions().size(), 1u);
    EXPECT_TRUE(player.sees("1 / 4"));
    EXPECT_FALSE(isEnabled("previousPage"));
    EXPECT_FALSE(isEnabled("Apply"));
    player.tap("Order of the Second Breakfast");
    player.tap("Apply");
    EXPECT_TRUE(player.waitFor("full to the rafters", 1));
    // The refusal has to leave the screen before the next look, and the guild must not count as
    // applied for.
    player.wait(3);
    EXPECT_FALSE(player.sees("Applied"));

    // Three steps lead from 1 / 4 to 4 / 4, the last page, where the button has to be disabled.
    player.tap("nextPage");
    player.tap("nextPage");
    player.tap("nextPage");
    player.wait(0.3);
    EXPECT_FALSE(isEnabled("nextPage"));
    EXPECT_FALSE(isEnabled("Apply")) << "another page, nobody chosen";
    player.tap("Friends of the Dragon");
    answer("Apply");
    player.savePicture("guild-applied");
    EXPECT_TRUE(player.sees("Applied"));
    player.wait(3);
    answer("Cancel");
    EXPECT_FALSE(player.sees("Applied"));
    player.wait(3);
    answer("Apply");

    // They answer after a while, and the window opens on what is the player's now, whatever he thinks of meanwhile.
    player.wait(3);
    answer("Create");
    EXPECT_TRUE(player.sees("corps_qingshurujuntuan"));
    beat(3);
    EXPECT_FALSE(player.sees("corps_qingshurujuntuan"));
    player.savePicture("guild-joined");
    EXPECT_EQ(view().tabIndex(), CorpsView::USER);
    EXPECT_EQ(DataManager::userData->family_id, 532);
    EXPECT_TRUE(player.sees("Friends of the Dragon"));
    player.wait(3);
    // The list has kept its last page, and someone who is in a guild is no longer offered Apply.
    choose(CorpsView::RANK);
    EXPECT_FALSE(player.sees("Apply"));
    EXPECT_TRUE(player.sees("4 / 4"));
}

TEST_F(CorpsTest, AFoundedGuildGetsANameADeclarationAndAnEmblem) {
    open();
    const int silver = DataManager::userData->silver;
    player.tap("Create");
    player.wait(0.3);
    player.savePicture("guild-create");
    EXPECT_FALSE(isEnabled("OK"));
    player.tap("corps_qingshurujuntuan");
    player.type("Tea & <Biscuits>");
    // Founding takes two requests. The first OK founds the guild and costs the 100000 silver, the
    // second sends the emblem and meets this refusal, and the third sends the emblem again and
    // succeeds.
    sandbox.misbehave(CorpsCmd::CREATE_CORPS_BADGE, Fault::Refuse);
    answer("OK");
    player.savePicture("guild-founding");
    EXPECT_EQ(DataManager::userData->silver, silver - 100000);
    // The only close button to be found belongs to the window itself, so the popup offers none
    // while the paid guild still lacks its emblem.
    EXPECT_EQ(player.find("close")->parent(), &view());
    DisplayObject* founding = player.find("OK");
    while (!dynamic_cast<Popup*>(founding))
        founding = founding->parent();
    EXPECT_FALSE(static_cast<Popup*>(founding)->leave()) << "nor does the back key lead out";
    answer("OK");
    EXPECT_NE(player.find("close")->parent(), &view()) << "whoever is refused must get out";
    player.wait(3);
    answer("OK");
    player.savePicture("guild-founded");
    // Nothing was chosen or typed in the second step, so the first emblem and an empty declaration
    // are sent.
    EXPECT_EQ(last(CorpsCmd::CREATE_CORPS_BADGE)["hnum"].toInt(), 1);
    EXPECT_EQ(last(CorpsCmd::CREATE_CORPS_BADGE)["desc"].text(), "");
    EXPECT_EQ(view().tabIndex(), CorpsView::USER);
    EXPECT_TRUE(player.sees("Tea & <Biscuits>")) << "names show as they were typed";
}

TEST_F(CorpsTest, AFounderChoosesHisEmblemThoughTheAnswerIsLate) {
    open();
    player.tap("Create");
    player.wait(0.3);
    player.tap("corps_qingshurujuntuan");
    player.type("Tea Society");
    sandbox.misbehave(CorpsCmd::CREATE_CORPS, Fault::Late);
    answer("OK");
    // The answer to the founding is held back until release(). The emblem is chosen in between,
    // and the late answer must not put the choice back to the first one.
    player.wait(21);
    // The fourth emblem.
    player.tapAt(686, 390);
    sandbox.release();
    answer("OK");
    EXPECT_EQ(last(CorpsCmd::CREATE_CORPS_BADGE)["hnum"].toInt(), 4);
    EXPECT_EQ(view().tabIndex(), CorpsView::USER);
}

TEST_F(CorpsTest, TheWindowOpensWhereThePlayerWantsToBe) {
    foundLegion();
    open();
    EXPECT_EQ(view().tabIndex(), CorpsView::USER);
    // Good for one opening: the window goes to the war tab and clears it again.
    FeatureLinks::current().isGuildOpeningOnWar = true;
    ModuleManager::closeAllModule();
    open();
    EXPECT_EQ(view().tabIndex(), CorpsView::BATTLE);
    EXPECT_FALSE(FeatureLinks::current().isGuildOpeningOnWar);

    sandbox.forgetReceived();
    // Without a link or a flag, the way the window went decides where it opens next: after
    // closeAllModule() on the list, after its own close button on the player's guild.
    ModuleManager::closeAllModule();
    open();
    EXPECT_EQ(view().tabIndex(), CorpsView::RANK) << "it was replaced, not closed";
    EXPECT_EQ(asked(CorpsCmd::OPEN_CORPS_RANK), 1u);
    ModuleManager::closeAllModule();
    open();
    EXPECT_EQ(asked(CorpsCmd::OPEN_CORPS_RANK), 2u) << "also when the list is shown already";

    view().flag = CorpsView::TO_BATTLE;
    ModuleManager::closeAllModule();
    open();
    EXPECT_EQ(view().tabIndex(), CorpsView::BATTLE);
    player.tap("close");
    open();
    EXPECT_EQ(view().tabIndex(), CorpsView::USER);
    player.tap("close");

    FeatureLinks::current().isGuildOpeningOnWar = true;
    // The link is set, but this opening gets no answer to its request for the list. Once the
    // window has been closed, the link must not steer the next opening.
    sandbox.misbehave(CorpsCmd::OPEN_CORPS_RANK, Fault::Silent);
    open();
    player.wait(21);
    player.tap("close");
    open();
    EXPECT_EQ(view().tabIndex(), CorpsView::USER) << "the way to the war was given up";

    // Silence is not a refusal: the tab stays, whereas the refusal after the expulsion below leads
    // back to the list.
    sandbox.misbehave(CorpsCmd::FAMILY_GET_TECHS, Fault::Silent);
    choose(CorpsView::TECHS);
    player.wait(21);
    EXPECT_EQ(view().tabIndex(), CorpsView::TECHS) << "nobody has said that he was expelled";
    choose(CorpsView::USER);

    // Expelled meanwhile: whatever only members see leads back to the list.
    sandbox.state().set("guild.own", nullptr);
    sandbox.state().set("player.family_id", 0);
    // The expulsion was written at the server only, so the client still takes him for a member
    // until this request fails. Then the members' tabs go and a single one is left.
    choose(CorpsView::TECHS);
    EXPECT_EQ(view().tabIndex(), CorpsView::RANK);
    EXPECT_EQ(view().tabBar()->captions().size(), 1u);
}

TEST_F(CorpsTest, OfficersAndLeadersMayDoMoreThanMembers) {
    // What the window offers at each family_place. Only the leader gets the taller menu, 210
    // against 110; Kick and Transfer are tapped from it after the loop.
    struct Case {
        int place;
        bool isOfficer;
        const char* leave;
        double menuHeight;
    };
    // The leader comes last because the kick and the transfer after the loop need his rights.
    const Case cases[] = {{3, false, "Leave", 110}, {2, true, "Leave", 110}, {1, true, "Disband", 210}};
    foundLegion();
    for (const Case& as : cases) {
        sandbox.state().set("player.family_place", as.place);
        // Without this flag the window would open on the list after closeAllModule(). Reopening is
        // needed because the new place is known to the server alone.
        view().flag = CorpsView::TO_USER;
        ModuleManager::closeAllModule();
        open();
        player.savePicture("guild-members-" + std::to_string(as.place));
        EXPECT_EQ(player.sees("Applicants"), as.isOfficer);
        EXPECT_EQ(player.sees("Edit Bulletin"), as.isOfficer);
        EXPECT_EQ(player.sees("Promote"), !as.isOfficer);
        EXPECT_TRUE(player.sees(as.leave));

        const std::string other = rivalName(71051);
        player.tap("Marlow");
        EXPECT_FALSE(player.sees("Stats")) << "nothing to do with oneself";
        player.tap(other);
        ASSERT_TRUE(player.sees("Stats"));
        player.savePicture("guild-menu-" + std::to_string(as.place));
        EXPECT_EQ(player.find("Stats")->parent()->parent()->height(), as.menuHeight);
        player.tap(rivalName(71052));
        EXPECT_FALSE(player.sees("Stats")) << "the next tap only closes it";
    }
    player.tap(rivalName(71051));
    player.tap("Stats");
    player.wait(0.5);
    player.savePicture("guild-member");
    EXPECT_TRUE(player.sees("Player HP"));
    player.tap("close");
    player.tap(rivalName(71051));
    player.tap("Kick");
    answer("Cancel");
    EXPECT_EQ(asked(CorpsCmd::FORCE_OUT_FAMILY), 0u);
    // The menu has stayed open behind the cancelled question, so Kick can be tapped without
    // choosing the member again.
    player.tap("Kick");
    answer("OK");
    EXPECT_EQ(rivalName(71051), "nobody");
    player.tap(rivalName(71052));
    player.tap("Transfer");
    answer("OK");
    // Promote is offered to ordinary members only, so handing over the guild has taken the former
    // leader down to 3. The promotion then brings him up to 2.
    EXPECT_TRUE(player.sees("Promote"));
    answer("Promote");
    EXPECT_TRUE(player.sees("There is a hat."));
    EXPECT_EQ(number("player.family_place"), 2);
}

TEST_F(CorpsTest, AQuickSecondTapTakesInNobodyElse) {
    openAs(CorpsMemberVO::LEADER);
    sandbox.state().set("guild.own.applicants", Value::array({71060, 71061, 71062}));
    player.tap("Applicants");
    player.wait(0.5);
    // Measured from the left edge of the name to the button that accepts the applicant in the same
    // row.
    constexpr double fromNameToButton = 608;
    const Collection& applicants = *static_cast<CorpsModel*>(guild->model())->corpsApplyCollection();
    ASSERT_EQ(applicants.length(), 3);
    const DisplayObject* const name = player.find(applicants.get(0).as<FriendShipFriendVO>()->nick_name);
    ASSERT_TRUE(name);
    const Rectangle place = name->boundsIn(name->stage());
    // After the first tap the row disappears and the next applicant moves up under the finger. The
    // second tap at the same spot must not accept him, so the count stays at 4 + 1 = 5.
    for (int tap = 0; tap < 2; ++tap) {
        player.tapAt(place.x + fromNameToButton, place.center().y);
        player.wait(0.3);
        EXPECT_TRUE(player.sees("Members: 5/7"));
    }
}

TEST_F(CorpsTest, WhomAnotherOfficerHasAnsweredLeavesTheList) {
    openAs(CorpsMemberVO::LEADER);
    sandbox.state().set("guild.own.applicants", Value::array({71060, 71061}));
    player.tap("Applicants");
    player.wait(0.5);
    // The client still lists 71060 when it asks to accept him, while the server has already
    // dropped him. The list must end up with 71061 alone, not with both.
    sandbox.state().set("guild.own.applicants", Value::array({71061}));
    view().dispatchEventWith("agreeApplyRequest", Value::dictionary({{"apply_id", 71060}, {"is_batch", 0}}));
    player.wait(0.5);
    const Collection& applicants = *static_cast<CorpsModel*>(guild->model())->corpsApplyCollection();
    ASSERT_EQ(applicants.length(), 1);
    EXPECT_EQ(applicants.get(0).as<FriendShipFriendVO>()->user_id, 71061);
}

TEST_F(CorpsTest, MembersStayWhereTheyWereWhenSomethingHasChanged) {
    openAs(CorpsMemberVO::LEADER);
    auto& members = sandbox.state().find("guild.families", "family_name", "Test Pilots")->get("members");
    // Twenty more members make the lists long enough to scroll.
    for (int id = 71053; id < 71073; ++id)
        members.asArray()->items.emplace_back(id);
    struct Case {
        CorpsView::Tab tab;
        double x;
        const char* renewal;
    };
    // x is where the swipe runs, inside the list of that tab; renewal is the event that makes the
    // window ask for the same data again.
    for (const Case& on :
         {Case{CorpsView::USER, 700, "openUserFamilyRequest"}, {CorpsView::DEPOT, 200, "familyDepotRequest"}}) {
        choose(CorpsView::RANK);
        choose(on.tab);
        player.swipe({on.x, 450}, {on.x, 350});
        // The list must have come to rest, or its own motion would shift the row between the two
        // measurements.
        player.wait(3);
        const std::string name = own->familyInfo[8]->nickname;
        // Looks the name up afresh on each call, as the renewal may have replaced the cells.
        const auto place = [&] { return player.find(name)->localToGlobal({}).y; };
        const double before = place();
        view().dispatchEventWith(on.renewal);
        player.wait(0.5);
        EXPECT_EQ(place(), before) << on.renewal;
    }
}

TEST_F(CorpsTest, ApplicantsAndInvitedPlayersFillTheGuild) {
    openAs(CorpsMemberVO::LEADER);
    sandbox.state().set("guild.own.applicants", Value::array({71060, 71061, 71062}));
    // Away and back again, so that the window asks for the guild once more and learns of the three
    // applicants; own->num counts them.
    choose(CorpsView::RANK);
    choose(CorpsView::USER);
    player.savePicture("guild-applicants-wait");
    EXPECT_EQ(own->num, 3);
    player.tap("Applicants");
    player.wait(0.5);
    player.savePicture("guild-applicants");
    EXPECT_TRUE(player.sees("Members: 4/7"));

    // A second tap comes before the first answer: each is about its own row.
    const Collection& applicants = *static_cast<CorpsModel*>(guild->model())->corpsApplyCollection();
    ASSERT_EQ(applicants.length(), 3);
    sandbox.misbehave(CorpsCmd::REFUSE_APPLY, Fault::Refuse);
    view().dispatchEventWith("refuseApplyRequest", Value::dictionary({{"apply_id", 71060}, {"is_batch", 0}}));
    player.wait(0.5);
    EXPECT_EQ(applicants.length(), 3) << "refused by the server";
    player.wait(3);
    // Both requests leave without a wait between them and in the reverse order of the rows, so an
    // answer applied to the wrong row would show. 4 members and 2 accepted make the 6 of 7; All OK
    // then takes in the last one.
    for (const int id : {71061, 71060})
        view().dispatchEventWith("agreeApplyRequest", Value::dictionary({{"apply_id", id}, {"is_batch", 0}}));
    player.wait(0.5);
    ASSERT_EQ(applicants.length(), 1);
    EXPECT_TRUE(player.sees("Members: 6/7"));
    player.tap("All OK");
    player.wait(0.5);
    EXPECT_TRUE(applicants.isEmpty());
    EXPECT_TRUE(player.sees("Members: 7/7"));
    // With nobody left to accept, the server's complaint has to reach the player.
    player.tap("All OK");
    EXPECT_TRUE(player.waitFor("User does not exist", 1));
    player.wait(3);
    player.tap("close");
    player.wait(0.5);
    EXPECT_EQ(own->familyInfo.size(), 7u);

    player.tap("Invite");
    player.tap("playerName");
    player.type("Nobody At All");
    sandbox.forgetReceived();
    answer("OK");
    EXPECT_EQ(last(CorpsCmd::INVITE_USER)["nickname"].text(), "Nobody At All");
    EXPECT_TRUE(player.sees("Nobody here goes by that name."));
}

TEST_F(CorpsTest, TheForgeChangesTheEmblemEverywhere) {
    openAs(CorpsMemberVO::LEADER);
    player.tap("Emblem");
    player.wait(0.6);
    player.savePicture("guild-forge");
    player.tap("Forge");
    EXPECT_TRUE(player.waitFor("already your emblem", 1));
    player.wait(3);
    const auto parts = static_cast<List*>(player.find("badgeParts"));
    ASSERT_NE(parts, nullptr);

    // Whoever never hears of his new emblem does not pay for it again.
    parts->setSelectedIndex(0);
    sandbox.misbehave(CorpsCmd::BUILD_NEWHUI, Fault::Late);
    player.tap("Forge");
    answer("OK");
    player.wait(21);
    player.tap("Forge");
    EXPECT_TRUE(player.waitFor("already your emblem", 1));
    player.savePicture("guild-forge-unanswered");
    player.wait(3);

    // Reset has to discard this choice; only the next one, index 4, may reach the server.
    // Positions are sent counting from 1, hence "5" for pos1.
    parts->setSelectedIndex(8);
    player.tap("Reset");
    parts->setSelectedIndex(4);
    player.wait(0.2);
    // What the guild does not have leaves its place empty, and cannot be chosen.
    player.tap("badgeSupport");
    player.wait(0.2);
    EXPECT_EQ(parts->dataProvider()->length(), 10);
    // The tenth place is one of the empty ones. Selecting it has no effect, so pos2 remains "1"
    // and the new emblem reads "5,1,1,1".
    parts->setSelectedIndex(9);
    // Read only now, after the unanswered order above, so that the 50 belong to this forging
    // alone.
    const int garnets = DataManager::userData->gold;
    player.tap("Forge");
    answer("OK");
    player.savePicture("guild-forged");
    EXPECT_EQ(last(CorpsCmd::BUILD_NEWHUI)["pos1"].text(), "5");
    EXPECT_EQ(last(CorpsCmd::BUILD_NEWHUI)["pos2"].text(), "1");
    EXPECT_EQ(DataManager::userData->gold, garnets - 50);
    EXPECT_EQ(own->detailInfo->huid, "5,1,1,1");
}

TEST_F(CorpsTest, TechsTellWhatTheyBringAndTakeDonations) {
    openAs(CorpsMemberVO::LEADER);
    // tech is the index both in the server's techs and in the list on the screen; lines are the
    // texts expected once that tech has the given level.
    struct Case {
        std::size_t tech;
        int level;
        std::vector<const char*> lines;
        bool hasNext;
    };
    const Case cases[] = {{2, 1, {"Player Crit +1", "Soldier Crit +0", "→ +1"}, true},
                          {2, 10, {"Player Crit +6", "MAX"}, false},
                          {4, 5, {"8%", "→ 9%"}, true},
                          {0, 4, {"new goods"}, false},
                          {0, 10, {"MAX"}, false}};
    for (const Case& at : cases) {
        sandbox.state().list("guild.own.techs")[at.tech].asDictionary()->set("lv", at.level);
        // The level was changed at the server only, so the tab is left and chosen again to fetch
        // it.
        choose(CorpsView::RANK);
        choose(CorpsView::TECHS);
        static_cast<List*>(player.find("techs"))->setSelectedIndex(static_cast<int>(at.tech));
        player.wait(0.2);
        player.savePicture("guild-tech-" + std::to_string(at.tech) + "-" + std::to_string(at.level));
        for (const char* line : at.lines)
            EXPECT_TRUE(player.sees(line)) << line;
        // The second half of the condition covers tech 0 at level 4, which also announces a next
        // level. Only the rows at level 10 expect none.
        EXPECT_EQ(player.sees("Next level"), at.hasNext || at.level == 4);
    }
    // The loop ended on tech 0 at level 10, which has nothing further to unlock. The next tech
    // chosen does, so its button can be tapped.
    EXPECT_FALSE(static_cast<Button*>(player.find("check"))->isEnabled());
    static_cast<List*>(player.find("techs"))->setSelectedIndex(1);
    player.tap("check");
    player.wait(0.3);
    player.savePicture("guild-unlocks");
    EXPECT_TRUE(player.sees("Unlocked at the next level"));
    player.tap("close");

    const int silver = DataManager::userData->silver;
    player.tap("Donate");
    player.wait(0.3);
    player.savePicture("guild-donate");
    answer("Modest gift");
    EXPECT_TRUE(player.sees("Donation Succeeded"));
    EXPECT_EQ(DataManager::userData->silver, silver - 5000);
    EXPECT_TRUE(player.sees("Donated")) << "and the tech that was chosen still is";
    EXPECT_EQ(last(CorpsCmd::FAMILY_DEVOTE_TECH)["tid"].toInt(), 201);
}

TEST_F(CorpsTest, TheLightRunsRoundTheWheelAndStopsWhereTheLastDrawHit) {
    openAs(ordinaryMember);
    choose(CorpsView::DISC);
    player.savePicture("guild-wheel");
    const auto won = [](int slot, const Value& type, int id, int num) {
        return Value::dictionary({{"tid", slot}, {"type", type}, {"id", id}, {"num", num}});
    };
    // Fixes the reply before tapping, and forgets earlier requests so that the later counts begin
    // with this draw. An empty list is a valid reply.
    const auto draw = [&](std::vector<Value> list) {
        sandbox.answer(CorpsCmd::FAMILY_DAY_CHOOSE, Value::dictionary({{"actionResult", sandbox::head(1)},
                                                                       {"getList", Value::array(std::move(list))}}));
        sandbox.forgetReceived();
        player.tap("Draw 10x");
        player.wait(0.2);
    };
    // The type comes as a number or as text, and both 1 and "1" mean silver: 700 + 50 gives the
    // 750 expected below. The reward must not show before the light has stopped.
    draw({won(3, "item", 1111061, 1), won(3, "item", 1111061, 2), won(1, 1, 0, 700), won(2, "1", 0, 50)});
    EXPECT_FALSE(isEnabled("Draw 1x"));
    choose(CorpsView::SHOP);
    EXPECT_EQ(view().tabIndex(), CorpsView::DISC) << "nothing can be touched while the light runs";
    player.wait(2);
    player.savePicture("guild-wheel-spins");
    EXPECT_FALSE(player.sees("750"));
    ASSERT_TRUE(player.waitFor("750", 3)) << "silver of two slots";
    player.savePicture("guild-wheel-won");
    player.wait(0.5);
    EXPECT_EQ(asked(CorpsCmd::FAMILY_GET_DAYS), 1u);
    // A tap beside the reward closes it and makes the buttons usable again.
    player.tapAt(20, 20);
    player.wait(0.5);
    EXPECT_TRUE(isEnabled("Draw 1x"));

    // No slot to stop at: no light, but the reward.
    draw({won(11, 1, 0, 333)});
    EXPECT_TRUE(player.waitFor("333", 0.5));
    player.wait(0.5);
    player.tapAt(20, 20);
    player.wait(0.5);
    // With nothing won there is neither light nor reward, so the buttons must be free again
    // without a further tap.
    draw({});
    EXPECT_TRUE(isEnabled("Draw 1x"));

    // Whoever leaves does not wait for the light.
    draw({won(8, 1, 0, 444)});
    player.wait(0.5);
    sandbox.forgetReceived();
    ModuleManager::closeAllModule();
    EXPECT_TRUE(player.waitFor("444", 0.5));
    // Longer than the light would have run, so a draw that went on after the window was left would
    // have sent its request by now.
    player.wait(6);
    EXPECT_EQ(asked(CorpsCmd::FAMILY_GET_DAYS), 0u);
}

TEST_F(CorpsTest, TheLeaderMakesUpParcelsFromTheDepot) {
    openAs(CorpsMemberVO::LEADER);
    // Replaces the whole depot at the server, then leaves the tab and returns to fetch it. The
    // entries repeat eight item ids, with 3 pieces in each.
    const auto fill = [this](int entries) {
        std::vector<Value> depot;
        for (int i = 0; i < entries; ++i)
            depot.push_back(Value::dictionary({{"item_id", 1111057 + i % 8}, {"ftype", 2}, {"num", 3}}));
        sandbox.state().set("guild.own.depot", Value::array(std::move(depot)));
        choose(CorpsView::RANK);
        choose(CorpsView::DEPOT);
    };
    // The places grow in steps of twenty: 20 entries still fit into 20 places, and the 21st raises
    // them to 40.
    for (const auto& [entries, count] : std::map<int, const char*>{{0, "0/20"}, {20, "20/20"}, {21, "21/40"}}) {
        fill(entries);
        EXPECT_TRUE(player.sees(count));
    }
    fill(6);
    player.savePicture("guild-depot");
    const auto cells = static_cast<List*>(player.find("depotCells"));
    const auto parcel = static_cast<List*>(player.find("parcel"));
    const auto entry = [](List* list, int index) { return list->dataProvider()->get(index).as<CorpsDepotData>(); };
    // Each double tap moves one piece between depot and parcel. The cell is located anew every
    // time, as its place on the stage may have changed.
    const auto doubleTap = [this](List* list, int index) {
        const Point middle = list->cellAt(index)->boundsIn(list->stage()).center();
        player.tapAt(middle.x, middle.y);
        player.tapAt(middle.x, middle.y);
        player.wait(0.1);
    };
    doubleTap(cells, 0);
    EXPECT_TRUE(player.waitFor("Choose a member first!", 1));
    player.wait(3);
    player.tap(rivalName(71051));
    player.wait(0.3);
    // Three pieces empty cell 0, and one each from cells 1 to 4 makes five kinds, the most a
    // parcel takes. Cell 5 would be a sixth and is turned down.
    for (const int cell : {0, 0, 0, 1, 2, 3, 4})
        doubleTap(cells, cell);
    EXPECT_TRUE(entry(cells, 0)->isEmpty());
    EXPECT_EQ(entry(parcel, 0)->num, 3);
    doubleTap(cells, 5);
    EXPECT_TRUE(player.waitFor("five kinds", 1));
    player.wait(3);
    doubleTap(cells, 1);
    EXPECT_EQ(entry(parcel, 1)->num, 2) << "more of the same is allowed";
    doubleTap(parcel, 0);
    EXPECT_EQ(entry(cells, 0)->num, 1) << "back into the free cell";
    player.savePicture("guild-parcel");

    sandbox.misbehave(CorpsCmd::GIVE_ITEM_PLAYER, Fault::Refuse);
    answer("Confirm");
    EXPECT_TRUE(isEnabled("Confirm")) << "it can be tried again";
    player.wait(3);
    answer("Confirm");
    // Item 1111057 went in three times and came back once, 1111058 went in twice, and the other
    // three once each.
    EXPECT_EQ(last(CorpsCmd::GIVE_ITEM_PLAYER)["reward_str"].text(),
              "1111057:2,1111058:2,1111059:1,1111060:1,1111061:1");
    EXPECT_FALSE(isEnabled("Confirm"));
    // The piece that was taken back is still in the depot after the parcel has gone.
    EXPECT_EQ(entry(cells, 0)->num, 1);
    player.wait(3);
    answer("Records");
    player.savePicture("guild-records");
    EXPECT_TRUE(player.sees("got 2 x"));
}

TEST_F(CorpsTest, ValorBuysCardsItemsAndPets) {
    openAs(ordinaryMember);
    choose(CorpsView::SHOP);
    player.wait(0.5);
    player.savePicture("guild-shop");
    EXPECT_TRUE(player.sees("640"));
    EXPECT_TRUE(player.sees("Puddle Duckling"));
    player.tap("120");
    player.wait(0.3);
    player.tap("Max");
    answer("OK");
    // Max picks as many as the valor pays for: 640 / 120 gives 5 with 40 left over, the amount
    // looked for at the end.
    EXPECT_EQ(number("guild.valor"), 640 - 5 * 120);
    player.wait(1);
    EXPECT_FALSE(player.sees("Quantity"));
    EXPECT_TRUE(player.sees("40"));
}

}
