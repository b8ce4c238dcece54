#pragma once

#include "core/Engine.h"
#include "engine/app/Application.h"
#include "ui/loading/LoadingBar.h"
#include "ui/theme/CustomMobileTheme.h"

namespace game {

/// The root of everything on the game's screen. It leads the player from the start-up picture through login, resource
/// update and loading into the city, and answers the device's keys and its moves to the background. A feature that is
/// not there is passed over. The screens on the way lie beneath all pop-ups: the line may be lost there, too.
class Game : public Container {
public:
    Game();
    ~Game() override;

    /// Shows the start-up picture and begins. The stage already holds the game.
    void start();

    /// Resumes an interrupted battle, or opens the notice board.
    static void checkUserStatus();

private:
    void showStartupPicture();
    void showLogin();
    /// This and `onInitCardComplete` come with messages. An error in one message costs no more than that message, but
    /// without the next step there is no game: it is guarded for itself.
    void onLoginSuccess();
    void prepareUpdate();
    void updateResources();
    void onUpdateFailed(Event& event, const Value& isStorageFault);
    void loadAssets();
    void loadTips();
    void onAssetsLoaded();
    void onInitCardComplete();
    void showScene();

    void onKeyDown(Event& event);
    void onActivate();
    void onDeActivate();

    Ref<Image> _imgStartup;
    Ref<CustomMobileTheme> _theme;
    Ref<LoadingBar> _loadingBar;
    int _reconnectionTime = 0;
};

}
