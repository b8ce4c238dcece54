/*
 * Builds a row of name, picture and number once, then refills the two labels whenever the row is
 * given a player.
 */
#include "modules/onlineActivity/RichListItemRenderer.h"

#include "modules/onlineActivity/OnlineActivityRecords.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RichListItemRenderer::initialize() {
    _lblName = putLabel(*this, {20}, "", 0, 2);
    putPicture(*this, "blue-diamond", "scene", 190);
    _lblPoint = putLabel(*this, {20}, "", 226, 2);
}

void RichListItemRenderer::commitData() {
    const auto user = data().as<BlueUserData>();
    if (!user)
        return;
    _lblName->setText(user->userName);
    // The name starts at 0, so a limit of 180 keeps it clear of the picture at 190.
    shrinkToFit(*_lblName, 180);
    _lblPoint->setText(std::to_string(user->bluePoint));
}

}
