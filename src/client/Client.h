#pragma once

#include "client/Game.h"
#include "engine/storage/Files.h"

#include <optional>

namespace game {

/// The whole program in one object: the window, the game in it, and everything that the game keeps for itself. When it
/// goes, all of that is gone, so the next one starts afresh.
class Client {
public:
    struct Options {
        /// A developer's build: see `GameConfig::isDebugger`.
        bool isDebugger = false;
        /// Every message to and from the server is shown in a window.
        bool isSocketLogger = false;
        /// Played by a test instead of by `run`.
        bool isDriven = false;
        /// As wide as today's screens beside the lowest height that shows everything.
        int width = 1136;
        int height = 640;
        /// Where the program's own files lie; beside the program unless given.
        std::optional<files::Directories> directories;
        /// Settings that count instead of the edition's own: see `Edition`.
        files::Path edition;
    };
    /// Reads the command line. Throws `std::invalid_argument` for an option that does not exist.
    static Options readOptions(int argc, char** argv);

    explicit Client(const Options& options);
    ~Client();
    Client(const Client&) = delete;
    Client& operator=(const Client&) = delete;

    int run() { return _application->run(); }
    Application& application() { return *_application; }
    Game& root() { return *_game; }

private:
    void showError();

    Ref<Application> _application;
    Ref<Game> _game;
};

}
