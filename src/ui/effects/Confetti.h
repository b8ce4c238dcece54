#pragma once

#include "core/Engine.h"

namespace game {

/// Bits of paper for great moments: they fly up, flutter down and are gone. They let touches through.
class Confetti : public Container, public Animatable {
public:
    /// Over all that is in `parent`, from a place in it.
    static void throwUp(Container& parent, Point from);

    explicit Confetti(Point from);
    void advanceTime(double seconds) override;
    void dispose() override;

protected:
    RefCounted& shared() override { return *this; }

private:
    struct Scrap {
        Ref<Quad> paper;
        Point speed;
        double spin;
    };
    std::vector<Scrap> _scraps;
    double _passed = 0;
};

}
