/*
 * Runs the sandbox from its command line. The arguments become one set of options, the sandbox is
 * built from them and its addresses are printed, and then the main thread sleeps in a loop that
 * polls the event sources whenever one of them wakes it. SIGINT or SIGTERM ends the loop, after
 * which the state is saved and the program returns 0. Bad arguments return 2 together with the
 * usage text, other exceptions return 1.
 */
#include "engine/net/SocketWatcher.h"
#include "engine/storage/Files.h"
#include "sandbox/Sandbox.h"

#include <algorithm>
#include <atomic>
#include <charconv>
#include <csignal>
#include <iostream>
#include <stdexcept>

#include <boost/asio/signal_set.hpp>

using namespace engine;

namespace {

constexpr const char* usage =
    "usage: sandbox [--port N] [--http-port N] [--state FILE] [--edition FILE] [--battle NAME] [--new-player]\n"
    "               [--graduate] [--experience TIMES] [--guild-war] --assets DIR\n"
    "  --assets      the application directory: the folder with assets/ in it\n"
    "  --state       keeps the player between runs\n"
    "  --edition     writes the settings that lead a client here, once it can come\n"
    "  --battle      the player enters with this battle of sandbox/battles/ under way\n"
    "  --guild-war   the player's guild goes to war soon after he has opened the war's tab\n"
    "  --new-player  starts anew, at character creation\n"
    "  --graduate    starts anew, behind the tutorial\n"
    "  --experience  multiplies what the player gains: with 3000, two victories open every building\n";

// A 16-bit target makes from_chars itself refuse 65536, a minus sign and empty text. The
// comparison with the end refuses what it would leave unread, as in "80x".
std::uint16_t toPort(std::string_view text) {
    std::uint16_t port = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
    if (error != std::errc() || end != text.data() + text.size())
        throw std::invalid_argument("no port: " + std::string(text));
    return port;
}

/// A victory brings some hundreds, and whole numbers end at two thousand million.
constexpr int mostExperience = 100000;

struct Options : sandbox::Sandbox::Options {
    std::filesystem::path edition;
};

Options parse(const std::vector<std::string>& arguments) {
    Options options;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& name = arguments[i];
        if (name == "--new-player") {
            options.isNewPlayer = true;
            continue;
        }
        if (name == "--graduate") {
            options.isGraduate = true;
            continue;
        }
        if (name == "--guild-war") {
            options.isCalledToWar = true;
            continue;
        }
        // The flags above have gone on to the next argument by now, so whatever arrives here needs
        // a value. A misspelt flag in last place is therefore reported as lacking a value, not as
        // unknown.
        if (i + 1 == arguments.size())
            throw std::invalid_argument("nothing follows " + name);
        const std::string& value = arguments[++i];
        if (name == "--port")
            options.port = toPort(value);
        else if (name == "--http-port")
            options.webPort = toPort(value);
        else if (name == "--experience")
            options.experience = std::clamp(Value(value).toInt(), 1, mostExperience);
        else if (name == "--state")
            options.stateFile = value;
        else if (name == "--edition")
            options.edition = value;
        else if (name == "--battle")
            options.battle = value;
        else if (name == "--assets")
            options.application = value;
        else
            throw std::invalid_argument("unknown option " + name);
    }
    // Checked after the loop, so that --assets may stand anywhere among the arguments.
    if (!files::isDirectory(options.application / "assets"))
        throw std::invalid_argument("--assets names no folder with assets/ in it");
    return options;
}

/// Sleeps while nothing arrives, until the program is told to end.
void run() {
    // True from the start, so the first round polls at once and picks up what was queued before
    // the waker was set.
    std::atomic<bool> hasWork = true;
    bool isRunning = true;
    LoopSource::setWaker([&] {
        hasWork = true;
        hasWork.notify_one();
    });
    SocketWatcher& watcher = SocketWatcher::instance();
    boost::asio::signal_set signals(watcher.context(), SIGINT, SIGTERM);
    // isRunning is a plain bool, not an atomic one, so this handler has to run on the loop's own
    // thread.
    signals.async_wait(watcher.onMainThread([&](auto...) { isRunning = false; }));
    while (isRunning) {
        hasWork.wait(false);
        // Cleared before the poll, not after it: a wake that comes during pollAll sets it again
        // and the next wait returns at once. In the other order that wake would be lost.
        hasWork = false;
        LoopSource::pollAll();
    }
    // The waker refers to locals of this function and must not outlive them.
    LoopSource::setWaker(nullptr);
}

}

int main(int count, char** arguments) {
    try {
        Options options = parse({arguments + 1, arguments + count});
        options.log = [](std::string_view line) { std::cout << line << std::endl; };
        // Copied out first, because the options are moved away in the next line.
        const std::filesystem::path edition = options.edition;
        sandbox::Sandbox sandbox(std::move(options));
        std::cout << "game 127.0.0.1:" << sandbox.port() << "\nweb http://" << sandbox.webHost() << std::endl;
        if (!edition.empty() && !sandbox.writeEdition(edition))
            throw std::runtime_error("cannot write " + edition.string());
        run();
        // Whoever has played on a full disk hears now that it was for nothing.
        sandbox.state().save();
        return 0;
    } catch (const std::invalid_argument& error) {
        std::cerr << error.what() << '\n' << usage;
        return 2;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
