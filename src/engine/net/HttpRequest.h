#pragma once

#include "engine/base/Callback.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// One HTTP exchange: a GET, or a form POST as soon as it has fields. Any number may be under way at a time. One that
/// was sent lives until it ends, so nobody has to keep it; it is cancelled when the owner of its callbacks goes.
///
///     auto request = make<HttpRequest>(url);
///     request->onComplete({this, &LoginModel::onServerList});
///     request->send();
class HttpRequest : public RefCounted {
public:
    /// Only http and https addresses are loaded, also after a redirect; from https, none leads to http.
    explicit HttpRequest(std::string url);
    ~HttpRequest() override;

    /// Adds `name=value`, escaped, to the address.
    void addQuery(std::string_view name, std::string_view value);
    /// The address with its query, also for whoever opens it elsewhere.
    const std::string& url() const { return _url; }
    /// Adds a form field and so makes this a POST, which goes out once, whatever the server makes of it.
    void addField(std::string_view name, std::string_view value);
    /// Writes the reply to a file instead of keeping it. The file appears, whole, before "complete".
    void saveTo(std::filesystem::path file) { _file = std::move(file); }
    /// How long the server may take to connect, and later send nothing, before the request fails. 20 unless set.
    void setSilenceLimit(int seconds) { _silenceLimit = seconds; }

    using Handler = Callback<HttpRequest&>;
    void onComplete(Handler handler) { _onComplete = std::move(handler); }
    /// Called when there is no usable reply; one with an error status is none either.
    void onError(Handler handler) { _onError = std::move(handler); }
    /// Called with the bytes received so far and in all; the second is 0 when the server does not say.
    void onProgress(Callback<HttpRequest&, std::int64_t, std::int64_t> handler) { _onProgress = std::move(handler); }

    /// Starts the exchange; does nothing while it is under way.
    void send();
    /// Ends the exchange without any further call.
    void cancel();
    bool isRunning() const { return _transfer != nullptr; }

    /// The reply's status; 0 when there was no reply.
    int status() const { return _status; }
    /// Why the request failed.
    const std::string& errorText() const { return _errorText; }
    const std::vector<std::uint8_t>& bytes() const { return _reply; }
    std::string_view text() const { return {reinterpret_cast<const char*>(_reply.data()), _reply.size()}; }

private:
    friend class HttpTransfers;
    struct Transfer;

    bool isOwnerGone() const;
    void reportProgress();
    /// Takes in what the transfer came to: an empty text when it went well.
    void finish(std::string error);
    bool receive(std::string_view data);
    bool openFile();
    /// False when the file should have been kept and could not be.
    bool closeFile(bool keep);

    std::string _url;
    std::string _form;
    std::filesystem::path _file;
    int _silenceLimit = 20;
    Handler _onComplete;
    Handler _onError;
    Callback<HttpRequest&, std::int64_t, std::int64_t> _onProgress;

    std::unique_ptr<Transfer> _transfer;
    std::vector<std::uint8_t> _reply;
    std::string _errorText;
    int _status = 0;
};

}
