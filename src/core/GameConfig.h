#pragma once

#include <string>

namespace game {

/// How this build is made and what it runs on. The sizes and the platform are fixed once, by `initialize`; the server's
/// address follows the channel that the player picks.
class GameConfig {
public:
    /// The game server's socket.
    static inline std::string host = "127.0.0.1";
    static inline int port = 443;

    /// The device's screen in pixels.
    static inline int screenWidth = 0;
    static inline int screenHeight = 0;
    /// The logical stage on which every screen is laid out.
    static inline int gameWidth = 0;
    static inline int gameHeight = 0;
    /// Design size of a module's window.
    static constexpr int winWidth = 960;
    static constexpr int winHeight = 640;

    /// "pc" on Windows, "ios", and "android" everywhere else.
    static inline std::string os = "pc";
    /// When the program was built, as "YYYY.M.D hh:mm".
    static const std::string BUILD_TIME;
    static constexpr const char* FONT_NAME = "黑体-简";

    /// A developer's build: statistics on screen, no resource update, data files from the application itself.
    static inline bool isDebugger = false;
    /// A developer watches the console: object dumps are written.
    static inline bool isOpenLogger = true;
    static inline bool isLoadRemoteResource = true;
    /// True once the resource update has finished on Android; files then come from the cache directory.
    static inline bool isLoadedRemoteResourceComplete = false;
    static constexpr bool isHD = true;
    static inline bool isSocketLogger = false;
    static constexpr bool isPush = false;

    /// `manufacturer` is the system's own name, such as "Windows" or "iOS".
    static void initialize(int width, int height, const std::string& manufacturer);

    static constexpr const char* preloadAtlasAtfUrl = "assets/atlasATF/preload/";
    static constexpr const char* preloadAtlasXmlUrl = "assets/atlasXML/preload/";
    static constexpr const char* dyloadAtlasAtfUrl = "assets/atlasATF/dyload/";
    static constexpr const char* dyloadAtlasXmlUrl = "assets/atlasXML/dyload/";
    static constexpr const char* languageUrl = "assets/language/";
    static constexpr const char* soundUrl = "assets/sound/";
    static constexpr const char* dataXmlUrl = "assets/dataXML/";
    static constexpr const char* resourcesUrl = "assets/resources/";
    static std::string getDyloadAtlasAtfUrl(const std::string& name) { return dyloadAtlasAtfUrl + name + ".atf"; }
    static std::string getDyloadAtlasXmlUrl(const std::string& name) { return dyloadAtlasXmlUrl + name + ".xml"; }
    static std::string getResourceUrl(const std::string& name) { return resourcesUrl + name; }
    static std::string localAssetsUrl(const std::string& name) { return "assets/" + name; }

private:
    static void fitStage();
};

}
