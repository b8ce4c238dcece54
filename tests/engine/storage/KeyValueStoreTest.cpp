/*
 * Checks a store of named values that is kept as a JSON file in the settings directory. Opening a
 * name that is still held gives the same store, so the tests let go of their references when they
 * want the file to be read again. The fixture points the settings at a temporary folder and
 * collects log lines, as several tests expect exactly one. Damage and failed writes are then
 * provoked through file contents, a blocked directory and a process limit.
 */
#include "engine/storage/KeyValueStore.h"

#include "engine/base/Log.h"
#include "support/TemporaryDirectory.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

namespace engine {
namespace {

// The directories and the log sink belong to the whole process. The destructor resets both while
// the members still exist, because the sink writes into _log.
class KeyValueStoreTest : public testing::Test {
protected:
    KeyValueStoreTest() {
        files::directories().settings = _folder.path() / "settings";
        setLogSink([this](std::string_view line) { _log.emplace_back(line); });
    }
    ~KeyValueStoreTest() override {
        setLogSink(nullptr);
        files::directories() = {};
    }

    TemporaryDirectory _folder;
    std::vector<std::string> _log;
};

TEST_F(KeyValueStoreTest, KeepsTypedValuesOverRestarts) {
    // Pairs that a careless file format would mix up: the text "5" and the number 5, a whole
    // number beyond 32 bits, and null, which is a stored value and not an absent one.
    const std::pair<const char*, Value> values[] = {{"text", "5"},  {"int", 5},     {"double", 0.1},
                                                    {"large", 4e9}, {"off", false}, {"null", nullptr}};
    {
        const auto store = KeyValueStore::open("setting");
        for (const auto& [key, value] : values)
            EXPECT_TRUE(store->set(key, value));
        store->set("account", Value::dictionary({{"名字", "Ann"}}));
        store->set("gone", 1);
        store->remove("gone");
        // Holds because store is still alive in this block.
        EXPECT_EQ(KeyValueStore::open("setting"), store);
        EXPECT_FALSE(KeyValueStore::open("LastDate")->has("int"));
    }
    // The last opener is gone, so this reads the file as the next start does.
    const auto store = KeyValueStore::open("setting");
    for (const auto& [key, value] : values)
        EXPECT_EQ(store->get(key), value) << key;
    EXPECT_EQ(store->get("account")["名字"], Value("Ann"));
    EXPECT_TRUE(store->get("gone").isAbsent());
    EXPECT_FALSE(store->get("null").isAbsent());
    EXPECT_TRUE(_log.empty());
}

TEST_F(KeyValueStoreTest, ADamagedFileIsAnEmptyStoreAndOneLogLineAndLeftBesideTheNewOne) {
    // Cut off in the middle, valid JSON that is not an object, and an empty file. The store of
    // each round is released at its end, so the next round reads its own file and replaces the
    // earlier ".damaged" copy.
    for (const char* content : {"{\"a\":", "[1]", ""}) {
        _log.clear();
        ASSERT_FALSE(files::write(files::directories().settings / "setting.json", content));
        const auto store = KeyValueStore::open("setting");
        EXPECT_FALSE(store->has("a"));
        EXPECT_EQ(_log.size(), 1u) << content;
        EXPECT_TRUE(store->set("a", 1));
        EXPECT_EQ(files::read(files::directories().settings / "setting.json.damaged"), content);
    }
}

TEST_F(KeyValueStoreTest, OtherUsersReadNeitherNewFilesNorOldOnes) {
    using std::filesystem::perms;
    const files::Path folder = files::directories().settings;
    ASSERT_FALSE(files::write(folder / "device.json", R"({"id": "5"})"));
    // Opening the store has to take this right away again, without any set; a new file has to
    // start without it.
    std::filesystem::permissions(folder / "device.json", perms::others_read, std::filesystem::perm_options::add);
    EXPECT_EQ(KeyValueStore::open("device")->get("id"), Value("5"));
    EXPECT_TRUE(KeyValueStore::open("account")->set("name", "Ann"));
    for (const char* file : {"device.json", "account.json"})
        EXPECT_EQ(std::filesystem::status(folder / file).permissions(), perms::owner_read | perms::owner_write) << file;
}

TEST_F(KeyValueStoreTest, WhatCannotBeSavedStillHolds) {
    // With a file in this place the directory cannot be created, so each attempt to save fails.
    ASSERT_FALSE(files::write(_folder.path() / "settings", "a file where the directory should be"));
    auto store = KeyValueStore::open("setting");
    // Lines from opening do not count here, just the one from the failed save.
    _log.clear();
    EXPECT_FALSE(store->set("a", 1));
    EXPECT_EQ(_log.size(), 1u);
    // The last reference goes, but the unsaved value must outlive it, or the next opener would
    // find nothing.
    store = nullptr;
    EXPECT_EQ(KeyValueStore::open("setting")->get("a"), Value(1));

    ASSERT_FALSE(files::remove(_folder.path() / "settings"));
    // Saving another store also writes the one that had to wait, though nobody holds it now.
    EXPECT_TRUE(KeyValueStore::open("account")->set("name", "Ann"));
    EXPECT_TRUE(files::exists(_folder.path() / "settings/setting.json")) << "may never be set again";
    EXPECT_TRUE(KeyValueStore::open("setting")->set("b", 2));
    EXPECT_EQ(KeyValueStore::open("setting")->get("a"), Value(1)) << "goes along with the next that can be saved";
}

TEST_F(KeyValueStoreTest, AFileThatCannotBeReadIsKept) {
    const files::Path file = files::directories().settings / "device.json";
    ASSERT_FALSE(files::write(file, R"({"id": "5"})"));
    rlimit before{};
    getrlimit(RLIMIT_NOFILE, &before);
    // With a soft limit of zero no further file can be opened, so reading fails although the file
    // is sound. The hard limit stays, so that the old value can be set again.
    const rlimit noFiles{0, before.rlim_max};
    setrlimit(RLIMIT_NOFILE, &noFiles);
    const auto store = KeyValueStore::open("device");
    // As long as the file cannot be read, a save must not replace it with a store that lacks its
    // contents.
    EXPECT_FALSE(store->set("id", "6"));
    setrlimit(RLIMIT_NOFILE, &before);
    EXPECT_EQ(files::read(file), R"({"id": "5"})") << "the next start may have more luck";

    // Now the save goes through, and the contents that were never read are put aside instead of
    // being lost.
    EXPECT_TRUE(store->set("id", "6"));
    EXPECT_EQ(files::read(file.string() + ".damaged"), R"({"id": "5"})");
}

}
}
