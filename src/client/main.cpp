/*
 * Runs the client and, whenever a run ends with RESTART, runs a new one with the same options; any
 * other code ends the program.
 */
#include "client/Client.h"
#include "platform/SystemKit.h"

#include <cstdio>
#include <exception>

int main(int argc, char** argv) {
    try {
        const game::Client::Options options = game::Client::readOptions(argc, argv);
        int code = game::SystemKit::RESTART;
        while (code == game::SystemKit::RESTART)
            code = game::Client(options).run();
        return code;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
