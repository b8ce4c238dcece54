/*
 * Works through a list of packs with one request at a time. loadNext starts the request for the
 * pack at _index, onLoaded unpacks the answer, advances the index and calls loadNext again, until
 * the list is used up and LOAD_COMPLETE goes out. Meanwhile a timer turns the bytes received so
 * far into an average speed. The first error stops the chain, because fail does not call loadNext.
 */
#include "modules/downloadRes/LoadZipBatchManager.h"

#include "engine/base/Strings.h"
#include "modules/downloadRes/PackArchive.h"

namespace game {

namespace {

// From 1024 kilobytes on the size is given in Mb: 1,572,864 bytes are 1536 kilobytes and become
// 1.5.
std::string sizeText(std::int64_t bytes) {
    const double kilobytes = static_cast<double>(bytes) / 1024;
    const bool isLarge = kilobytes >= 1024;
    return numberToText(isLarge ? kilobytes / 1024 : kilobytes, 2) + (isLarge ? "Mb" : "Kb");
}

}

LoadZipBatchManager::LoadZipBatchManager(std::string root) : _root(std::move(root)) {
    _timer = make<Timer>(Callback<>(this, &LoadZipBatchManager::onSample), SAMPLE_SECONDS * 1000);
}

void LoadZipBatchManager::downloadBatchZip(std::vector<std::string> archives) {
    _archives = std::move(archives);
    _index = 0;
    // Counting starts at 1 for the pack in progress, while onLoaded reports those finished. With
    // three packs the text goes 1/3, 1/3, 2/3, 3/3.
    dispatchEventWith(BatchLoadEvent::LOAD_ASSETS_NUM, "1/" + std::to_string(_archives.size()));
    dispatchEventWith(BatchLoadEvent::LOAD_ASSETS_PROGRESS, 0.0);
    loadNext();
}

// Removing the listeners is what keeps the end silent.
void LoadZipBatchManager::dispose() {
    _timer->stop();
    if (const Ref<HttpRequest> request = std::exchange(_request, nullptr))
        request->cancel();
    removeEventListeners();
}

// An empty list ends here at once with LOAD_COMPLETE.
void LoadZipBatchManager::loadNext() {
    if (_index == _archives.size()) {
        _timer->stop();
        log("下载完毕");
        return dispatchEventWith(BatchLoadEvent::LOAD_COMPLETE);
    }
    // Spaces are not allowed in a URL, so they are escaped for the request while the list keeps
    // the plain path.
    const std::string url = _root + replaceAll(_archives[_index], " ", "%20");
    log("正在下载" + url);
    _timer->start();
    _request = make<HttpRequest>(url);
    _request->onProgress(
        {this, [this](HttpRequest&, std::int64_t received, std::int64_t total) { onProgress(received, total); }});
    _request->onComplete({this, &LoadZipBatchManager::onLoaded});
    _request->onError({this, [this](HttpRequest& request) { fail(request.errorText()); }});
    _request->send();
}

void LoadZipBatchManager::onProgress(std::int64_t received, std::int64_t total) {
    // Counted even when the total is unknown, so the speed can still be measured.
    _nowBytes = _endedBytes + received;
    if (total <= 0)
        return;
    dispatchEventWith(BatchLoadEvent::LOAD_BYTES_NUM, sizeText(received) + "/" + sizeText(total));
    // Of all archives, so that the bar fills once.
    const double part = static_cast<double>(received) / static_cast<double>(total);
    // With the second of four packs half received this is (1 + 0.5) / 4 = 0.375.
    dispatchEventWith(BatchLoadEvent::LOAD_ASSETS_PROGRESS, false,
                      (static_cast<double>(_index) + part) / static_cast<double>(_archives.size()));
}

void LoadZipBatchManager::onSample() {
    // One sample alone may have met nothing but tiny packs, and would tell of hours.
    const std::int64_t bytes = _nowBytes / ++_samples;
    // The bytes so far are shared out over the samples taken: 6,000,000 after the third give
    // 2,000,000 for two seconds.
    dispatchEventWith(BatchLoadEvent::LOAD_CUR_VELOCITY, Value::array({sizeText(bytes), bytes}));
}

void LoadZipBatchManager::onLoaded(HttpRequest& request) {
    const std::string& archive = _archives[_index];
    log("下载第 " + std::to_string(_index + 1) + " 个资源包！");
    try {
        // The pack is unpacked into its own directory: "a/b/c.zip" gives "a/b/". Without a slash,
        // rfind returns npos, adding 1 wraps to 0, and the cache directory itself is used.
        unpackArchive(request.text(), files::directories().cache / archive.substr(0, archive.rfind('/') + 1));
    } catch (const std::system_error& error) {
        // A std::system_error is also a std::exception, so it must be caught first to be reported
        // as a storage fault.
        return fail(archive + ": " + error.what(), true);
    } catch (const std::exception& error) {
        return fail(archive + ": " + error.what());
    }
    ++_index;
    // The real size replaces the last progress figure, which may have been lower or absent.
    _endedBytes += static_cast<std::int64_t>(request.bytes().size());
    _nowBytes = _endedBytes;
    dispatchEventWith(BatchLoadEvent::LOAD_ASSETS_NUM, false,
                      std::to_string(_index) + "/" + std::to_string(_archives.size()));
    // Last, because loadNext replaces _request and the finished request may be gone afterwards.
    loadNext();
}

// The timer stops before the news, so no speed is reported after the error.
void LoadZipBatchManager::fail(const std::string& reason, bool isStorageFault) {
    _timer->stop();
    dispatchEventWith(BatchLoadEvent::LOAD_ERROR, Value::array({reason, isStorageFault}));
}

}
