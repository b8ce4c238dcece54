/*
 * Builds a pop-up with a row of gifts, a progress bar with a chest at the rate of each tier, and a
 * button to collect. initialize() creates the controls and places the marks from the model's
 * rates. update() reads the model again and refills those controls, so it may run only after
 * initialize(). Nothing in the model is changed here: a tap on the button only dispatches an
 * event.
 */
#include "modules/cardSchool/parts/CardSchoolGiftsPopup.h"

#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/lists/LinearLayout.h"
#include "engine/render/OutlineFilter.h"
#include "modules/cardSchool/CardSchoolModel.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/GiftItemRenderer.h"

namespace game {

CardSchoolGiftsPopup::CardSchoolGiftsPopup(const CardSchoolModel& model) : BaseAlert(ALERT_TWO), _model(model) {
    setSize(750, 420);
}

void CardSchoolGiftsPopup::initialize() {
    _title = put(*this, make<CustomLabel>(), 0, 30);
    _title->setTextFormat(30, 0xFFAE00, {.bold = true, .align = TextAlign::Center});
    _title->setWidth(width());
    _title->setTouchable(false);

    _gifts->setLayout(make<HorizontalLayout>(26, Align::Center));
    _gifts->setCellFactory([] { return make<GiftItemRenderer>(); });
    _gifts->setSelectable(false);
    _gifts->setScrollBarDisplay(ScrollBarDisplay::None);
    put(*this, _gifts, {0, 76, width(), 194});

    _bar->setRange(0, 100);
    put(*this, _bar, {centered(width(), 480), 300, 480, 25});
    _rate = putLabel(*this, {18, 0x000000, {.bold = true}}, {}, 0, 0);
    _rate->setFilter(make<OutlineFilter>(1.5, 0xFFFFFF));
    addMark(0, 0xFF9C00);
    addMark(1, 0xFF0000);

    _btnCollect = putButton(*this, CustomButton::RED48, text("cardSchool_linqujiangli"),
                            {this, [this] { dispatchEventWith("giveGiftRequset"); }});
    _btnCollect->setPosition(centered(width(), _btnCollect->width()), _bar->y() + 45);
    const Ref<CustomButton> close = putCloseButton(*this, {this, [this] { removeFromParent(); }});
    close->setMinTouchSize(100, 60);
    close->setPosition(width() - close->width() - 8, 6);
}

// The bar must have its place and width before this runs, as the mark is measured from them: on a
// bar 480 wide, a rate of 75 puts the middle of the chest 360 from the left end.
void CardSchoolGiftsPopup::addMark(std::size_t tier, std::uint32_t color) {
    const std::int32_t rate = _model.gifts().at(tier).rate;
    const double x = _bar->x() + _bar->width() * rate / 100;
    _chests.at(tier) = putPicture(*this, "school/chest-close", "modulesUI3");
    _chests.at(tier)->setPosition(x - _chests.at(tier)->width() / 2, _bar->y() - 10);
    const auto label =
        putLabel(*this, {18, color, {.bold = true}}, std::to_string(rate) + "% " + text("cardSchool_jiangli"), 0, 0);
    label->validate();
    label->setPosition(x - label->width() / 2, _bar->y() - 10 - label->height());
}

void CardSchoolGiftsPopup::update() {
    const int rate = _model.series()["type_rate"].toInt();
    _bar->setValue(rate);
    _rate->setText(std::to_string(rate) + "%");
    _rate->validate();
    centerIn(*_rate, _bar->bounds());

    // The second tier is due once the first is collected and the rate still reaches it. With tiers
    // of 75 and 100 and a rate of 80, the second is then shown, but its button stays disabled
    // because 80 is below 100.
    const auto& gifts = _model.gifts();
    // Those for a part of the series come first.
    const CardSchoolModel::Gifts& due = gifts[0].isCollected && rate >= gifts[0].rate ? gifts[1] : gifts[0];
    // Empty awards count as not known yet, which gives the general title and keeps the button
    // disabled.
    const bool isKnown = !due.awards->isEmpty();
    const Ref<CardSchoolData> series = DataManager::tables.cardSchoolMap.find(_model.series()["type_id"].toInt());
    _title->setText(isKnown && series ? joinWords({series->name, text("cardSchool_jiangli")})
                                      : text("cardSchool_jikajiangli"));
    _gifts->setDataProvider(due.awards);
    _btnCollect->setLabel(text(due.isCollected ? "cardSchool_yilingqu" : "cardSchool_linqujiangli"));
    _btnCollect->setEnabled(isKnown && rate >= due.rate && !due.isCollected);
    // A new label changes the button's width, so it is validated and centred again.
    _btnCollect->validate();
    _btnCollect->setX(centered(width(), _btnCollect->width()));
    for (std::size_t i = 0; i < gifts.size(); ++i)
        _chests.at(i)->setTexture(
            getTexture(gifts.at(i).isCollected ? "school/chest-open" : "school/chest-close", "modulesUI3"));
}

}
