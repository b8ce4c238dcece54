#pragma once

#include "core/DeferredModule.h"
#include "modules/downloadRes/DownloadResController.h"

namespace game {

/// Brings the downloaded resources up to date between login and loading.
///
/// Events: "downloadResComplete" when the module can be used; whoever made it then shows its view and sends
/// "CheckAssets". The update ends with "steupAssetsSuccess" or "loadAssetsError", after which it may be begun again.
class DownloadResModule : public DeferredModuleOf<DownloadResModel, DownloadResView, DownloadResController> {
public:
    static constexpr const char* NAME = "downloadRes";

    DownloadResModule() : DeferredModuleOf({}, {std::string(GameConfig::languageUrl) + NAME + ".xml"}) {}

protected:
    void onReady() override { dispatchEventWith("downloadResComplete"); }
};

}
