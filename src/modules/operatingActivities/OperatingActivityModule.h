#pragma once

#include "core/Module.h"
#include "modules/operatingActivities/ActivityStates.h"
#include "server/ServerModel.h"

namespace game {

/// What tells the state of an activity, and how it is read.
struct ActivitySource {
    MessageType message;
    ServerModel::Success success = ServerModel::Success::AnyResult;
    TierAwardData::IdRule idRule = TierAwardData::IdRule::ByType;
};

/// The state of an activity. The server counts, and sends the rewards by itself. Event: "StateChanged" with the state.
template <class State, ActivitySource source>
class OperatingActivityModel : public ServerModel {
public:
    void initialize() override {
        addService("getState", source.message, &OperatingActivityModel::onState, {.success = source.success});
    }

private:
    void onState(const Ref<State>& state) {
        for (const auto& tier : state->reward)
            for (const Ref<TierAwardData>& award : tier->listinfo)
                award->identify(source.idRule);
        dispatchEventWith("StateChanged", state);
    }
};

/// Asks whenever the page is shown, and shows what comes.
template <class Page>
class OperatingActivityController : public ControllerOf<Page> {
protected:
    void initialize() override {
        this->forward("addedToStage", "getState");
        this->model()->addEventListener("StateChanged", this->view(), &Page::setData);
    }
};

/// A page of the activities hub that only shows how an activity stands. The page names the record that it shows as its
/// `State`, and takes it in `setData`.
template <class Page, ActivitySource source>
class OperatingActivityModule
    : public ModuleOf<OperatingActivityModel<typename Page::State, source>, Page, OperatingActivityController<Page>> {};

}
