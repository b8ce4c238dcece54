/*
 * Draws the formation from the model and turns drags into requests for a changed one. A card
 * dropped on a square, or a soldier dragged away, leads to `place`, which sends an altered copy;
 * the squares are redrawn when the model reports a result or a failure. Coming on stage shows what
 * is known and asks for fresh data, and leaving it removes the animated figures. Buying a position
 * hides the add button until a new formation has arrived.
 */
#include "modules/rankArena/backup/RankArenaDefendSetWin.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/Translators.h"
#include "data/DataManager.h"
#include "modules/battle/field/BattleFactory.h"
#include "modules/rankArena/RankArenaOffers.h"
#include "modules/rankArena/backup/RankArenaCardItemRenderer.h"
#include "ui/controls/Parts.h"
#include "ui/text/Amount.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr int cardsOnPage = 4;
constexpr AmountRule positionPrice{1001};

}

RankArenaDefendSetWin::RankArenaDefendSetWin(RankArenaBackupModel& model) : _model(model) {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
}

void RankArenaDefendSetWin::initialize() {
    createField();
    createTexts();
    createCards();
    _purchase->addEventListener("addSoldierPosRequest", this, [this] { awaitPrice(true); });
    _model.addEventListener("openSoldierListResult", this, [this] {
        // Done even off stage, where `showFormation` returns early; otherwise the add button could
        // stay hidden. The model has stored the reply by now, so the count can be read.
        awaitPrice(false);
        showFormation();
    });
    _model.addEventListener("saveBattleSoldierResult", this, &RankArenaDefendSetWin::showSoldiers);
    // A refused change leaves the model as it was, but redrawing sets the soldiers who stay back
    // to full alpha.
    _model.addEventListener(ServerModel::REQUEST_FAILED, this, &RankArenaDefendSetWin::showSoldiers);
}

void RankArenaDefendSetWin::onAddedToStage() {
    Control::onAddedToStage();
    showFormation();
    dispatchEventWith("openSoldierListRequest", true);
}

// Clears the references together with the figures, so that the next `showFormation` builds new
// ones instead of reusing those removed here.
void RankArenaDefendSetWin::onRemovedFromStage() {
    // Figures never rest while they live.
    if (_hero)
        std::exchange(_hero, nullptr)->removeFromParent(true);
    for (Square& square : _squares)
        if (square.soldier)
            std::exchange(square.soldier, nullptr)->removeFromParent(true);
    Control::onRemovedFromStage();
}

void RankArenaDefendSetWin::createField() {
    put(*this, _field, 34, 72);
    putPicture(*_field, "arenaRank/assign-bg", "modulesUI3");
    for (int i = 0; i < DesignInfoVO::squares; ++i) {
        const auto quad =
            make<BattleQuad>(RankArenaDragSoldier::squareSize, RankArenaDragSoldier::squareSize, 0xFFFFFF);
        // `inviteDrops` makes it touchable while a card is being dragged, and only if the square
        // is free.
        quad->setTouchable(false);
        quad->setName("square" + std::to_string(i + 1));
        DragDropManager::acceptDrops(*quad, RankArenaCardItemRenderer::FORMAT,
                                     {this, [this, i](const Ref<CardItemData>& card) { place(i, card->id); }});
        // The quad owns this listener, so it captures a plain pointer; a `Ref` would make the quad
        // keep itself alive.
        quad->addEventListener("dragEnter", [quad = quad.get()] {
            quad->stopFade();
            quad->setAlpha(0.85);
        });
        quad->addEventListener("dragExit", [quad = quad.get()] { quad->startFade(); });
        // Two squares to a row: square 3 has column 1 and row 1, and so stands at 390, 220 within
        // the field.
        _squares.at(static_cast<std::size_t>(i)).quad = put(*_field, quad, 270 + i % 2 * 120, 105 + i / 2 * 115);
    }
}

void RankArenaDefendSetWin::createTexts() {
    put(*this, make<Panel>(), {584, 72, 342, 340});
    put(*this, _lblCount, 604, 90)->setText(text("rankArena_huanjunshu") + "0/1");
    _btnAdd = putButton(*this, CustomButton::ADD, {}, {this, &RankArenaDefendSetWin::offerPosition});
    _btnAdd->setName("addPosition");
    _btnAdd->setVisible(false);

    // The bar is a placeholder for the coloured words: what precedes it opens the red format and
    // what follows closes it. Both halves go into the text as arguments.
    const std::string red = HtmlTranslator::toFormat("|", 0xFF0000);
    const std::size_t middle = red.find('|');
    const std::string lines[] = {text("rankArena_arrDesc0"),
                                 text("rankArena_arrDesc1", red.substr(0, middle), red.substr(middle + 1)),
                                 text("rankArena_arrDesc2"), text("rankArena_arrDesc3")};
    double y = 144;
    for (const std::string& line : lines) {
        const auto label = put(*this, make<CustomLabel>(CustomLabel::FONT18), 604, y);
        label->setMarkup(true);
        label->setWordWrap(true);
        label->setWidth(302);
        label->setText(line);
        // The height of the wrapped text is needed at once, because the next line starts 10 below
        // it.
        label->validate();
        y += label->height() + 10;
    }
}

void RankArenaDefendSetWin::createCards() {
    put(*this, make<Panel>(), {34, 426, 892, 190});

    _soldiers = put(*this, make<CardRow>(cardsOnPage, 40, 108), 104, 450);
    _soldiers->btnForward()->setVisible(false);
    List& cards = *_soldiers->cards;
    cards.setSelectable(false);
    // The finger drags a card.
    cards.setHorizontalScrollPolicy(ScrollPolicy::Off);
    cards.setCellFactory([this] {
        const auto cell = make<RankArenaCardItemRenderer>();
        cell->addEventListener("dragStart", this, [this] { inviteDrops(true); });
        cell->addEventListener("dragComplete", this, [this] { inviteDrops(false); });
        return cell;
    });
    cards.setDataProvider(_model.designCardCollection());
}

// Squares that are taken stay closed during a drag. When it ends, every square is closed and stops
// fading.
void RankArenaDefendSetWin::inviteDrops(bool isInviting) {
    for (const Square& square : _squares) {
        const bool isFree = isInviting && !square.soldier;
        square.quad->setTouchable(isFree);
        if (isFree)
            square.quad->startFade();
        else
            square.quad->stopFade();
    }
}

void RankArenaDefendSetWin::showFormation() {
    if (!_model.soldierInfo() || !isOnStage())
        return;
    showHero();
    showSoldiers();
    _soldiers->btnForward()->setVisible(_model.designCardCollection()->length() >= cardsOnPage);
}

void RankArenaDefendSetWin::showHero() {
    const UserInfoVO& user = *_model.soldierInfo()->userInfoVO;
    const auto hero = make<BattleUserData>();
    hero->img_id = std::to_string(user.career_id) + "-" + std::to_string(DataManager::userData->sex);
    hero->onload_item = _model.soldierInfo()->item_id;
    const std::string look = hero->img_id + "-" + std::to_string(hero->onload_item);
    // The figure's name serves as a key to its look: career 2, sex 1 and item 300 give "2-1-300".
    // The figure is rebuilt only when this differs.
    if (!_hero || _hero->name() != look) {
        if (_hero)
            _hero->removeFromParent(true);
        _hero = put(*_field, BattleFactory::createUserAnimation(hero, AnimationStatus::DIR_RIGHT), 120, 215);
        _hero->setName(look);
        _hero->setNameColor(0x00FF00);
    }
    // Name and health are set each time, since they can change while the look stays the same.
    _hero->setUserName(user.nickname);
    const auto numbers = make<BattleActionData>();
    numbers->hp = user.hp;
    _hero->setData(numbers);
}

void RankArenaDefendSetWin::showSoldiers() {
    if (!_model.soldierInfo() || !isOnStage())
        return;
    for (std::size_t i = 0; i < _squares.size(); ++i)
        showSoldier(_squares.at(i), static_cast<int>(i));
    showCount();
}

// Keeps the figure if the same soldier still stands here, and otherwise removes it and makes a new
// one. With 0, or an id for which no card is known, the square stays without a figure.
void RankArenaDefendSetWin::showSoldier(Square& square, int index) {
    const std::int32_t cardId = _model.designInfo()->at(index);
    if (square.soldier && square.soldier->dragData()->id == cardId)
        return square.soldier->setAlpha(1);
    if (square.soldier)
        std::exchange(square.soldier, nullptr)->removeFromParent(true);
    const Ref<CardData> card = cardId ? DataManager::getCardByID(cardId) : nullptr;
    if (!card)
        return;
    square.soldier = make<RankArenaDragSoldier>(card);
    square.soldier->setName("soldier" + std::to_string(index + 1));
    square.soldier->addEventListener("CompleteSoldierDrag", this, [this, index](Event&, const Value& isDropped) {
        // The drag ended without a drop, so he is taken off the formation. His figure goes when
        // the server has agreed.
        if (!isDropped.toBool())
            place(index, 0);
    });
    put(*_field, square.soldier, square.quad->x(), square.quad->y());
}

// Counts the squares that are not 0. With 12, 0, 7, 0 and a maximum of 3 it shows 2/3, and the add
// button is offered because 3 is below the four squares there are.
void RankArenaDefendSetWin::showCount() {
    int count = 0;
    for (int i = 0; i < DesignInfoVO::squares; ++i)
        count += _model.designInfo()->at(i) != 0;
    const std::int32_t max = _model.designInfo()->max;
    _lblCount->setText(text("rankArena_huanjunshu") + std::to_string(count) + "/" + std::to_string(max));
    // The button is placed by the width of the new text, which has to be measured first.
    _lblCount->validate();
    _btnAdd->setPosition(_lblCount->x() + _lblCount->width() + 12, 84);
    _btnAdd->setVisible(max < DesignInfoVO::squares && !_isPriceAwaited);
}

// Needs a stored formation, because `showCount` reads it.
void RankArenaDefendSetWin::awaitPrice(bool isAwaited) {
    _isPriceAwaited = isAwaited;
    showCount();
}

// Copies just the squares, without `max` and the card list, and leaves the model's record
// untouched. From 5, 0, 0, 0, `place(1, 9)` sends 5, 9, 0, 0.
void RankArenaDefendSetWin::place(int square, std::int32_t cardId) {
    const auto changed = make<DesignInfoVO>(*_model.designInfo());
    changed->at(square) = cardId;
    dispatchEventWith("saveBattleSoldierRequest", true, changed->toDictionary());
}

// Reached through the add button, which `showCount` reveals only once a formation is there; hence
// no check for null.
void RankArenaDefendSetWin::offerPosition() {
    const FormationReply& info = *_model.soldierInfo();
    const std::string price =
        info.need_type == "s" ? formatAmount(info.need, positionPrice) : std::to_string(info.need);
    std::string currency = info.need_type;
    // The offer takes its currency in capitals, so "s" becomes "S"; the price above is chosen by
    // the letter as it came. The cast matters because `toupper` is undefined for negative values
    // of `char`.
    std::ranges::transform(currency, currency.begin(), [](unsigned char c) { return std::toupper(c); });
    CustomPopUpManager::addDimmed(_purchase, parent());
    _purchase->show(
        offerMore("rankArena_zengjia1ge", text("tarde_huafei") + price, "addSoldierPosRequest", {}, currency));
}

}
