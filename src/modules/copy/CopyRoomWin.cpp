/*
 * One window serves both dungeon rooms and treasure caves. initialize() builds the parts of both,
 * and draw() shows or hides them when the room's data has changed, then leaves the details to
 * showRoom() or showCave(). The awards and candidates are the model's own collections, so the
 * lists work on the same entries that the model refills.
 */
#include "modules/copy/CopyRoomWin.h"

#include "data/DataManager.h"
#include "engine/lists/TiledLayout.h"
#include "modules/copy/CopyHallCanvas.h"
#include "modules/copy/CopyTreasureItemRender.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

CopyRoomWin::CopyRoomWin(CopyModel& model)
    : CommonRoomWin(model.room(), {.start = "copyRoomStartFightRequest",
                                   .cancelStart = nullptr,
                                   .ready = "copyRoomReadyRequest",
                                   .cancelReady = "copyRoomCancelReadyRequest"}),
      _awards(model.awards()), _invitePanel(make<InvitePartnerCanvas>(model.candidates())) {
    // The panel hears of new candidates straight from the model, without a handler in this window.
    model.addEventListener("invitePlayerListResult", _invitePanel.get(), &InvitePartnerCanvas::refresh);
}

void CopyRoomWin::initialize() {
    CommonRoomWin::initialize();
    _title = putPicture(*this, "title/copy", "modulesUI", 320, 13);
    addCopy();
    // The cave's parts share pictureArea with the dungeon's picture and are added after it, to lie
    // over it.
    addCave();
    put(*this, _invitePanel, sideArea.x, sideArea.y);
    addLines();
}

void CopyRoomWin::addCopy() {
    // Only a first picture: showRoom() and showCave() replace its texture.
    _picture = putPicture(*this, "copy/1001", "modulesUI");
    _picture->setPosition(pictureArea.x, pictureArea.y);
    _picture->setSize(pictureArea.width, pictureArea.height);
    _btnChange =
        putButton(*this, CustomButton::BLUE40, text("huanfuben"), {this, [this] { dispatchEventWith("changeCopy"); }});
    _btnChange->setWidth(100);
    // With a width of 100, an offset of 110 leaves 10 between the button and the picture's right
    // edge.
    _btnChange->setPosition(pictureArea.x + pictureArea.width - 110, pictureArea.y + 10);
}

void CopyRoomWin::addCave() {
    _cave = put(*this, make<Container>(), pictureArea.x, pictureArea.y);
    _badge = putPicture(*_cave, "cangbaotu/star1", "modulesUI3", 16, 46);
    // A dark strip behind the tip, 6 from the picture's edge on either side. It is half
    // transparent and takes no touches.
    const auto ground = put(*_cave, make<Quad>(pictureArea.width - 12, 30, 0x000000), 6, 6);
    ground->setAlpha(0.55);
    ground->setTouchable(false);
    const auto tip = put(*_cave, make<CustomLabel>(CustomLabel::FONT18), 0, 10);
    tip->setText(text("copy_xunbaoTip"));
    centerAcross(*tip, pictureArea.width);

    // The list belongs to the window and not to _cave, because draw() keeps it visible in later
    // rooms, where _cave is hidden. Its width of 366 and the offset of 372 leave 6 at the right
    // edge, as at the bottom.
    _awardList = putList<CopyTreasureItemRender>(
        *this, make<TiledRowsLayout>(1, Align::End),
        {pictureArea.x + pictureArea.width - 372,
         pictureArea.y + pictureArea.height - CopyTreasureItemRender::HEIGHT - 6, 366, CopyTreasureItemRender::HEIGHT});
    _awardList->setDataProvider(_awards);
    // Stays hidden until draw() meets the first cave.
    _awardList->setVisible(false);
}

void CopyRoomWin::addLines() {
    const auto addLabel = [this](double y) {
        return put(*this, make<CustomLabel>(CustomLabel::FONT20), pictureArea.x + 70, y);
    };
    addLabel(522)->setText(text("copy_ewaijiangli"));
    _visits = addLabel(548);
    _reset = addLabel(574);
    _reset->setText(text("copy_countclear"));
    // The x of 0 is provisional; showRoom() centres the label once its text is known.
    _roomId = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 584);
}

void CopyRoomWin::draw() {
    CommonRoomWin::draw();
    // The parts depend only on the room's data, so drawing for another reason leaves them alone.
    if (!isInvalid(Invalid::Data))
        return;
    const RoomSmallJingVO& room = *_room->data();
    const bool isCave = _room->isCave();
    showPicture(*_title, getTexture(isCave ? "title/cangbaodong" : "title/copy", "modulesUI"));
    // Centred after the picture has been chosen, as the two titles may differ in width.
    _title->setX(centered(width(), _title->width()));
    _btnChange->setVisible(!isCave && room.isOwner);
    _cave->setVisible(isCave);
    // Once the player has been in a cave, later rooms show what the server gives there, too.
    _awardList->setVisible(_awardList->isVisible() || isCave);
    for (const Ref<CustomLabel>& line : {_visits, _reset, _roomId})
        line->setVisible(!isCave);
    if (isCave)
        showCave(room);
    else
        showRoom(room);
}

// A dungeon that is not in the table leaves the previous picture, and without an own entry the
// line about visits keeps its text.
void CopyRoomWin::showRoom(const RoomSmallJingVO& room) {
    if (const Ref<CopyData> copy = DataManager::tables.copyMap.find(room.copyId))
        _picture->setTexture(getTexture("copy/" + copy->iconId, "modulesUI"));
    // The day's limit and the free runs are counted apart. With a limit of 8, 5 runs show 1 left,
    // 7 show 0, and 8 show that the day is used up.
    if (const Ref<RoomSmallUnitVO> own = _room->ownEntry())
        _visits->setText(own->curActiveNum < own->maxActiveNum ? CopyHallCanvas::visitsText(own->curActiveNum)
                                                               : text("copy_jinrifubencishuyiyongwan"));
    _roomId->setText(text("fangjian") + std::to_string(room.roomId));
    centerAcross(*_roomId, width());
}

// Caves are looked up in treasureMap, not in copyMap. For an unknown one the badge is given no
// texture.
void CopyRoomWin::showCave(const RoomSmallJingVO& room) {
    _picture->setTexture(getTexture("cangbaotu/title-bg", "modulesUI3"));
    const Ref<CopyData> cave = DataManager::tables.treasureMap.find(room.copyId);
    showPicture(*_badge, cave ? getTexture("cangbaotu/" + cave->iconId, "modulesUI3") : nullptr);
}

}
