/*
 * Shows the ranking as a scrolling list under a line with the player's own place. The rows are
 * bound once to the model's lasting collection, so they follow new answers without this code. The
 * own place does not: "rankListResult" marks the data invalid, and the next draw sets that line
 * anew, from right to left.
 */
#include "modules/arena/ranking/ArenaRoomRankCanvas.h"

#include "engine/lists/LinearLayout.h"
#include "engine/lists/List.h"
#include "modules/arena/ranking/RankBadge.h"
#include "modules/arena/ranking/RoomRankItemRenderer.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double margin = 14;
constexpr double listTop = 86;

}

ArenaRoomRankCanvas::ArenaRoomRankCanvas(const Ref<ArenaRankModel>& ranking) : _ranking(ranking) {
    setSize(RoomRankItemRenderer::WIDTH + 2 * margin, 439);
    _ranking->addEventListener("rankListResult", this, [this] { invalidate(Invalid::Data); });
}

void ArenaRoomRankCanvas::initialize() {
    putPicture(*this, "arena/rank-icon", "modulesUI", margin, 8);
    put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), margin + 48, 15)->setText(text("jifenTitle"));

    _ownTitle = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 17);
    _ownTitle->setText(text("arena_myRank"));
    _ownBadge = put(*this, make<Image>(), 0, 0);
    _ownRank = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 15);

    const auto addHead = [this](const char* key, double x) {
        const auto head = putLabel(*this, {18, 0xD8CFF8}, text(key), margin + x, 60);
        // Measured at once, because the caller needs the width of the points heading to move it.
        head->validate();
        return head;
    };
    addHead("paiming", RoomRankItemRenderer::RANK);
    addHead("wanjia", RoomRankItemRenderer::PLAYER);
    const auto points = addHead("jifen", RoomRankItemRenderer::POINTS_END);
    // Given its right end as x, so it moves left by its own width to end where the points in the
    // rows end.
    points->setX(points->x() - points->width());

    const auto list = putList<RoomRankItemRenderer>(
        *this, make<VerticalLayout>(), {margin, listTop, RoomRankItemRenderer::WIDTH, height() - listTop - 10});
    list->setHorizontalScrollPolicy(ScrollPolicy::Off);
    list->setDataProvider(_ranking->rankListCollection());
}

void ArenaRoomRankCanvas::draw() {
    Canvas::draw();
    if (isInvalid(Invalid::Data))
        showOwnRank();
}

void ArenaRoomRankCanvas::showOwnRank() {
    const Ref<RankListVO>& list = _ranking->rankListData();
    // Who has lost his place in a list keeps the one that he was last told.
    if (list && list->myRank != 0) {
        // 1000 is still written out; 1001 becomes "1000+".
        _ownRank->setText(list->myRank > 1000 ? "1000+" : std::to_string(list->myRank));
        showPicture(*_ownBadge, rankBadge(list->myRank));
    }
    // Hidden until a list with a place has come, since there is no number to stand beside before
    // that.
    _ownTitle->setVisible(!_ownRank->text().empty());
    // The widths read below have to be those of the new text, so both labels are measured first.
    _ownRank->validate();
    _ownTitle->validate();
    // Ends at 442 - 14 - 16 = 412, the same x as the points column: margin 14 plus POINTS_END 398.
    // Badge and title then each stand 8 left of their neighbour, so this order has to stay.
    _ownRank->setX(width() - margin - 16 - _ownRank->width());
    _ownBadge->setPosition(_ownRank->x() - 8 - _ownBadge->width(), 28 - _ownBadge->height() / 2);
    _ownTitle->setX(_ownBadge->x() - 8 - _ownTitle->width());
}

}
