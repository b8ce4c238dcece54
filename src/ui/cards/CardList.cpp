/*
 * Opens and closes the tip on the cells' hold events; the side is read at each hold, so a later
 * `setTipsPosition` still counts.
 */
#include "ui/cards/CardList.h"

#include "ui/lists/ControlsEvent.h"

namespace game {

void CardList::initialize() {
    List::initialize();
    addEventListener(ControlsEvent::START_HOLD, this,
                     [this](Event& event) { CardTip::show(event.data, _tipsPosition); });
    addEventListener(ControlsEvent::END_HOLD, this, [] { CardTip::close(); });
}

}
