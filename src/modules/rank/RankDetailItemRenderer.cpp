/*
 * Fills one row of a leaderboard from values that are known only by their position. The same
 * positions hold either one player with two results or two players, so commitData() first decides
 * which it is and then places the parts from left to right. placePlayer() returns where the next
 * part may begin, which keeps long names from running into what follows.
 */
#include "modules/rank/RankDetailItemRenderer.h"

#include "engine/text/Utf.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double gap = 6;

}

RankDetailItemRenderer::RankDetailItemRenderer() {
    setSize(rowWidth, 50);
    setQuickHitArea(false);
}

void RankDetailItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    const auto addLabel = [this] { return put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 13); };
    const auto addFlag = [this] { return put(*this, make<Image>(), 0, 7); };
    _rank = addLabel();
    _flag = addFlag();
    _name = addLabel();
    _secondFlag = addFlag();
    _secondName = addLabel();
    _third = put(*this, make<SlidingLabel>(), 0, 13);
    _fourth = addLabel();
}

void RankDetailItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto row = data().as<RankRowVO>();
    if (!row)
        return;
    const Value& values = row->values;
    _flag->setTexture(classFlag(values[1].toInt()));
    _secondFlag->setTexture(classFlag(values[3].toInt()));
    // A row is a pair only if value 3 yields a flag, the place is not a number from 1 to 10, and
    // value 4 is no number.
    const std::int32_t rank = values[0].toInt();
    // A level may look like a class, but a second player has a name.
    const bool isPair = _secondFlag->texture() && (rank < 1 || rank > 10) && !values[4].isNumber();

    const std::string place = values[0].toText();
    const bool isLongPlace = utf::length16(place) > 3;
    // A place of up to three characters is centred in the first 80, and the player starts at 84. A
    // longer text starts at 8 and may be 108 wide before a pair at 118, or 225 before a single
    // player at 235.
    const double playerLeft = !isLongPlace ? 84 : isPair ? 118 : 235;
    _rank->setText(place);
    shrinkToFit(*_rank, playerLeft - 10);
    _rank->setX(isLongPlace ? 8 : centered(80, _rank->width()));

    _name->setText(values[2].toText());
    _secondName->setText(isPair ? values[4].toText() : "");
    _secondFlag->setVisible(isPair);
    // The place returned already holds one gap, so a second player starts 6 + 12 = 18 after the
    // first name.
    const double x = placePlayer(*_flag, *_name, playerLeft, 190);
    if (isPair)
        placePlayer(*_secondFlag, *_secondName, x + 2 * gap, 190);

    const std::string third = isPair ? "" : values[3].toText();
    const bool isLong = utf::length16(third) >= 10;
    // The third column has a fixed start but gives way to a long name. A text of ten characters or
    // more starting at 390 gets min(300, 570 - 390) = 180 of room.
    const double thirdLeft = std::max(row->item_id == WorldRankingVO::LongTexts ? 280.0 : isLong ? 390.0 : 405.0, x);
    _third->setX(thirdLeft);
    _third->setText(third, std::min(isLong ? 300.0 : 125.0, 570 - thirdLeft), !isLong);
    // In a pair this value is the second player's name, so the last column stays empty.
    _fourth->setText(isPair ? "" : RankRowVO::formatLast(values[4], row->item_id));
    centerAcross(*_fourth, 100, 555);
}

double RankDetailItemRenderer::placePlayer(Image& flag, CustomLabel& name, double x, double room) {
    flag.setX(x);
    name.setX(flag.texture() ? x + flag.width() + gap : x);
    shrinkToFit(name, room);
    // Centred only after shrinking, since the scale changes the name's height.
    name.setY(centered(height(), name.height() * name.scaleY()));
    return name.x() + name.width() * name.scaleX() + gap;
}

}
