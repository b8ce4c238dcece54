#include "engine/net/HttpRequest.h"

#include "engine/base/Log.h"
#include "engine/net/HttpTransfers.h"

#include <cstdio>

namespace engine {

namespace {

/// Far more than any pack has. Whoever answers without end, such as a hot spot, would fill the memory.
constexpr std::size_t longestReply = 256 << 20;

std::string escaped(std::string_view text) {
    // The library takes a length of 0 for "up to the end of the text".
    if (text.empty())
        return {};
    const std::unique_ptr<char, void (*)(void*)> result(
        curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
    return result ? result.get() : "";
}

/// The address without what may be secret in it: query, user and password.
std::string addressForLog(const std::string& url) {
    const std::unique_ptr<CURLU, void (*)(CURLU*)> parts(curl_url(), curl_url_cleanup);
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), CURLU_NON_SUPPORT_SCHEME) != CURLUE_OK)
        return "malformed address";
    for (const CURLUPart part : {CURLUPART_USER, CURLUPART_PASSWORD, CURLUPART_QUERY, CURLUPART_FRAGMENT})
        curl_url_set(parts.get(), part, nullptr, 0);
    char* address = nullptr;
    curl_url_get(parts.get(), CURLUPART_URL, &address, 0);
    const std::unique_ptr<char, void (*)(void*)> owned(address, curl_free);
    return address ? address : "malformed address";
}

}

struct HttpRequest::Transfer {
    std::unique_ptr<CURL, void (*)(CURL*)> handle{curl_easy_init(), curl_easy_cleanup};
    std::FILE* file = nullptr;
    std::filesystem::path partFile;
    curl_off_t received = 0;
};

HttpRequest::HttpRequest(std::string url) : _url(std::move(url)) {}

HttpRequest::~HttpRequest() = default;

void HttpRequest::addQuery(std::string_view name, std::string_view value) {
    _url += (_url.find('?') == std::string::npos ? '?' : '&') + escaped(name) + '=' + escaped(value);
}

void HttpRequest::addField(std::string_view name, std::string_view value) {
    _form += (_form.empty() ? "" : "&") + escaped(name) + '=' + escaped(value);
}

void HttpRequest::send() {
    if (isRunning())
        return;
    HttpTransfers& transfers = HttpTransfers::instance();
    _reply.clear();
    _errorText.clear();
    _status = 0;
    _transfer = std::make_unique<Transfer>();

    CURL* const handle = _transfer->handle.get();
    const curl_write_callback onData = [](char* data, std::size_t, std::size_t size, void* self) {
        return static_cast<HttpRequest*>(self)->receive({data, size}) ? size : 0;
    };
    curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
    curl_easy_setopt(handle, CURLOPT_URL, _url.c_str());
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, onData);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    // The loop asks once a frame; a small buffer would hold a fast download back.
    curl_easy_setopt(handle, CURLOPT_BUFFERSIZE, 512L * 1024);
    curl_easy_setopt(handle, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    // A redirect can have the form sent again, and a password in it must not go out in clear text then.
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, _url.starts_with("https:") ? "https" : "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, static_cast<long>(_silenceLimit));
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, static_cast<long>(_silenceLimit));
    if (!_form.empty()) {
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, _form.c_str());
        // On a connection that served before, the library sends again what was not answered. A form may have done its
        // work by then.
        curl_easy_setopt(handle, CURLOPT_FRESH_CONNECT, 1L);
    }
    transfers.add(this, handle);
}

void HttpRequest::cancel() {
    if (!isRunning())
        return;
    const Ref<HttpRequest> keepAlive(this);
    closeFile(false);
    HttpTransfers::instance().remove(this, _transfer->handle.get());
    _transfer = nullptr;
}

bool HttpRequest::isOwnerGone() const {
    return _onComplete.isExpired() || _onError.isExpired() || _onProgress.isExpired();
}

bool HttpRequest::receive(std::string_view data) {
    if (_file.empty()) {
        if (data.size() > longestReply - _reply.size())
            return false;
        _reply.insert(_reply.end(), data.begin(), data.end());
        return true;
    }
    return openFile() && std::fwrite(data.data(), 1, data.size(), _transfer->file) == data.size();
}

bool HttpRequest::openFile() {
    if (_transfer->file)
        return true;
    // Numbered, so that two downloads of one file do not write into each other.
    static int count = 0;
    std::error_code ignored;
    std::filesystem::create_directories(_file.parent_path(), ignored);
    _transfer->partFile = _file;
    _transfer->partFile += "." + std::to_string(++count) + ".part";
    _transfer->file = std::fopen(_transfer->partFile.string().c_str(), "wb");
    return _transfer->file;
}

bool HttpRequest::closeFile(bool keep) {
    if (!_transfer->file)
        return true;
    const bool written = std::fclose(std::exchange(_transfer->file, nullptr)) == 0;
    std::error_code error;
    if (written && keep)
        std::filesystem::rename(_transfer->partFile, _file, error);
    if (written && keep && !error)
        return true;
    std::filesystem::remove(_transfer->partFile, error);
    return !keep;
}

void HttpRequest::reportProgress() {
    CURL* const handle = _transfer->handle.get();
    curl_off_t received = 0;
    curl_off_t total = 0;
    curl_easy_getinfo(handle, CURLINFO_SIZE_DOWNLOAD_T, &received);
    curl_easy_getinfo(handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
    if (received == std::exchange(_transfer->received, received))
        return;
    _onProgress(*this, received, std::max<curl_off_t>(total, 0));
}

void HttpRequest::finish(std::string error) {
    long status = 0;
    curl_easy_getinfo(_transfer->handle.get(), CURLINFO_RESPONSE_CODE, &status);
    _status = static_cast<int>(status);
    if (_status >= 400)
        error = "HTTP status " + std::to_string(_status);
    const bool saved = error.empty() && (_file.empty() || (openFile() && closeFile(true)));
    if (error.empty() && !saved)
        error = "the file cannot be written";
    _errorText = error;
    cancel();
    if (_errorText.empty())
        return _onComplete(*this);
    log("Not loaded: " + addressForLog(_url) + ": " + _errorText);
    _onError(*this);
}

}
