#include "client/Client.h"

#include <cstdio>
#include <exception>

int main(int argc, char** argv) {
    try {
        return game::Client(game::Client::readOptions(argc, argv)).run();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
