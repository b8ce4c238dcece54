#include "modules/operatingActivities/arenaGift/ArenaWinsView.h"

#include "core/ModuleManager.h"
#include "ui/controls/Centering.h"

namespace game {

namespace {

constexpr Rectangle frame{40, 4, 640, 462};
/// The strip with the number of victories.
constexpr double stripTop = frame.y + 405;

}

ArenaWinsView::ArenaWinsView(const Arena& arena) : _arena(arena) {
    setVisible(false);
}

void ArenaWinsView::initialize() {
    putPicture(*this, "Activity/man2", "modulesUI5", 658, 10);
    putFrame(*this, frame);
    const Ref<Image> title = putPicture(*this, _arena.title, "modulesUI5", 0, frame.y + 12);
    title->setX(frame.x + centered(frame.width, title->width()));
    _period = put(*this, make<PeriodLabel>(), 0, frame.y + 58);
    const Ref<List> list = createList();
    list->setWidth(frame.width - 40);
    put(*this, list, frame.x + 20, stripTop - list->height() - 6);
    const double detailTop = frame.y + 96;
    _detail = make<DetailText>(Lettering{18, 0xFFFFFF, {.bold = true}},
                               Rectangle{frame.x + 20, detailTop, frame.width - 40, list->y() - detailTop - 4});
    addChild(_detail);

    putPicture(*this, "Activity/red-title", "modulesUI5", frame.x + 12, stripTop)->setWidth(frame.width - 24);
    _wins = putLabel(*this, {20}, "loading...", frame.x + 50, stripTop + 10);
    const Ref<CustomButton> go =
        putButton(*this, CustomButton::RED40, text(_arena.button), {this, &ArenaWinsView::goToArena});
    go->setPosition(frame.x + frame.width - go->width() - 25, stripTop + centered(46, go->height()));
}

void ArenaWinsView::setData(const Ref<ArenaWinsState>& activity) {
    _period->setText(activity->stime + "-" + activity->etime);
    centerAcross(*_period, frame.width, frame.x);
    _detail->setText(activity->detail);
    _wins->setText(text("operatingActivities_todayWin") + std::to_string(activity->daywin) + "/" +
                   std::to_string(activity->max));
    showGifts(activity->reward);
    setVisible(true);
}

void ArenaWinsView::goToArena() {
    ModuleManager::closeAllModule();
    FeatureLinks::current().rankArenaOpening = _arena.opening;
    ModuleManager::openByName("rankArena", false);
}

}
