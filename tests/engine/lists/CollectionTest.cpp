/*
 * Checks which events a `Collection` sends for each change, with which index and at which moment,
 * and how it finds items. Changes without effect must stay silent.
 */
#include "engine/lists/Collection.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(CollectionTest, AnnouncesEachChangeAfterItIsMade) {
    const auto items = make<Collection>(std::vector<Value>{"a", "b", "c"});
    std::string heard;
    for (const char* type : {"addItem", "removeItem", "replaceItem", "updateItem", "reset", "change"})
        items->addEventListener(type, [&heard, items = items.get()](Event& event, const Value& index) {
            heard += event.type + index.toText() + "/" + std::to_string(items->length()) + " ";
        });
    const auto expect = [&](const char* events) { EXPECT_EQ(std::exchange(heard, ""), events); };

    items->push("d");
    expect("addItem3/4 change/4 ");
    items->insert(0, "e");
    expect("addItem0/5 change/5 ");
    EXPECT_EQ(items->removeAt(1), Value("a"));
    expect("removeItem1/4 change/4 ");
    items->set(1, "x");
    expect("replaceItem1/4 change/4 ");
    // Found by its value at index 1. An update leaves the items as they are, so no `change`
    // follows.
    items->updateItem("x");
    expect("updateItem1/4 ");
    items->setItems({"y"});
    expect("reset/1 change/1 ");
    items->removeAll();
    expect("reset/0 change/0 ");

    // What is not there changes nothing.
    items->remove("nobody");
    items->removeAt(7);
    items->set(-1, "x");
    items->updateItemAt(0);
    items->removeAll();
    expect("");
    EXPECT_TRUE(items->get(0).isAbsent());
}

TEST(CollectionTest, FindsRecordsByIdentity) {
    // Both dictionaries are empty and alike, so only their identity can tell them apart.
    const std::vector<Ref<Dictionary>> records = {make<Dictionary>(), make<Dictionary>()};
    const auto items = make<Collection>(records);
    EXPECT_EQ(items->indexOf(records[1]), 1);
    items->setItems(std::vector{records[1]});
    EXPECT_EQ(items->indexOf(records[1]), 0);
    EXPECT_EQ(items->indexOf(make<Dictionary>()), -1);
}

}
}
