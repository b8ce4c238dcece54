#pragma once

#include "modules/rankArena/backup/RankArenaBackupModel.h"
#include "ui/cards/CardRow.h"
#include "ui/rewards/TapCell.h"
#include "ui/tips/CardTip.h"

namespace game {

/// All soldiers that may stand by the hero. One who is not hired is described; of the others it is shown what they
/// become by an upgrade.
///
/// Events, bubbling: "getSoldierDataRequest" whenever it is shown; "getHireConsumeRequest" when another soldier is
/// selected, and "upHireSoldierRequest" to pay for him, both with {cid, type}.
class RankArenaDefendSoldierWin : public Control {
public:
    explicit RankArenaDefendSoldierWin(RankArenaBackupModel& model);

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    struct TitledCard {
        Ref<CustomLabel> title;
        Ref<TapCardItemRenderer> card;
    };
    void createList();
    void createUpgrade();
    TitledCard addCard(const char* title);
    void placeCard(const TitledCard& card, double center);

    Ref<DefendCardVO> selected() const { return _list->selectedItem().as<DefendCardVO>(); }
    Value requestFor(const DefendCardVO& soldier) const;
    void onSoldiers();
    void selectAgain();
    /// The place in the list of the soldier who was selected last; 0 without one.
    int lastPlace() const;
    void onSelected();
    void showCost(const HireConsumeVO& cost);
    /// Without a card, it is not known yet what he becomes.
    void showUpgrade(bool isPossible, const Ref<CardData>& card);
    void showPrice(const std::vector<Ref<ConsumeEntryVO>>& price);
    void pay();

    RankArenaBackupModel& _model;
    const Ref<CardRow> _row = make<CardRow>(6, 20, 45);
    const Ref<List> _list = _row->cards;
    const Ref<Collection> _soldiers = make<Collection>();
    const Ref<CardTip> _tip = make<CardTip>();
    const Ref<Container> _upgrade = make<Container>();
    TitledCard _current;
    TitledCard _upgraded;
    Ref<Image> _arrow;
    const Ref<Container> _price = make<Container>();
    Ref<CustomButton> _btnPay;
    /// The first list is shown, and the one after a purchase. Others leave the player's place in the list alone.
    bool _isListAwaited = true;
};

}
