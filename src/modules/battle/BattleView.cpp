/*
 * Shows a battle from loading to the result panel. The model's "InitView" starts the loading,
 * whose end calls build(); that creates the field, hand, playback and turn handling, places the
 * opening board and starts the player. From then on the player pulls actions from the model and
 * hands each to play(), which sends it to the turns, the hand, the result or the general playback.
 * Model events that arrive before build() are either kept in a field or read back from the model's
 * state. The first outcome passes through decide() to endBattle(), which opens the panel.
 */
#include "modules/battle/BattleView.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/ModuleManager.h"
#include "core/SoundManager.h"
#include "core/UpdateManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/records/Chat.h"
#include "modules/battle/actions/Actions.h"
#include "modules/battle/hand/BattleTestCardList.h"
#include "modules/battle/menu/BattleQuickChat.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr int fieldColumns = 12;
/// The field stands a little above the middle, or higher where a tall one would reach the buttons above the hand.
constexpr double fieldRise = 50;
constexpr double barHeight = 218;
/// Backgrounds that other screens go on showing.
const std::set<std::string> keptScenes = {"scene-3112", "scene-3114"};

}

void BattleView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // Until the server has accepted the battle the city stays in use.
    setVisible(false);
    const auto next = [this] { return model()->nextAction(); };
    const auto show = [this](const Action& action, const Ref<Playing>& playing) { play(action, playing); };
    // The player has to exist before the model is listened to: a "Surrender" can arrive while the
    // pictures load, and decide() stops the player at once.
    _player = make<StreamPlayer>(next, show);
    _player->addEventListener("closed", this, [this] { dispatchEventWith("BattleFinish"); });
    listenToModel();
}

void BattleView::listenToModel() {
    model()->addEventListener("InitView", this, [this] {
        _loading = make<BattleLoading>(model()->needLoadResource(), Callback<>(this, &BattleView::build));
        _loading->start();
    });
    model()->addEventListener("Action", this, &BattleView::onDoAction);
    model()->addEventListener("UpdateCountDown", this, &BattleView::updateCountDown);
    model()->addEventListener("UpdateReadyUser", this, &BattleView::onReadyUser);
    model()->addEventListener("Surrender", this, [this](const Ref<BattleResultData>& result) { decide(result, 0.5); });
    // The offer is stored as well as shown, because _shuffleOffer is null until build() reaches
    // addShuffleOffer(), which then shows the stored one.
    model()->addEventListener("ReturnUserShuffle", this, [this](const Ref<BattleUserShuffle>& offer) {
        _shuffleData = offer;
        if (_shuffleOffer)
            _shuffleOffer->show(offer);
    });
}

void BattleView::onDoAction() {
    // An "Action" before the screen is built can be ignored: actions are pulled from the model,
    // and build() calls play() itself as soon as the board stands.
    if (_isBuilt)
        _player->play();
}

void BattleView::passOn(EventDispatcher& from, std::initializer_list<const char*> events) {
    // Each event is sent again from this view under its own type and with its data, so listeners
    // need to know the view alone and not the parts behind it.
    for (const char* name : events)
        from.addEventListener(name, this, [this](Event& event) { dispatchEventWith(event.type, event.data); });
}

// The order matters. Playback takes the field, the effects and the hand, and TurnChange takes the
// buttons too, so addField() and addHand() come first. The story is handed to _turns, and the
// opening board plays through _playback, so both follow these. _isBuilt is set before the player
// starts, since from then on events may touch the parts directly.
void BattleView::build() {
    setVisible(true);
    addBackground();
    addField();
    addHand();
    _playback = make<Playback>(*model(), _formation, _effect, _cardList);
    passOn(*_playback, {"JoinAction", "WalkComplete", "HitComplete"});
    _turns = make<TurnChange>(*model(), *this, _formation, _cardList, _buttons);
    passOn(*_turns, {"OwnRound", "OtherRound", "BeginCount"});
    if (model()->isReportPlaying) {
        addExitOfReport();
    } else {
        addShuffleOffer();
        addQuickChat();
    }
    if (GameConfig::isDebugger)
        putLabel(*this, {16}, model()->battleKey, 10, 10)->setTouchable(false);
    addStory();
    placeOpeningBoard();
    _isBuilt = true;
    _player->play();
    SoundManager::playMusic("battle");
    dispatchEventWith("BattleStart");
    // An outcome that came during loading was recorded by decide() without scheduling the panel.
    // It is opened here, after "BattleStart", so listeners still hear the start before the end.
    if (isDecided())
        endBattle();
}

void BattleView::addBackground() {
    const std::string& scene = model()->battleBg;
    const Ref<Image> picture = putPicture(*this, scene, scene);
    if (!picture->texture())
        return;
    // The larger ratio makes the picture cover the screen without distortion, and the overhang is
    // split evenly. A picture of 1000x600 on a screen of 1200x640 has the ratios 1.2 and 1.07; it
    // becomes 1200x720 and is placed at y = -40.
    const double scale = std::max(width() / picture->width(), height() / picture->height());
    picture->setSize(std::trunc(picture->width() * scale), std::trunc(picture->height() * scale));
    picture->setPosition((width() - picture->width()) / 2, (height() - picture->height()) / 2);
}

void BattleView::addField() {
    _formation = make<BattleFormation>(model()->rowNum, fieldColumns);
    _formation->settle(model());
    addChild(_formation);
    const double room = height() - _formation->height();
    // The smaller y wins, and the two are equal when 336 is left beside the field. With a room of
    // 340 the field stands at 340 / 2 - 50 = 120, because 340 - 218 = 122 is lower down. With a
    // room of 280 it moves up to 280 - 218 = 62 instead of 90.
    _formation->setPosition((width() - _formation->width()) / 2, std::min(room / 2 - fieldRise, room - barHeight));
    // The effects get the field's own position, so that a cell has the same coordinates in both.
    _effect = put(*this, make<BattleEffect>(), _formation->x(), _formation->y());
}

void BattleView::addHand() {
    const bool isTester = GameConfig::isDebugger && BattleTestCardList::isTester(model()->ownerID);
    _cardList = isTester ? Ref<BattleCardList>(make<BattleTestCardList>()) : make<BattleCardList>();
    put(*this, _cardList, (width() - _cardList->width()) / 2, height() - _cardList->height());
    _cardList->addEventListener("ShowDeadCardList", this, &BattleView::showDeadCards);
    _buttons = make<BattleButtons>();
    _buttons->setSize(width(), height());
    addChild(_buttons);
    _buttons->menuList().btnAutoEnd().setSelected(model()->isAutoEnd);

    // The listeners from here on are added now and not in listenToModel(), because they use the
    // hand and the buttons without a null check.
    model()->addEventListener("ReturnSendCard", this,
                              [this](const Value& answer) { onCardSent(answer["data"].as<ActionResult>()); });
    model()->addEventListener("EndRound", this, [this](const Value& reply) {
        // An accepted end of the turn locks the hand. A refused one gives the button back,
        // provided it is still the owner's turn.
        const bool isEnded = ActionResult::headOf(reply)->isSuccess();
        isEnded ? _cardList->setIsLock(true) : _buttons->setButtonEnabled(model()->isOwnRound);
    });
    model()->addEventListener(BattleModel::REQUEST_FAILED, this, &BattleView::onRequestFailed);
    model()->addEventListener("ReturnAutoEnd", this,
                              [this] { _buttons->menuList().btnAutoEnd().setSelected(model()->isAutoEnd); });
    const auto showAuto = [this](bool isAuto) {
        _buttons->btnManualOrAuto().setEnabled(true);
        _buttons->btnManualOrAuto().setSelected(isAuto);
    };
    model()->addEventListener("SetAutoFightSucc", this, [showAuto] { showAuto(true); });
    model()->addEventListener("SetManualFightSucc", this, [this, showAuto] {
        showAuto(false);
        // A card that landed meanwhile has left the hand locked.
        if (_buttons->btnEndRound().isEnabled())
            _cardList->setIsLock(!model()->canPlaceCards());
    });
    model()->addEventListener("SetManualOrAutoFail", this, [this] { _buttons->btnManualOrAuto().setEnabled(true); });
    model()->addEventListener("SetAutoFight", this, [this] { _buttons->btnManualOrAuto().setSelected(true); });
    model()->addEventListener("UpdateSurrenderCount", this,
                              [this] { _buttons->menuList().setTimeCount(model()->surrenderCount); });
}

void BattleView::addExitOfReport() {
    _buttons->setMenuVisible(false);
    const Ref<CustomButton> exit =
        putButton(*this, CustomButton::BLUE48, text("battle-jieshu"), {this, &BattleView::onClose});
    exit->setPosition(width() - exit->width() - 10, 10);
    exit->setName("exitReport");
}

void BattleView::addShuffleOffer() {
    if (!model()->shuffleFlag)
        return;
    _shuffleOffer = make<ShuffleOffer>(*this, model()->ownerID);
    passOn(*_shuffleOffer, {"UserShuffle", "CompleteShuffle"});
    model()->addEventListener("ReturnShuffleCard", this, &BattleView::onShuffled);
    model()->addEventListener("EndShuffle", this, [this] { _shuffleOffer = nullptr; });
    // An offer received while the pictures loaded has been waiting in _shuffleData and would
    // otherwise not be seen.
    if (_shuffleData)
        _shuffleOffer->show(_shuffleData);
}

void BattleView::addQuickChat() {
    using Kind = BattleShortcutChatPanel::Kind;
    // isKind() looks for the word anywhere in the key. A key with none of these three words, such
    // as one of a "BTMAP" or "BTBOSS" battle, gets no quick chat.
    const bool isArena = model()->isKind("BTROOM");
    if (!isArena && !model()->isKind("BTFUBEN") && !model()->isKind("BTSTOREBOX"))
        return;
    const auto chat = make<BattleQuickChat>(isArena ? Kind::JINGJI : Kind::FUBEN);
    // Its phrases come out from behind the hand.
    chat->setPosition(_cardList->x() + 5, _cardList->y() - 60);
    addChildAt(chat, static_cast<std::size_t>(childIndex(_cardList.get())));
    BattleInfoData::current().chatKey = model()->battleKey;
    if (Module* const module = ModuleManager::getModuleByName("chat"))
        module->addEventListener("BattleChat", this, [this](const Ref<ChatContentData>& line) {
            // A line that is null, or whose speaker has no figure on the field, is passed over.
            if (BattleUserAnimation* const hero = line ? _formation->getUserAnimationByID(line->playerId) : nullptr)
                hero->talk(line->msg);
        });
}

void BattleView::addStory() {
    // Without the tutorial flag, or without an entry for the current map, there is no story and
    // _turns goes on without one.
    const Ref<BattleStoryData> data =
        model()->isTeach ? DataManager::tables.battleStroyMap.find(BattleInfoData::current().mapID) : nullptr;
    if (!data)
        return;
    const auto story = make<BattleStory>(data, *this, _buttons, Point{_cardList->x() + 115, _cardList->y() + 8});
    passOn(*story, {"EndRound"});
    _turns->setStory(story);
}

void BattleView::placeOpeningBoard() {
    const Value& entries = model()->readyBattle();
    // A board of one entry is shown with a join effect on each attacker's cell. With several
    // entries the effects are left out, and the targets of an entry follow 0.3 seconds after each
    // of its attackers that joins.
    const bool isOnlyOne = entries.size() == 1;
    for (std::size_t i = 0; i < entries.size(); ++i) {
        std::vector<Action> targets;
        for (std::size_t k = 0; k < entries[i]["df_list"].size(); ++k)
            if (const Action target = model()->toAction(entries[i]["df_list"][k]))
                targets.push_back(target);
        for (std::size_t k = 0; k < entries[i]["ak_list"].size(); ++k) {
            const Action action = model()->toAction(entries[i]["ak_list"][k]);
            if (!action)
                continue;
            const Ref<CardData> card = isOnlyOne ? DataManager::tables.cardMap.find(action->id) : nullptr;
            // A card missing from the table gets the effect of level 1.
            if (isOnlyOne)
                _effect->showJoinEffect(Playback::cellOf(*action), card ? card->lv : 1);
            // Anything but a joining card is applied at once as a target; the continue also skips
            // the scheduling of df_list below.
            if (action->action != ActionStatus::JOIN) {
                actions::playTarget(*_playback, action);
                continue;
            }
            _formation->joinAction(action);
            if (!isOnlyOne && !targets.empty())
                _playback->afterReal(0.3, [this, targets] { actions::playTargets(*_playback, targets); });
        }
    }
    // onReadyUser() ignores those who were ready before the screen was built, so their clocks are
    // set to 0 here from the model's set.
    for (const std::int32_t id : model()->readyUserMap)
        _formation->setUserRoundTime(id, 0);
    for (const Action& pet : model()->takePets())
        _formation->petJoinAction(pet);
    if (model()->readyStatus)
        _cardList->updateStatus(*model()->readyStatus);
    if (const auto card = model()->deadCardCollection->get(0).as<CardData>())
        _cardList->addDeadCard(card);
}

// The dereferenced cases need a BattleStatusData in status, whereas a missing result is allowed
// because decide() replaces it. A RESULT has its turn in the stream, after the actions before it,
// while "Surrender" reaches decide() directly and cuts the stream short.
void BattleView::play(const Action& action, const Ref<Playing>& playing) {
    switch (action->action) {
    case ActionStatus::END_SEND_CARD:
        return _turns->endSendCard();
    case ActionStatus::CARD_LIST_INFO:
        return _turns->updateCardList(*action->status.as<BattleStatusData>());
    case ActionStatus::RESET_COUNT:
        return _formation->resetUserRoundTime();
    case ActionStatus::SWAP:
        return _turns->swap(*action->status.as<BattleStatusData>(), playing);
    case ActionStatus::RESULT:
        return decide(action->result.as<BattleResultData>(), 1.5);
    default:
        return actions::play(*_playback, action, playing);
    }
}

void BattleView::onCardSent(const Ref<ActionResult>& reply) {
    if (!reply->isSuccess() && !reply->msg.empty())
        CustomAlert::show(reply->msg);
}

// A request that failed brings no reply, so the control that belongs to it is set again from the
// model's present state. Other services need nothing here.
void BattleView::onRequestFailed(const std::string& service) {
    if (service == "sendCard")
        _cardList->setIsLock(!model()->canPlaceCards());
    else if (service == "endRound")
        _buttons->setButtonEnabled(model()->isOwnRound);
    else if (service == "setAuto" || service == "setManual")
        _buttons->btnManualOrAuto().setEnabled(true);
}

void BattleView::updateCountDown() {
    // _turns is null until build() creates it and again after dispose(), and without it the side
    // whose turn it is isn't known.
    if (!_turns)
        return;
    for (const Ref<BattleUserData>& user : _turns->side() == 1 ? model()->akUsers : model()->dfUsers)
        if (!model()->readyUserMap.contains(user->id))
            _formation->setUserRoundTime(user->id, model()->curCount);
}

void BattleView::onReadyUser(std::int32_t id) {
    if (!_isBuilt)
        return;
    _formation->setUserRoundTime(id, 0);
    if (id == model()->ownerID)
        _buttons->setButtonEnabled(false);
}

void BattleView::showDeadCards() {
    // The list is made on first use and then kept. It holds the model's own collection, not a list
    // gathered at this moment.
    if (!_deadCardList) {
        _deadCardList = make<BattleDeadCardListPopup>();
        _deadCardList->setDataProvider(model()->deadCardCollection);
    }
    CustomPopUpManager::addDimmed(_deadCardList, this);
}

void BattleView::onShuffled(const Value& reply) {
    // A reply without a new offer leaves the previous one in place, and showAgain() gets that.
    if (const auto offer = toRecord<BattleUserShuffle>(reply["user_shuffle"]))
        _shuffleData = offer;
    if (_shuffleOffer)
        _shuffleOffer->showAgain(_shuffleData);
    const auto hand = toRecord<BattleStatusData>(reply["cardlist"]);
    // Without cards in the reply the present hand stays; clearing it first would leave the player
    // with none.
    if (!hand || hand->ready_list.size() == 0)
        return;
    _cardList->removeAllCard();
    _cardList->updateStatus(*hand);
}

void BattleView::decide(const Ref<BattleResultData>& result, double secondsUntilPanel) {
    // The first outcome counts. When a surrender has been decided, a RESULT that follows changes
    // nothing and schedules no second panel.
    if (isDecided())
        return;
    // A battle that ends without a word on the winner is lost, but it ends.
    _result = result ? result : make<BattleResultData>();
    _player->setStopping(true);
    // Whatever becomes of the line now, there is no battle left to go on with.
    BattleInfoData::current().isUnderWay = false;
    if (_isBuilt)
        UpdateManager::instance().delayCall({this, &BattleView::endBattle}, secondsUntilPanel / BattleModel::playRate);
}

void BattleView::endBattle() {
    // One that is over before it begins comes here from both ways.
    if (_finishPanel)
        return;
    _shuffleOffer = nullptr;
    _turns->setStory(nullptr);
    _formation->closeTips();
    CardTip::close();
    _finishPanel = BattleFinishPanel::create(*_result, *model());
    CustomPopUpManager::addDimmed(_finishPanel, this);
    // The shift starts from the y that the panel has after addDimmed(), so it has to follow that
    // call.
    if (_finishPanel->height() < 500)
        _finishPanel->setY(_finishPanel->y() - 50);
    // A countNum of 0 means turns without a limit, where no clock needs stopping.
    if (model()->countNum > 0) {
        _formation->resetUserRoundTime();
        model()->isCountDown = false;
    }
    // This comes last, so that a listener already finds the panel through finishPanel().
    dispatchEventWith("ShowReward");
}

void BattleView::dispose() {
    // It may be in the middle of something that has ended the battle.
    if (_player)
        _player->setStopping(true);
    _shuffleOffer = nullptr;
    _turns = nullptr;
    _playback = nullptr;
    _loading = nullptr;
    if (_deadCardList)
        _deadCardList->dispose();
    View::dispose();
    // The atlases go after View::dispose(), when this screen has finished with its pictures. The
    // scenes in keptScenes are left loaded.
    ResourceManager::instance().removeBattleAtlases(keptScenes);
}

}
