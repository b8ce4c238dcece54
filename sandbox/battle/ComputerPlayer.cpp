/*
 * Chooses and plays a card for a participant that the computer controls. playBestCard goes through
 * the hand in order and takes the first ready card that has a worthwhile place or target; one call
 * plays at most one card, so the caller repeats it until it returns false. Places and targets are
 * compared by the strength of the units concerned.
 */
#include "sandbox/battle/ComputerPlayer.h"

#include <algorithm>

namespace sandbox {

namespace {

struct Move {
    int column = 0;
    int row = 0;
    int value = 0;
};

// A soldier with 4 health and 3 attack counts 10.
int strength(const Unit& unit) {
    return unit.isHero() ? 0 : unit.health + 2 * unit.attack;
}

/// Soldiers go as far forward as they may, where the field is emptiest.
std::optional<Move> bestPlace(Battle& battle, const Card& card, Side side) {
    std::optional<Move> best;
    for (int row = 0; row < battle.rows; ++row) {
        // Soldiers of both sides add to the crowd.
        int crowd = 0;
        for (const Unit& unit : battle.units)
            if (unit.isAlive() && unit.row == row)
                crowd += strength(unit);
        for (int fromHero = 1; fromHero <= 5; ++fromHero) {
            // The same distance is mirrored for the defenders: 1 is column 1 for attackers and
            // columns - 2 for them.
            const int column = side == Side::Attackers ? fromHero : Battle::columns - 1 - fromHero;
            // An empty row scores 1 to 5; with a crowd of 10 the same cells score -9 to -5, so a
            // crowd outweighs a forward place.
            const int value = fromHero - crowd;
            if ((!best || value > best->value) && battle.isDeployable(card, side, column, row))
                best = {column, row, value};
        }
    }
    return best;
}

/// Some skills take good and bad statuses alike, from whomever they reach.
bool isWelcome(const Unit& unit, const Card& skill, Side side) {
    // A cleanse is worth it on a friend with a harmful passing status, or on an enemy with a
    // helpful one.
    return skill.abilities.front().op != "cleanse" || std::ranges::any_of(unit.statuses, [&](const Status& status) {
               return !status.isLasting() && status.isHarmful() == (unit.side == side);
           });
}

/// Skills for an area wait until they reach two.
std::optional<Move> bestAim(Battle& battle, const Card& card, const Participant& player) {
    const std::size_t wanted = card.aim.columns * card.aim.rows > 1 ? 2 : 1;
    std::optional<Move> best;
    for (int row = 0; row < battle.rows; ++row)
        for (int column = 0; column < Battle::columns; ++column) {
            std::vector<Unit*> targets = battle.reached(card, player, column, row);
            std::erase_if(targets, [&](const Unit* unit) { return !isWelcome(*unit, card, player.side); });
            int value = 0;
            // The 1 lets heroes count as well, whose strength is 0.
            for (const Unit* const unit : targets)
                value += 1 + strength(*unit);
            if (targets.size() >= wanted && (!best || value > best->value))
                best = {column, row, value};
        }
    return best;
}

}

bool playBestCard(Battle& battle, Participant& player) {
    for (const HandCard& card : player.hand) {
        if (card.wait > 0)
            continue;
        if (const auto move =
                card.card.isSkill ? bestAim(battle, card.card, player) : bestPlace(battle, card.card, player.side))
            return battle.play(player, card.tid, move->column, move->row).empty();
    }
    return false;
}

}
