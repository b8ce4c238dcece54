#pragma once

#include "core/Controller.h"
#include "modules/downloadRes/DownloadResModel.h"
#include "modules/downloadRes/DownloadResView.h"

namespace game {

/// Begins the update when the module is told "CheckAssets", shows how it gets on, and tells the module's owner how it
/// ended. Tips change while it runs.
class DownloadResController : public ControllerOf<DownloadResView, DownloadResModel> {
public:
    void checkActiveNetAndDownloadAssets();
    void dispose() override;

protected:
    void initialize() override;

private:
    void showTip();
    void finish(const char* event, const Value& data = {});

    Ref<Timer> _tipTimer = make<Timer>(Callback<>(this, &DownloadResController::showTip), 7000);
};

}
