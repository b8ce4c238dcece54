/*
 * Runs whole sandbox servers and talks to them through Client, so framing, compression, the order
 * of replies and pushes, and hanging up are tested over a real connection. Other tests restart a
 * server on its state file, or use State and World without any connection, to see what is saved
 * and how damage is reported. A server's faults are ordered by the test just before the request
 * they are meant for. Tests that need files get a temporary directory of their own.
 */
#include "Client.h"
#include "engine/formats/Json.h"
#include "engine/storage/Files.h"
#include "support/TemporaryDirectory.h"

#include <gtest/gtest.h>

using sandbox::Fault;

namespace {

// Arguments for requests that need none; the server's record of what it received is checked for
// this entry.
const Value nothing = Value::dictionary({{"a1", "1"}});

TEST(GameServer, LetsAPlayerIntoTheCity) {
    Sandbox server;
    const auto client = make<Client>(server);
    const Value player = client->ask(LoginCmd::ENTER_GAME, nothing);
    EXPECT_EQ(player["playerName"].text(), "Marlow");
    EXPECT_EQ(player["is_newer"], Value(1));
    EXPECT_EQ(player["first_pay_flag"]["flag"], Value(0));

    const Value cards = client->ask(CardSetCmd::INIT_CARD, nothing);
    EXPECT_EQ(cards["actionResult"]["result"].toInt(), 1);
    EXPECT_EQ(cards["cardInfoListVO"]["listVO"].size(), server.state().get("cards").size());
    EXPECT_TRUE(client->replies.back().isCompressed);
    EXPECT_EQ(server.received(CardSetCmd::INIT_CARD).at(0)["a1"].text(), "1");

    // "hh:mm" follows the bar.
    const Value pong = client->ask(LoginCmd::HEARTBEAT, "ping");
    // The bar and the five characters after it make 6: in "x|12:34" the length is 7 and the bar is
    // at 1.
    EXPECT_EQ(pong.text().size() - pong.text().find('|'), 6u);
    EXPECT_EQ(client->ask(MapCmd::UPDATE_ORDER, nothing)["orders"], Value(140));
    EXPECT_EQ(client->ask(NoticeBoardCmd::GET_NOTICE, nothing)["list"][0]["is_new"], Value("1"));
    EXPECT_EQ(client->ask(AdventureCmd::GET_ADV_TYPE, nothing)["list"].size(), 5u);

    // An unfinished request is refused rather than left without an answer, and the refusal stands
    // under three spellings as well as at the top, next to a message.
    const Value unfinished = client->ask(FishCmd::BUY_FISH, nothing);
    for (const char* spelling : {"actionResult", "actionresult", "actiontresult"})
        EXPECT_EQ(unfinished[spelling]["result"], Value(0)) << spelling;
    EXPECT_EQ(unfinished["result"], Value(0));
    EXPECT_FALSE(unfinished["msg"].text().empty());
}

TEST(GameServer, PushesWhatARequestHasChangedAfterItsReply) {
    Sandbox server;
    const auto client = make<Client>(server);
    client->ask(LoginCmd::ENTER_GAME);
    // Read before the reward is fetched, so that the pushed total can be worked out: with 100
    // before, the push must say 600.
    const int gold = server.state().get("player.gold").toInt();
    EXPECT_EQ(client->ask(WeiboCmd::FACK_BOOK_REWARD, Value::dictionary({{"stype", 1}}))["gold"], Value(500));
    // Waiting for the push also throws away the replies that came before it. The text is compared
    // whole, so exactly these two changes may be pushed, in this order.
    const Value changes = client->waitForPush(SceneCmd::UPDATE_USER_INFO)["list"];
    EXPECT_EQ(json::write(changes),
              R"([{"type":"gold","value":)" + std::to_string(gold + 500) + R"(},{"type":"shareState","value":0}])");
    // The same reward is not given twice.
    EXPECT_EQ(client->ask(WeiboCmd::FACK_BOOK_REWARD, Value::dictionary({{"stype", 1}}))["result"], Value(0));

    // Sent without waiting for a reply, because what counts is the push that brings the line back,
    // with specilId as the speaker's name.
    client->send(ChatCmd::TALKING, Value::dictionary({{"channelId", 3}, {"msg", "Hello"}, {"specilId", "Bo"}}));
    const Value line = client->waitForPush(ChatCmd::PUSH_TALKING);
    EXPECT_EQ(line["msg"].text() + line["pname"].text(), "HelloBo");

    // The server can also push without having been asked.
    server.push(CardPushCmd::UPDATE_CARD, Value::dictionary({{"cid", 1}, {"num", 0}}));
    EXPECT_EQ(client->waitForPush(CardPushCmd::UPDATE_CARD)["cid"], Value(1));
}

TEST(GameServer, MisbehavesOnCommand) {
    Sandbox server;
    const auto client = make<Client>(server);
    const auto lastReply = [&] { return client->replies.back(); };

    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Split);
    // Counts arrivals of data, not frames. One reply in three pieces has to be put together by the
    // client before ask can find it.
    client->arrivals = 0;
    EXPECT_EQ(client->ask(MapCmd::UPDATE_ORDER)["orders"], Value(140));
    EXPECT_EQ(client->arrivals, 3);

    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Compressed);
    client->ask(MapCmd::UPDATE_ORDER);
    EXPECT_TRUE(lastReply().isCompressed);
    // The fault was used up by the request before, so this reply comes plain again.
    client->ask(MapCmd::UPDATE_ORDER);
    EXPECT_FALSE(lastReply().isCompressed);

    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Garbage);
    // The client has to find the frame among bytes that belong to none, which it does by dropping
    // them one at a time until a start appears.
    client->send(MapCmd::UPDATE_ORDER);
    EXPECT_TRUE(runLoopUntil([&] { return client->find(client->sn); }));

    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Status);
    EXPECT_TRUE(client->ask(MapCmd::UPDATE_ORDER).isAbsent());
    // An absent value alone could also mean that no reply came, so the status is checked too.
    EXPECT_NE(lastReply().status, 0);

    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Refuse);
    // Unlike a bad status, a refusal is an ordinary reply with a value that says no.
    EXPECT_EQ(client->ask(MapCmd::UPDATE_ORDER)["actionResult"]["result"], Value(0));

    server.answer(MapCmd::UPDATE_ORDER, Value::dictionary({{"orders", 3}}));
    EXPECT_EQ(client->ask(MapCmd::UPDATE_ORDER)["orders"], Value(3));

    // The late answer comes after a later one; the silent one never does.
    server.misbehave(NoticeBoardCmd::GET_NOTICE, Fault::Late);
    client->send(NoticeBoardCmd::GET_NOTICE);
    // Kept because the client's number moves on with each send; the late and the silent request
    // are told apart by it later.
    const std::int32_t late = client->sn;
    server.misbehave(LoginCmd::HEARTBEAT, Fault::Silent);
    client->send(LoginCmd::HEARTBEAT);
    const std::int32_t silent = client->sn;
    // The reply to this later request shows that the server has got past the two before it, so a
    // missing late answer is really held back and not just slow.
    client->ask(MapCmd::UPDATE_ORDER);
    EXPECT_FALSE(client->find(late));
    server.release();
    EXPECT_TRUE(runLoopUntil([&] { return client->find(late); }));
    EXPECT_FALSE(client->find(silent));

    server.misbehave(Fault::Close, 0);
    // The last step, since this client has no connection afterwards.
    client->send(MapCmd::UPDATE_ORDER);
    EXPECT_TRUE(runLoopUntil([&] { return client->isClosed; }));
}

TEST(GameServer, HangsUpOnWhatIsNoRequest) {
    Sandbox server;
    ByteWriter tooLong;
    tooLong.integer(frameStart);
    // A length of 2147483647, which no request comes near.
    tooLong.integer(0x7FFFFFFF);
    ByteWriter tooShort;
    tooShort.integer(frameStart);
    // Three bytes are announced and sent, fewer than the 20 that a request's five words take.
    tooShort.integer(3);
    tooShort.bytes("abc");
    // The eight x fill a request's head but do not begin with a start. Each case needs a new
    // client, because the server closes the connection.
    for (const auto& bytes : {tooLong.data, tooShort.data, std::vector<std::uint8_t>(8, 'x')}) {
        const auto client = make<Client>(server);
        client->connection->write(bytes);
        client->connection->flush();
        EXPECT_TRUE(runLoopUntil([&] { return client->isClosed; }));
    }
}

TEST(GameServer, KeepsUpWithAClockDrivenByHand) {
    Sandbox server;
    const auto client = make<Client>(server);
    // Not ask, which would run the loop by itself and hide how many polls the reply takes.
    client->send(MapCmd::UPDATE_ORDER);
    // As many frames as a driven program runs in a moment, none of which waits for anything.
    for (int frame = 0; frame < 10 && !client->find(client->sn); ++frame)
        LoopSource::pollAll();
    EXPECT_TRUE(client->find(client->sn));
}

TEST(GameServer, StartsANewPlayerAndRemembersIt) {
    const TemporaryDirectory directory;
    const std::filesystem::path file = directory.path() / "state.json";
    {
        // The block ends this server before the next one reads the same file.
        Sandbox server({.stateFile = file, .isNewPlayer = true});
        const auto client = make<Client>(server);
        EXPECT_EQ(
            client->ask(LoginCmd::CREATE_CHARACTER, Value::dictionary({{"userName", "Ida"}, {"sex_id", 0}}))["result"],
            Value(1));
        EXPECT_EQ(client->ask(LoginCmd::ENTER_GAME)["is_newer"], Value(0));
        client->ask(LoginCmd::SET_USER_STEP, Value::dictionary({{"step_id", 10062}}));
    }
    // Started without isNewPlayer, so the name, the step and the three cards can come only from
    // the file.
    Sandbox server({.stateFile = file});
    const Value player = make<Client>(server)->ask(LoginCmd::ENTER_GAME);
    EXPECT_EQ(player["playerName"].text(), "Ida");
    EXPECT_EQ(player["is_newer"], Value(1));
    EXPECT_EQ(server.state().get("cards").size(), 3u);

    // What a newer sample brings must not be covered by the old one's.
    const Value kept = json::parse(files::read(file).value());
    // The file holds what differs from the sample and leaves the rest out: the channels are
    // missing there, yet the loaded state has them.
    EXPECT_EQ(kept["player"]["playerName"].text(), "Ida");
    EXPECT_TRUE(kept["channels"].isAbsent() && !server.state().get("channels").isAbsent());
}

TEST(GameServer, KeepsAllThatDiffersFromTheSample) {
    const TemporaryDirectory directory;
    const std::filesystem::path file = directory.path() / "state.json";
    for (const std::vector<std::string>& beginnings :
         {std::vector<std::string>{}, {"new-player"}, {"new-player", "graduate"}}) {
        // Whatever a state begins with, its file must hold the difference from the plain sample,
        // since it is read back below without those beginnings. The guild set to null has to
        // survive as well and not be taken for something unchanged.
        sandbox::State state(file, beginnings);
        state.add("player.gold", 1);
        state.set("player.nobody_knows_this", Value::array({1, 2}));
        state.set("guild", nullptr);
        state.save();
        EXPECT_EQ(json::write(sandbox::State(file).root()), json::write(state.root()));
        // The file functions give an error that is false on success, so ASSERT_FALSE demands that
        // the removal worked. Without it the next round would load this one's state.
        ASSERT_FALSE(files::remove(file));
    }
}

TEST(GameServer, TellsWhichListItsStateLacks) {
    try {
        // The misspelt path has to turn up in the error, so that whoever reads it can tell which
        // list was asked for.
        sandbox::State({}).list("mail.leters");
        ADD_FAILURE() << "there is none";
    } catch (const std::exception& error) {
        EXPECT_NE(std::string(error.what()).find("mail.leters"), std::string::npos) << error.what();
    }
}

TEST(GameServer, TellsWhichDamagedFileIsInItsWay) {
    const TemporaryDirectory directory;
    const std::filesystem::path file = directory.path() / "state.json";
    // Tries to start a server and gives the reason why it failed, or an empty text if it started.
    const auto reason = [&]() -> std::string {
        try {
            const Sandbox server({.stateFile = file});
        } catch (const std::exception& error) {
            return error.what();
        }
        return {};
    };
    ASSERT_FALSE(files::write(file, "{\"player\": {"));
    EXPECT_NE(reason().find(file.string()), std::string::npos) << reason();
    ASSERT_FALSE(files::remove(file));
    // A missing file just means a fresh start, as other tests show, but one that is there and
    // cannot be read must stop the server.
    ASSERT_FALSE(files::createDirectory(file));
    EXPECT_EQ(reason(), "cannot read " + file.string() + ": Is a directory") << "nobody has to do without it";
}

TEST(GameServer, AnswersEvenWhenItFails) {
    Sandbox server;
    // Makes the handler fail on its own data; the client must still get a refusal and not wait in
    // vain.
    server.state().set("cards", nullptr);
    EXPECT_EQ(make<Client>(server)->ask(CardSetCmd::INIT_CARD)["actionResult"]["result"], Value(0));
}

TEST(GameServer, DoesAsItIsToldAlsoWhenItCannotSave) {
    const TemporaryDirectory directory;
    // A plain file stands where the state's directory would have to be, so saving cannot succeed.
    ASSERT_FALSE(files::write(directory.path() / "file", "in the way"));
    // Declared before the world, whose log callback writes to it, and so destroyed after it.
    std::vector<std::string> log;
    sandbox::World world({.stateFile = directory.path() / "file/state.json",
                          .log = [&](std::string_view line) { log.emplace_back(line); }});
    EXPECT_EQ(world.answer({"/list/1/channel.xml", {}}).status, 200);
    EXPECT_EQ(world.answer(WeiboCmd::FACK_BOOK_REWARD, Value::dictionary({{"stype", 1}}))["gold"], Value(500));
    // The failed save is told in one line, while the reward above is given all the same.
    EXPECT_EQ(log.size(), 1u);
}

}
