/*
 * Keeps a text in the middle of its room by placing itself again at each "resize", besides once at
 * the start.
 */
#include "modules/activities/DetailText.h"

#include "ui/controls/Centering.h"

namespace game {

DetailText::DetailText(const Lettering& look, const Rectangle& room) : _look(look), _room(room) {
    setMarkup(true);
    setWidth(room.width);
    // The height is only capped, not set, so a short text can stay lower than the room and has
    // space to be centred in.
    setMaxSize(room.width, room.height);
    addEventListener("resize", this, &DetailText::center);
}

void DetailText::initialize() {
    ScrollText::initialize();
    setFormat(textFormat(_look.size, _look.color, _look.options));
    center();
}

void DetailText::center() {
    centerIn(*this, _room);
}

}
