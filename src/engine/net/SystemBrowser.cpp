/*
 * Hands a page to a browser once libcurl's parser has found an http or https scheme in its
 * address. The check comes before the choice of browser, so a given one gets no other addresses
 * either.
 */
#include "engine/net/SystemBrowser.h"

#include "engine/base/Log.h"

#include <memory>
#include <string_view>

#include <SDL_misc.h>
#include <curl/curl.h>

namespace engine {

namespace {

std::function<bool(const std::string&)> givenBrowser;

bool isWebAddress(const std::string& url) {
    const std::unique_ptr<CURLU, void (*)(CURLU*)> parts(curl_url(), curl_url_cleanup);
    char* scheme = nullptr;
    // Without flags curl does not guess a missing scheme, so "example.com/page" is refused here.
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK ||
        curl_url_get(parts.get(), CURLUPART_SCHEME, &scheme, 0) != CURLUE_OK)
        return false;
    // The text was allocated by curl for the caller and must go back through curl_free.
    const std::unique_ptr<char, void (*)(void*)> owned(scheme, curl_free);
    return scheme == std::string_view("http") || scheme == std::string_view("https");
}

}

bool openInBrowser(const std::string& url) {
    if (!isWebAddress(url)) {
        log("Not opened in the browser: no web address");
        return false;
    }
    // The system's own opener gets the address as one argument; no shell reads it.
    if (givenBrowser ? givenBrowser(url) : SDL_OpenURL(url.c_str()) == 0)
        return true;
    log("The system has no browser to open a page in");
    return false;
}

void setBrowser(std::function<bool(const std::string& url)> browser) {
    givenBrowser = std::move(browser);
}

}
