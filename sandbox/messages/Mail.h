#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// What can come with a letter, by the numbers of `mail.xml`.
enum class Enclosed {
    Nothing = 0,
    Experience = 1,
    Silver = 2,
    Honour = 3,
    TowerTokens = 4,
    Garnets = 5,
    Sapphires = 6,
    Item = 7,
    Card = 8,
    Medals = 10,
    Pet = 11,
    Stars = 13
};

struct Letter {
    std::string from;
    std::string subject;
    /// May carry tags.
    std::string text;
    /// What the player accepts from it, how much or how many, and which item, card or pet.
    Enclosed enclosed = Enclosed::Nothing;
    int num = 0;
    int id = 0;
    /// Players answer letters; offices don't.
    bool canBeAnswered = false;
};

/// Puts a letter into the player's mailbox, and lights the city's badge:
///
///     postLetter(world, {.from = "Harbour Office", .subject = "Your prize", .text = "Well fished!",
///                        .enclosed = Enclosed::Silver, .num = 5000});
void postLetter(World& world, const Letter& letter);

/// Called every few seconds: whoever was written to answers, and now and then somebody writes by himself.
void letPeopleWrite(World& world);

}
