/*
 * Draws one entry of a list as a button face that is only there to be seen. The constructor of the
 * renderer fixes its size, initialize() builds the face once, and commitData() refills its label.
 */
#include "modules/rank/RankBtnItemRenderer.h"

#include "core/ResourceManager.h"
#include "modules/rank/RankRecords.h"

namespace game {

void RankBtnItemRenderer::initialize() {
    _face = make<CustomButton>();
    _face->setSkin(getTexture("huodong/button-default-skin", "scene"));
    _face->setSkin(getTexture("huodong/button-down-skin", "scene"), ButtonState::SelectedUp);
    _face->setFormat(textFormat(24, 0xFFFFFF, {.bold = true}));
    // The face takes no touches itself, so that a tap counts for the list entry and not for a
    // button inside it.
    _face->setTouchable(false);
    addChild(_face);
}

void RankBtnItemRenderer::commitData() {
    const auto ranking = data().as<WorldRankingVO>();
    // An entry without data gets an empty label, so a reused cell does not keep an old name.
    _face->setLabel(ranking ? ranking->item_name : "");
}

}
