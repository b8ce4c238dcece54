/*
 * Keeps up what changes on a unit's figure: numbers, status icons, filters, flinching, dashing and
 * death. A status is one BuffData object, entered by addBuff in one of three round lists and also
 * in the tip, the icons and, where it applies, a filter or colour list. Each way of removing one
 * first takes it from its round list and then calls takeOff for the rest. Playing a pose, changing
 * the filter and ending a dash all finish in resumeClip, which decides whether the clip runs or is
 * held.
 */
#include "modules/battle/field/BattleRoleAnimation.h"

#include "core/FilterManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/render/GlowFilter.h"

namespace game {

namespace {

/// Timed statuses of each sort that a unit can have at once.
constexpr std::size_t mostBuffs = 5;
/// A status that comes for so many rounds lasts.
constexpr int lasting = 99;
constexpr int afterimages = 5;
/// Both numbers of a unit have room in its cell.
constexpr int numberSize = 22;
constexpr double numberWidth = 78;

// addBuff lets only names found here into _filterMap, which is why showFilter can use at() without
// a check. A new filter name has to be added here first.
const std::map<std::string, Ref<Filter> (*)()>& filters() {
    static const std::map<std::string, Ref<Filter> (*)()> all = {{"red", FilterManager::redFilter},
                                                                 {"green", FilterManager::greenFilter},
                                                                 {"blue", FilterManager::blueFilter},
                                                                 {"gray", FilterManager::grayFilter}};
    return all;
}

/// Colours a number as a status does, but for good.
Ref<BuffData> colorMark(int type) {
    // The mark goes into a colour list but into no round list, so neither the countdown nor the
    // removal of statuses takes it away.
    auto mark = make<BuffData>();
    mark->show = type;
    return mark;
}

/// Elites glow in the colour of their rank.
Ref<Filter> eliteGlow(int heroType) {
    constexpr std::uint32_t colors[] = {0x299DFF, 0xFF2400, 0x7EFF00, 0xFF00F6};
    // 502 gives rank 0 and the first colour, 1005 gives rank 3 and the last. 501 gives -1 and 506
    // gives 4, both outside the table, so they do not glow.
    const int rank = heroType % 500 - 2;
    if (heroType < 500 || heroType > 1005 || rank < 0 || rank > 3)
        return nullptr;
    return make<GlowFilter>(colors[rank], 1, 3);
}

}

BattleRoleAnimation::BattleRoleAnimation(const std::string& resID, KeyFrame defaultFrame, double fps, int dir)
    : Animation(resID, std::move(defaultFrame), fps, dir), _tweenShake(make<Tween>(nullptr, 0.1)) {}

void BattleRoleAnimation::initialize() {
    Animation::initialize();
    addChild(_usefulBuffControls);
    addChild(_uselessBuffControls);
    placeIcons();
    createLabel();
}

void BattleRoleAnimation::dispose() {
    // The tween changes this figure's pivot, so it must leave the update manager before the figure
    // is disposed of.
    UpdateManager::instance().remove(_tweenShake);
    for (Buffs* const list : {&_usefulBuff, &_uselessBuff, &_otherBuff, &_filterMap, &_attackColorMap, &_hpColorMap})
        list->clear();
    oriData = nullptr;
    Animation::dispose();
}

// The numbers.

Ref<CustomLabel> BattleRoleAnimation::labelFactory() {
    auto label = make<CustomLabel>("", true);
    label->setFormat(ResourceManager::instance().createBitmapFontTextFormat(numberSize));
    label->setVisible(_isHpVisible);
    addChild(label);
    return label;
}

void BattleRoleAnimation::createLabel() {
    _lblAttack = labelFactory();
    _lblSplit = labelFactory();
    _lblSplit->setText(" | ");
    _lblHp = labelFactory();
    for (const auto& label : {_lblAttack, _lblSplit, _lblHp})
        label->setY(23);
    showColors();
}

void BattleRoleAnimation::setData(Ref<BattleActionData> data) {
    Animation::setData(std::move(data));
    invalidate(Invalid::Data);
}

void BattleRoleAnimation::draw() {
    if (isInvalid(Invalid::Data) && data())
        commitData();
}

void BattleRoleAnimation::commitData() {
    // Data may still be drawn when there are no labels, as after remove() has dropped them.
    if (!_lblAttack)
        return;
    _lblAttack->setText(std::to_string(std::max(0, data()->ak_demage)));
    _lblHp->setText(std::to_string(std::max(0, data()->hp)));
    double width = 0;
    for (const auto& label : {_lblAttack, _lblSplit, _lblHp}) {
        label->validate();
        width += label->width();
    }
    // A row 156 wide is scaled by 0.5 and starts at -39, so it spans -39 to 39; one 60 wide keeps
    // its size and starts at -30. The widths are unscaled, hence the factor at each step.
    const double scale = std::min(1.0, numberWidth / width);
    double x = -std::trunc(width * scale / 2);
    for (const auto& label : {_lblAttack, _lblSplit, _lblHp}) {
        label->setScale(scale);
        label->setX(x);
        x += label->width() * scale;
    }
}

void BattleRoleAnimation::setHpVisible(bool visible) {
    // The flag is kept as well, so that labels made later by labelFactory start with the same
    // visibility.
    _isHpVisible = visible;
    for (const auto& label : {_lblAttack, _lblSplit, _lblHp})
        if (label)
            label->setVisible(visible);
}

void BattleRoleAnimation::setAttackColor(int type) {
    _attackColorMap.push_back(colorMark(type));
    showColors();
}

void BattleRoleAnimation::setHPColor(int type) {
    _hpColorMap.push_back(colorMark(type));
    showColors();
}

void BattleRoleAnimation::showColors() {
    const auto show = [](const Ref<CustomLabel>& label, const Buffs& marks, int risen) {
        if (!label)
            return;
        // The newest mark decides: none is white, the risen code is green, anything else is red.
        // An attack mark of 1 thus shows green and one of 2 red.
        const std::uint32_t color = marks.empty() ? 0xFFFFFF : marks.back()->show == risen ? 0x00FF00 : 0xFF0000;
        label->setFormat(ResourceManager::instance().createBitmapFontTextFormat(numberSize, color));
    };
    show(_lblAttack, _attackColorMap, 1);
    show(_lblHp, _hpColorMap, 3);
}

// The statuses.

void BattleRoleAnimation::addBuff(const BattleActionData& action) {
    Ref<BuffData> buff = DataManager::getBuffByID(action.status_id);
    // A status without a record still gets an object with its id, so it can be counted down and
    // removed like the others.
    if (!buff) {
        buff = make<BuffData>();
        buff->id = action.status_id;
    }
    buff->lessRound = action.status_round;

    // Lasting statuses are not limited in number and bring no filter, but they get an icon, a tip
    // entry and a colour like the rest.
    if (buff->lessRound >= lasting) {
        _otherBuff.push_back(buff);
    } else {
        Buffs& list = buff->useful == 1 ? _usefulBuff : _uselessBuff;
        list.push_back(buff);
        // One is added at a time, so dropping one is enough: the sixth pushes out the first.
        // takeOff has to follow, or its icon, tip entry, colour and filter would stay behind.
        if (list.size() > mostBuffs) {
            const Ref<BuffData> oldest = list.front();
            list.erase(list.begin());
            takeOff(oldest);
        }
        if (filters().contains(buff->filter)) {
            _filterMap.push_back(buff);
            showFilter();
        } else if (!buff->filter.empty()) {
            log("不存在的filter:" + buff->filter);
        }
    }

    tipData->buffs.push_back(buff);
    iconsOf(*buff).addBuff(buff);
    placeIcons();
    if (buff->show == 1 || buff->show == 2)
        _attackColorMap.push_back(buff);
    else if (buff->show == 3 || buff->show == 4)
        _hpColorMap.push_back(buff);
    showColors();
}

void BattleRoleAnimation::takeOff(const Ref<BuffData>& buff) {
    std::erase(tipData->buffs, buff);
    iconsOf(*buff).removeBuff(buff);
    placeIcons();
    // Adding the counts runs both erasures and recolours the numbers if either list held the
    // status.
    if (std::erase(_attackColorMap, buff) + std::erase(_hpColorMap, buff))
        showColors();
    if (std::erase(_filterMap, buff))
        showFilter();
}

void BattleRoleAnimation::updateBuffRound() {
    for (Buffs* const list : {&_usefulBuff, &_uselessBuff, &_otherBuff}) {
        // Statuses are erased during the walk, so it goes over a copy, newest first.
        const Buffs before(list->rbegin(), list->rend());
        for (const Ref<BuffData>& buff : before) {
            // Nobody counts down what lasts for ever.
            if (list == &_otherBuff && buff->lessRound == lasting)
                continue;
            // A status with 3 rounds goes to 2 and stays; one with 1 goes to 0 and is removed. One
            // that came for 101 rounds counts down to 99 and then stops there through the check
            // above.
            if (--buff->lessRound > 0)
                continue;
            std::erase(*list, buff);
            takeOff(buff);
        }
    }
}

// Removes at most one status. The lists are searched in the order given, each from its end, so a
// match in _usefulBuff wins even over a newer one in another list. Without a match nothing
// changes.
template <class Matches>
void BattleRoleAnimation::removeNewest(Matches matches) {
    for (Buffs* const list : {&_usefulBuff, &_uselessBuff, &_otherBuff}) {
        const auto found = std::find_if(list->rbegin(), list->rend(), matches);
        if (found == list->rend())
            continue;
        const Ref<BuffData> buff = *found;
        std::erase(*list, buff);
        return takeOff(buff);
    }
}

void BattleRoleAnimation::removeBuffByRound(const BattleActionData& action) {
    removeNewest([&](const Ref<BuffData>& buff) {
        return buff->id == action.status_id && buff->lessRound == action.status_round;
    });
}

void BattleRoleAnimation::removeBuffByID(int id) {
    removeNewest([id](const Ref<BuffData>& buff) { return buff->id == id; });
}

void BattleRoleAnimation::removeAllBuff(bool useful, bool useless) {
    // std::exchange empties the list before the first takeOff, while the returned copy keeps the
    // statuses alive for the loop.
    for (const auto& [list, isMeant] : {std::pair{&_usefulBuff, useful}, {&_uselessBuff, useless}})
        if (isMeant)
            for (const Ref<BuffData>& buff : std::exchange(*list, {}))
                takeOff(buff);
}

BattleBuffControls& BattleRoleAnimation::iconsOf(const BuffData& buff) const {
    return buff.useful == 1 ? *_usefulBuffControls : *_uselessBuffControls;
}

void BattleRoleAnimation::placeIcons() {
    // At the shoulder, wherever the pictures lie.
    const double x = mc().x() + (mc().actualWidth() / 2) * dir() + 15;
    const double y = mc().y() + mc().actualHeight() / 2 - 20;
    _usefulBuffControls->setPosition(x, y);
    // The second row moves down by 23 only while the first has icons, so the icons must be placed
    // again after each status that comes or goes.
    _uselessBuffControls->setPosition(x, _usefulBuffControls->length() ? y + 23 : y);
}

// The newest filter shows. When it is taken off, the one before it returns, and with none left the
// elite glow or nothing. The clip is checked again because a gray filter coming or going changes
// whether it is held.
void BattleRoleAnimation::showFilter() {
    setClipFilter(_filterMap.empty() ? eliteGlow(_heroType) : filters().at(_filterMap.back()->filter)());
    resumeClip();
}

bool BattleRoleAnimation::isFrozen() const {
    // Any gray entry freezes the figure, even if a newer filter of another colour is the one that
    // shows.
    return std::ranges::any_of(_filterMap, [](const Ref<BuffData>& buff) { return buff->filter == "gray"; });
}

void BattleRoleAnimation::setSideColor(std::uint32_t color) {
    const auto ground = make<Image>(getTexture("side-ground", "battle"));
    ground->setColor(color);
    ground->setAlpha(0.7);
    ground->setPosition(-ground->width() / 2, 18 - ground->height() / 2);
    addChildAt(ground, 0);
}

void BattleRoleAnimation::setHeroType(int type) {
    _heroType = type;
    if (type > 1) {
        // Types above 500 use the whole number, so 503 gives "elite-503"; lower ones use the last
        // digit, so 12 gives "elite-2".
        const std::string badge = "elite-" + std::to_string(type > 500 ? type : type % 10);
        _imgEliteFlag = make<Image>(getTexture(badge, "battle"));
        _imgEliteFlag->setPosition(-_imgEliteFlag->width() / 2, 23 - _imgEliteFlag->height() / 2);
        // The side ground also goes in at index 0, so whichever of the two is set later lies
        // behind the other.
        addChildAt(_imgEliteFlag, 0);
    }
    showFilter();
}

// What the figure does.

void BattleRoleAnimation::playFrame(const std::string& name) {
    // This must be set before resumeClip, which holds a frozen figure only while it stands.
    _isActing = name != AnimationStatus::STAND;
    Animation::playFrame(name);
    resumeClip();
}

void BattleRoleAnimation::resumeClip() {
    if (_isDashing || (isFrozen() && !_isActing))
        mc().pause();
    else
        play();
}

void BattleRoleAnimation::shake() {
    // Drawn aside rather than moved, it flinches in its place, wherever it goes meanwhile.
    setPivot(0, 0);
    _tweenShake->reset(this, 0.1, transition::easeInOut);
    // The pivot goes 5 to one side and, in the reversed second pass, back to 0. Setting it to 0
    // beforehand keeps a hit during a running shake from starting off centre.
    _tweenShake->animate([this] { return pivotX(); }, [this](double x) { setPivot(x, 0); }, dir() * 5);
    _tweenShake->setRepeatCount(2)->setReverse(true);
    UpdateManager::instance().add(_tweenShake);
}

void BattleRoleAnimation::startMove(Point target, double speed) {
    UpdateManager::instance().remove(_tweenShake);
    // A shake stopped halfway leaves the pivot shifted, and the figure would walk beside its path.
    setPivot(0, 0);
    endShadows();
    Animation::startMove(target, speed);
}

void BattleRoleAnimation::shadowMove(Point target, double speed) {
    // The order matters. startMove would end a dash already marked, so the flag is set after
    // move(), and playFrame sets the clip going, so stop() follows it.
    move(target, 5 * speed);
    playFrame(AnimationStatus::WALK);
    stop();
    _isDashing = true;
    showShadows();
    addEventListener(MOVE_COMPLETE, this, &BattleRoleAnimation::endShadows);
}

void BattleRoleAnimation::showShadows() {
    // Afterimages are made once and reused by later dashes. Their alpha falls from 0.81 for the
    // first to 0.05 for the fifth.
    for (int i = static_cast<int>(_vecShadows.size()) + 1; i <= afterimages; ++i) {
        auto shadow = make<Image>(mc().frameTexture(0));
        shadow->setAlpha(1 - 0.19 * i);
        // Behind the figure, the palest one last.
        addChildAt(shadow, 0);
        _vecShadows.push_back(shadow);
    }
    for (int i = 1; i <= afterimages; ++i) {
        const Ref<Image>& shadow = _vecShadows[i - 1];
        shadow->setScaleX(dir());
        // They trail against the looking direction, the first 20 and the fifth 100 away from the
        // clip.
        shadow->setPosition(mc().x() - dir() * 20 * i, mc().y());
        shadow->setVisible(true);
    }
}

void BattleRoleAnimation::endShadows() {
    // startMove calls this for ordinary moves too, which end here. The flag is cleared before
    // resumeClip, which would otherwise keep the clip paused.
    if (!std::exchange(_isDashing, false))
        return;
    removeEventListener(MOVE_COMPLETE, this, &BattleRoleAnimation::endShadows);
    for (const Ref<Image>& shadow : _vecShadows)
        shadow->setVisible(false);
    resumeClip();
}

void BattleRoleAnimation::remove() {
    for (Ref<CustomLabel>* const label : {&_lblAttack, &_lblSplit, &_lblHp})
        if (*label)
            std::exchange(*label, nullptr)->removeFromParent(true);
    // The tween holds a counted reference, so the figure outlives the fade and onDeadComplete can
    // still run on it.
    const auto fade = make<Tween>(Ref(this), 0.4);
    fade->animate(property::alpha, 0)->onComplete({this, &BattleRoleAnimation::onDeadComplete});
    UpdateManager::instance().add(fade);
}

void BattleRoleAnimation::onDeadComplete() {
    removeFromParent(true);
}

}
