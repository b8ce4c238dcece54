#pragma once

#include "core/Engine.h"
#include "data/records/Battle.h"

namespace game {

/// The icons of a unit's good or bad statuses. There is room for one, so they take turns, a second each.
class BattleBuffControls : public Control {
public:
    BattleBuffControls();

    void addBuff(const Ref<BuffData>& buff);
    void removeBuff(const Ref<BuffData>& buff);
    int length() const { return static_cast<int>(_buffs.size()); }

    void dispose() override;

private:
    struct Entry {
        Ref<BuffData> buff;
        Ref<Texture> icon;
    };
    void showNext();

    const Ref<Image> _icon = make<Image>();
    std::vector<Entry> _buffs;
    Ref<Timer> _timer;
    std::size_t _next = 0;
};

}
