/*
 * Fetches the host's manifest, compares it with what the cache holds, and has the missing packs
 * downloaded. A device with none of the resource directories takes the path through
 * startDownloadAssets, others go through checkForUpdate, and both meet in batchLoadZip, which
 * looks at the network first. The loader's events are passed on under the model's own names. A run
 * ends in "setupAssetsComplete" or "loadError", unless the game is left at the network question,
 * and the loader is let go before either event is sent.
 */
#include "modules/downloadRes/DownloadResModel.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "core/WebAddress.h"
#include "engine/formats/FormatError.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

// The estimate is cut off here, so a very slow moment does not show hours.
constexpr int mostMinutes = 20;

// The same relative path serves for the host's copy and the stored one.
files::Path manifestFile() {
    return files::directories().cache / GameConfig::localAssetsUrl("assets.xml");
}

/// The address under which the chosen server's resources lie as they do in the cache directory.
std::string remoteRoot() {
    return webAddress(PlatformManager::channelData->assetsUrl) + "/" + GameConfig::os + "/";
}

bool isInstalled(const std::string& directory) {
    return files::exists(files::directories().cache / directory);
}

}

void DownloadResModel::show(const char* textKey) {
    dispatchEventWith("setStateLabel", text(textKey));
}

void DownloadResModel::initAssetsXml() {
    show("checkUpdate");
    const std::string url = remoteRoot() + GameConfig::localAssetsUrl("assets.xml");
    log("加载 " + url);
    _request = make<HttpRequest>(url);
    // A total of zero or less gives no share, and dividing by it would spoil the bar.
    _request->onProgress({this, [this](HttpRequest&, std::int64_t received, std::int64_t total) {
                              if (total > 0)
                                  dispatchEventWith("setProgress", double(received) / double(total));
                          }});
    _request->onComplete({this, &DownloadResModel::onManifestLoaded});
    _request->onError({this, [this](HttpRequest& request) { fail(request.errorText()); }});
    _request->send();
}

void DownloadResModel::onManifestLoaded(HttpRequest& request) {
    try {
        // The text is kept beside the parsed form because storeManifest writes it to disk just as
        // it came.
        _manifestText = request.text();
        _manifest = ResourceManifest::parse(_manifestText);
    } catch (const FormatError& error) {
        return fail(error.what());
    }
    // One existing directory is enough to count as installed, so a first download that broke off
    // continues as an update.
    if (std::ranges::none_of(ResourceManifest::directories(), isInstalled))
        return startDownloadAssets();
    // If no stored list can be read, the host's list takes its place and is compared with itself.
    checkForUpdate(readStored().value_or(_manifest));
}

// A damaged list is logged and treated like a missing one, so it does not end the update.
std::optional<ResourceManifest> DownloadResModel::readStored() const {
    const std::optional<std::string> text = files::read(manifestFile());
    log(text ? "本地已有assets.xml文件，再次从远程下载来进行版本对比！" : "本地无assets.xml文件，需要从远程下载！");
    try {
        return text ? std::optional(ResourceManifest::parse(*text)) : std::nullopt;
    } catch (const FormatError& error) {
        log(std::string("assets.xml: ") + error.what());
        return std::nullopt;
    }
}

// Unlike an update, the first download stores the manifest before the packs arrive. When
// storeManifest returns false it has already reported the error, so nothing more is sent here.
void DownloadResModel::startDownloadAssets() {
    log("新下载的玩家，需要下载资源包！");
    for (const std::string& directory : ResourceManifest::directories())
        if (const std::error_code error = files::createDirectory(files::directories().cache / directory))
            return fail(directory + ": " + error.message(), true);
    // Should the download break off, the next start may find a newer list, and must know of which version the files are
    // that have come.
    if (!storeManifest())
        return;
    show("loadingRes");
    batchLoadZip(_manifest.archives());
}

// Outdated files are deleted before anything is downloaded, and a deletion that fails is logged
// without stopping the update.
void DownloadResModel::checkForUpdate(const ResourceManifest& stored) {
    log("已有资源包，进行检查更新的步骤！");
    const files::Path& cache = files::directories().cache;
    const ResourceManifest::Changes changes = stored.changesTo(_manifest, cache);
    for (const std::string& path : changes.deletions) {
        // A path may be gone already, for instance when an earlier update broke off after its
        // deletions. Directories are left alone.
        const bool isThere = files::exists(cache / path) && !files::isDirectory(cache / path);
        log(isThere ? "删除 " + path : path + " 该文件已不存在！");
        const std::error_code error = isThere ? files::remove(cache / path) : std::error_code();
        if (error)
            log(path + ": " + error.message());
    }
    if (changes.archives.empty()) {
        log("检查资源包完毕，进入游戏……");
        // On a full device the old list will do: it asks for nothing either.
        if (const std::error_code error = files::write(manifestFile(), _manifestText))
            log("assets.xml: " + error.message());
        // No pack is needed, so neither the network check nor the loader is involved.
        return dispatchEventWith("setupAssetsComplete");
    }
    log("检查到版本更新，请稍等……");
    show("updating");
    batchLoadZip(changes.archives);
}

// A negative result leaves the game, a positive one downloads at once, and zero asks the player.
void DownloadResModel::batchLoadZip(std::vector<std::string> archives) {
    const int network = PlatformManager::checkNetWork();
    if (network < 0)
        return PlatformManager::exitGame();
    if (network > 0)
        return download(std::move(archives));
    // The answer comes later, so the lambda owns the list of packs. An answer other than OK leaves
    // the game.
    const auto onAnswer = [this, archives = std::move(archives)](std::uint32_t answer) {
        answer == CustomAlert::OK ? download(archives) : PlatformManager::exitGame();
    };
    CustomAlert::show(text("checkNet"), true, {this, onAnswer});
}

void DownloadResModel::download(std::vector<std::string> archives) {
    // Held here too: it may end, and be let go, before its first call returns.
    const Ref<LoadZipBatchManager> loader = _zipLoader = make<LoadZipBatchManager>(remoteRoot());
    // The inner lambda copies what it needs, because it outlives this call; the outer one is used
    // up here and may capture by reference.
    const auto passOn = [&](const char* event, const char* as) {
        loader->addEventListener(event, this, [this, as](Event&, const Value& data) { dispatchEventWith(as, data); });
    };
    passOn(BatchLoadEvent::LOAD_ASSETS_NUM, "setAssetsNum");
    passOn(BatchLoadEvent::LOAD_ASSETS_PROGRESS, "setProgress");
    // Entry 1 of the array is the number of bytes, entry 0 its text.
    loader->addEventListener(BatchLoadEvent::LOAD_CUR_VELOCITY, this, [this](Event&, const Value& data) {
        const std::string text = timeLeft(PlatformManager::channelData->assetsSise, data[1].toNumber());
        // Without an estimate, what was shown last is the better guess.
        if (!text.empty())
            dispatchEventWith("setStateLabel", text);
    });
    loader->addEventListener(BatchLoadEvent::LOAD_COMPLETE, this, &DownloadResModel::complete);
    loader->addEventListener(BatchLoadEvent::LOAD_ERROR, this,
                             [this](Event&, const Value& fault) { fail(fault[0].text(), fault[1].toBool()); });
    // Last, because the loader sends its first events from within this call.
    loader->downloadBatchZip(std::move(archives));
}

// For 90 megabytes and 1,048,576 bytes per sample the speed is 0.5 megabytes a second, which gives
// 180 seconds and shows 3 minutes. For 20 megabytes it gives 40 seconds, shown as seconds because
// the minutes round down to 0.
std::string DownloadResModel::timeLeft(double megabytes, double bytesPerSample) {
    const double megabytesPerSecond = bytesPerSample / LoadZipBatchManager::SAMPLE_SECONDS / (1 << 20);
    const double seconds = megabytes / megabytesPerSecond;
    // A sample of zero bytes divides by zero and gives infinity or NaN, which must not reach the
    // casts below.
    if (!std::isfinite(seconds))
        return {};
    // The limit is applied before the cast, so that the number fits an int.
    const int minutes = static_cast<int>(std::min<double>(seconds / 60, mostMinutes));
    const int shown = minutes > 0 ? minutes : static_cast<int>(seconds);
    return text("loadingTime") + " " + std::to_string(shown) + " " + text(minutes > 0 ? "minutes" : "seconds");
}

// The member is emptied before the loader is disposed of, so a new run finds no old loader. If
// storing fails, storeManifest has sent "loadError" and success is not announced as well.
void DownloadResModel::complete() {
    if (_zipLoader)
        std::exchange(_zipLoader, nullptr)->dispose();
    if (storeManifest())
        dispatchEventWith("setupAssetsComplete");
}

bool DownloadResModel::storeManifest() {
    const std::error_code error = files::write(manifestFile(), _manifestText);
    if (error)
        fail("assets.xml: " + error.message(), true);
    return !error;
}

// Serves the manifest request, the file work and the loader alike; the flag tells the listener
// whether the device's storage was at fault.
void DownloadResModel::fail(const std::string& reason, bool isStorageFault) {
    log("资源更新失败：" + reason);
    // Before the news, because whoever hears it may begin again at once.
    if (_zipLoader)
        std::exchange(_zipLoader, nullptr)->dispose();
    dispatchEventWith("loadError", false, isStorageFault);
}

// The request is cancelled and the loader silenced first, since their callbacks point at this
// object.
void DownloadResModel::dispose() {
    if (_request)
        _request->cancel();
    if (_zipLoader)
        std::exchange(_zipLoader, nullptr)->dispose();
    Model::dispose();
}

}
