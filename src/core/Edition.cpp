/*
 * Holds the one set of edition settings and fills it from JSON files. The application's own file
 * comes first, and an overriding file then fills the same object.
 */
#include "core/Edition.h"

#include "core/GameConfig.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"

#include <stdexcept>

namespace game {

namespace {

Ref<Edition> edition;

// False for an unreadable file as well as for malformed content; only the latter is logged here.
bool fillFrom(const files::Path& file) {
    const std::optional<std::string> content = files::read(file);
    if (!content)
        return false;
    try {
        edition->fill(json::parse(*content));
        return true;
    } catch (const FormatError& error) {
        log(file.filename().string() + ": " + error.what());
        return false;
    }
}

}

Edition& Edition::current() {
    if (!edition)
        edition = make<Edition>();
    return *edition;
}

void Edition::load(const files::Path& overriding) {
    // Starts afresh, so references obtained from current() earlier must not be used after this.
    edition = make<Edition>();
    if (!fillFrom(files::directories().application / GameConfig::getResourceUrl("edition.json")))
        log("The edition's settings are missing.");
    if (!overriding.empty() && !fillFrom(overriding))
        throw std::invalid_argument("Cannot read the settings in " + overriding.string());
}

}
