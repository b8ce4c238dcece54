/*
 * Checks which addresses are handed to the system's browser and how the network state can be
 * overridden. The tests replace the outside world in different ways: a fake opener put first in
 * PATH, a callback given to `setBrowser`, and a value given to `setNetworkState`. These settings
 * belong to the whole process, so each test puts them back at its end.
 */
#include "engine/net/NetworkState.h"
#include "engine/net/SystemBrowser.h"
#include "engine/net/WebView.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <thread>
#include <vector>

#include <gtest/gtest.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {

TEST(SystemBrowser, HandsTheAddressOverWithoutAShell) {
    // Stands in for the system's opener and writes down what it is given.
    const fs::path folder = fs::path(testing::TempDir()) / ("browser" + std::to_string(getpid()));
    fs::create_directories(folder);
    // The script writes the number of arguments and then each argument with a bar behind it, so
    // one intact address gives "1|address|". It writes to "part" and renames that, so "opened" is
    // complete as soon as it exists.
    std::ofstream(folder / "xdg-open") << "#!/bin/sh\nprintf '%s|' \"$#\" \"$@\" > \"" << (folder / "part").string()
                                       << "\"\nmv \"" << (folder / "part").string() << "\" \""
                                       << (folder / "opened").string() << "\"\n";
    fs::permissions(folder / "xdg-open", fs::perms::owner_all);
    const std::string path = getenv("PATH");
    setenv("PATH", (folder.string() + ":" + path).c_str(), 1);

    // A shell would expand or split at these characters; they arrive unchanged only as a plain
    // argument.
    const std::string url = "https://shop.example/buy?a=1&b=$(id);`id`|'\"";
    EXPECT_TRUE(openInBrowser(url));
    for (int i = 0; i < 1000 && !fs::exists(folder / "opened"); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    std::ifstream opened(folder / "opened");
    EXPECT_EQ(std::string(std::istreambuf_iterator<char>(opened), {}), "1|" + url + "|");

    setenv("PATH", path.c_str(), 1);
    fs::remove_all(folder);
}

TEST(SystemBrowser, OpensWebPagesOnly) {
    std::vector<std::string> pages;
    setBrowser([&](const std::string& url) {
        pages.push_back(url);
        return true;
    });
    for (const char* url : {"file:///etc/passwd", "javascript:alert(1)", "--help", "", "mailto:a@b.example", "http://"})
        EXPECT_FALSE(openInBrowser(url)) << url;

    const auto view = WebView::create();
    view->loadUrl("http://a.example/early");
    view->attach();
    for (const char* url : {"http://a.example/", "http://a.example/", "HTTPS://b.example/"})
        view->loadUrl(url);
    view->detach();
    view->attach();
    view->loadUrl("HTTPS://b.example/");
    EXPECT_EQ(pages, (std::vector<std::string>{"http://a.example/", "HTTPS://b.example/", "HTTPS://b.example/"}));
    setBrowser(nullptr);
}

TEST(NetworkState, CanBeSetAndIsAskedOfTheSystemOtherwise) {
    const NetworkState real = networkState();
    // Differs from the real state whatever that is, so the override cannot pass unnoticed.
    const NetworkState other = real == NetworkState::None ? NetworkState::Wifi : NetworkState::None;
    setNetworkState(other);
    EXPECT_EQ(networkState(), other);
    setNetworkState(std::nullopt);
    EXPECT_EQ(networkState(), real);
}

}
