/*
 * Shows the war decks side by side and lets the player choose one to edit. setKits() gives the
 * decks to the list, whose cells draw them in commitData(), and edit() sends the selected one on
 * with "EditKit". The selection lives in the list and is set anew with each call of setKits().
 */
#include "modules/armyGroupWar/signUp/CorpsCardSetPopup.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void CorpsCardListItemRenderer::initialize() {
    const double left = centered(width(), BaseCardItemRenderer::faceWidth);
    // The light lies under the face and is 10 larger both ways. Starting 5 further left and 5
    // higher, it shows as an even border around the chosen deck.
    _light =
        put(*this, make<Quad>(BaseCardItemRenderer::faceWidth + 10, BaseCardItemRenderer::faceHeight + 10, 0xFFC95C),
            left - 5, 31);
    _lblName = putLabel(*this, {20, 0xFDEBB2, {.bold = true}}, "loading...", 0, 2);
    put(*this, _face, left, 36);
    _lblCount = putLabel(*this, {20, 0xFFFFFF, {.bold = true}}, "(0/10)", 0, 186);
    _lblCount->setMarkup(true);
}

void CorpsCardListItemRenderer::commitData() {
    // A cell without a deck keeps what it showed before, at first the placeholders from
    // initialize().
    const auto kit = data().as<CorpsCardSetKitInfoData>();
    if (!kit)
        return;
    constexpr std::uint32_t green = 0x00FF00;
    // The count is capped, so 12 cards in a deck for 10 read as 10/10 in green, while 7 show a red
    // 7.
    const std::int32_t count = std::min(kit->cardCount(), kit->max_num);
    // A deck whose first card is 0 has no cover, and the face is given none.
    _face->setData(kit->first == 0 ? nullptr : DataManager::getCardByID(kit->first));
    _lblName->setText(kit->kit_name);
    fitIn(*_lblName, {0, 0, width(), 30});
    _lblCount->setText("(" + HtmlTranslator::toFormat(std::to_string(count), count < kit->max_num ? 0xFF0000 : green) +
                       "/" + HtmlTranslator::toFormat(std::to_string(kit->max_num), green) + ")");
    centerAcross(*_lblCount, width());
}

void CorpsCardSetPopup::initialize() {
    Popup::initialize();
    const Ref<CustomLabel> title = putLabel(*this, {28, 0xFFAE00, {.bold = true}}, text("corps_shuoming"), 0, 20);
    centerAcross(*title, width());
    putLabel(*this, {18, 0xFFFFFF, {.align = TextAlign::Center}}, text("corps_shuomingDesc"), 30, 62, width() - 60);
    _lstCard->setLayout(make<HorizontalLayout>(20, Align::Center));
    _lstCard->setName("warDecks");
    _lstCard->setCellFactory([] { return make<CorpsCardListItemRenderer>(); });
    put(*this, _lstCard, {30, 150, width() - 60, 220});
    const Ref<CustomButton> edit =
        putButton(*this, CustomButton::RED48, text("corps_zuka"), {this, &CorpsCardSetPopup::edit});
    const Ref<CustomButton> ok =
        putButton(*this, CustomButton::BLUE48, text("queding"), {this, [this] { removeFromParent(); }});
    for (const Ref<CustomButton>& button : {edit, ok}) {
        button->setWidth(150);
        button->setY(height() - 84);
    }
    // The row is centred last because it depends on the widths set above.
    centerRow({edit.get(), ok.get()}, width(), 60);
}

void CorpsCardSetPopup::setKits(const Ref<Collection>& kits, std::int32_t edited) {
    // The list takes the new records first, so that the selection below is made among them and not
    // among the old ones.
    _lstCard->setDataProvider(kits);
    // New records of the same decks come after each edit.
    const auto chosen = std::ranges::find(kits->items(), edited,
                                          [](const Value& kit) { return kit.as<CorpsCardSetKitInfoData>()->tid; });
    _lstCard->setSelectedItem(chosen == kits->items().end() ? kits->get(CorpsCardSetKitInfoData::MAIN) : *chosen);
}

void CorpsCardSetPopup::edit() {
    const auto kit = _lstCard->selectedItem().as<CorpsCardSetKitInfoData>();
    // Nothing is selected as long as the list has no decks, for example.
    if (!kit)
        return void(CustomAlert::show(text("corps_qingxuanzekatao")));
    dispatchEventWith("EditKit", kit);
}

}
