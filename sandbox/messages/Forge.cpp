/*
 * Shows the player's stock of three materials and makes a card from what the specialMeltingCard
 * table asks for. Whatever the bag lacks can be replaced with garnets if the request agrees to it.
 * The forge handler makes its checks before it takes anything, so a refusal costs nothing.
 */
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// The forge, which makes a card of the player's choice from materials.
namespace sandbox {

namespace {

constexpr int mostMaterials = 5;
constexpr int ironFilings = 1111061;
constexpr int spiritThread = 1111062;
constexpr int heartCoal = 1111063;

struct Material {
    int item;
    int count;
};

std::vector<Material> materialsOf(World& world, int card) {
    std::vector<Material> materials;
    for (const XmlElement& rule : world.table("specialMeltingCard").children()) {
        if (rule.wholeInt("cid") != card)
            continue;
        // A rule has five numbered pairs of attributes, item1 with itemNum1 and so on. Pairs with
        // a count of 0 are unused and are dropped below, so a card without a rule ends with an
        // empty list.
        for (int i = 1; i <= mostMaterials; ++i)
            materials.push_back({rule.wholeInt(("item" + std::to_string(i)).c_str()),
                                 rule.wholeInt(("itemNum" + std::to_string(i)).c_str())});
    }
    std::erase_if(materials, [](const Material& material) { return material.count == 0; });
    return materials;
}

/// Garnets in place of so many pieces.
int priceOf(const Material& missing) {
    // Ten filings cost one garnet, rounded up: 11 missing cost 2, and 0 cost nothing. Of the
    // others, two pieces of heartCoal cost 30 and two of anything else 6.
    if (missing.item == ironFilings)
        return (missing.count + 9) / 10;
    return missing.count * (missing.item == heartCoal ? 15 : 3);
}

Value showMaterials(World& world, const Value&) {
    return Value::dictionary(
        {{"actionResult", head(1)}, {"itemMeltingVO", bag::stock(world, {ironFilings, spiritThread, heartCoal})}});
}

Value forge(World& world, const Value& request) {
    const int card = request["cid"].toInt();
    const std::vector<Material> materials = materialsOf(world, card);
    if (materials.empty())
        return refusal("The smith has never heard of it.");
    int price = 0;
    for (const Material& material : materials)
        price += priceOf({material.item, std::max(0, material.count - bag::count(world, material.item))});
    // A value of 1 in is_full is the player's consent to pay for what is missing.
    if (price > 0 && request["is_full"].toInt() != 1)
        return refusal("The fire is hot, but the pot is not full.");
    if (!bag::pay(world, price))
        return refusal("The smith takes no promises. Garnets, please.");
    // The whole count is passed even where garnets made up for a part, so bag::spend has to accept
    // more than the bag holds.
    for (const Material& material : materials)
        bag::spend(world, material.item, material.count);
    world.addCard(card, 1);
    // Asked for after the spending, so that the reply shows what is left.
    const Value reply = showMaterials(world, request);
    reply["actionResult"].asDictionary()->set("gold", price);
    return reply;
}

}

const Handlers forgeMessages = {{SmeltingCmd::GET_SPECIAL_MELTING_LIST, showMaterials},
                                {SmeltingCmd::SPECIAL_MELTING_LIST, forge}};

}
