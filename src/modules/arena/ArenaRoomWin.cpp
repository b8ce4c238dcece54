/*
 * Shows the arena's room: a picture with the opening hours, a cover that counts the seconds of a
 * search, the player's progress and points, and the way to the rewards. Room and ranking data
 * reach the labels through draw whenever the data is invalid. The search counter goes its own way,
 * from startMatching through a timer to showMatching, and ends with stopMatching.
 */
#include "modules/arena/ArenaRoomWin.h"

#include "core/Translators.h"
#include "core/UpdateManager.h"
#include "data/FeatureLinks.h"
#include "modules/arena/ranking/ArenaRoomRankCanvas.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// The number of the arena that is always open.
constexpr std::int32_t withoutHours = 1;
/// Of the picture.
constexpr double frame = 6;

}

ArenaRoomWin::ArenaRoomWin(ArenaModel& model)
    : CommonRoomWin(model.room(),
                    {.start = "arenaRoomStartMatchingRequest",
                     .cancelStart = "arenaRoomCancelMatchingRequest",
                     .ready = "arenaRoomReadyRequest",
                     .cancelReady = "arenaRoomCancelReadyRequest"},
                    "encounter"),
      _ranking(model.ranking) {
    // The points come from the ranking and not from the room, so a new list has to cause a redraw
    // too.
    _ranking->addEventListener("rankListResult", this, [this] { invalidate(Invalid::Data); });
}

void ArenaRoomWin::initialize() {
    CommonRoomWin::initialize();
    addPicture();
    addLines();
    put(*this, make<ArenaRoomRankCanvas>(_ranking), sideArea.x, sideArea.y);
    _btnReward = putButton(*this, CustomButton::BLUE80, text("arena_jifenjiangli"),
                           {this, [this] { dispatchEventWith("rankAward", true); }});
    _btnReward->setIcon(getTexture("arena/reward-icon", "modulesUI"));
    _btnReward->setGap(4);
    _btnReward->setPadding({0, 12, 0, 4});
    _btnReward->setSize(180, 70);
    _btnReward->setPosition(_btnAction->x() - 190, _btnAction->y());
}

void ArenaRoomWin::addPicture() {
    const auto picture = putPicture(*this, "arena/background", "modulesUI2", pictureArea.x, pictureArea.y);
    picture->setSize(pictureArea.width, pictureArea.height);

    constexpr double hoursHeight = 68;
    // The strip takes the lowest 68 of the picture; its dark ground is 62 high and 6 narrower on
    // either side, which leaves the picture's frame uncovered.
    _hours = put(*this, make<Container>(), pictureArea.x, pictureArea.y + pictureArea.height - hoursHeight);
    const auto ground =
        put(*_hours, make<Quad>(pictureArea.width - 2 * frame, hoursHeight - frame, 0x000000), frame, 0);
    ground->setAlpha(0.5);
    const auto caption = putPicture(*_hours, "jingji/txt-time2", "scene", 0, 2);
    caption->setX(centered(pictureArea.width, caption->width()));
    _hoursText = put(*_hours, make<CustomLabel>(CustomLabel::FONT20_BOLD), 0, 34);

    // The cover reaches from below the upper frame exactly to the top of the hours, hence the
    // height less both.
    const double openHeight = pictureArea.height - hoursHeight - frame;
    _matching = put(*this, make<Container>(), pictureArea.x + frame, pictureArea.y + frame);
    put(*_matching, make<Quad>(pictureArea.width - 2 * frame, openHeight, 0x000000), 0, 0)->setAlpha(0.7);
    _matchingTime = put(*_matching, make<CustomLabel>(CustomLabel::FONT48_BOLD), 0, openHeight / 2 - 28);
    // Hides the cover while no seconds are counted, or shows the count if a search began before
    // the window was built.
    showMatching();
}

void ArenaRoomWin::addLines() {
    _progress = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), pictureArea.x + 74, 528);
    _progress->setTextFormat(textFormat(20));
    _points = put(*this, make<CustomLabel>(CustomLabel::FONT20), pictureArea.x + 74, 566);
}

void ArenaRoomWin::onAddedToStage() {
    CommonRoomWin::onAddedToStage();
    // Read anew each time the window comes on stage; while it holds, both the action and the
    // reward button are off.
    const bool isForRewards = FeatureLinks::current().isArenaOpeningRewards;
    _btnAction->setEnabled(!isForRewards);
    _btnReward->setEnabled(!isForRewards);
}

void ArenaRoomWin::draw() {
    CommonRoomWin::draw();
    if (!isInvalid(Invalid::Data))
        return;
    showHours(*_room->data());
    // With no entry for the player, or no ranking yet, the line concerned keeps its last text.
    if (const Ref<RoomSmallUnitVO> own = _room->ownEntry())
        showProgress(*own);
    if (const Ref<RankListVO>& list = _ranking->rankListData())
        _points->setText(text("arena_my1V1point") + std::to_string(list->myScore));
}

void ArenaRoomWin::showHours(const RoomSmallJingVO& room) {
    // Arena 1 has no hours to tell, so the whole strip disappears for it.
    _hours->setVisible(room.copyId != withoutHours);
    _hoursText->setText(room.starttime + " - " + room.enttime);
    centerAcross(*_hoursText, pictureArea.width);
}

void ArenaRoomWin::showProgress(const RoomSmallUnitVO& own) {
    // Zero here means that nothing is left to count, and one closing message replaces all three
    // numbers.
    if (own.curActiveNum == 0)
        return _progress->setText(text("arena_jingjiFinish_tip"));
    const auto coloured = [](std::int32_t number, std::uint32_t color) {
        return HtmlTranslator::toFormat(std::to_string(number), color);
    };
    _progress->setText(text("arena_jifenjiangli_text1") + coloured(own.curActiveNum, 0xFF9600) + ' ' +
                       text("arena_jifenjiangli_text2") + ' ' + coloured(own.curJingNum, 0xFFFF00) + "#!G# " +
                       coloured(own.maxJingNum, 0xFFFF00) + "#!M#");
}

void ArenaRoomWin::startMatching() {
    // Starting does not reset the count; stopMatching does, so a second search begins at zero only
    // if the first was stopped.
    UpdateManager::instance().addTimerHandler({this, &ArenaRoomWin::tick});
    showMatching();
}

void ArenaRoomWin::stopMatching() {
    // The handler must be named by the same object and method as in startMatching, or the timer
    // would go on calling tick.
    UpdateManager::instance().removeTimerHandler({this, &ArenaRoomWin::tick});
    _secondsMatching = 0;
    showMatching();
}

void ArenaRoomWin::tick() {
    // The step is what the timer reports, not a fixed one for each call.
    _secondsMatching += Timer::tickCount();
    showMatching();
}

void ArenaRoomWin::showMatching() {
    // The search may start or stop before initialize has made the cover; only the count matters
    // then.
    if (!_matching)
        return;
    // The cover appears with the first counted second, not at the start of the search.
    _matching->setVisible(_secondsMatching > 0);
    _matchingTime->setText(std::to_string(_secondsMatching));
    // Centred again after every change, since the text grows wider, as from 9 to 10. The width is
    // the cover's, which is the picture's less both frames.
    centerAcross(*_matchingTime, pictureArea.width - 2 * frame);
}

}
