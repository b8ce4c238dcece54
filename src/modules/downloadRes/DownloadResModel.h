#pragma once

#include "core/Model.h"
#include "engine/net/HttpRequest.h"
#include "modules/downloadRes/LoadZipBatchManager.h"
#include "modules/downloadRes/ResourceManifest.h"

namespace game {

/// Brings the cache directory up to what the chosen server's resource host offers: compares the host's manifest with
/// the one that was stored after the last update, deletes what is gone, and downloads what is newer or missing. A newer
/// manifest is stored only once everything is there, so an update that fails is done again.
///
/// Events: "setStateLabel" and "setAssetsNum" with a text, "setProgress" with a share; at the end "setupAssetsComplete"
/// or "loadError", with true when the device's storage takes no more.
class DownloadResModel : public Model {
public:
    /// Begins the update. Not before the last one has ended.
    void initAssetsXml();
    void dispose() override;

    /// How long all resources take at the speed of the last two seconds, in words; empty when nobody can tell.
    static std::string timeLeft(double megabytes, double bytesPerSample);

private:
    void onManifestLoaded(HttpRequest& request);
    /// The manifest of the last update, or of a first one that broke off; nothing when there is none that can be read.
    std::optional<ResourceManifest> readStored() const;
    void checkForUpdate(const ResourceManifest& stored);
    void startDownloadAssets();
    /// Asks first when the download may cost the player money.
    void batchLoadZip(std::vector<std::string> archives);
    void download(std::vector<std::string> archives);
    void complete();
    /// False when that has ended the update with an error.
    bool storeManifest();
    void fail(const std::string& reason, bool isStorageFault = false);
    void show(const char* textKey);

    Ref<HttpRequest> _request;
    Ref<LoadZipBatchManager> _zipLoader;
    /// The host's manifest, as it came and as it reads.
    std::string _manifestText;
    ResourceManifest _manifest;
};

}
