#pragma once

#include "engine/lists/Collection.h"
#include "modules/rankArena/backup/BackupRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The soldiers that stand by the player's hero when he is challenged.
///
/// Services: "open_soldier_list" asks for the formation, "save_battle_soldier" changes it to a whole new
/// `DesignInfoVO`, and "add_soldier_pos" buys room for one soldier more. "get_soldier_data" asks for all soldiers that
/// there are, "get_hire_consume" with {cid, type} for the cost of one, and "up_hire_soldier" with the same pays it.
///
/// Events: "openSoldierListResult" and "saveBattleSoldierResult" when the formation may have changed;
/// "getSoldierDataResult" when `soldiers` has changed; "getHireConsumeResult" with a `HireConsumeVO`.
class RankArenaBackupModel : public ServerModel {
public:
    enum HireType { HIRE = 1, UPGRADE = 2 };

    void initialize() override;

    /// What the server has last told. Null until then.
    const Ref<FormationReply>& soldierInfo() const { return _soldierInfo; }
    /// As the server has accepted it. Changes are made to a copy.
    const Ref<SoldierDefendListVO>& designInfo() const { return _soldierInfo->soldierDedendListVO; }
    /// The soldiers as `CardItemData`. Those enabled are hired and stand nowhere yet.
    const Ref<Collection>& designCardCollection() const { return _designCardCollection; }
    /// All that there are, hired or not, by their ids.
    const std::vector<Ref<DefendCardVO>>& soldiers() const { return _soldiers; }

private:
    void onFormation(const Ref<FormationReply>& reply);
    void onFormationSaved(const Ref<ActionResult>& reply, const Value& sent);
    void setPlaceable(std::int32_t cardId, bool isPlaceable);
    void onPositionAdded(const Ref<ActionResult>& reply);
    void onSoldiers(const Ref<SoldiersReply>& reply);
    void onHired(const Ref<ActionResult>& reply);
    void onCost(const Value& reply, const Value& sent);

    Ref<FormationReply> _soldierInfo;
    const Ref<Collection> _designCardCollection = make<Collection>();
    std::vector<Ref<DefendCardVO>> _soldiers;
};

}
