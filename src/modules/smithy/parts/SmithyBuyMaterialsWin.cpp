/*
 * Lets the player choose a stone and an amount, shows the total and sends the order as an event.
 * The offers belong to a shared collection that is filled from outside; when it is reset, the
 * earlier choice is found again by its item id. A new stone and a new amount both lead to
 * update(), which works out the price.
 */
#include "modules/smithy/parts/SmithyBuyMaterialsWin.h"

#include "core/ResourceManager.h"
#include "engine/controls/CheckBox.h"
#include "engine/lists/LinearLayout.h"
#include "modules/smithy/items/MaterialsItemRenders.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

SmithyBuyMaterialsWin::SmithyBuyMaterialsWin(const Ref<Collection>& offers) : Popup(POPUP_TWO) {
    _list->setDataProvider(offers);
    // The list has given up its selection by then.
    offers->addEventListener("reset", this, &SmithyBuyMaterialsWin::chooseAgain);
}

void SmithyBuyMaterialsWin::initialize() {
    Popup::initialize();
    const auto title = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 34);
    title->setText(text("goumaicailiao"));
    centerAcross(*title, width());

    put(*this, make<Panel>(Panel::PANEL_TWO), {30, 75, 500, 160});
    _list->setLayout(make<HorizontalLayout>(15, Align::Center));
    _list->setCellFactory([] { return make<MaterialsItemRenders>(); });
    _list->setScrollBarDisplay(ScrollBarDisplay::None);
    _list->setSize(480, 135);
    _list->addEventListener("change", this, &SmithyBuyMaterialsWin::choose);
    put(*this, _list, 40, 88);

    _lblDesc = putLabel(*this, {22, 0xFFFFFF, {.align = TextAlign::Center}}, {}, 35, 250, 490);

    // The order matters: number() takes the second box for ten and anything else for one.
    for (const int count : {1, 10}) {
        const auto choice = put(*this, make<CheckBox>(text("smithy_ge", count)), count == 1 ? 110 : 310, 350);
        choice->setFormat(textFormat(24, 0xFFFFFF, {.bold = true}));
        _number->add(choice);
    }
    _number->addEventListener("change", this, &SmithyBuyMaterialsWin::update);

    const auto caption = put(*this, make<CustomLabel>(CustomLabel::FONT24), 60, 432);
    caption->setText(text("smithy_xuyaozhifu") + ":");
    // The price field is placed by the caption's width, which has to be measured first.
    caption->validate();
    const auto field = put(*this, make<Panel>(Panel::PANEL_TWO), {caption->x() + caption->width() + 10, 426, 150, 40});
    _lblPrice = put(*this, make<CustomLabel>(CustomLabel::FONT24), field->x() + 12, 432);
    _lblPrice->setText("0");
    _imgPrice = putPicture(*this, "red-diamond", "scene", 0, 430);
    const Ref<CustomButton> buy =
        putButton(*this, CustomButton::RED48, text("smithy_goumai"), {this, &SmithyBuyMaterialsWin::buy});
    buy->setName("buy");
    buy->setPosition(width() - buy->width() - 50, 422);
    // Places the diamond beside the starting "0".
    update();
}

// When the list has lost its selection, the earlier stone stays chosen, which chooseAgain() relies
// on.
void SmithyBuyMaterialsWin::choose() {
    const auto stone = _list->selectedItem().as<MaterialsData>();
    if (!stone)
        return;
    _selected = stone;
    _lblDesc->setText(text("smithy_cailiaomiaoshu") + stone->desc);
    update();
}

// Every load brings new records, so the old one can't be compared by pointer. Selecting its
// successor sends "change", and choose() then takes over the new record with its price.
void SmithyBuyMaterialsWin::chooseAgain() {
    if (!_selected)
        return;
    const std::vector<Value>& offers = _list->dataProvider()->items();
    const auto same = std::ranges::find(offers, _selected->item_id,
                                        [](const Value& offer) { return offer.as<MaterialsData>()->item_id; });
    if (same != offers.end())
        _list->setSelectedItem(*same);
}

// Until a stone is chosen the label keeps its "0". A stone for 25 with ten chosen reads 250.
void SmithyBuyMaterialsWin::update() {
    if (_selected && _selected->price != 0)
        _lblPrice->setText(Value(_selected->price * number()).toText());
    _lblPrice->validate();
    _imgPrice->setX(_lblPrice->x() + _lblPrice->width() + 6);
}

// The enchanting tab hears this order and sends it on, bubbling, as "buyMaterialsRequest". Without
// a stone there is only an alert.
void SmithyBuyMaterialsWin::buy() {
    if (_selected)
        dispatchEventWith("buyMaterials", Value::dictionary({{"item_id", _selected->item_id}, {"num", number()}}));
    else
        CustomAlert::show(text("smithy_qingxuanzeqianghua"));
}

}
