#pragma once

#include "core/Engine.h"
#include "ui/effects/Blink.h"

namespace game {

/// One of the six qualities of caravans, grey unless it is the one on offer. A shine may pass over it.
class CaravanSlot : public Control {
public:
    static constexpr double WIDTH = 84;
    static constexpr double HEIGHT = 84;

    explicit CaravanSlot(int quality);
    void setOffered(bool offered);
    void setShining(bool shining);

protected:
    void initialize() override;

private:
    const int _quality;
    bool _isOffered = true;
    Ref<Container> _caravan;
    Ref<Container> _shine;
    Ref<Blink> _pulse;
};

}
