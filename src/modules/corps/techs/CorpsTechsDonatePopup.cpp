/*
 * Shows the possible donations to a tech as a row of cards and turns a press into a request.
 * setData() keeps the tech's id and fills the list; a card reports just its donation type, and the
 * pop-up adds the id and sends "familyDevoteTechRequest" upward. The listener added by settle()
 * removes the pop-up when the result arrives.
 */
#include "modules/corps/techs/CorpsTechsDonatePopup.h"

#include "engine/lists/LinearLayout.h"
#include "modules/corps/techs/CorpsTechsItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double side = 200;

// How a donation looks, found by its type and not by its place in the list.
struct DonationLook {
    std::int32_t type;
    const char* picture;
    const char* atlas;
    const char* labelKey;
};
constexpr DonationLook donations[] = {{1, "pay/pay_red_diamond_img4", "modulesUI2", "corps_rongyaojingong"},
                                      {2, "pay/pay_red_diamond_img2", "modulesUI2", "corps_gaojijingong"},
                                      {3, "1111118", "items", "corps_putongjingong"}};

}

CorpsTechsDonateItem::CorpsTechsDonateItem() {
    setSize(side, side + 14);
    setQuickHitArea(false);
}

void CorpsTechsDonateItem::initialize() {
    put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, width(), height()});
    const Ref<Image> ground = putCenteredPicture(*this, "unlock-bg", "items", 8);
    // The ground lies 8 below the top, so the same 8 is added to center the picture on it.
    _picture = put(*this, make<Image>(), centered(width(), 70), 8 + centered(ground->height(), 70));
    _lblGive = putLabel(*this, {16, 0xFFCF6B, {.align = TextAlign::Center}}, {}, 0, 92, width());
    _lblCost = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 0, 134);
    _lblCost->setTextFormat(textFormat(18, 0xFFFFFF, {.align = TextAlign::Center}));
    _lblCost->setWidth(width());
    // The record is read at the press and not when the button is made, so the type sent is that of
    // the donation the card holds by then.
    _btnDonate = putButton(*this, CustomButton::BLUE40, {}, {this, [this] {
                                                                 if (const auto donation = data().as<CorpsSpendVO>())
                                                                     dispatchEventWith("donateRequest", donation->type);
                                                             }});
    _btnDonate->setWidth(185);
    _btnDonate->setPosition(centered(width(), 185), height() - 48);
}

void CorpsTechsDonateItem::commitData() {
    const auto donation = data().as<CorpsSpendVO>();
    if (!donation)
        return;
    // A type without an entry keeps the card's present picture and button label; gain and cost are
    // still written below.
    const auto look = std::ranges::find(donations, donation->type, &DonationLook::type);
    if (look != std::end(donations)) {
        _picture->setTexture(getTexture(look->picture, look->atlas));
        _picture->setSize(70, 70);
        _btnDonate->setLabel(text(look->labelKey));
    }
    _lblGive->setText(text("corps_huodegongxian", donation->give));
    // The currency goes in as a lower-case tag before the amount: a spend_type of "Gold" with a
    // consume of 50 appends "#!gold#50".
    _lblCost->setText(text("tarde_huafei") + "#!" + toLowerAscii(donation->spend_type) + "#" +
                      std::to_string(donation->consume));
}

// The listener outlives the removal, so one call serves each later opening of the same pop-up.
void CorpsTechsDonatePopup::settle(CorpsModel& model) {
    model.addEventListener("familyDevoteTechResult", this, [this] { removeFromParent(); });
}

// Cells read _tech when pressed, so those made for an earlier tech send the new id. The title
// waits for draw(), because the image does not exist before initialize().
void CorpsTechsDonatePopup::setData(const std::vector<Ref<CorpsSpendVO>>& donations, std::int32_t tech) {
    _tech = tech;
    _list->setDataProvider(make<Collection>(donations));
    invalidate(Invalid::Data);
}

void CorpsTechsDonatePopup::initialize() {
    _imgTitle = put(*this, make<Image>(), 0, 24);
    _list->setLayout(make<HorizontalLayout>(23, Align::Center));
    _list->setSelectable(false);
    _list->setCellFactory([this] {
        const auto option = make<CorpsTechsDonateItem>();
        option->addEventListener("donateRequest", this, [this](std::int32_t type) {
            dispatchEventWith("familyDevoteTechRequest", true, Value::dictionary({{"tid", _tech}, {"type", type}}));
        });
        return option;
    });
    // Three cards with gaps of 23 take 3 * 200 + 2 * 23 = 646 of the 680 available. The height of
    // 220 holds a card of 214.
    put(*this, _list, 20, 88)->setSize(width() - 40, side + 20);
    Popup::initialize();
}

void CorpsTechsDonatePopup::draw() {
    Popup::draw();
    // For an id that the table lacks, the title stays as it was.
    const Ref<CorpsTechsData> tech = DataManager::tables.corpsTechsNameMap.find(_tech);
    if (isInvalid(Invalid::Data) && tech)
        CorpsTechPicture::showTitle(*_imgTitle, *tech, width());
}

}
