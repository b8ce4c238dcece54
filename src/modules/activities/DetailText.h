#pragma once

#include "engine/lists/ScrollText.h"
#include "ui/controls/Parts.h"

namespace game {

/// What an event is about, in the middle of its room. A text that is too long for it is scrolled. It may carry tags.
class DetailText : public ScrollText {
public:
    DetailText(const Lettering& look, const Rectangle& room);

protected:
    void initialize() override;

private:
    void center();

    const Lettering _look;
    const Rectangle _room;
};

}
