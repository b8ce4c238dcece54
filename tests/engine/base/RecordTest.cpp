/*
 * Checks how records are filled from loosely typed values, read by field name, cloned and written
 * out as text. The descriptions after each struct list its base and its fields, and the record
 * functions find fields by name through them. Conversion goes from a dictionary to a record,
 * including nested records and lists. Bad values either turn into a plain default or leave the
 * field as it was, depending on the field's type.
 */
#include "engine/base/Record.h"

#include "engine/base/Dump.h"

#include <cmath>

#include <gtest/gtest.h>

namespace engine {
namespace {

struct Reward : Record {
    std::int32_t id;
    std::int32_t count = 1;
};
// A field missing from this list would be unknown to get, set and fill, so a new member has to be
// added here as well.
BOOST_DESCRIBE_STRUCT(Reward, (Record), (id, count))

struct Reply : Record {
    static constexpr std::string_view className = "com.vo.test.Reply";
    std::int32_t result;
    std::uint32_t color;
    bool open;
    // Initial values other than zero show whether a missing key really leaves a field alone.
    double rate = NAN;
    std::string msg = "none";
    Value any;
    Ref<Array> flags;
    Ref<Dictionary> extra;
    Ref<Reward> first;
    std::vector<Ref<Reward>> rewards;
    std::vector<std::int32_t> levels;
};
BOOST_DESCRIBE_STRUCT(Reply, (Record), (result, color, open, rate, msg, any, flags, extra, first, rewards, levels))

struct BattleReply : Reply {
    std::int32_t round;
};
// Lists only what this struct adds; the fields of Reply come in through the base.
BOOST_DESCRIBE_STRUCT(BattleReply, (Reply), (round))

Value reward(int id) {
    // Gives no count, so a record made from this must keep its initial count of 1.
    return Value::dictionary({{"id", id}});
}

TEST(Record, FieldsWithoutKeyKeepTheirInitialValues) {
    // Null and absent values give no record at all, whereas a dictionary without a known key gives
    // one with its initial values.
    EXPECT_EQ(toRecord<Reply>(nullptr), nullptr);
    EXPECT_EQ(toRecord<Reply>(Value()), nullptr);
    const auto reply = toRecord<Reply>(Value::dictionary({{"unknown", 1}}));
    EXPECT_EQ(reply->result, 0);
    EXPECT_FALSE(reply->open);
    EXPECT_TRUE(std::isnan(reply->rate));
    EXPECT_EQ(reply->msg, "none");
    EXPECT_TRUE(reply->any.isAbsent());
}

TEST(Record, ValuesAreConvertedAsAnAssignmentDoes) {
    struct Case {
        const char* field;
        Value given, stored;
    };
    // Fractions are cut towards zero, so -2.9 gives -2. Whole numbers wrap at 32 bits: 4294967297
    // is 2^32 + 1 and gives 1, while -1 as unsigned gives 4294967295. Text has to be a number as a
    // whole, so "12 apples" gives 0 and not 12.
    const Case cases[] = {
        {"result", "1", 1},          {"result", "12 apples", 0},
        {"result", 2.9, 2},          {"result", -2.9, -2},
        {"result", 4294967297.0, 1}, {"result", nullptr, 0},
        {"result", NAN, 0},          {"color", -1, 4294967295.0},
        {"open", 1, true},           {"open", "", false},
        {"open", NAN, false},        {"rate", "0.5", 0.5},
        {"rate", nullptr, 0},        {"msg", 5, "5"},
        {"msg", 12.345, "12.345"},   {"any", "1", "1"},
    };
    for (const Case& test : cases) {
        const auto reply = toRecord<Reply>(Value::dictionary({{test.field, test.given}}));
        EXPECT_EQ(reply->get(test.field), test.stored) << test.field << " from " << test.given.toText();
    }
    // Stands outside the table because NaN does not equal itself.
    EXPECT_TRUE(std::isnan(toRecord<Reply>(Value::dictionary({{"rate", "fast"}}))->rate));
}

TEST(Record, NestedRecordsAndListsAreConvertedAndMisfitsDropped) {
    const Value flags = Value::array({1, 0});
    const Value extra = reward(9);
    const auto reply = toRecord<Reply>(Value::dictionary({{"flags", flags},
                                                          {"extra", extra},
                                                          {"first", reward(3)},
                                                          {"rewards", Value::array({reward(4), nullptr, reward(5)})},
                                                          {"levels", Value::array({1, "2", 3.5})}}));
    // Untyped arrays and dictionaries are not copied: the record holds the very objects it was
    // given.
    EXPECT_EQ(reply->flags, flags.asArray());
    EXPECT_EQ(reply->extra, extra.asDictionary());
    EXPECT_EQ(reply->first->id, 3);
    EXPECT_EQ(reply->first->count, 1);
    ASSERT_EQ(reply->rewards.size(), 3u);
    // Null keeps its place in the list, so the positions of the later rewards do not shift.
    EXPECT_EQ(reply->rewards[1], nullptr);
    EXPECT_EQ(reply->rewards[2]->id, 5);
    // Elements are converted like single fields: "2" gives 2 and 3.5 gives 3.
    EXPECT_EQ(reply->levels, (std::vector<std::int32_t>{1, 2, 3}));

    // Each value has the wrong kind for its field, such as a dictionary for an array or a number
    // for a record. The fields then keep what they had.
    reply->fill(Value::dictionary({{"flags", extra}, {"first", 7}, {"rewards", 7}, {"levels", extra}}));
    EXPECT_EQ(reply->flags, flags.asArray());
    EXPECT_EQ(reply->first->id, 3);
    EXPECT_EQ(reply->rewards.size(), 3u);
    EXPECT_EQ(reply->levels.size(), 3u);

    // Null is no misfit: it clears a nested record and empties a list.
    reply->fill(Value::dictionary({{"first", nullptr}, {"rewards", nullptr}}));
    EXPECT_EQ(reply->first, nullptr);
    EXPECT_TRUE(reply->rewards.empty());
}

TEST(Record, KnowsItsFieldsOnABaseReference) {
    // Held by the base class, so the fields can only be found through the type the object itself
    // reports.
    const Ref<Record> record = make<BattleReply>();
    EXPECT_TRUE(record->set("round", 3));
    EXPECT_TRUE(record->set("result", "1"));
    EXPECT_FALSE(record->set("gold", 1));
    EXPECT_TRUE(record->get("gold").isAbsent());
    EXPECT_EQ(record->get("result"), Value(1));
    // The fields of the base come before those of the derived class.
    EXPECT_EQ(record->type().fields().front().name, "result");
    EXPECT_EQ(record->type().fields().back().name, "round");
    EXPECT_EQ(record->toDictionary()->get("round"), Value(3));
}

TEST(Record, CloneKeepsTheClassAndSharesWhatIsInside) {
    const auto original = make<BattleReply>();
    original->round = 2;
    original->first = make<Reward>();
    // Passed as a Reply, yet the copy has to be a BattleReply, or its round would be lost.
    const Ref<Reply> copy = clone(Ref<Reply>(original));
    EXPECT_NE(copy, original);
    EXPECT_EQ(copy->get("round"), Value(2));
    // The copy is shallow, so a change to the nested reward shows in both records.
    EXPECT_EQ(copy->first, original->first);
    EXPECT_EQ(clone(Ref<Reply>()), nullptr);
    // Converting a record once more gives a new one with the same values.
    EXPECT_EQ(toRecord<BattleReply>(original)->round, 2);
}

TEST(Record, ClassNameBelongsToTheClassThatSaysIt) {
    // The derived class comes first and inherits the constant className. It must not take the
    // name, which belongs to Reply.
    make<BattleReply>();
    make<Reply>();
    EXPECT_EQ(RecordType::named("com.vo.test.Reply"), &RecordType::of<Reply>());
    EXPECT_EQ(RecordType::of<BattleReply>().className(), "");
    EXPECT_EQ(RecordType::named("com.vo.test.Unknown"), nullptr);
}

TEST(Dump, WritesEverythingOnce) {
    const Value list = Value::array({1, "say \"x\""});
    // The list now contains itself. The dump has to notice this and write a remark in place of
    // going round forever.
    list.asArray()->items.push_back(list);
    const auto reward = make<Reward>();
    EXPECT_EQ(dump(Value::dictionary({{"list", list}, {"none", nullptr}, {"empty", Value::array()}}), "Title"),
              "-------------------------\nTitle\nObject type is: [Object]\nObject content is: {\n"
              "\tlist: [\n\t\t/*0*/ 1,\n\t\t/*1*/ \"say \\\"x\\\"\",\n"
              "\t\t/*2*/ /*!!!-Recursion - call to already traced object '[object Array]' !!!*/\n\t],\n"
              "\tnone: null,\n\tempty: []\n}\n-------------------------\n");
    EXPECT_NE(dump(make<Reply>()).find("[com.vo.test.Reply]\nObject content is: {\n\tresult: 0,"), std::string::npos);
    // With a limit of 0 levels, a remark about the limit takes the place of the contents.
    EXPECT_NE(dump(list, {}, 0).find("maximum limit of 0 levels"), std::string::npos);
    // Breaks the circle. A list that holds a reference to itself would never be released by
    // reference counting.
    list.asArray()->items.clear();
}

}
}
