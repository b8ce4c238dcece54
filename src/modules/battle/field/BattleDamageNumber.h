#pragma once

#include "core/Engine.h"

namespace game {

/// A number that flies up from a unit that is hit or healed. Numbers are kept and used again.
class BattleDamageNumber : public Container, public Animatable {
public:
    /// Shows the change, +12 or -12, over the place. Losses drift away from the side that the unit looks to. The
    /// colour, "gre" or "red", matters for 0 only.
    static void fly(int num, Container& parent, Point pos, int dir = 1, const std::string& color = {},
                    bool isCrit = false);

    void advanceTime(double seconds) override;

protected:
    RefCounted& shared() override { return *this; }

private:
    void reset(int num, std::string color, bool isCrit);
    void addGlyph(const std::string& name);
    void land();

    Point _start;
    /// To the side, in units a second.
    double _drift = 0;
    double _flown = 0;
};

}
