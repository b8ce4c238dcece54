#pragma once

#include "sandbox/World.h"

/// The player's decks, for every feature that reads or fills them. The state holds them as "decks.list", and in
/// "decks.current" the `kid` of the one that fights. "decks.defence" is none of them: it waits on the ladder of the
/// ranked arena for whoever comes by. Each lists its cards as {cid, num}.
namespace sandbox::decks {

/// The deck that fights, without the cards that the player has spent since it was saved.
engine::Dictionary& current(World& world);
/// The deck that fights when somebody challenges the player.
engine::Dictionary& defence(World& world);
/// The two that go to war with the guild. They bind their cards together.
const std::vector<engine::Value>& forWar(World& world);
/// Null when the player has no such deck.
engine::Dictionary* find(World& world, const engine::Value& kid);
/// A new deck without cards, which is the current one from now on.
engine::Dictionary& add(World& world, const engine::Value& name);
/// How strong these cards are together.
int rating(World& world, const engine::Value& cards);
/// What speaks against these cards as a deck, in words for the player; empty when they are fine.
std::string faultOf(World& world, const engine::Value& cards);
/// Those of these cards, {id, copies}, that the current deck would lose, by name.
std::string missedWithout(World& world, const std::map<int, int>& spent);
/// One copy of a card becomes another card, which takes its place in the decks.
void change(World& world, int card, int next);
/// As many of these copies as a deck can hold, the first ones first.
engine::Value fitting(World& world, const std::vector<engine::Value>& wishes);

/// The class whose skills are among these cards; the player's own when there are none. It stays when he changes his.
int classOf(World& world, const engine::Value& cards);
/// Those of these cards that the player's class can use.
engine::Value usable(World& world, const engine::Value& cards);

/// The current deck can fight: it has enough cards, and no skills of another class. A new level asks for more cards,
/// but does not end a journey.
bool isReady(World& world);
/// What it lacks for that, in words for the player; empty when it is ready.
std::string hindrance(World& world);

/// The reply of every message that leaves a deck on the player's screen.
engine::Value reply(World& world);
engine::Value reply(World& world, const engine::Dictionary& deck);

}
