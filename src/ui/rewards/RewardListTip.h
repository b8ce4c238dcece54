#pragma once

#include "engine/display/StageTap.h"
#include "engine/lists/List.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/TapPause.h"
#include "ui/rewards/Currency.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// Tells the player what was received. A tap anywhere closes it. There is one for the whole game, and special lists
/// that are derived from it.
class RewardListTip : public BaseAlert {
public:
    /// While this is false, nothing is shown; the guide has its own way to tell.
    static inline bool enabled = true;

    /// Shows the amounts that are not 0, then cards, items with their `item_num`, and pets. With nothing to show, it
    /// stays away. In the open list they replace what was there.
    static void show(const std::vector<Value>& goods, const CurrencyAmounts& amounts = {});
    /// The same for rewards as tables and messages list them.
    static void show(const std::vector<Ref<BaseAwardData>>& awards);
    /// Shows these behind what the list shows already.
    static void add(const std::vector<Value>& goods);
    static void close();
    /// The list that the player has not closed yet, whichever of them it is. Null when there is none.
    static RewardListTip* shown();
    /// What the list shows for these: also for tips of other features.
    static std::vector<Value> entriesOf(const std::vector<Value>& goods, const CurrencyAmounts& amounts);

    RewardListTip();
    void open();
    /// It is open, but cannot be seen before. Until then the screen is only dimmed.
    void appearAfter(double seconds);
    void hide();
    void setData(std::vector<Value> entries);
    void setTitle(const std::string& title);
    AddImageLabel& lbl() const { return *_lbl; }

protected:
    void initialize() override;
    virtual Ref<ListCell> itemRendererFactory();

    const Ref<AddImageLabel> _lbl = make<AddImageLabel>();
    Ref<List> _list;
    Ref<Collection> _listDataProvider;

private:
    void onTapped();
    void onRemoved();

    const Ref<StageTap> _anyTap = make<StageTap>(Callback<>(this, &RewardListTip::onTapped));
    TapPause _afterOpening{0.5};
};

}
