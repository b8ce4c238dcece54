/*
 * Drives a CardSetModel against a sandbox server and checks which cards a deck accepts, how edits
 * are saved, and what happens to them when answers are refused, silent or late. The fixture writes
 * cards and decks into the sandbox state first and asks for them afterwards, so a test starts with
 * deck 1 loaded. Tests edit through add and remove, then compare the model's cards and flags with
 * the requests that the sandbox has recorded. An edit stays in the model until it is saved, so the
 * model and the server can differ in between.
 */
#include "modules/cardSet/CardSetModel.h"

#include "data/DataManager.h"
#include "engine/formats/Json.h"
#include "modules/cards/CardModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

/// The model before a server that keeps two decks. The player of class 51 may have 16 to 30 cards in one.
struct CardSetModelTest : OnlineWorld {
    // The state must be written before the two asks at the end, which fetch it. The cards are
    // picked for the rules under test: 1, 2 and 3 are one family, 3 and 104 are single copies,
    // 11001 and 12001 are skills of different classes, 17041 passes the Awakened filter and 20001
    // the Exp filter.
    CardSetModelTest() {
        sandbox.state().set("cards", json::parse(R"([
            {"cid": 1, "tid": 901, "num": 5, "status": 0}, {"cid": 2, "tid": 902, "num": 4, "status": 0},
            {"cid": 3, "tid": 903, "num": 1, "status": 0}, {"cid": 31, "tid": 931, "num": 2, "status": 0},
            {"cid": 104, "tid": 904, "num": 1, "status": 1}, {"cid": 11001, "tid": 905, "num": 2, "status": 0},
            {"cid": 12001, "tid": 906, "num": 2, "status": 0}, {"cid": 17041, "tid": 907, "num": 1, "status": 0},
            {"cid": 20001, "tid": 908, "num": 1, "status": 0}])"));
        setDecks(R"([{"cid": 31, "num": 1}])", R"([{"cid": 1, "num": 2}])");
        DataManager::ownedCards.load(sandbox.state().get("cards"));
        ModuleManager::registerModule<CardModule>();
        model->initialize();
        ask("openCard");
        ask("openKitList");
    }
    ~CardSetModelTest() override { model->dispose(); }

    // Changes what the server holds, not what the model shows; the model learns of it with the
    // next load.
    void setDecks(const char* first, const char* second) {
        sandbox.state().set("decks.list.0.kit_card", json::parse(first));
        sandbox.state().set("decks.list.1.kit_card", json::parse(second));
    }
    // The wait gives the answer time to arrive, so callers can check the result at once. After a
    // Silent or Late fault nothing has arrived by then.
    void ask(const char* service, const Value& data = {}) {
        model->request(service, data);
        player.wait(0.2);
    }
    void changeKit(int kid) { ask("changeKit", Value::dictionary({{"kid", kid}})); }
    Ref<CardItemData> owned(int id) { return model->getPickItemDataByID(id); }
    void add(int id) { model->addCardToKit(owned(id)); }
    void remove(int id) { model->removeCardFromKit(owned(id)); }
    /// The owned cards of which the deck takes no more.
    std::string disabled() {
        // The ids come from DataManager, but the flag is read from the model's own item. The flag
        // does not tell the class: 12001 is missing from this list although the deck refuses it
        // when it is added.
        std::string ids;
        for (const Ref<CardItemData>& card : DataManager::ownedCards.getAllCard())
            if (!owned(card->id)->enabled)
                ids += std::to_string(card->id) + ' ';
        return ids;
    }
    // The ids keep the order of the collection, so a comparison checks the order as well as the
    // choice.
    std::string picked(const CardFilter& filter) {
        model->pickCardSet(filter);
        std::string ids;
        for (const Value& card : model->pickCardCollection()->items())
            ids += std::to_string(card.as<CardItemData>()->id) + ' ';
        return ids;
    }

    Ref<CardSetModel> model = make<CardSetModel>();
};

TEST_F(CardSetModelTest, OffersWhatTheDeckCanTake) {
    EXPECT_EQ(disabled(), "");
    add(104);
    EXPECT_EQ(disabled(), "104 ");
    add(1);
    add(2);
    EXPECT_EQ(disabled(), "104 ");
    // One copy each of 1, 2 and 3 makes three of the family, which closes it even for 1 and 2, of
    // which copies are left.
    add(3);
    // The family is complete, whichever of its cards are in the deck.
    EXPECT_EQ(disabled(), "1 2 3 104 ");
    remove(1);
    // Two of the family remain, so 1 and 2 are offered again. 3 and 104 stay out because their
    // single copies are in the deck.
    EXPECT_EQ(disabled(), "3 104 ");
    remove(104);
    EXPECT_EQ(disabled(), "3 ");
    // An entry is the tid, not the cid, and the number of copies: card 31 has tid 931, hence
    // "931,1".
    EXPECT_EQ(model->kitCardString(), "931,1|902,1|903,1");
    // A copy more, and a new card of a family.
    sandbox.push(CardPushCmd::UPDATE_CARD, Value::dictionary({{"cid", 3}, {"tid", 903}, {"num", 2}}));
    player.wait(0.2);
    EXPECT_EQ(disabled(), "");
    add(1);
    // This one is refused: 2, 3 and the first 1 already make three. With card 31 the deck counts
    // 4.
    add(1);
    EXPECT_EQ(model->kitCardNum(), 4);
    EXPECT_EQ(disabled(), "1 2 3 ");
}

TEST_F(CardSetModelTest, RatesTheDeckAndRefusesWhatIsAgainstItsRules) {
    EXPECT_EQ(model->currentKit()->battle_num, 210);
    add(11001);
    EXPECT_EQ(model->currentKit()->battle_num, 310);
    add(12001);
    EXPECT_TRUE(player.waitFor("Wrong class, can't add!"));
    // With 2 as the last argument the deck is full at 31 and 11001, far below the usual 30, so the
    // next card meets the limit.
    model->editCorpsKits({model->selectedKit()}, {}, 2);
    changeKit(1);
    add(1);
    EXPECT_TRUE(player.waitFor("Card limit maxed!"));
    EXPECT_EQ(model->kitCardNum(), 2);
    remove(11001);
    EXPECT_EQ(model->currentKit()->battle_num, 210);
}

TEST_F(CardSetModelTest, SavesBeforeAnotherDeckIsLoaded) {
    add(1);
    // The edit of deck 1 has to reach the server before deck 2 replaces it in the model, otherwise
    // it would be lost.
    changeKit(2);
    ASSERT_EQ(sandbox.received(CardSetCmd::ADD_CARD_TO_KIT).size(), 1u);
    EXPECT_EQ(sandbox.received(CardSetCmd::ADD_CARD_TO_KIT).front()["str"].text(), "931,1|901,1");
    EXPECT_EQ(sandbox.received(CardSetCmd::ADD_CARD_TO_KIT).front()["battle_num"].toInt(), 310);
    EXPECT_EQ(model->selectedKit()->tid, 2);
    EXPECT_FALSE(model->isNeedSave());

    add(1);
    sandbox.misbehave(CardSetCmd::ADD_CARD_TO_KIT, sandbox::Fault::Refuse);
    // Loading saves first, and that save is refused. The third copy of card 1 is given up and the
    // deck is again as the server has it, with "901,2".
    ask("openCard");
    // The player has read why; the same is not tried again.
    EXPECT_FALSE(model->isNeedSave());
    EXPECT_EQ(model->kitCardString(), "901,2");
}

TEST_F(CardSetModelTest, ASaveWithoutAnAnswerIsSentOnceMoreAndAgainWhenTheLineIsBack) {
    add(1);
    sandbox.misbehave(CardSetCmd::ADD_CARD_TO_KIT, sandbox::Fault::Silent);
    model->save();
    // Long enough for the first request to run out of time and the second to be answered.
    player.wait(21);
    EXPECT_EQ(asked(CardSetCmd::ADD_CARD_TO_KIT), 2u);
    EXPECT_FALSE(model->isNeedSave());

    // The edits of one deck are on their way, those of another not even that.
    add(1);
    sandbox.misbehave(CardSetCmd::ADD_CARD_TO_KIT, sandbox::Fault::Silent);
    // The save of deck 1 gets no answer, but deck 2 is loaded all the same. Two decks now have
    // edits that the server has not confirmed.
    changeKit(2);
    remove(1);
    // Drops the unanswered save from the record, so the two counted below were both sent after the
    // line came back.
    sandbox.forgetReceived();
    SocketConnection::instance().disconnect(true);
    PlatformManager::line().open("127.0.0.1", sandbox.port());
    ASSERT_TRUE(waitUntil([this] { return asked(CardSetCmd::ADD_CARD_TO_KIT) == 2; }));
    player.wait(0.2);
    EXPECT_FALSE(model->isNeedSave());
    // The deck on screen goes first: deck 2 with one of its two copies left. The unanswered save
    // of deck 1 follows.
    EXPECT_EQ(sandbox.received(CardSetCmd::ADD_CARD_TO_KIT)[0]["str"].text(), "901,1");
    EXPECT_EQ(sandbox.received(CardSetCmd::ADD_CARD_TO_KIT)[1]["str"].text(), "931,1|901,2");
}

TEST_F(CardSetModelTest, LateDecksLeaveEditsAlone) {
    sandbox.misbehave(CardSetCmd::OPEN_CARD, sandbox::Fault::Late);
    ask("openCard");
    add(1);
    // The held answer describes the deck without card 1. Taking it over as it stands would wipe
    // out the edit made while it was on its way.
    sandbox.release();
    player.wait(0.2);
    EXPECT_EQ(model->kitCardString(), "931,1|901,1") << "it is the same deck";

    sandbox.misbehave(CardSetCmd::CHANGE_KIT, sandbox::Fault::Late);
    changeKit(2);
    // Deck 1 is still on screen, so this goes into deck 1 although deck 2 has been asked for. It
    // makes the second copy, after the one from above.
    add(1);
    sandbox.release();
    player.wait(0.2);
    EXPECT_EQ(model->currentKit()->kid, 2);
    EXPECT_EQ(last(CardSetCmd::ADD_CARD_TO_KIT)["kid"].toInt(), 1);
    EXPECT_EQ(last(CardSetCmd::ADD_CARD_TO_KIT)["str"].text(), "931,1|901,2")
        << "another deck: the edits are saved first";
}

TEST_F(CardSetModelTest, TheDeckOnScreenGivesWayOnlyWhenNobodyKnowsWhichFights) {
    // The prepared answer names deck 3 without making it in the sandbox state, where deck 1 goes
    // on fighting.
    sandbox.answer(CardSetCmd::CREATE_NEW_KIT,
                   json::parse(R"({"actionResult": {"result": 1}, "currentKitInfoVO": {"kid": 3}})"));
    ask("createNewKit", Value::dictionary({{"name", "Soup"}}));
    player.wait(0.5);
    EXPECT_EQ(model->currentKit()->kid, 3) << "the old one still fights, and the player edits the new one";

    sandbox.misbehave(CardSetCmd::CREATE_NEW_KIT, sandbox::Fault::Silent);
    ask("createNewKit", Value::dictionary({{"name", "Stew"}}));
    // After the silence the model cannot tell whether a deck was made, so it returns to the one
    // that the server names.
    player.wait(21);
    EXPECT_EQ(model->currentKit()->kid, 1);
}

TEST_F(CardSetModelTest, KeepsACardThatIsInTheDeckButNoLongerOwned) {
    sandbox.answer(CardSetCmd::OPEN_CARD,
                   json::parse(R"({"actionResult": {"result": 1}, "currentKitInfoVO": {"kid": 1, "kit_card":
        [{"cid": 71, "num": 1}, {"cid": 1, "num": 3}, {"cid": 17, "num": 1}, {"cid": 99999, "num": 1}]},
        "cardInfoListVO": {"listVO": [{"cid": 17, "tid": 917, "num": 1, "status": 0}]}})"));
    ask("openCard");
    // 1 + 3 + 1 copies: card 71 counts though it is not owned, 99999 does not count.
    EXPECT_EQ(model->kitCardNum(), 5);
    // Card 71 is missing here, as an unowned card has no tid to send. Card 17 has one because it
    // came with the same answer.
    EXPECT_EQ(model->kitCardString(), "901,3|917,1");
    EXPECT_EQ(picked({.career = 1, .quality = 1}), "1 17 ");
}

TEST_F(CardSetModelTest, FiltersTheOwnedCards) {
    using Kind = CardFilter::Kind;
    // Without a filter, skills and Exp cards are left out. Career 50 gives the skills of both
    // classes, 51 those of one.
    const struct {
        CardFilter filter;
        const char* cards;
    } cases[] = {{{}, "1 2 3 31 104 17041 "},         {{.quality = 2}, "2 "},     {{.career = 2}, ""},
                 {{.career = 50}, "11001 12001 "},    {{.career = 51}, "11001 "}, {{.kind = Kind::Exp}, "20001 "},
                 {{.kind = Kind::Awakened}, "17041 "}};
    for (const auto& [filter, cards] : cases)
        EXPECT_EQ(picked(filter), cards);
}

TEST_F(CardSetModelTest, WarDecksShareTheOwnedCards) {
    const auto row = [](int tid, int isOn) {
        return toRecord<CardSetKitInfoData>(Value::dictionary({{"tid", tid}, {"is_on", isOn}}));
    };
    // A copy, so that setting num does not touch the owned card itself.
    const auto used = make<CardItemData>(*owned(31));
    used->num = 2;
    // Another war deck holds both copies.
    model->editCorpsKits({row(1, 0), row(2, 1)}, {used}, 5);
    changeKit(2);
    EXPECT_EQ(disabled(), "31 ");
    add(1);
    add(1);
    // Deck 2 began with two copies of card 1 and has been given more, yet 1, 2 and 3 are still
    // offered. The limit of three in a family does not close them in a war deck.
    EXPECT_EQ(disabled(), "31 ");
    remove(1);
    changeKit(1);
    EXPECT_EQ(disabled(), "31 ");
}

TEST_F(CardSetModelTest, ADeckThatTheServerHasChangedIsUnknownUntilItIsLoaded) {
    sandbox.misbehave(CardSetCmd::OPEN_CARD, sandbox::Fault::Refuse);
    // Once the server has changed the deck, the cards in the model are out of date. As the load is
    // refused there is no current deck, and the add below has nothing to change.
    model->reload();
    player.wait(0.2);
    add(1);
    EXPECT_FALSE(model->currentKit());
    EXPECT_FALSE(model->isNeedSave()) << "the old cards must not replace the new ones";
    ask("openCard");
    EXPECT_EQ(model->currentKit()->kid, 1);
}

TEST_F(CardSetModelTest, GoesBackAndForward) {
    add(1);
    remove(31);
    // Two steps back undo the removal of 31 and then the adding of 1. One step forward repeats the
    // adding, and the removal is still ahead, so the forward button stays on.
    model->operateCard("backward");
    model->operateCard("backward");
    EXPECT_EQ(model->kitCardString(), "931,1");
    EXPECT_FALSE(model->opereteButtonState().backwardButtonState);
    model->operateCard("forward");
    EXPECT_EQ(model->kitCardString(), "931,1|901,1");
    EXPECT_TRUE(model->opereteButtonState().forwardButtonState);
}

}
