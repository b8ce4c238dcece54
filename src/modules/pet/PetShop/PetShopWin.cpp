/*
 * Draws the shop and turns the player's taps into bubbling events. setData keeps the server's
 * state and redraws prices, bowls and chest from it. An adoption runs through a chain: adopt locks
 * the controls and asks, showPet stores the content and starts rock, which leads by callbacks to
 * crack and reveal, and reveal unlocks again through init. _isContentSeen links the two paths:
 * while it is false, a new state leaves the hatched content in the nest. The food list, while
 * open, takes new states in place of the bowls.
 */
#include "modules/pet/PetShop/PetShopWin.h"

#include "core/CustomPopUpManager.h"
#include "core/FilterManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/lists/TiledLayout.h"
#include "engine/render/OutlineFilter.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/effects/EffectManager.h"
#include "ui/tips/ItemTip.h"

#include <ranges>

namespace game {

namespace {

constexpr double nestCenter = 211;
// The y on which the egg and the pet stand; the rest of the nest is placed relative to it.
constexpr double ground = 250;
constexpr double buttonsTop = 450;
/// Between the middles of two buttons, and of the nest.
constexpr double buttonDistance = 105;
constexpr double bowlsLeft = 476;
constexpr double bowlsWidth = 426;

/// One bowl, with what is in it.
class FoodListItemRenderer : public BaseListItemRenderer {
public:
    FoodListItemRenderer() { setSize(117, 91); }

protected:
    void initialize() override { addChild(_picture); }
    void commitData() override {
        const auto bowl = data().as<PetFoodTrayData>();
        // The lock also stands for a cell without data. A filled bowl shows picture food + 2, so
        // food 0 gives petFoodTray2, and petFoodTray1 is left for a bowl that is open but not
        // filled.
        std::string name = "lock-petFoodTray";
        if (bowl && bowl->type != PetFoodTrayData::LOCKED)
            name = "petFoodTray" + std::to_string(bowl->type == PetFoodTrayData::FILLED ? bowl->food + 2 : 1);
        _picture->setTexture(getTexture("pet/" + name, "modulesUI4"));
    }

private:
    const Ref<Image> _picture = make<Image>();
};

}

PetShopWin::PetShopWin() {
    setSize(900, 560);
    _blocker->setSize(100, 100);
    _shrimpCanvas = make<PetPricePopup>(PetPricePopup::Texts{"petShop_shrimpInfo", "tower_operate", "role_close"},
                                        Callback<>(this, [this] { ask("getShrimp"); }));
    // Leaving counts as having seen the last result, so a later state may put the egg back. A pet
    // that arrives after that clears the flag again in showPet.
    addEventListener("removedFromStage", this, [this] { _isContentSeen = true; });
}

void PetShopWin::initialize() {
    createNest();
    createBowls();
}

void PetShopWin::createNest() {
    putPicture(*this, "pets", "rooms", nestCenter - 220, -4);
    put(*this, _egg, nestCenter, ground)->setTouchable(false);
    putEggBack();
    put(*this, _item, nestCenter, ground - 70);
    // With the pivot in the middle, the pop in reveal scales the item about its centre.
    _item->setPivot(_item->width() / 2, _item->height() / 2);
    _item->addEventListener(ControlsEvent::TAP, this, [](const Ref<ItemData>& item) { ItemTip::show(item); });
    put(*this, _card, nestCenter - _card->width() / 2, ground + 12);

    _adoptionSBtn = putButton(*this, CustomButton::BLUE48, text("petShop_adoption"), {this, [this] { adopt(1); }});
    _adoptionGBtn = putButton(*this, CustomButton::RED48, text("petShop_advAdoption"), {this, [this] { adopt(2); }});
    _adoptionSBtn->setName("adoptPet");
    _adoptionSBtn->setY(buttonsTop);
    _adoptionGBtn->setY(buttonsTop);
    const auto format = textFormat(22, 0xFFFFFF);
    for (const Ref<AddImageLabel>& price : {_silverPrice, _goldPrice}) {
        price->setTextFormat(format);
        put(*this, price, 0, buttonsTop + 56)->setTouchable(false);
    }

    _boxBtn = put(*this, make<PictureButton>(getTexture("pet/box", "modulesUI4")), 340, 8);
    _boxBtn->setName("petBox");
    _boxBtn->addEventListener("triggered", this, &PetShopWin::showBox);
    _boxCount = putLabel(*this, {20, 0xFFE4AB, {.bold = true, .align = TextAlign::Center}}, {}, 332, 86, 100);
    _boxCount->setFilter(make<OutlineFilter>());
    _boxCanvas->addEventListener("boxAward", this, [this] { ask("boxAward"); });
    // Until a state is there, this hides the garnet button and the chest and centres the silver
    // button alone.
    showPrices();
}

void PetShopWin::createBowls() {
    _bowls->setLayout(make<TiledRowsLayout>(Point{24, 14}, Align::Center));
    _bowls->setCellFactory([] { return make<FoodListItemRenderer>(); });
    _bowls->setSelectable(false);
    // Three cells fit in a row, 3 * 117 + 2 * 24 = 399 of 426, and three rows fit in the height, 3
    // * 91 + 2 * 14 = 301 of 315.
    _bowls->setSize(bowlsWidth, 315);
    _bowls->addEventListener("itemTapped", this, &PetShopWin::onBowlTapped);
    put(*this, _bowls, bowlsLeft, 44);
    putLabel(*this, {18, 0xFFE4AB, {.align = TextAlign::Center}}, text("petShop_foodInfo"), bowlsLeft, 384, bowlsWidth);

    _shrimpBtn = putButton(*this, CustomButton::BLUE48, text("petShop_allChange"),
                           {this, [this] {
                                _shrimpCanvas->setGold(_state->get_shrimp_consume);
                                CustomPopUpManager::addDimmed(_shrimpCanvas, this);
                            }});
    // Only setData enables it, and only for a price above zero, so the callback above finds a
    // _state when it reads the price.
    _shrimpBtn->setEnabled(false);
    const auto collect =
        putButton(*this, CustomButton::RED48, text("petShop_allReceive"), {this, [this] { ask("getAllFood"); }});
    _shrimpBtn->setPosition(bowlsLeft + 12, buttonsTop);
    collect->setPosition(bowlsLeft + bowlsWidth - 12 - collect->width(), buttonsTop);

    put(*this, _foodCanvas, bowlsLeft + (bowlsWidth - 400) / 2, 60)->setVisible(false);
    _foodCanvas->addEventListener("refreshFood", this, [this](Event&, const Value& bowl) {
        _adoptionSBtn->setEnabled(false);
        _adoptionGBtn->setEnabled(false);
        ask("refreshFood", bowl);
    });
    // While the food list was visible, setData passed new states to it and not to the bowls, so
    // they catch up here.
    _foodCanvas->addEventListener("refreshOver", this, [this] {
        _adoptionSBtn->setEnabled(true);
        _adoptionGBtn->setEnabled(true);
        showBowls();
    });
    _foodCanvas->addEventListener("pickFood", this, [this](Event&, const Value& bowl) { ask("pickFood", bowl); });
}

// The flag is set before the event goes out, so the state that answers it may already put the egg
// back. A chest that opens by itself is dispatched without this method and leaves the flag alone.
void PetShopWin::ask(const char* event, const Value& data) {
    _isContentSeen = true;
    dispatchEventWith(event, true, data);
}

void PetShopWin::setData(const Ref<PetStoreInfo>& state) {
    // A state may come before the controls exist. It is kept then, and initialize draws the prices
    // from it.
    _state = state;
    if (!isInitialized())
        return;
    _shrimpBtn->setEnabled(state->get_shrimp_consume > 0);
    showPrices();
    // Read from what showPrices has just set, so that call has to come first.
    const bool hasTwoPrices = _adoptionGBtn->isVisible();
    if (hasTwoPrices && _isContentSeen)
        putEggBack();
    if (_foodCanvas->isVisible()) {
        const auto bowls = state->trayList();
        // The index of the bowl serves as its place in the list. If the new list is too short for
        // it, or the index is negative and the cast makes it huge, the food list gets an empty
        // record instead.
        const auto open = static_cast<std::size_t>(_openBowl);
        _foodCanvas->setRedNum(state->refresh_consume);
        _foodCanvas->setData(open < bowls.size() ? bowls[open] : make<PetFoodTrayData>());
    } else {
        showBowls();
    }
    // The glow of an earlier state goes first, and comes back only if the chest is full now.
    // During an adoption the button is disabled, and reveal opens the full chest later.
    _boxBtn->setFilter(nullptr);
    if (!hasTwoPrices || !state->isBoxFull())
        return;
    FilterManager::higtLight(_boxBtn.get(), 0, 0xFFC000);
    // One surprise after the other: while the egg rocks, a second tap would close the list of what was in the chest.
    if (_boxBtn->isEnabled())
        dispatchEventWith("boxAward", true);
}

void PetShopWin::showPrices() {
    // A zero in either price leaves one way to adopt: the silver pair stays, and the garnet pair
    // and the chest disappear.
    const bool hasTwoPrices = _state && _state->gold_get_consum != 0 && _state->nor_get_consum != 0;
    for (DisplayObject* const part :
         std::initializer_list<DisplayObject*>{_adoptionGBtn.get(), _goldPrice.get(), _boxBtn.get(), _boxCount.get()})
        part->setVisible(hasTwoPrices);
    if (_state) {
        _silverPrice->setText(std::to_string(_state->nor_get_consum) + "#!s#");
        _goldPrice->setText(std::to_string(_state->gold_get_consum) + "#!g#");
        _boxCount->setText(std::to_string(_state->cur_box_time) + "/" + std::to_string(_state->max_box_time));
    }
    // With two prices the pairs are centred at 211 - 105 = 106 and 211 + 105 = 316. With one, the
    // silver pair moves to 211. The texts are set before this, because the width of a label
    // depends on them.
    const double apart = hasTwoPrices ? buttonDistance : 0;
    for (Control* const part : std::initializer_list<Control*>{_adoptionSBtn.get(), _silverPrice.get()})
        centerAcross(*part, 0, nestCenter - apart);
    for (Control* const part : std::initializer_list<Control*>{_adoptionGBtn.get(), _goldPrice.get()})
        centerAcross(*part, 0, nestCenter + apart);
}

// Needs a _state, which is given because showPrices shows the chest button only when there is one.
void PetShopWin::showBox() {
    _boxCanvas->setData(*_state);
    put(*this, _boxCanvas, nestCenter - 200, 110);
}

void PetShopWin::setChoosing(bool isChoosing) {
    for (const Ref<Control>& part :
         std::initializer_list<Ref<Control>>{_adoptionSBtn, _adoptionGBtn, _boxBtn, _bowls}) {
        part->setEnabled(isChoosing);
        part->setTouchable(isChoosing);
    }
}

// Locks everything that could start something else before it asks. init undoes this, called by
// reveal when the egg has opened or by the controller when the request has failed.
void PetShopWin::adopt(int type) {
    setChoosing(false);
    _foodCanvas->close();
    _boxCanvas->removeFromParent();
    CustomPopUpManager::addPopUp(_blocker, this, true);
    ask("adoptionPet", Value::dictionary({{"type", type}}));
}

void PetShopWin::init() {
    setChoosing(true);
    _boxCanvas->removeFromParent();
    _blocker->removeFromParent();
}

void PetShopWin::putEggBack() {
    const Ref<Texture> egg = getTexture("pet/petEgg", "modulesUI4");
    _egg->setTexture(egg);
    // The pivot at the foot lets the egg rock on the ground. reveal moves it to the middle of the
    // pet's picture, so it has to be set again for each new egg.
    if (egg)
        _egg->setPivot(egg->width() / 2, egg->height());
    _egg->setPosition(nestCenter, ground);
    _egg->setVisible(true);
    _card->setVisible(false);
    _item->setVisible(false);
}

void PetShopWin::showPet(const Ref<PetInfoData>& content) {
    // Kept in a member because reveal needs it only after the animation has run.
    _content = content;
    _isContentSeen = false;
    putEggBack();
    // Whoever has left comes back to what was in it.
    if (isOnStage())
        rock();
    else
        reveal();
}

void PetShopWin::rock() {
    constexpr double lean = 17.5 * std::numbers::pi / 180;
    constexpr double height = 75;
    struct Step {
        double seconds;
        double rotation;
        double rise;
    };
    // The egg leans 17.5 degrees to one side, then to the other, stands up, rests for 0.3 seconds,
    // then jumps to y 250 - 75 = 175 and lands again, 0.87 seconds in all.
    constexpr Step steps[] = {{0.08, -lean, 0}, {0.16, lean, 0},  {0.08, 0, 0},
                              {0.3, 0, 0},      {0.1, 0, height}, {0.15, 0, 0}};
    Ref<Tween> next;
    // Built from the last step to the first, because each tween has to know its successor. The
    // first one built has none and calls crack instead.
    for (const Step& step : steps | std::views::reverse) {
        const auto tween = make<Tween>(_egg, step.seconds);
        tween->animate(property::rotation, step.rotation)->animate(property::y, ground - step.rise);
        if (next)
            tween->setNext(next);
        else
            tween->onComplete({this, &PetShopWin::crack});
        next = tween;
    }
    // Only the first step is added; each of the others follows from the one before.
    UpdateManager::instance().add(next);
}

void PetShopWin::crack() {
    _blocker->removeFromParent();
    // The player may have left while the egg rocked. The effect is left out then, but reveal must
    // still run to unlock the choices.
    if (!isOnStage())
        return reveal();
    constexpr double scale = 1.5;
    constexpr double size = 190 * scale;
    // The effect is 190 * 1.5 = 285 wide, so x is 211 - 142.5 = 68.5 and y is 250 - 90 - 142.5 =
    // 17.5, which centres it 90 above the ground.
    EffectManager::showDynamicEffect(Ref<Container>(this), {.name = "hit",
                                                            .atlasName = "10052",
                                                            .x = nestCenter - size / 2,
                                                            .y = ground - 90 - size / 2,
                                                            .fps = 16,
                                                            .onComplete = {this, &PetShopWin::reveal},
                                                            .scale = scale});
}

void PetShopWin::reveal() {
    init();
    // A state that came during the adoption found the chest disabled and did not open it, so this
    // makes up for it.
    if (_boxBtn->isVisible() && _state->isBoxFull())
        dispatchEventWith("boxAward", true);
    _egg->setVisible(_content->is_pet);
    _card->setVisible(_content->is_pet);
    _item->setVisible(!_content->is_pet);
    if (_content->is_pet) {
        _card->setPet(*_content, _content->level);
        // If there is no picture for the pet, the egg stays as it is.
        if (const auto pet = getTexture("pet/" + std::to_string(_content->pid), "modulesUI4")) {
            _egg->setTexture(pet);
            _egg->setPivot(pet->width() / 2, pet->height() / 2);
            // With the pivot in the middle, half the height above the ground keeps the feet on it:
            // a picture 120 high sits at y 190 and ends at 250.
            _egg->setPosition(nestCenter, ground - pet->height() / 2);
        }
    } else {
        _item->setData(DataManager::getItemByID(_content->pid));
    }
    const Ref<DisplayObject> shown = _content->is_pet ? Ref<DisplayObject>(_egg) : _item;
    const auto pop = make<Tween>(shown, 0.1);
    // The second run goes backwards, so the scale reaches 1.4 and returns within 0.2 seconds. The
    // glow is added only after that.
    pop->animate(property::scale, 1.4)->setRepeatCount(2)->setReverse(true);
    pop->onComplete({shown.get(), [shown = shown.get()] { FilterManager::higtLight(shown, 1, 0xFFF5BC); }});
    UpdateManager::instance().add(pop);
}

void PetShopWin::showBowls() {
    if (_state)
        _bowls->setDataProvider(make<Collection>(_state->trayList()));
}

void PetShopWin::onBowlTapped(const Ref<PetFoodTrayData>& bowl) {
    // A tap just after the food list has closed does not open another bowl.
    if (_foodCanvas->hasJustClosed())
        return;
    if (bowl->type == PetFoodTrayData::FILLED && bowl->food >= 0) {
        // Remembered so that setData can find the same bowl in the next state while the list is
        // open.
        _openBowl = bowl->index;
        _boxCanvas->removeFromParent();
        _foodCanvas->setRedNum(_state->refresh_consume);
        _foodCanvas->setData(bowl);
        _foodCanvas->setVisible(true);
    }
    if (bowl->type != PetFoodTrayData::LOCKED)
        return;
    // They open one after the other, whichever was meant.
    const auto bowls = _state->trayList();
    // If the fifth bowl is the first locked one, a tap on the seventh asks for the fifth. It is
    // picked at the tap, so a state that comes during the question does not change the order.
    const auto first = *std::ranges::find(bowls, PetFoodTrayData::LOCKED, &PetFoodTrayData::type);
    CustomAlert::ask(
        *this, text("petShop_openTray", _state->open_food_pose_consume),
        {this, [this, first] { ask("addFoodTary", Value::dictionary({{"food_order_id", first->index}})); }});
}

}
