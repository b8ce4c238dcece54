#include "modules/newGuide/NewGuideController.h"

#include "core/UpdateManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Campaign.h"
#include "modules/newGuide/script/Speech.h"
#include "platform/PlatformManager.h"
#include "ui/loading/LoadServiceBar.h"

namespace game {

namespace {

using script::Chapter;
using script::Cue;
using script::Hold;
using script::Step;

/// From then on hand cards are placed without help, and battles can be left to themselves.
constexpr int firstFreeBattles = 16000;
constexpr int firstAutomaticBattles = 18000;

/// What leaves the screen may do so just before it tells what has happened.
constexpr double secondsUntilMissed = 0.1;
/// Three seconds: pictures of a window may have to be loaded first.
constexpr int mostLooks = 30;
/// The player may be reading why something went wrong.
constexpr double secondsUntilAnew = 4;
/// So long a battle may take to begin once its screen is there, and at most twice as long.
constexpr double secondsUntilDead = 15;

}

void NewGuideController::initialize() {
    _pointer = make<GuidePointer>(*view());
    _pointer->addEventListener("Lost", this, &NewGuideController::onLost);
    owner()->addEventListener(ModuleEvents::GUIDE_CHAPTER, this, [this](std::int32_t number) {
        const Chapter* const chapter = script::findChapter(number);
        if (chapter && !FeatureLinks::current().isGuideActing)
            beginAfterCelebration(*chapter);
    });
    PlatformManager::line().addEventListener("Entered", this, &NewGuideController::onEntered);
    UpdateManager::instance().repeatCall({this, &NewGuideController::leaveDeadBattle}, secondsUntilDead);
    // The city is not laid out before, and the features that come after this one are not there yet.
    UpdateManager::instance().delayCall({this, &NewGuideController::resumeTutorial}, 0);
}

void NewGuideController::dispose() {
    _wait = nullptr;
    _pointer->rest();
    ControllerOf::dispose();
}

void NewGuideController::resumeTutorial() {
    if (DataManager::userData->is_newer != 0)
        return;
    const Chapter* const chapter = script::findChapter(DataManager::userData->new_step_point);
    begin(chapter && chapter->isTutorial() ? *chapter : script::firstChapter());
}

// The script

void NewGuideController::beginAfterCelebration(const Chapter& chapter) {
    FeatureLinks::current().isGuideActing = true;
    _chapter = &chapter;
    _step = &chapter.steps.front();
    model()->guideStep = _step->number;
    _wait = make<Wait>();
    waitForCelebration();
}

void NewGuideController::waitForCelebration() {
    const auto look = [this] {
        for (const Cue& cue :
             {script::celebrated(), script::rewardsSeen(), script::cardsDrawn(), script::shareDecided()})
            if (!cue.hasHappened())
                return _wait->listeners.push_back(cue.listen({_wait.get(), [this] { waitForCelebration(); }}));
        // What is open would lie over whatever she points at.
        script::closeWindows();
        begin(*_chapter);
    };
    // The city tells of the new level in the same moment.
    UpdateManager::instance().delayCall({_wait.get(), look}, 0);
}

void NewGuideController::begin(const Chapter& chapter) {
    FeatureLinks::current().isGuideActing = true;
    BattleInfoData& battles = BattleInfoData::current();
    battles.isOpenMenu = chapter.number >= firstAutomaticBattles;
    battles.dorpCardType = chapter.number >= firstFreeBattles ? BattleInfoData::Drop::Drag : BattleInfoData::Drop::Tap;
    _chapter = &chapter;
    _checkpoint = &chapter.steps.front();
    play(*_checkpoint);
}

void NewGuideController::play(const Step& step) {
    _step = &step;
    if (step.isCheckpoint)
        _checkpoint = &step;
    model()->guideStep = step.number;
    listen(step);
    // Whatever is done now may be all that the step waits for: then the next one is already under way.
    const Ref<Wait> wait = _wait;
    const auto isWaiting = [&] { return _wait == wait; };
    hold(step.holds);
    if (isWaiting())
        act(step);
    if (isWaiting())
        show(step);
    if (isWaiting())
        goOnIfPossible(step);
    if (step.report != 0)
        model()->report(step.report);
}

void NewGuideController::listen(const Step& step) {
    _wait = make<Wait>();
    for (const Cue& cue : step.until)
        listenTo(cue);
    for (const Cue& cue : endsOfBattle())
        listenTo(cue);
    if (isScreenMissing())
        lookForScreen(mostLooks);
}

bool NewGuideController::isScreenMissing() const {
    if (_step->until.empty())
        return false;
    return _wait->listeners.empty() || (!_step->frame.place && std::ranges::all_of(_step->until, &Cue::isScreen));
}

void NewGuideController::lookForScreen(int looks) {
    const auto look = [this, looks] {
        const Ref<Wait> wait = _wait;
        goOnIfPossible(*_step);
        if (_wait != wait)
            return;
        if (wait->listeners.empty())
            for (const Cue& cue : _step->until)
                listenTo(cue);
        if (!isScreenMissing())
            return;
        // It may need what the server owes.
        const int left = LoadServiceBar::instance().isOnStage() ? looks : looks - 1;
        left > 0 ? lookForScreen(left) : onLost();
    };
    UpdateManager::instance().delayCall({_wait.get(), look}, secondsUntilMissed);
}

void NewGuideController::listenTo(const Cue& cue) {
    if (!cue.listen)
        return;
    // One cue may bring another while the first is still being told.
    const auto lead = [this, wait = _wait.get(), next = cue.next] {
        if (_wait.get() == wait)
            goOn(next);
    };
    if (const Ref<RefCounted> listener = cue.listen({_wait.get(), lead}))
        _wait->listeners.push_back(listener);
    if (cue.screen)
        watch(cue.screen());
}

void NewGuideController::watch(DisplayObject* screen) {
    if (!screen || !screen->isOnStage())
        return;
    const auto onLeft = [this] {
        UpdateManager::instance().delayCall({_wait.get(), [this] { onLost(); }}, secondsUntilMissed);
    };
    screen->addEventListener("removedFromStage", _wait.get(), onLeft);
}

void NewGuideController::hold(const std::vector<const Hold*>& holds) {
    const std::vector<const Hold*> before = std::exchange(_holds, holds);
    const auto isIn = [](const auto& list) {
        return [&list](const Hold* one) { return std::ranges::count(list, one) > 0; };
    };
    // One may take the other's place on the screen.
    for (const Hold* const ended : before)
        if (!isIn(holds)(ended))
            ended->end();
    for (const Hold* const begun : holds)
        if (!isIn(before)(begun))
            begun->begin();
}

void NewGuideController::act(const Step& step) {
    if (step.opensGate)
        openGate();
    for (const script::Action& action : step.does)
        action();
}

void NewGuideController::show(const Step& step) {
    if (step.says.text)
        script::speak(*view(), step.says);
    else
        view()->hideTalk();
    _pointer->pointAt(step);
}

void NewGuideController::goOnIfPossible(const Step& step) {
    if (step.until.empty())
        return goOn(step.next);
    for (const Cue& cue : step.until)
        if (cue.hasHappened && cue.hasHappened())
            return goOn(cue.next);
}

void NewGuideController::goOn(int next) {
    next = _chapter->wayFrom(*_step, next);
    if (next == script::WAY_OUT)
        return takeWayOut();
    const Step* const step = _chapter->find(next);
    step ? play(*step) : end();
}

void NewGuideController::end() {
    if (const Chapter* const next = script::findChapter(_chapter->next))
        return begin(*next);
    letGo();
    FeatureLinks::current().isGuideActing = false;
    if (!_chapter->isTutorial() && !_chapter->endsQuietly)
        openGate();
}

void NewGuideController::letGo() {
    _wait = make<Wait>();
    hold({});
    _pointer->rest();
    view()->clear();
}

void NewGuideController::openGate() {
    ModuleEvents::GUIDE_COMPLETED.send(_chapter->gate);
}

// The way out

std::vector<Cue> NewGuideController::endsOfBattle() const {
    std::vector<Cue> ends;
    if (!BattleInfoData::current().isInBattle)
        return ends;
    for (const Step* step = _chapter->after(*_step); step; step = _chapter->after(*step))
        for (const Cue& cue : step->until)
            if (cue.isEndOfBattle)
                ends.push_back(cue.leadingTo(_chapter->wayFrom(*step, cue.next)));
    return ends;
}

void NewGuideController::onLost() {
    goOn(_step->otherwise != 0 ? _step->otherwise : script::WAY_OUT);
}

void NewGuideController::takeWayOut() {
    letGo();
    if (!_chapter->isTutorial()) {
        FeatureLinks::current().isGuideActing = false;
        return openGate();
    }
    for (const Cue& cue : endsOfBattle())
        listenTo(cue);
    if (_wait->listeners.empty())
        beginAnewLater();
}

void NewGuideController::beginAnewLater() {
    if (DisplayObject* const help = script::helpToFight()) {
        const auto onClosed = [this] {
            UpdateManager::instance().delayCall({_wait.get(), [this] { beginAnew(); }}, secondsUntilMissed);
        };
        return help->addEventListener("removedFromStage", _wait.get(), onClosed);
    }
    script::closeWindows();
    for (const Cue& cue : {script::tap(), script::after(secondsUntilAnew)})
        _wait->listeners.push_back(cue.listen({_wait.get(), [this] { beginAnew(); }}));
}

void NewGuideController::beginAnew() {
    script::closeWindows();
    play(*_checkpoint);
}

void NewGuideController::leaveDeadBattle() {
    const bool isGuiding = FeatureLinks::current().isGuideActing && _chapter->isTutorial();
    const bool isDead = isGuiding && script::isWaitingForFirstTurn();
    if (std::exchange(_isBattleDead, isDead) && isDead)
        ModuleEvents::CLOSE_BATTLE.send();
}

void NewGuideController::onEntered() {
    const auto isActing = [] { return FeatureLinks::current().isGuideActing; };
    // The server has not heard that the tutorial is over.
    if (!isActing() && _chapter && _chapter->isTutorial() && DataManager::userData->is_newer == 0)
        return play(_chapter->steps.back());
    // A result that is still on screen counts, and leads on.
    if (isActing())
        ModuleEvents::CLOSE_RESULT.send();
    if (!isActing())
        return;
    // What was only announced has lost nothing, but the notice board may open now and cover what she shows next.
    if (!_chapter->isTutorial() && _step == &_chapter->steps.front())
        return beginAfterCelebration(*_chapter);
    takeWayOut();
    // A battle that was decided before the line was lost is played to its end, which leads on.
    if (_chapter->isTutorial() && !BattleInfoData::current().isInBattle)
        beginAnew();
}

}
