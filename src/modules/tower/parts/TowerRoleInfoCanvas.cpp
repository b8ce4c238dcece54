/*
 * Shows the player's deck, tokens, tickets and free attempts, and decides how a fight may begin.
 * The deck comes from the card set module and is updated by that module's events, while the rest
 * is read from the tower's model in `draw`. `begin` checks the means and, where needed, asks, and
 * `fight` sends the bubbling event that the controller turns into a battle.
 */
#include "modules/tower/parts/TowerRoleInfoCanvas.h"

#include "core/ModuleManager.h"
#include "engine/base/Strings.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/cardSet/EditorCardSetKitListPopup.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

// The left edges of the three columns: deck, climb and the button that begins.
constexpr double deckLeft = 24;
constexpr double climbLeft = 345;
constexpr double beginLeft = 670;
/// Where the values end that begin in the first column.
constexpr double deckRight = climbLeft - 20;

}

void TowerRoleInfoCanvas::initialize() {
    put(*this, make<Panel>(), {0, 0, width(), height()});

    _deck = addLine("paizuming", deckLeft, 24);
    _rating = addLine("paizhanli", deckLeft, 62);
    addButton(CustomButton::BLUE48, "genghuan", deckLeft, 124,
              {this, [] { EditorCardSetKitListPopup::instance().open(); }});

    _tokens = addLine("tabi", climbLeft, 24);
    _tickets = addLine("menpiao", climbLeft, 62);
    addButton(CustomButton::BLUE48, "maipiao", climbLeft, 124,
              {this, [this] { dispatchEventWith("buyTicketRequest", true); }});

    _btnBegin = addButton(CustomButton::RED80, "kaizhan", beginLeft, 66, {this, &TowerRoleInfoCanvas::begin});
    _attempts = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 26);

    // The deck belongs to another module, so that module is registered here to reach its model.
    Model* const decks = ModuleManager::registerModule<CardSetModule>()->model();
    for (const char* change : {"UpdateKitInfo", "UpdateKitList"})
        decks->addEventListener(change, this, &TowerRoleInfoCanvas::showDeck);
    // The two events tell of later changes, so the deck that is already chosen is shown by hand.
    showDeck();
}

// Validating the caption makes its width known, so the value can start 8 behind it in whatever
// language the caption is. The value's label is returned, still without text.
Ref<CustomLabel> TowerRoleInfoCanvas::addLine(const char* caption, double x, double y) {
    const auto label = putLabel(*this, {20, 0xE8CF9A}, text(caption), x, y);
    label->validate();
    return put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), x + label->width() + 8, y);
}

Ref<CustomButton> TowerRoleInfoCanvas::addButton(const char* style, const char* caption, double x, double y,
                                                 Callback<> onTap) {
    const Ref<CustomButton> button = putButton(*this, style, text(caption), std::move(onTap));
    button->setWidth(200);
    button->setPosition(x, y);
    return button;
}

void TowerRoleInfoCanvas::showDeck() {
    const Ref<CardSetKitData> deck = EditorCardSetKitListPopup::instance().currentKit();
    // Without a current deck both labels keep what they show.
    if (!deck)
        return;
    _deck->setText(deck->kit_name);
    // The name may reach as far as 345 - 20 = 325. The label's own start is taken off, as it
    // depends on the caption's width.
    shrinkToFit(*_deck, deckRight - _deck->x());
    _rating->setText(std::to_string(deck->battle_num));
}

void TowerRoleInfoCanvas::draw() {
    const TowerBattleInfoData& climb = _model.babelTowerInfoVO();
    // Until the state is known, tokens and tickets stay blank instead of showing zeros.
    if (climb.isKnown()) {
        _tokens->setText(std::to_string(climb.btc_money));
        _tickets->setText(std::to_string(climb.challenge_ticket));
    }
    // Before the state is known, one attempt is shown. Afterwards the text for no free entry
    // appears when the attempts are used up and the climb has ended. In a climb that goes on with
    // `free_num` 0, the count 0 is shown, and the fight still begins without a ticket.
    const int attempts = climb.isKnown() ? climb.free_num : 1;
    _attempts->setText(climb.isKnown() && !climb.hasFreeEntry()
                           ? text("tower_nofree")
                           : text("tower_freeNum") + joinWords({std::to_string(attempts), text("tower_ci")}));
    // Centred over the button, so the button's width must already be set.
    centerAcross(*_attempts, _btnBegin->width(), beginLeft);
    _btnBegin->setEnabled(climb.is_top != 1);
}

// A free attempt or a running climb leads straight into the fight. Otherwise a ticket is needed:
// with none a message appears, and with at least one the player is asked first.
void TowerRoleInfoCanvas::begin() {
    const TowerBattleInfoData& climb = _model.babelTowerInfoVO();
    if (climb.hasFreeEntry())
        return fight();
    if (climb.challenge_ticket <= 0)
        return void(CustomAlert::show(text("tower_alert3")));
    CustomAlert::ask(*this, text("tower_alert2"), {this, &TowerRoleInfoCanvas::fight});
}

// The floor is read at the moment of sending, after any question was answered, so it is the
// model's latest.
void TowerRoleInfoCanvas::fight() {
    dispatchEventWith("startFightRequest", true,
                      Value::dictionary({{"floor_id", _model.babelTowerInfoVO().current_floor}}));
}

}
