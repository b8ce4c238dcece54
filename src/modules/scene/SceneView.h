#pragma once

#include "core/View.h"
#include "engine/lists/List.h"
#include "modules/scene/SceneButton.h"
#include "modules/scene/SceneModel.h"
#include "modules/scene/hud/SceneCenterBroadCastPanel.h"
#include "ui/hud/SceneChatPanel.h"
#include "modules/scene/hud/SceneUserInfoPanel.h"
#include "ui/buildings/SceneBuild.h"

#include <set>

namespace game {

/// The city's screen: its buildings, the navigation bar, the buttons around them, the player and the clock.
///
/// A level of the player opens buildings and features. For each the guide has a chapter; the view lets them run one
/// after another, and shows a building open when its chapter has told of it.
///
/// Events: "TapNavition" with the navigation key of whatever was tapped.
class SceneView : public View {
public:
    // The new-player guide points at these, and battles borrow the last two.
    const Ref<List>& listNavition() const { return _listNavition; }
    const Ref<SceneButton>& btnWar() const { return _btnWar; }
    const Ref<SceneUserInfoPanel>& userPanel() const { return _userPanel; }
    const Ref<SceneChatPanel>& chatPanel() const { return _chatPanel; }
    const Ref<SceneCenterBroadCastPanel>& centerBroadCastPanel() const { return _centerBroadCastPanel; }

    /// Null when no building has the name.
    SceneBuild* getBuildByName(const std::string& name) const;
    /// One of the round buttons, by its navigation key, or null.
    SceneButton* buttonByKey(const std::string& key) const;
    /// An empty text leaves the clock as it is.
    void updateTimeHandler(const std::string& time);

    /// The badges that follow the player's record.
    void changeMcCollect();
    void changeActivity();
    void changeAdventure();

    /// Draw the idle player's eye to the campaign.
    void showWarLight();
    void hideWarLight();
    void showWarArrow();
    void hideWarArrow();

protected:
    void initialize() override;

private:
    SceneModel* sceneModel() const { return static_cast<SceneModel*>(model()); }

    Ref<Image> addPicture(const char* name, double x, double y, const char* atlas = "scene");
    Ref<SceneButton> addButton(const char* key, const char* picture, double x, double y, const char* atlas = "scene");
    void addGround();
    void addBuildings();
    void addNavigationBar();
    Ref<CustomButton> addScrollArrow(const char* picture, double x, int direction);
    void addSideButtons();
    void addPlayerPanel();
    void addWarMarks();
    void addChat();
    void addClock();
    void addTopButtons();
    void addLogButton();
    void sendKey(const std::string& key) { dispatchEventWith("TapNavition", false, key); }
    void onEntryChosen();
    void onUpdateButton(const Value& change);

    void onUpdateValue(const Value& change);
    void onLevel(int level);
    void onBattleFinish();
    void onGuideActionComplete(const std::string& gate);
    void checkOpenBuild(int level);
    void openBuild(const std::string& gate);
    static void askForRating(int level);

    /// The corner of the city's picture, from which buildings are placed.
    Point _origin;
    std::vector<Ref<SceneBuild>> _builds;
    std::set<std::string> _openGates;
    /// The last level that was reached during a battle.
    int _newLevel = 0;
    Ref<List> _listNavition;
    Ref<SceneButton> _btnWar;
    Ref<SceneUserInfoPanel> _userPanel;
    Ref<SceneChatPanel> _chatPanel;
    Ref<SceneCenterBroadCastPanel> _centerBroadCastPanel;
    Ref<FrameClip> _warLight;
    Ref<Image> _warArrow;
    Ref<Tween> _arrowTween;
    Ref<Control> _clock;
    Ref<CustomLabel> _clockText;
};

}
