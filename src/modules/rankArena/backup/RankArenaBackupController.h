/*
 * Passes the popup's events on to the model, one event to one service, and loads the formation
 * anew when buying a position has failed.
 */
#pragma once

#include "core/Controller.h"
#include "modules/rankArena/backup/RankArenaBackupModel.h"
#include "modules/rankArena/backup/RankArenaDefendSetPopup.h"

namespace game {

class RankArenaBackupController : public ControllerOf<RankArenaDefendSetPopup, RankArenaBackupModel> {
protected:
    void initialize() override {
        forward("openSoldierListRequest", "open_soldier_list");
        forward("saveBattleSoldierRequest", "save_battle_soldier");
        forward("addSoldierPosRequest", "add_soldier_pos");
        forward("getSoldierDataRequest", "get_soldier_data");
        forward("getHireConsumeRequest", "get_hire_consume");
        forward("upHireSoldierRequest", "up_hire_soldier");
        // It may have been bought all the same, and then the next one has another price.
        model()->addEventListener(RankArenaBackupModel::REQUEST_FAILED, this, [this](const std::string& service) {
            // The answer also ends the wait in the formation tab, which keeps its add button
            // hidden until "openSoldierListResult" arrives.
            if (service == "add_soldier_pos")
                model()->request("open_soldier_list");
        });
    }
};

}
