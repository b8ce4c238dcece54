/*
 * Shows one icon at a time from a list of statuses. The timer starts with the first status and
 * stops itself on the tick that finds the list empty, so a removed icon may stay visible until
 * then.
 */
#include "modules/battle/field/BattleBuffControls.h"

#include "core/ResourceManager.h"

namespace game {

BattleBuffControls::BattleBuffControls() : _timer(make<Timer>(Callback<>(this, &BattleBuffControls::showNext), 1000)) {
    setSize(25, 25);
    addChild(_icon);
}

void BattleBuffControls::addBuff(const Ref<BuffData>& buff) {
    _buffs.push_back({buff, getTexture("buff-" + buff->res, "battle")});
    // While the timer runs, a new icon waits for its turn.
    if (_timer->isRunning())
        return;
    _timer->start();
    showNext();
}

void BattleBuffControls::removeBuff(const Ref<BuffData>& buff) {
    std::erase_if(_buffs, [&](const Entry& entry) { return entry.buff == buff; });
}

void BattleBuffControls::showNext() {
    if (_buffs.empty()) {
        _timer->stop();
        _next = 0;
        return _icon->setTexture(nullptr);
    }
    // Wraps round at the end and also copes with a list that has shrunk: with _next at 2 and one
    // icon left, it goes on at 0.
    _next %= _buffs.size();
    _icon->setTexture(_buffs[_next++].icon);
}

void BattleBuffControls::dispose() {
    _timer->stop();
    Control::dispose();
}

}
