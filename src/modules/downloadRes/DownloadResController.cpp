/*
 * Ties the download's model to its view and to the module's owner. "CheckAssets" from the owner
 * starts the model, whose events about state, count and progress go straight to the view. Both
 * endings pass through finish, which stops the tips and tells the owner.
 */
#include "modules/downloadRes/DownloadResController.h"

#include "core/Module.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/base/Random.h"

namespace game {

void DownloadResController::initialize() {
    owner()->addEventListener("CheckAssets", this, &DownloadResController::checkActiveNetAndDownloadAssets);
    model()->addEventListener("setStateLabel", this,
                              [this](Event&, const Value& text) { view()->setStateLabel(text.text()); });
    model()->addEventListener("setAssetsNum", this,
                              [this](Event&, const Value& text) { view()->setAssetsNumData(text.text()); });
    model()->addEventListener("setProgress", this,
                              [this](Event&, const Value& ratio) { view()->setProgress(ratio.toNumber()); });
    model()->addEventListener("setupAssetsComplete", this, [this] {
        view()->setStateLabel(text("enterGame"));
        finish("steupAssetsSuccess");
    });
    model()->addEventListener(
        "loadError", this, [this](Event&, const Value& isStorageFault) { finish("loadAssetsError", isStorageFault); });
}

// The first tip is shown by hand, because the timer brings the next one after 7000 milliseconds.
void DownloadResController::checkActiveNetAndDownloadAssets() {
    showTip();
    _tipTimer->restart();
    model()->initAssetsXml();
}

// Without tips the view keeps the text it has.
void DownloadResController::showTip() {
    if (const std::vector<std::string>& tips = DataManager::tipMap; !tips.empty())
        view()->setTips(tips[Random::below(tips.size())]);
}

// The timer stops before the event goes out: a listener may begin again at once, and a later stop
// would silence the new run's tips.
void DownloadResController::finish(const char* event, const Value& data) {
    _tipTimer->stop();
    owner()->dispatchEventWith(event, data);
}

void DownloadResController::dispose() {
    _tipTimer->stop();
    Controller::dispose();
}

}
