/*
 * Lists the forces with the entries that are left and lets the player choose one. setData() keeps
 * the info and restarts the timer for new entries, and draw() fills the labels and the list and
 * scrolls to the last open forces. A tap on an open force asks for consent and then sends
 * "openChallengeWinRequest" with its id. The window also leads to the shop and back to the world
 * map.
 */
#include "modules/skyCity/parts/SkyCitySelectWin.h"

#include "core/ModuleManager.h"
#include "data/FeatureLinks.h"
#include "engine/lists/TiledLayout.h"
#include "modules/skyCity/items/NodeItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr int forcesPerPage = 5;
// From one force to the next. Five of them make the list 780 wide.
constexpr double pitch = 156;

}

void SkyCitySelectWin::initialize() {
    const Ref<Image> title = putPicture(*this, "sky/txt-sky", "modulesUI3");
    title->setPosition(centered(width(), title->width()), 14);
    addForces();
    putPicture(*this, "goddess/line", "modulesUI3", 0, 234)->setWidth(width());
    _freeTries = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 24, 252);
    _sieges = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 230, 252);
    const Ref<CustomButton> shop =
        putButton(*this, CustomButton::BLUE48, text("skyCity_huizhangShop"), {this, &SkyCitySelectWin::openShop});
    shop->setPosition(width() - shop->width() - 20, 243);
    const Ref<CustomButton> closeButton = putCloseButton(*this, {this, &SkyCitySelectWin::close});
    closeButton->setPosition(width() - closeButton->width() - 6, 6);
}

void SkyCitySelectWin::addForces() {
    // The gap is what a cell lacks to the pitch, so that cell and gap together are 156, the step
    // scrollToLastOpen() counts in.
    _forces = putList<NodeItemRenderer>(
        *this, make<TiledRowsLayout>(Point{pitch - NodeItemRenderer::WIDTH, 0}, Align::Center, Paging::Horizontal),
        {10, 66, forcesPerPage * pitch, NodeItemRenderer::CELL_HEIGHT});
    _forces->setScrollBarDisplay(ScrollBarDisplay::None);
    _forces->addEventListener("itemTapped", this, &SkyCitySelectWin::enter);
}

void SkyCitySelectWin::setData(const Ref<SkyInfoData>& info) {
    _info = info;
    // Stops a countdown from earlier info, which would otherwise run on when refresh_time is 0.
    _renewal->reset();
    if (info->refresh_time > 0) {
        // In milliseconds with a second to spare, so as not to ask too early: 60 seconds become
        // 61000.
        _renewal->setDelay((info->refresh_time + 1) * 1000.0);
        _renewal->start();
    }
    invalidate(Invalid::Data);
}

void SkyCitySelectWin::askForTries() {
    // Whoever opens it again asks anyway.
    if (isOnStage())
        dispatchEventWith("getTime", true);
}

void SkyCitySelectWin::draw() {
    BaseAlert::draw();
    if (!isInvalid(Invalid::Data) || !_info)
        return;
    _freeTries->setText(text("mianfei") + std::to_string(_info->free_time));
    _sieges->setText(text("qianggong") + std::to_string(_info->force_time));
    _forces->setDataProvider(make<Collection>(_info->army_info));
    scrollToLastOpen();
}

// Takes the open forces to come first in army_info, so the index of the first closed one is their
// number.
void SkyCitySelectWin::scrollToLastOpen() {
    const auto& forces = _info->army_info;
    const auto firstClosed = std::ranges::find(forces, 0, [](const auto& force) { return force->open; });
    const int open = static_cast<int>(firstClosed - forces.begin());
    // While a closed force follows, one place of the page is kept for it. With 7 of 10 open the
    // list skips 7 - 4 = 3 forces and scrolls to 468; with all 10 open it skips 5 and scrolls to
    // 780. Up to 4 open ones need no scrolling.
    const int placesBefore = firstClosed == forces.end() ? forcesPerPage : forcesPerPage - 1;
    _forces->scrollToPosition(pitch * std::max(0, open - placesBefore), 0, 0.2);
}

void SkyCitySelectWin::enter(const Ref<ArmyInfoData>& force) {
    if (force->open == 0)
        return;
    // The id is copied, so the answer still means the tapped force if new info arrives while the
    // question is open.
    const auto agree = [this, id = force->id] { dispatchEventWith("openChallengeWinRequest", true, id); };
    // Free entries go first: with one free and three paid ones left, the free question appears.
    // The paid question names the cost, and with neither left there is only a notice.
    if (_info->free_time > 0)
        CustomAlert::ask(*this, text("skyCity_freeAlert", skyForceName(force->id)), {this, agree});
    else if (_info->force_time > 0)
        CustomAlert::ask(*this, text("skyCity_stormAlert", _info->force_consume), {this, agree});
    else
        CustomAlert::show(text("skyCity_Alert3"));
}

void SkyCitySelectWin::openShop() {
    // Set before the module opens, so that the wish for the rewards page is already there.
    FeatureLinks::current().rankArenaOpening = FeatureLinks::RankArenaOpening::Rewards;
    ModuleManager::openByName("rankArena");
}

// Closes the sky city first, then sets the map to open on the world at index 0 before opening it.
void SkyCitySelectWin::close() {
    dispatchEventWith("closeEvent");
    FeatureLinks::current().mapOpening = FeatureLinks::MapOpening::World;
    FeatureLinks::current().worldIndex = 0;
    ModuleManager::openByName("map");
}

}
