/*
 * Shows the player's attempts, valor, health and two decks, and opens a popup with the cards of
 * either deck. setData() keeps the card lists in `_main` and `_backup`; the buttons and
 * showUnableToAddCard() both go through check(), which reads them from there. Both decks share one
 * popup. check() hands it a dictionary and a collection, and the popup's commitData() turns the
 * dictionary into its heading.
 */
#include "modules/armyGroupWar/details/ArmyGroupWarPersonalCanvas.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/ModuleManager.h"
#include "core/Translators.h"
#include "data/DataManager.h"
#include "modules/cardSchool/parts/CardSchoolItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// "8/10", in red while something is missing.
std::array<std::string, 3> share(std::int32_t count, std::int32_t full) {
    // The three pieces stay separate because the translated sentences take them as separate
    // arguments. Just the count changes colour: 8 of 10 gives a red 8 and a green 10, while 10 of
    // 10 is green throughout.
    constexpr std::uint32_t green = 0x00FF00;
    return {HtmlTranslator::toFormat(std::to_string(count), count < full ? 0xFF0000 : green), "/",
            HtmlTranslator::toFormat(std::to_string(full), green)};
}

}

ArmyGroupWarCheckCardPopup::ArmyGroupWarCheckCardPopup() {
    _isForDeck = false;
    setSize(GameConfig::winWidth, 310);
}

// A notice in "desc" takes the place of the deck's name, in smaller green letters. An empty one
// means an ordinary look at the deck.
void ArmyGroupWarCheckCardPopup::commitData() {
    const std::string notice = _data["desc"].text();
    _clbSerName->setTextFormat(notice.empty() ? 32 : 26, notice.empty() ? 0xFFAE00 : 0x00FF00,
                               {.bold = true, .align = TextAlign::Center});
    _clbSerName->setText(notice.empty() ? _data["name"].text() : notice);
    commitCards();
}

Ref<ListCell> ArmyGroupWarCheckCardPopup::serCardSchoolRendererFactory() const {
    return make<CardSchoolItemRenderer>(CardSchoolItemRenderer::ARMY_GROUP_WAR_CARD);
}

void ArmyGroupWarPersonalCanvas::initialize() {
    const auto addLine = [this](double y) {
        const Ref<CustomLabel> line =
            putLabel(*this, {18, 0xFDEBB2}, HtmlTranslator::toFormat(text("family_weihuoqu"), 0xFFFFFF), 14, y);
        line->setMarkup(true);
        return line;
    };
    _lblAttempts = addLine(16);
    _lblValor = addLine(46);
    const Ref<CustomLabel> caption =
        putLabel(*this, {20, 0xFFFF00, {.bold = true}}, text("family_chuzhanzhuangtai"), 0, 88);
    centerAcross(*caption, width());
    put(*this, make<Quad>(width() - 30, 2, 0x8A63E0), 15, 118)->setTouchable(false);
    _lblHealth = addLine(130);
    centerAcross(*_lblHealth, width());
    addDeck(_main, "family_chuzhankatao", 0);
    addDeck(_backup, "family_tibukatao", width() / 2);
}

// Builds one half of the lower part, with `x` as its left edge. The button's callback keeps a
// reference to `deck`, so it must be a member of this canvas and not a temporary.
void ArmyGroupWarPersonalCanvas::addDeck(Deck& deck, const char* captionKey, double x) {
    const double half = width() / 2;
    const Ref<CustomLabel> caption = putLabel(*this, {18, 0xFDEBB2}, text(captionKey), 0, 172);
    centerAcross(*caption, half, x);
    deck.face = put(*this, make<BaseCardItemRenderer>(), x + centered(half, BaseCardItemRenderer::faceWidth), 202);
    deck.face->setTouchable(false);
    // There is no card to show until setData() finds one.
    deck.face->setVisible(false);
    const Ref<CustomButton> view =
        putButton(*this, CustomButton::BLUE40, text("family_chakan"), {this, [this, &deck] { check(deck); }});
    view->setName(captionKey);
    view->setPosition(x + centered(half, view->width()), 356);
}

// `user` must not be null, though either of its decks may be.
void ArmyGroupWarPersonalCanvas::setData(const Ref<FamilyBattleUserInfoVO>& user) {
    const auto attempts = share(user->attemptsLeft(), user->maxLife);
    _lblAttempts->setText(text("family_shengyucishu2", attempts[0], attempts[1], attempts[2]));
    _lblValor->setText(text("family_leijihuode", HtmlTranslator::toFormat(std::to_string(user->core), 0xFFFFFF)));
    if (user->orgCard) {
        const auto health = share(user->orgCard->curHp, user->orgCard->maxHp);
        _lblHealth->setText(text("family_shengmingzhi", health[0], health[1], health[2]));
        // The new text has another width, so the line is centred again.
        centerAcross(*_lblHealth, width());
    }
    _main.cards = user->orgCard;
    _backup.cards = user->battleCard;
    for (const Deck* const deck : {&_main, &_backup}) {
        // A deck may be missing or have run out of cards. Both cases hide the face and keep
        // front() from being called on an empty list.
        const bool hasCards = deck->cards && !deck->cards->card_list.empty();
        deck->face->setVisible(hasCards);
        if (hasCards)
            deck->face->setData(DataManager::getCardByID(deck->cards->card_list.front()["cid"].toInt()));
    }
}

// Goes through check() like the button, so it shows nothing before the main deck is known or while
// the popup is open.
void ArmyGroupWarPersonalCanvas::showUnableToAddCard() {
    check(_main, text("family_tibukapaibuzu"));
}

void ArmyGroupWarPersonalCanvas::check(const Deck& deck, const std::string& notice) {
    // An open popup keeps its deck; a second request does not replace it.
    if (!deck.cards || !isOnStage() || _checkPopup->parent())
        return;
    // The collection is made anew for each opening from the cards the deck has at that moment.
    _checkPopup->setData(Value::dictionary({{"my_num", deck.cards->curCard},
                                            {"ser_num", deck.cards->maxCard},
                                            {"name", deck.cards->card_kit_name},
                                            {"desc", notice}}),
                         make<Collection>(deck.cards->card_list));
    CustomPopUpManager::addPopUp(_checkPopup, ModuleManager::showingWindow());
}

}
