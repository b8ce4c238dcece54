/*
 * Gives image loaders a way to fetch pictures by HTTP; each download is one request whose outcome
 * goes to the loader's callback.
 */
#include "engine/app/PictureDownload.h"

#include "engine/controls/ImageLoader.h"
#include "engine/net/HttpRequest.h"

namespace engine {

namespace {

/// Owns the callbacks of one request, which ends when the loader lets go of this.
struct PictureDownload : RefCounted {
    explicit PictureDownload(Callback<std::span<const std::uint8_t>> done) : done(std::move(done)) {}
    void onComplete(HttpRequest& request) { done(request.bytes()); }
    // An empty span tells the loader that the download failed.
    void onError() { done({}); }
    Callback<std::span<const std::uint8_t>> done;
};

}

void enablePictureDownload() {
    ImageLoader::setDownload([](const std::string& address, Callback<std::span<const std::uint8_t>> done) {
        const auto download = make<PictureDownload>(std::move(done));
        const auto request = make<HttpRequest>(address);
        request->onComplete({download.get(), &PictureDownload::onComplete});
        request->onError({download.get(), &PictureDownload::onError});
        request->send();
        // The request's callbacks point to this object without owning it, so the loader must keep
        // it until the answer arrives.
        return Ref<RefCounted>(download);
    });
}

}
