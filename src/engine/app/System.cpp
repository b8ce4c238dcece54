/*
 * Tells the platform's name and the directories for the program's files, as SDL reports them.
 */
#include "engine/app/System.h"

#include <SDL.h>

namespace engine {

namespace {

/// The system's text belongs to us.
files::Path take(char* path) {
    // SDL may give null; the current directory then takes its place.
    const files::Path result = path ? path : ".";
    SDL_free(path);
    return result;
}

}

std::string systemName() {
    return SDL_GetPlatform();
}

files::Directories standardDirectories(const std::string& programName) {
    const files::Path own = take(SDL_GetPrefPath("", programName.c_str()));
    return {take(SDL_GetBasePath()), own / "cache", own / "settings"};
}

}
