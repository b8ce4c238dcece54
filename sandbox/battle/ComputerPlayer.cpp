#include "sandbox/battle/ComputerPlayer.h"

#include <algorithm>

namespace sandbox {

namespace {

struct Move {
    int tid = 0;
    int column = 0;
    int row = 0;
    int value = 0;
};

int strength(const Unit& unit) {
    return unit.isHero() ? 0 : unit.health + 2 * unit.attack;
}

/// Soldiers go as far forward as they may, where the field is emptiest.
Move bestPlace(Battle& battle, const HandCard& card, Side side) {
    Move best{.tid = card.tid};
    for (int row = 0; row < battle.rows; ++row) {
        int crowd = 0;
        for (const Unit& unit : battle.units)
            if (unit.isAlive() && unit.row == row)
                crowd += strength(unit);
        for (int fromHero = 1; fromHero <= 5; ++fromHero) {
            const int column = side == Side::Attackers ? fromHero : Battle::columns - 1 - fromHero;
            const int value = 1000 - crowd + fromHero;
            if (value > best.value && battle.isDeployable(card.card, side, column, row))
                best = {card.tid, column, row, value};
        }
    }
    return best;
}

/// Skills wait until they do something for at least as many units as half their area holds, and two at most.
Move bestAim(Battle& battle, const HandCard& card, Side side) {
    const Aim& aim = card.card.aim;
    const int wanted = std::min(2, (aim.columns * aim.rows + 1) / 2);
    const bool heals = card.card.find("heal");
    Move best{.tid = card.tid};
    for (int row = 0; row < battle.rows; ++row)
        for (int column = 0; column < Battle::columns; ++column) {
            int value = 0;
            int count = 0;
            for (const Unit* const unit : battle.reached(card.card, side, column, row))
                if (!heals || unit->health < unit->fullHealth) {
                    ++count;
                    value += 1 + strength(*unit);
                }
            if (count >= wanted && value > best.value)
                best = {card.tid, column, row, value};
        }
    return best;
}

}

bool playBestCard(Battle& battle, Participant& player) {
    for (const HandCard& card : player.hand) {
        if (card.wait > 0)
            continue;
        const Move move = card.card.isSkill ? bestAim(battle, card, player.side) : bestPlace(battle, card, player.side);
        if (move.value > 0)
            return battle.play(player, move.tid, move.column, move.row).empty();
    }
    return false;
}

}
