/*
 * Hands out a reward by sending it to the part of the world that its type belongs to. Cards,
 * items, pets and experience have functions of their own, and the remaining types are purses,
 * numbers in the player's state.
 */
#include "sandbox/messages/Gifts.h"

#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Pets.h"

using namespace engine;
using namespace game;

namespace sandbox::gifts {

void give(World& world, const Value& gift) {
    // H and M fill the same purse. A type that is neither here nor handled below makes at() throw
    // std::out_of_range, so a new currency needs an entry.
    static const std::map<std::string, const char*, std::less<>> purses = {
        {"S", "player.silver"}, {"G", "player.gold"},  {"B", "player.gold_ticket"},
        {"H", "player.medal"},  {"M", "player.medal"}, {"STAR", "player.star_num"}};
    const std::string& type = gift["type"].text();
    const int num = gift["num"].toInt();
    if (type == "card")
        world.addCard(gift["id"].toInt(), num);
    else if (type == "item")
        bag::add(world, gift["id"].toInt(), num);
    else if (type == "pet")
        for (int i = 0; i < num; ++i)
            pets::add(world, gift["id"].toInt());
    else if (type == "E")
        world.addExperience(num);
    else
        world.state.add(purses.at(type), num);
    // The only number whose changes are not told by themselves.
    if (type == "STAR")
        world.push(SceneCmd::UPDATE_USER_INFO,
                   Value::dictionary(
                       {{"list", Value::array({Value::dictionary(
                                     {{"type", "star_num"}, {"value", world.state.get("player.star_num")}})})}}));
}

void give(World& world, const std::vector<Value>& gifts) {
    for (const Value& gift : gifts)
        give(world, gift);
}

}
