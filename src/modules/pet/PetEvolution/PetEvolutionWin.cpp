/*
 * Runs the board on which a pet is reborn. The first pet dropped becomes the target, the next ones
 * fill the offerings, and each change reckons the chance anew. Offering locks the board, lets the
 * pictures fly to the target and sends "evoPet"; `init` or `initTarPet` unlocks it when the
 * outcome is known. Its "add" and "remove" events bubble, so the controller can keep the list of
 * pets in step.
 */
#include "modules/pet/PetEvolution/PetEvolutionWin.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/pet/list/PetItemCanvas.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

constexpr int bestQuality = 5;
constexpr double boxTop = 318;
constexpr double boxHeight = 164;

}

PetEvolutionWin::PetEvolutionWin() {
    setSize(456, 565);
    setName("rebirthBoard");
}

void PetEvolutionWin::initialize() {
    setBackground(nullptr);
    acceptDrops(PetItemCanvas::DRAG_FORMAT, {this, &PetEvolutionWin::onDropped});
    _lblHint = putLabel(*this, {18, 0xFFFFFF, {.bold = true, .align = TextAlign::Center}}, {}, 13, 12, 430);

    put(*this, _target, 118, 44);
    _target->addEventListener("add", this, &PetEvolutionWin::onTarget);
    _target->addEventListener("remove", this, [this](Event&, const Value& pet) {
        onTargetRemoved();
        dispatchEventWith("remove", true, pet);
    });
    for (std::size_t i = 0; i < _offerings.size(); ++i) {
        // Two columns: even places go to the left at 20, odd ones to the right at 354. The first
        // two lie at 60, the others at 160, so index 2 is at (20, 160).
        const auto place = put(*this, make<PetEvoOblationDropCanva>(), i % 2 == 0 ? 20 : 354, i < 2 ? 60 : 160);
        place->setName("offering" + std::to_string(i + 1));
        place->addEventListener("remove", this, [this](Event&, const Value& pet) {
            dispatchEventWith("remove", true, pet);
            changeCSR();
        });
        _offerings[i] = place;
    }
    createResults();
    // Added last, so the flying pictures pass over everything else on the board.
    addChild(_flight);
    _flight->addEventListener("landed", this, &PetEvolutionWin::showTip);
    showState();
}

void PetEvolutionWin::createResults() {
    // Lies in the same spot as the results below. `showState` shows one of the two, depending on
    // whether there is a target.
    const auto rule = put(*this, make<Panel>(Panel::PANEL_TWO), {18, boxTop, 420, boxHeight + 60});
    putLabel(*rule, {18, 0xD8D2F0, {.leading = 4}}, text("petEvolution_rule"), 18, 18, 384)->setMarkup(true);
    _rule = rule;

    const auto results = put(*this, make<Panel>(Panel::PANEL_TWO), {18, boxTop, 420, boxHeight});
    putLabel(*results, {18, 0x00B4FF, {.align = TextAlign::Center}}, text("petEvolution_evoListInfo"), 0, 10, 420);
    _kinds->setLayout(make<HorizontalLayout>(14, Align::Center));
    _kinds->setCellFactory([] { return make<PetInfoItemItemRenderer>(); });
    _kinds->setSelectable(false);
    _kinds->setSize(400, SlotItemRenderer::SIZE);
    // The kinds in this list are bare records made by `onTarget`, so the tip looks up the full one
    // by `pid`.
    _kinds->addEventListener("itemTapped", this,
                             [](const Ref<PetInfoData>& kind) { PetTip::show(DataManager::getPetByID(kind->pid)); });
    put(*results, _kinds, 10, 40);
    putLabel(*results, {16, 0xFFFFFF, {.align = TextAlign::Center}}, text("petEvolution_evoAfterListInfo"), 0, 132,
             420);
    _results = results;

    _offerBtn =
        putButton(*this, CustomButton::BLUE48, text("petEvolution_Immolation"), {this, &PetEvolutionWin::offer});
    _offerBtn->setWidth(140);
    _offerBtn->setPosition(158, 494);
    _lblSide = putLabel(*this, {15, 0x82773D, {.bold = true}}, text("petEvolution_evoLabel"), 308, 498, 132);
}

void PetEvolutionWin::onDropped(const Ref<PetInfoData>& pet) {
    // The order has been put together already, and a late drop would not be part of it.
    if (_isOffering)
        return;
    const auto isHere = [&](const Ref<PetInfoData>& other) { return other && other->isSame(*pet); };
    const bool isLaidDown = isHere(_target->pet()) ||
                            std::ranges::any_of(_offerings, isHere, [](const auto& place) { return place->pet(); });
    // What lies on the board may be dropped again as long as its stack has at least one left.
    if (isLaidDown && pet->num < 1)
        return void(CustomAlert::show(text("petEvolution_Alert1")));
    if (!_target->pet()) {
        // The limits on quality and on elixirs hold for the target only; an offering may be
        // either.
        if (pet->quality >= bestQuality)
            return void(CustomAlert::show(text("petEvolution_Alert4")));
        if (!pet->is_pet)
            return void(CustomAlert::show(text("petEvolution_Alert6")));
        return _target->setPet(pet);
    }
    const auto free = std::ranges::find(_offerings, nullptr, [](const auto& place) { return place->pet(); });
    // With every place taken the drop is ignored without a message.
    if (free == _offerings.end())
        return;
    if (pet->is_on)
        return void(CustomAlert::show(text("petEvolution_Alert5")));
    (*free)->setPet(pet);
    // An offering's `setPet` sends no event, so the board does it here. The target sends its own,
    // which `onTarget` passes on.
    dispatchEventWith("add", true, pet);
    changeCSR();
}

// Fills the list of possible results from the pet's `next_list`, then brings the board and the
// chance up to date before the event goes out.
void PetEvolutionWin::onTarget(const Ref<PetInfoData>& pet) {
    std::vector<Ref<PetInfoData>> kinds;
    for (const std::int32_t kind : pet->next_list) {
        kinds.push_back(make<PetInfoData>());
        kinds.back()->id = 1;
        kinds.back()->pid = kind;
        kinds.back()->is_pet = true;
    }
    _kinds->setDataProvider(make<Collection>(kinds));
    showState();
    changeCSR();
    dispatchEventWith("add", true, pet);
}

void PetEvolutionWin::onTargetRemoved() {
    _target->changeEvoSR(0, {});
    showState();
}

void PetEvolutionWin::showState() {
    const bool hasTarget = _target->pet() != nullptr;
    _lblHint->setTextFormat(18, hasTarget ? 0x18FF00 : 0xFF9900, {.bold = true, .align = TextAlign::Center});
    _lblHint->setText(text(hasTarget ? "petEvolution_info2" : "petEvolution_info"));
    _rule->setVisible(!hasTarget);
    for (const Ref<Control>& part : std::initializer_list<Ref<Control>>{_results, _offerBtn, _lblSide})
        part->setVisible(hasTarget);
}

void PetEvolutionWin::changeCSR() {
    const Ref<PetInfoData>& target = _target->pet();
    if (!target)
        return;
    // The rates are kept by the quality to be reached: a target of quality 3 reads the entry "4"
    // of each offering.
    const std::string quality = std::to_string(target->quality + 1);
    double base = 0;
    // The rates add up: offerings with 30 and 25 give 55. One that shares the target's id, or has
    // no rate for that quality, adds nothing. The sum may pass 100, as `changeEvoSR` caps it.
    for (const auto& place : _offerings)
        if (place->pet() && place->pet()->id != target->id)
            if (const Value& rate = place->pet()->base_rein_rate[quality]; !rate.isNull())
                base += rate.toNumber();
    _target->changeEvoSR(base, target->ext_rein_rate);
}

void PetEvolutionWin::offer() {
    if (_isOffering || !_target->pet())
        return;
    std::string pets;
    std::string elixirs;
    std::vector<Ref<Image>> pictures;
    for (const auto& place : _offerings) {
        const Ref<PetInfoData>& offering = place->pet();
        if (!offering)
            continue;
        std::string& list = offering->is_pet ? pets : elixirs;
        // Pets are named by their own `id`, elixirs by their `pid`. The comma comes before all but
        // the first, as in "12,15".
        list += (list.empty() ? "" : ",") + std::to_string(offering->is_pet ? offering->id : offering->pid);
        pictures.push_back(place->picture());
    }
    if (pictures.empty())
        return void(CustomAlert::show(text("petEvolution_Alert2")));
    constexpr int waves = 4;
    const Value order =
        Value::dictionary({{"pet_id", _target->pet()->id}, {"oblation_obj", pets}, {"ghost_obj", elixirs}});
    // The order is captured by value, so what the callback sends is what lay on the board at the
    // launch.
    _flight->launch(pictures, _target->center(), waves,
                    {this, [this, order] { dispatchEventWith("evoPet", true, order); }});
    // Comes after the pictures were collected and launched, as it hides the places they come from.
    // From now on drops and further offers are refused.
    setOffering(true);
}

void PetEvolutionWin::setOffering(bool isOffering) {
    _isOffering = isOffering;
    for (const auto& place : _offerings)
        place->setVisible(!isOffering);
    // What is asked for stays as it is.
    _target->setTouchable(!isOffering);
}

// Clears the offerings and unlocks the board, but keeps the target. No "remove" is sent, so the
// offerings are not handed back to the list. The chance falls back to 0 plus the target's own
// bonus.
void PetEvolutionWin::init() {
    for (const auto& place : _offerings)
        place->setPet(nullptr);
    setOffering(false);
    changeCSR();
}

void PetEvolutionWin::initTarPet() {
    // A message still waiting for the flight belongs to the old target, and must not appear when
    // the pictures land.
    _message.clear();
    _target->remove();
    init();
    // `remove` is silent, and `changeCSR` does nothing without a target, so the chance and the
    // visible parts are reset here.
    onTargetRemoved();
}

// The message waits for the later of two things, the reply and the landing. If the pictures are
// still flying, "landed" shows it.
void PetEvolutionWin::setTipShowData(const std::string& message) {
    _message = message;
    if (!_flight->isFlying())
        showTip();
}

void PetEvolutionWin::showTip() {
    // Taking the message out empties it, so it appears once at most. If the player has left the
    // tab it is dropped, not kept for his return.
    if (const std::string message = std::exchange(_message, {}); !message.empty() && isOnStage())
        CustomAlert::alert(message);
}

}
