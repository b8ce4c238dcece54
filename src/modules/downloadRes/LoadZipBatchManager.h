#pragma once

#include "core/Engine.h"
#include "engine/net/HttpRequest.h"
#include "modules/downloadRes/BatchLoadEvent.h"

namespace game {

/// Downloads packs one after another and unpacks each into the cache directory, where it lies as it does on the host.
/// A pack that is damaged leaves no file behind, and each file appears whole or not at all. It tells how it gets on by
/// the events of `BatchLoadEvent`. One object loads one batch.
class LoadZipBatchManager : public EventDispatcher {
public:
    /// Seconds between two measurements of the speed.
    static constexpr double SAMPLE_SECONDS = 2;

    /// Takes the address under which the packs lie.
    explicit LoadZipBatchManager(std::string root);

    void downloadBatchZip(std::vector<std::string> archives);
    /// Ends the download without a further event.
    void dispose();

private:
    void loadNext();
    void onProgress(std::int64_t received, std::int64_t total);
    void onLoaded(HttpRequest& request);
    void onSample();
    void fail(const std::string& reason, bool isStorageFault = false);

    const std::string _root;
    std::vector<std::string> _archives;
    std::size_t _index = 0;
    Ref<HttpRequest> _request;
    Ref<Timer> _timer;
    /// Received since the batch began: by the archives that have ended, and until now.
    std::int64_t _endedBytes = 0;
    std::int64_t _nowBytes = 0;
    int _samples = 0;
};

}
