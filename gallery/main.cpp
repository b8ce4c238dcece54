/*
 * Starts the gallery in one of two modes that the arguments choose. The directories and the fonts
 * are set before the application is made, and the gallery comes last because it is built on the
 * application. An exception from any of these steps ends in one message and exit code 1.
 */
#include "engine/app/System.h"
#include "engine/text/FontLibrary.h"
#include "gallery/Gallery.h"

#include <cstdio>
#include <cstring>
#include <exception>

using namespace engine;

/// `gallery` opens a window to play with; `gallery --pictures DIR` writes every page as a PNG file instead.
int main(int argc, char** argv) {
    const bool isPainting = argc == 3 && std::strcmp(argv[1], "--pictures") == 0;
    // Without arguments the window opens. Anything else but exactly `--pictures DIR` stops here,
    // so `--pictures` alone gives the usage and 2.
    if (argc > 1 && !isPainting) {
        std::fprintf(stderr, "usage: gallery [--pictures DIR]\n");
        return 2;
    }
    try {
        files::directories() = standardDirectories("gallery");
        files::directories().application = APPLICATION_DIRECTORY;
        FontLibrary::setDirectory(APPLICATION_DIRECTORY "/assets/fonts");
        const auto application = make<Application>(Application::Settings{.title = "Gallery", .isDriven = isPainting});
        const auto gallery = make<gallery::Gallery>(*application);
        if (!isPainting)
            return application->run();
        return gallery->writePictures(argv[2]) ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
