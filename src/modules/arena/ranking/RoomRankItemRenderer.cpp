/*
 * Shows one player as rank, badge, class flag, name and points. The parts are made once and
 * refilled whenever the row gets another player; a row without one keeps its old contents.
 */
#include "modules/arena/ranking/RoomRankItemRenderer.h"

#include "modules/arena/ranking/ArenaRankModel.h"
#include "modules/arena/ranking/RankBadge.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RoomRankItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    _rank = put(*this, make<CustomLabel>(CustomLabel::FONT20), RANK, 8);
    _badge = putPicture(*this, "arena/a", "modulesUI");
    _flag = put(*this, make<Image>(), 0, 0);
    _name = put(*this, make<CustomLabel>(CustomLabel::FONT20), PLAYER, 8);
    _points = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 8);
}

void RoomRankItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto player = data().as<RankUnitVO>();
    if (!player)
        return;
    _rank->setText(std::to_string(player->rank));
    showPicture(*_badge, rankBadge(player->rank));
    centerIn(*_badge, {54, 0, 34, HEIGHT});
    showPicture(*_flag, classFlag(player->careerId));
    centerIn(*_flag, {90, 0, 36, HEIGHT});
    _points->setText(std::to_string(player->point1v1));
    // The new width is needed to set the points flush right.
    _points->validate();
    _points->setX(POINTS_END - _points->width());
    _name->setText(player->userName);
    // The name gets what the points leave, so it comes last: points 40 wide begin at 358, which
    // leaves 358 - 8 - 130 = 220.
    shrinkToFit(*_name, _points->x() - 8 - PLAYER);
}

}
