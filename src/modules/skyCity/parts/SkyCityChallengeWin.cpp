/*
 * Shows the force under way and turns what the player does into request events. setData() keeps
 * the force and draw() fills the labels, the bar and the floor list from it, then moves the list
 * to the open floor. A tap on a floor leads to a fight if a revive is left, else to the ticket
 * popup. That popup stays open until addTicket() closes it and starts the fight on the remembered
 * floor.
 */
#include "modules/skyCity/parts/SkyCityChallengeWin.h"

#include "core/CustomPopUpManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/skyCity/items/ChallengeItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/PictureButton.h"
#include "ui/loading/Scenery.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double floorGap = 10;
// 235 + 10 = 245 from one floor to the next, so the list's height of 490 spans two of them.
constexpr double floorPitch = ChallengeItemRenderer::HEIGHT + floorGap;
constexpr double panelHeight = 55;

}

// The two popups live as long as this window and are shown again and again, so they are listened
// to once, here. Their listeners read _force when they run and thus need setData() to have come
// before.
SkyCityChallengeWin::SkyCityChallengeWin() {
    _ticket->addEventListener("buyTicket", this, [this] {
        // One that was paid for may have arrived meanwhile.
        if (_force->hasRevive())
            return addTicket();
        dispatchEventWith("buyTicketRequest", true, _force->force_id);
    });
    _raids->addEventListener("raidsRequest", this,
                             [this] { dispatchEventWith("raidsRequest", true, _force->force_id); });
}

void SkyCityChallengeWin::initialize() {
    putScenery(*this, "scene-3112", {0, 0, width(), height()});
    // The floors come first, because the panels and the home button take their positions from
    // _floors.
    addFloors();
    addForce();
    addMastery();
    const auto home = put(*this, make<PictureButton>(getTexture("map/huicheng", "modulesUI")), 0, 0);
    home->setPosition(_floors->x() + _floors->width() - home->width(), height() - home->height() - 10);
    home->setName("back");
    home->addEventListener("triggered", this, &SkyCityChallengeWin::leave);
}

void SkyCityChallengeWin::addFloors() {
    _floors = putList<ChallengeItemRenderer>(*this, make<VerticalLayout>(floorGap),
                                             {centered(width(), ChallengeItemRenderer::WIDTH),
                                              centered(height(), 490) - 40, ChallengeItemRenderer::WIDTH, 490});
    _floors->setScrollBarDisplay(ScrollBarDisplay::None);
    _floors->addEventListener("GoChallenge", this, &SkyCityChallengeWin::challenge);
    addArrow(_floors->y() - 18, -1);
    addArrow(_floors->y() + _floors->height() + 18, 1);
}

void SkyCityChallengeWin::addArrow(double y, int direction) {
    const auto arrow = put(*this, make<PictureButton>(getTexture("arrow-left", "scene")), width() / 2, y);
    // With the pivot in the middle the arrow turns in place. 1.6 is about a quarter turn in
    // radians, so one picture serves both directions.
    arrow->setPivot(arrow->width() / 2, arrow->height() / 2);
    arrow->setRotation(-1.6 * direction);
    const auto scroll = [this, direction] {
        // One tap moves by one floor. With a maximum of 480, going up from there leads to 235 and
        // then to 0, since -10 is clamped.
        const double position = _floors->verticalScrollPosition() + direction * floorPitch;
        _floors->scrollToPosition(0, std::clamp(position, 0.0, _floors->maxVerticalScrollPosition()), 0.2);
    };
    arrow->addEventListener("triggered", this, scroll);
}

void SkyCityChallengeWin::addForce() {
    const auto panel = put(*this, make<Panel>(), {_floors->x(), height() - panelHeight - 22, 412, panelHeight});
    _name = put(*panel, make<CustomLabel>(CustomLabel::FONT32), 16, 8);
    _revives = put(*panel, make<CustomLabel>(CustomLabel::FONT24), 0, 12);
}

void SkyCityChallengeWin::addMastery() {
    const auto panel = put(*this, make<Panel>(), {_floors->x() + 420, height() - panelHeight - 22, 419, panelHeight});
    putLabel(*panel, {16}, text("skyCity_skilled"), 12, 4);
    _mastery = put(*panel, make<ProgressBar>(), 10, 24);
    _mastery->setSize(170, 25);
    // On the bar's gold nobody could read it.
    _masteryText = putLabel(*panel, {16, 0xFFD65C, {.align = TextAlign::Right}}, {}, 10, 4, 168);
    const auto addButton = [&](const char* style, const char* label, double x, Callback<> onTap) {
        const Ref<CustomButton> button = putButton(*panel, style, text(label), x, 4, std::move(onTap));
        button->setWidth(110);
    };
    addButton(CustomButton::RED48, "skyCity_raids", 188, {this, &SkyCityChallengeWin::raid});
    addButton(CustomButton::BLUE48, "skyCity_overBtn", 302, {this, &SkyCityChallengeWin::end});
}

// The force is kept by reference and drawn later, so this may be called before the parts exist.
void SkyCityChallengeWin::setData(const Ref<SkyForceData>& force) {
    _force = force;
    invalidate(Invalid::Data);
}

void SkyCityChallengeWin::draw() {
    if (!isInvalid(Invalid::Data) || !_force)
        return;
    _name->setText(skyForceName(_force->force_id));
    _revives->setText(text("skyCity_revive") + std::to_string(_force->reborn_time));
    _revives->validate();
    // 412 is the width of the panel from addForce(), and 16 its margin; they must change together.
    _revives->setX(412 - 16 - _revives->width());
    // The bar takes a fraction: a mastery of 45 becomes 0.45.
    _mastery->setValue(_force->force_exp / 100.0);
    _masteryText->setText(std::to_string(_force->force_exp) + "%");
    // The list gets a new collection with each drawing, so its position is put back. It then stays
    // where the player left it unless scrollToOpenFloor() moves it.
    const double position = _floors->verticalScrollPosition();
    _floors->setDataProvider(make<Collection>(_force->levelInfo()));
    _floors->setVerticalScrollPosition(position);
    scrollToOpenFloor();
}

// Brings the open floor into view: gliding on the first climb, at once later. If no floor is open,
// the list stays where it is.
void SkyCityChallengeWin::scrollToOpenFloor() {
    const auto& floors = _force->force_list;
    const auto open = std::ranges::find(floors, SkyFloorData::Open, [](const auto& floor) { return floor->proc_flag; });
    if (open == floors.end())
        return;
    const auto below = static_cast<double>(open - floors.begin());
    // force_list starts at the bottom but the list at the top, so the way is measured up from the
    // lower end. Four floors are 970 high, which leaves a maximum of 480: the lowest floor is at
    // 480, the second at 235, and the third, at -10, becomes 0.
    const double position = std::max(0.0, _floors->maxVerticalScrollPosition() - floorPitch * below);
    if (_isFirstClimb)
        _floors->scrollToPosition(0, position, 0.2);
    else if (open + 1 != floors.end())
        _floors->setVerticalScrollPosition(position);
}

// What the player does

void SkyCityChallengeWin::challenge(const Ref<SkyLevelData>& floor) {
    // Remembered because the fight may start only after a revive was bought, when the tapped floor
    // is no longer at hand.
    _floor = floor->id;
    if (_force->hasRevive())
        return dispatchEventWith("openFightRequest", true, _floor);
    CustomPopUpManager::addDimmed(_ticket, this);
    _ticket->setData(_force->reborn_consume);
}

// Reached from the ticket's listener, if a revive has turned up, and from outside after a
// purchase. With the popup closed, it asks for the new state instead of fighting.
void SkyCityChallengeWin::addTicket() {
    // Whoever has closed the question wants to fight later, and not to pay again then.
    if (!CustomPopUpManager::isPopUp(_ticket.get()))
        return dispatchEventWith("getTime", true);
    CustomPopUpManager::removePopUp(_ticket.get());
    dispatchEventWith("openFightRequest", true, _floor);
}

void SkyCityChallengeWin::raid() {
    constexpr int mastered = 100;
    if (_force->force_exp < mastered)
        return dispatchEventWith("raidsRequest", true, _force->force_id);
    // Consent comes back as the popup's event, and the listener from the constructor adds the
    // force's id.
    _raids->setGold(_force->raids_consume);
    CustomPopUpManager::addDimmed(_raids, this);
}

// Nothing is sent until the player confirms.
void SkyCityChallengeWin::end() {
    CustomAlert::ask(*this, text("skyCity_overAlert"),
                     {this, [this] { dispatchEventWith("overChallengeRequest", true); }});
}

void SkyCityChallengeWin::leave() {
    CustomAlert::show(text("skyCity_huichengAlert"));
    // Whoever comes back finds the list in place without the glide.
    _isFirstClimb = false;
    dispatchEventWith("closeEvent");
}

}
