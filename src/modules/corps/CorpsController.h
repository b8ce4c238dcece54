#pragma once

#include "core/Controller.h"
#include "modules/corps/CorpsModel.h"
#include "modules/corps/CorpsView.h"

namespace game {

/// Passes on what the pages ask for, and leads the player into his guild and out of it.
class CorpsController : public ControllerOf<CorpsView, CorpsModel> {
protected:
    void initialize() override;

private:
    void onRequestFailed(ServerModel::RequestEnd& end);
    void onList(const Ref<CorpsRankReply>& reply);
    void askForEmblem(const std::string& name);
    void onGuildChanged();
    void onFounded();

    bool _isFounding = false;
    /// Of a guild that may have been founded without an answer.
    std::string _unheardName;
    /// The guild whose founder was asked to choose its emblem.
    std::string _askedFor;
};

}
