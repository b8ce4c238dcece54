#pragma once

#include "data/records/Cards.h"

/// The cards that packs give.
namespace game::drawnCards {

using Cards = std::vector<Ref<CardData>>;

/// Out of the server's list, "17,3,71". Each is a record of its own, since a list cannot hold the same one twice. What
/// the client does not know is left out.
Cards read(const std::string& ids);
/// By stars, then by rank.
void sort(Cards& cards, bool isBestFirst);
/// The first card that is worth telling friends about; empty without one.
std::string rareName(const Cards& cards);
/// What the micro-blog is told: 【Tithe】，【Bramble】.
std::string post(const Cards& cards);

}
