/*
 * Lets the player choose a series from a row of tiles, shows its profile and leads on to pop-ups
 * for its cards and gifts. Taps become bubbling requests with the series id, and the model's
 * events bring the answers back. currentId() reads the series that the model holds, not the
 * selected tile, so the profile and later requests speak of the same series. The pop-ups are made
 * once with the window and reused, which is why their listeners are added only once, in
 * initialize().
 */
#include "modules/cardSchool/parts/CardSchoolWin.h"

#include "core/CustomPopUpManager.h"
#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/cardSchool/CardSchoolModel.h"
#include "modules/cardSchool/parts/CardSchoolSeriesItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/PictureButton.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

/// From this rate on, a series goes into the deck without a warning.
constexpr int sufficientRate = 75;
// Below this rate the warning before putting in the cards uses another text.
constexpr int poorRate = 50;
/// Six of them stand beside a label.
constexpr double starScale = 0.8;

// Joins a label's text key to the field with its stars, so that createRatings() and
// onSeriesLoaded() walk the same table. The index of a row is also its index in _stars.
struct Rating {
    const char* text;
    std::int32_t CardSchoolData::* stars;
};
constexpr std::array<Rating, 5> ratings = {{{"cardSchool_baofa", &CardSchoolData::burst},
                                            {"cardSchool_shengming", &CardSchoolData::life},
                                            {"cardSchool_sudu", &CardSchoolData::speed},
                                            {"cardSchool_fuben", &CardSchoolData::carbon},
                                            {"cardSchool_jingji", &CardSchoolData::sports}}};

}

CardSchoolWin::CardSchoolWin(CardSchoolModel& model) : _model(model), _giftsPopup(make<CardSchoolGiftsPopup>(model)) {}

void CardSchoolWin::initialize() {
    put(*this, make<Panel>(), {0, height() - 335, width(), 330});
    createTiles();
    _name = putLabel(*this, {32, 0xFFAE00, {.bold = true, .align = TextAlign::Center}}, {}, 0, 235);
    _name->setSize(width(), 40);
    putPicture(*this, "copy/light-line", "modulesUI", 0, 280)->setWidth(width());
    // onSeriesLoaded() repeats this 310 and the row height of 25 when it places the stars, so they
    // have to change together.
    createRatings(310);
    createTexts(310);
    createButtons();
    createPopups();
    _model.addEventListener("getSerListResult", this, &CardSchoolWin::onSeriesLoaded);
}

void CardSchoolWin::createTiles() {
    const auto panel = put(*this, make<Panel>(), {centered(width(), 770), 0, 770, 215});
    // Four tiles of 135 with three gaps of 50 make up the 690 of the list.
    _series->setLayout(make<HorizontalLayout>(50));
    _series->setCellFactory([] { return make<CardSchoolSeriesItemRenderer>(); });
    // As wide as four tiles, so that none is cut off.
    put(*this, _series, {centered(width(), 690), 0, 690, 215});
    _series->addEventListener("itemTapped", this, [this](Event&, const Value& series) {
        request("getSerListRequest", series["type_id"].toInt());
    });
    const Ref<Image> left = putPicture(*this, "arrow-left", "scene");
    left->setPosition(panel->x() - 20 - left->width(), centered(panel->height(), left->height()));
    putPicture(*this, "arrow-right", "scene", panel->x() + panel->width() + 20, left->y());
}

void CardSchoolWin::createRatings(double top) {
    put(*this, make<Panel>(), {40, top - 8, 235, 140});
    for (std::size_t i = 0; i < ratings.size(); ++i, top += 25) {
        const auto label = putLabel(*this, {20, 0xFFF3B9, {.bold = true, .align = TextAlign::Right}}, {}, 50, top);
        label->setSize(85, 25);
        label->setText(text(ratings.at(i).text));
        _stars.at(i) = put(*this, make<Image>(), 140, top);
    }
}

void CardSchoolWin::createTexts(double top) {
    addHeading("cardSchool_youdian", top, _advantage);
    addHeading("cardSchool_quedian", top + 45, _shortcoming);
    addHeading("cardSchool_peihe", top + 90, _cooperate);
}

// Hands the label for the content back through the reference, for onSeriesLoaded() to fill.
void CardSchoolWin::addHeading(const char* key, double y, Ref<CustomLabel>& content) {
    const auto heading = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 300, y - 3);
    heading->setText(text(key));
    content = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), 365, y);
    content->setWordWrap(true);
    content->setSize(490, 40);
}

void CardSchoolWin::createButtons() {
    const auto addButton = [this](const char* picture, const char* atlas, int side, void (CardSchoolWin::*onTap)()) {
        const auto button = make<PictureButton>(getTexture(picture, atlas));
        button->setName(picture);
        button->addEventListener("triggered", this, onTap);
        put(*this, button, centered(width(), button->width()) + side * button->width(),
            height() - button->height() - 10);
    };
    addButton("school/check-detail", "modulesUI3", -1, &CardSchoolWin::onCheck);
    addButton("collect/reward-box", "modulesUI", 1, &CardSchoolWin::onShowGifts);
}

void CardSchoolWin::createPopups() {
    _checkPopup->setSize(width(), 400);
    _checkPopup->addEventListener("putCardIn", this, &CardSchoolWin::onPutIn);
    _checkPopup->addEventListener("setCard", this, [] { ModuleManager::openByName("CardSet"); });
    // The answer goes straight to the pop-up, without a step in this window.
    _model.addEventListener("putCardInSuccessResult", _checkPopup.get(), &CardSchoolCheckPopup::onSetBtnVisble);
    _lackOffer->addEventListener("cardSchoolPopupRequst", this, [this] { request("putCardInRequest", currentId()); });
    _model.addEventListener("putCardInResult", this,
                            [this](Event&, const Value& reason) { onPutInRefused(reason.toText()); });
    _refusalOffer->addEventListener("buildCardSet", this, [this] {
        open(*_namePopup);
        _namePopup->reset();
    });
    _namePopup->addEventListener("Confirm", this, &CardSchoolWin::onNameGiven);
    _namePopup->addEventListener("Cancel", this, [this] { _namePopup->removeFromParent(); });
    _giftsPopup->addEventListener("giveGiftRequset", this, &CardSchoolWin::onCollectGifts);
    // While the pop-up is closed the answer is passed over; onShowGifts() reads the model anew at
    // the next opening.
    _model.addEventListener("getCollegeAwardInfoResult", this, [this] {
        if (_giftsPopup->isOnStage())
            _giftsPopup->update();
    });
}

// Without a parent the window is not on show, and a late answer such as a refusal then opens
// nothing.
void CardSchoolWin::open(DisplayObject& popup) const {
    if (parent())
        CustomPopUpManager::addDimmed(&popup, parent());
}

std::int32_t CardSchoolWin::currentId() const {
    return _model.series()["type_id"].toInt();
}

void CardSchoolWin::showCollege(const Ref<Collection>& series, std::int32_t first) {
    _series->setDataProvider(series);
    _series->setSelectedIndex(0);
    _series->scrollToPosition(0, 0, 0.2);
    // Selecting a tile by index is not a tap, so the first series is asked for here.
    request("getSerListRequest", first);
}

void CardSchoolWin::onSeriesLoaded() {
    const Ref<CardSchoolData> known = DataManager::tables.cardSchoolMap.find(currentId());
    // An id that the table lacks gets a new record, so that nothing of the former series stays on
    // show.
    const Ref<CardSchoolData> series = known ? known : make<CardSchoolData>();
    _name->setText(series->name);
    for (std::size_t i = 0; i < ratings.size(); ++i) {
        const int stars = (*series).*ratings.at(i).stars;
        showPicture(*_stars.at(i), stars > 0 ? getTexture("star" + std::to_string(stars), "cardParts") : nullptr);
        _stars.at(i)->setScale(starScale);
        // The height is read after the picture and the scale are set. The third row, for example,
        // centres its stars in the 25 units from 360 on.
        _stars.at(i)->setY(310 + static_cast<double>(i) * 25 + centered(25, _stars.at(i)->height()));
    }
    _advantage->setText(series->advantage);
    _shortcoming->setText(series->shortcoming);
    _cooperate->setText(series->cooperate);
}

void CardSchoolWin::onCheck() {
    // Until a series has been loaded there is nothing to check.
    if (_model.series().isNull())
        return;
    open(*_checkPopup);
    _checkPopup->setData(_model.series(), _model.serCardCollection());
}

// At 75 or more the request goes out at once. From 50 to 74 and below 50 the player gets a
// different warning first, and _lackOffer sends the same request if he confirms.
void CardSchoolWin::onPutIn() {
    const int rate = _model.series()["type_rate"].toInt();
    if (rate >= sufficientRate)
        return request("putCardInRequest", currentId());
    _lackOffer->setText(text(rate < poorRate ? "cardSchool_piandi" : "cardSchool_buzu", _name->text()));
    open(*_lackOffer);
}

void CardSchoolWin::onPutInRefused(const std::string& reason) {
    _refusalOffer->setText(reason);
    open(*_refusalOffer);
}

void CardSchoolWin::onNameGiven(const std::string& name) {
    _namePopup->removeFromParent();
    dispatchEventWith("buildSetAndPutRequest", true, Value::dictionary({{"set_name", name}, {"ser_id", currentId()}}));
}

void CardSchoolWin::onShowGifts() {
    if (_model.series().isNull())
        return;
    // The pop-up's initialize() creates the controls that update() fills, so it is opened first.
    // What the model knows is shown at once and refreshed when the answer comes.
    open(*_giftsPopup);
    _giftsPopup->update();
    request("getCollegeAwardInfoRequest", currentId());
}

void CardSchoolWin::onCollectGifts() {
    // Collecting is asked for first, so that the info requested after it can show the result.
    request("getCollegeAwardRequest", currentId());
    request("getCollegeAwardInfoRequest", currentId());
}

}
