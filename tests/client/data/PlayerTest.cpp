/*
 * Runs server replies and saved settings through DataManager and checks the player's record, the
 * settings and the owned cards. The helper enter stands for a login: it fills userData, whose
 * later changes go out as UpdateValue events with type, old value and new value. This state is
 * static, so the fixture resets DataManager after each test.
 */
#include "data/ActionResult.h"
#include "data/DataManager.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "support/TemporaryDirectory.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

struct PlayerTest : testing::Test {
    ~PlayerTest() override { DataManager::reset(); }

    static void enter(int gold) {
        DataManager::enterGame(
            Value::dictionary({{"gold", gold}, {"order", 190}, {"first_pay_flag", Value::dictionary({{"flag", 2}})}}));
    }
};

TEST_F(PlayerTest, ChangesAreAnnouncedAlsoAfterAReconnection) {
    enter(100);
    std::string heard;
    DataManager::userData->addEventListener("UpdateValue", EventCallback([&](Event&, const Value& change) {
                                                heard += change["type"].toText() + ' ' + change["oldValue"].toText() +
                                                         '>' + change["value"].toText() + ' ';
                                            }));
    const auto hears = [&] { return std::exchange(heard, {}); };
    // The second pass logs in again with 30 gold. The listener was added once, before the loop,
    // and must still hear the change from the 150 that the first pass left.
    for (const int gold : {100, 30}) {
        if (gold == 30) {
            enter(gold);
            EXPECT_NE(hears().find("gold 150>30 "), std::string::npos) << "screens show the new record";
        }
        const Ref<UserData> user = DataManager::userData;
        EXPECT_EQ(user->first_pay_flag->flag, 2);

        // The same amount, even as text, is no change, and a field that the record does not have
        // is ignored.
        user->updateValue("gold", std::to_string(gold));
        user->updateValue("notgold", 1);
        user->addValue("notgold", 1);
        EXPECT_EQ(hears(), "");
        user->updateValue("gold", "150");
        EXPECT_EQ(hears(), "gold " + std::to_string(gold) + ">150 ");
        EXPECT_EQ(user->gold, 150);
        // 190 + 30 is capped at 200, and 200 - 240 then gives -40, so there is no floor at 0. This
        // announcement carries an empty old value.
        user->addValue("order", 30);
        EXPECT_EQ(hears(), "order >200 ");
        user->addValue("order", -240);
        EXPECT_EQ(user->order, -40);
        hears();
    }
}

TEST_F(PlayerTest, TheHeadOfAReplyIsFoundWhereverItIs) {
    const Value head = Value::dictionary({{"result", "1"}, {"msg", 5}});
    // The head may be the reply itself or lie under one of three keys. A result given as text
    // still counts as success, and a number in msg becomes text.
    for (const Value& reply :
         {head, Value::dictionary({{"actionResult", head}}), Value::dictionary({{"actionresult", head}}),
          Value::dictionary({{"actiontresult", head}})}) {
        EXPECT_TRUE(ActionResult::headOf(reply)->isSuccess());
        EXPECT_EQ(ActionResult::headOf(reply)->msg, "5");
    }
    EXPECT_FALSE(ActionResult::headOf(nullptr)->isSuccess());
}

TEST_F(PlayerTest, SettingsSurviveTheProgram) {
    const TemporaryDirectory directory;
    const auto before = std::exchange(files::directories().settings, directory.path());
    SettingData& settings = *DataManager::settingData;
    DataManager::getSettingData();
    EXPECT_EQ(settings.isMusic, 1);
    EXPECT_TRUE(settings.isAssistant);
    EXPECT_FALSE(settings.isBatch);

    EXPECT_TRUE(settings.store("isMusic", 0));
    EXPECT_TRUE(settings.store("isBatch", true));
    // The field isBatch is kept under the key isBatchPush.
    EXPECT_EQ(KeyValueStore::open("setting")->get("isBatchPush"), Value(true));
    // The fields are changed in memory without store, so the stored values must come back from the
    // file.
    settings.isMusic = 1;
    settings.isBatch = false;
    settings.isShowInviteEffect = 1;
    DataManager::getSettingData();
    EXPECT_EQ(settings.isMusic, 0);
    EXPECT_TRUE(settings.isBatch);
    EXPECT_EQ(settings.isShowInviteEffect, 0) << "the server keeps it, for each account";
    files::directories().settings = before;
}

TEST_F(PlayerTest, OwnedCardsFollowTheServer) {
    DataManager::analysis("card", XmlElement::parse("<Data><card id='101' name='Wolf'/><card id='205'/></Data>"));
    const auto entry = [](int cid, int num, int status = 0) {
        return Value::dictionary({{"cid", cid}, {"tid", 1}, {"num", num}, {"status", status}});
    };
    OwnedCards& cards = DataManager::ownedCards;
    EXPECT_EQ(cards.md5String(), "");
    cards.load(Value::array({entry(205, 1), entry(999, 4), entry(101, 2)}));
    // Sorted by card id, not in the order received; 999 has no row in the card table and is
    // dropped.
    EXPECT_EQ(cards.md5String(), "101:2|205:1|");
    EXPECT_EQ(cards.getAllCard(false)[0]->name, "Wolf");
    EXPECT_FALSE(cards.isHasNewCard);

    // Without false the list holds copies, so changing one does not touch the owned card.
    cards.getAllCard()[0]->enabled = false;
    EXPECT_TRUE(cards.getAllCard(false)[0]->enabled);

    // An amount of 0 takes the card out of the list, and doing so twice changes nothing more.
    EXPECT_EQ(cards.update(entry(205, 0))->num, 0);
    EXPECT_EQ(cards.md5String(), "101:2|");
    EXPECT_EQ(cards.update(entry(205, 0))->num, 0);
    EXPECT_EQ(cards.md5String(), "101:2|");
    // Status 1 marks the card as new, which sets isHasNewCard.
    EXPECT_EQ(cards.update(entry(205, 3, 1))->id, 205);
    EXPECT_EQ(cards.md5String(), "101:2|205:3|");
    EXPECT_TRUE(cards.isHasNewCard);
    EXPECT_EQ(cards.update(entry(999, 3)), nullptr);

    cards.load(nullptr);
    EXPECT_TRUE(cards.getAllCard().empty());
}

}
