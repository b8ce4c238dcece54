#include "core/GameConfig.h"

namespace game {

namespace {

constexpr int minWidth = 960;
constexpr int minHeight = 640;
constexpr int maxWidth = 1136;
constexpr int maxHeight = 768;

/// A window is 640 high with its buttons at the bottom; a few pixels less hide none of them.
constexpr int lowestUsableHeight = 638;

std::string buildTime() {
    // The compiler gives "Mmm dd yyyy" and "hh:mm:ss".
    const std::string date = __DATE__;
    const std::string months = "JanFebMarAprMayJunJulAugSepOctNovDec";
    const auto month = months.find(date.substr(0, 3)) / 3 + 1;
    return date.substr(7) + "." + std::to_string(month) + "." + std::to_string(std::stoi(date.substr(4, 2))) + " " +
           std::string(__TIME__).substr(0, 5);
}

}

const std::string GameConfig::BUILD_TIME = buildTime();

void GameConfig::initialize(int width, int height, const std::string& manufacturer) {
    screenWidth = width;
    screenHeight = height;
    const bool isWindows = manufacturer.find("Windows") != std::string::npos;
    const bool isApple = manufacturer.find("iOS") != std::string::npos;
    os = isWindows ? "pc" : isApple ? "ios" : "android";
    if (isWindows && screenWidth > maxWidth) {
        screenWidth = 1024;
        screenHeight = 768;
    }
    fitStage();
}

void GameConfig::fitStage() {
    const double width = screenWidth;
    const double height = screenHeight;
    gameWidth = screenWidth;
    gameHeight = screenHeight;
    if (screenWidth < minWidth || screenHeight < minHeight) {
        const double scaleX = minWidth / width;
        const double scaleY = minHeight / height;
        gameWidth = scaleX > scaleY ? minWidth : static_cast<int>(width * scaleY);
        gameHeight = scaleX > scaleY ? static_cast<int>(height * scaleX) : minHeight;
    } else if (screenWidth > maxWidth || screenHeight > maxHeight) {
        const double scaleX = maxWidth / width;
        const double scaleY = maxHeight / height;
        gameWidth = scaleX < scaleY ? maxWidth : static_cast<int>(width * scaleY);
        gameHeight = scaleX < scaleY ? static_cast<int>(height * scaleX) : maxHeight;
    }
    // On a very wide phone the buttons at the bottom of every window would lie off the screen.
    if (gameHeight < lowestUsableHeight) {
        gameWidth = maxWidth;
        gameHeight = minHeight;
    }
}

}
