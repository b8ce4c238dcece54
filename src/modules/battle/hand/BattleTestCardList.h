#pragma once

#include "engine/lists/PickerList.h"
#include "modules/battle/hand/BattleCardList.h"
#include "ui/cards/CardList.h"

namespace game {

/// The hand of a developer's test account: it keeps every card that was ever dealt, filters them, and lets them be
/// tapped instead of dragged.
class BattleTestCardList : public BattleCardList {
public:
    /// The accounts that have it in a developer's build.
    static bool isTester(std::int32_t id) { return id >= 50000 && id <= 60000; }

    void updateStatus(const BattleStatusData& status) override;
    void addCard(const Ref<BattleCardData>& card) override;

protected:
    void initialize() override;

private:
    struct Filter {
        std::int32_t quality = -1;
        std::int32_t career = -1;
        bool operator==(const Filter&) const = default;
        bool passes(const BattleCardData& card) const;
    };
    Ref<PickerList> addPicker(double y, const Ref<Array>& entries);
    void onTypeChanged();
    void onFilterChanged();
    void setFilter(const Filter& filter);
    void onPicked();

    /// By `tid`, in the order in which they were dealt.
    std::vector<Ref<BattleCardData>> _allCard;
    const Ref<Collection> _pickCollection = make<Collection>();
    const Ref<CardList> _cardList = make<CardList>();
    Ref<PickerList> _pickQuality;
    Ref<PickerList> _pickType;
    Ref<PickerList> _pickCareer;
    Filter _filter;
    bool _isSelected = false;
};

}
