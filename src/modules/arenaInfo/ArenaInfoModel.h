/*
 * Declares a model that stores nothing: each reply is passed on at once as the payload of an
 * event.
 */
#pragma once

#include "modules/arenaInfo/SportPointVO.h"
#include "server/ServerModel.h"

namespace game {

/// Service: "arenaInfoCheckSport". Event: "arenaInfoCheckSportResult" with the `SportPointVO`.
class ArenaInfoModel : public ServerModel {
public:
    void initialize() override;

private:
    void onStanding(const Ref<SportPointVO>& standing) { dispatchEventWith("arenaInfoCheckSportResult", standing); }
};

}
