/*
 * Shows another player's deck in a popup that stays empty until the deck arrives. `setOpponent()`
 * has to come before `setCardData()`, which compares the deck's owner with the opponent and drops
 * a deck that does not match. Leaving the stage empties title and list, so a reopened popup does
 * not start with the previous deck.
 */
#include "modules/rankArena/ladder/RankArenaLookCardPopup.h"

#include "data/CardItems.h"
#include "data/records/Decks.h"
#include "engine/lists/TiledLayout.h"
#include "ui/cards/CardItemRenderer.h"
#include "ui/cards/CardList.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RankArenaLookCardPopup::initialize() {
    Popup::initialize();
    _title = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 22);
    _cards = make<CardList>();
    _cards->setLayout(make<TiledRowsLayout>(20, Align::Center));
    _cards->setCellFactory([] { return make<CardItemRenderer>(); });
    _cards->setSelectable(false);
    _cards->addEventListener("itemTapped", this, [](const Value& card) { CardTip::show(card); });
    // Leaves 25 free at the left, right and bottom: the list starts at 65 and is 90 lower than the
    // popup, and 65 + 25 = 90.
    _cards->setSize(width() - 50, height() - 90);
    _cards->setDataProvider(make<Collection>());
    put(*this, _cards, 25, 65);
}

void RankArenaLookCardPopup::setCardData(const Value& deck) {
    if (!isOnStage() || deck["userid"].toInt() != _opponent->userid)
        return;
    std::vector<Ref<CardItemData>> cards;
    for (const Ref<CardSetKitCardData>& entry : toRecords<CardSetKitCardData>(deck["kit_card"])) {
        // Null when no card can be made for the `cid`; such an entry is left out and the rest of
        // the deck is still shown.
        const Ref<CardItemData> card = createCardItem(entry->cid);
        if (!card)
            continue;
        card->num = entry->num;
        cards.push_back(card);
    }
    _cards->dataProvider()->setItems(cards);
    _title->setText(_opponent->nickname + text("rankArena_defangshoukatao"));
    // Has to follow `setText()`, because the centre depends on the width of the new text.
    centerAcross(*_title, width());
}

void RankArenaLookCardPopup::onRemovedFromStage() {
    _title->setText({});
    _cards->dataProvider()->removeAll();
    Popup::onRemovedFromStage();
}

}
