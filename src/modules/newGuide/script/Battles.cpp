/*
 * Supplies the cues, frames and actions with which script steps follow a battle. Nearly all of
 * them look the battle's view up when they are asked, not when the step is built, because a view
 * exists only during a battle. Frames yield an empty place while their target is missing or unfit,
 * and cues with a step number let one step branch by outcome.
 */
#include "modules/newGuide/script/Battles.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "data/BattleInfoData.h"
#include "modules/battle/field/BattleCardTip.h"
#include "modules/map/MapModule.h"
#include "modules/newGuide/NewGuideModule.h"

namespace game::script {

namespace {

/// There is none between battles.
BattleView* screen() {
    return static_cast<BattleView*>(ModuleManager::getViewByName(BattleModule::NAME));
}

BattleFormation* field() {
    return screen() ? screen()->formation().get() : nullptr;
}

BattleCard* cardOfHand(std::size_t index) {
    return screen() && screen()->cardList() ? screen()->cardList()->getCardByIndex(index) : nullptr;
}

// The comparison runs when the event arrives, and only the pointer to the expected text is kept
// until then, so pass a string literal.
Cue finished(const char* result, int next) {
    Cue cue = on(battleModule, "BattleFinish", next, [result](const Value& data) { return data.toText() == result; });
    // on() takes the screen from its source, here the module. The battle's view is named instead,
    // so that its leaving the stage is what counts.
    cue.screen = screen;
    cue.isEndOfBattle = true;
    return cue;
}

}

EventDispatcher* battleModule() {
    return ModuleManager::registerModule<BattleModule>();
}

// Taking this hold requires a battle on screen. Releasing it does not, since the battle may have
// ended in the meantime.
const Hold pausedBattle{[] { screen()->setStopping(true); },
                        [] {
                            if (!screen())
                                return;
                            screen()->setStopping(false);
                            screen()->onDoAction();
                        }};

const Hold unitTip{[] { view<NewGuideModule>()->showCloseCardTip(text("guide-close-tip")); },
                   [] { view<NewGuideModule>()->hideCloseCardTip(); }};

std::vector<Cue> battleBegins() {
    // A start leads to the step's own next; both a failed fight and a refused request take the way
    // out.
    return {on(battleModule, "BattleStart"), on(model<MapModule>, "fightNpcFail", WAY_OUT), refused(model<MapModule>)};
}

Cue inBattle(const char* event, int next) {
    return on(screen, event, next);
}

Cue ownTurn() {
    Cue cue = inBattle("OwnRound");
    // Covers a turn that began before the step started to listen and whose event is therefore
    // already past.
    cue.hasHappened = [] { return model<BattleModule>()->isOwnRound; };
    return cue;
}

bool isWaitingForFirstTurn() {
    return BattleInfoData::current().isInBattle && !screen()->isStopping() && model<BattleModule>()->curRound == 0;
}

void closeGraveyard() {
    if (screen())
        CustomPopUpManager::removePopUpsOf(screen());
}

Cue battleOver() {
    Cue cue = inBattle("ShowReward");
    cue.isEndOfBattle = true;
    return cue;
}

Cue won(int next) {
    return finished("win", next);
}

Cue lost(int next) {
    return finished("lose", next);
}

Frame handCard(std::size_t index) {
    const auto card = [index] {
        // A card that cannot be played counts as missing, so the frame appears only once the card
        // becomes playable.
        BattleCard* const found = cardOfHand(index);
        return found && found->isPlayable() ? found : nullptr;
    };
    return {.place = card, .shade = 0};
}

// Card and cell are looked up at each call, so the slide follows the current layout. Call it only
// while a battle is on screen and the hand has a card at this index.
std::function<Slide()> toCell(std::size_t index, int row, int column) {
    return [=]() -> Slide {
        const BattleCard& card = *cardOfHand(index);
        return {card.data(), card.localToGlobal({0, 0}), field()->getDropPos(row, column)};
    };
}

Cue cardPickedUp() {
    return on(field, "ShowDropGrid");
}

Frame cell(int row, int column) {
    return {.place = [=] { return field() ? field()->getDropGrid(row, column) : nullptr; }};
}

// The two outcomes lead to different steps: a new unit to `placed`, a hidden grid to `letGo`. A 0
// for either stands for the step's own next.
std::vector<Cue> cardPlaced(int placed, int letGo) {
    return {on(field, "AddRole", placed), on(field, "HideDropGrid", letGo)};
}

std::vector<Cue> cardJoins(int refusal) {
    return {inBattle("JoinAction"), refused(model<BattleModule>, refusal)};
}

Frame unit(int card) {
    // Centres the cell on the unit's origin: with a cell of 100 by 80 it reaches from -50 to 50
    // across and from -40 to 40 down. The area is the cell's, whatever the size of the unit's
    // picture.
    constexpr Rectangle cellAroundUnit{-FieldCell::WIDTH / 2, -FieldCell::HEIGHT / 2, FieldCell::WIDTH,
                                       FieldCell::HEIGHT};
    return {.place = [=]() -> Place { return {field() ? field()->getAnimationByID(card) : nullptr, cellAroundUnit}; }};
}

Cue unitTipShown() {
    return shown([]() -> DisplayObject* { return &BattleCardTip::instance(); });
}

Cue unitTipClosed() {
    return gone([]() -> DisplayObject* { return &BattleCardTip::instance(); });
}

void closeUnitTip() {
    BattleCardTip::instance().close();
}

Step fightOn(int number, int report) {
    const auto endOfTurn = []() -> DisplayObject* {
        // The view is tested first because the later conditions read its card list. The hint needs
        // the player's own turn, an unlocked hand and no card reported by isHasCold(); when one of
        // these fails, the place is empty and the hint has nothing to point at.
        const bool isIdle = screen() && model<BattleModule>()->isOwnRound && !screen()->cardList()->isLock() &&
                            !screen()->cardList()->isHasCold();
        return isIdle ? &screen()->buttons()->btnEndRound() : nullptr;
    };
    // Only the battle's result ends this step, so it lasts through any number of turns, with the
    // hint coming and going.
    return {.number = number,
            .frame = {.place = endOfTurn, .isOpen = true, .isHint = true},
            .touches = Touches::All,
            .until = {battleOver()},
            .report = report};
}

Frame automaticButton() {
    const auto button = []() -> DisplayObject* {
        CustomButton* const found = screen() ? &screen()->buttons()->btnManualOrAuto() : nullptr;
        // Once the button is selected, the place becomes empty and the frame has no target.
        return found && !found->isSelected() ? found : nullptr;
    };
    return {.place = button, .isOpen = true, .isHint = true};
}

Frame exitButton() {
    return leavingBy(
        [] { return screen() && screen()->finishPanel() ? screen()->finishPanel()->exitButton() : nullptr; });
}

bool placeCard(int row, int column) {
    const BattleCard* const card = cardOfHand(0);
    if (!card)
        return false;
    // guideAddRole() receives only a row and a column, so the card must be selected in the
    // controller beforehand.
    static_cast<BattleController*>(ModuleManager::getControllerByName(BattleModule::NAME))
        ->setSelectedCardData(card->card());
    field()->guideAddRole(row, column);
    return true;
}

}
