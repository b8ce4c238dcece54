#pragma once

#include "core/View.h"
#include "engine/lists/List.h"
#include "modules/scene/RatingPrompt.h"
#include "modules/scene/SceneButton.h"
#include "modules/scene/SceneGates.h"
#include "modules/scene/SceneModel.h"
#include "modules/scene/hud/SceneCenterBroadCastPanel.h"
#include "modules/scene/hud/SceneUserInfoPanel.h"
#include "ui/buildings/SceneBuild.h"
#include "ui/hud/NewGuideArrowOne.h"
#include "ui/hud/SceneChatPanel.h"

namespace game {

/// The city's screen: its buildings, the navigation bar, the buttons around them, the player and the clock.
///
/// Events: "TapNavition" with the navigation key of whatever was tapped.
class SceneView : public ViewOf<View, SceneModel> {
public:
    const Ref<SceneCenterBroadCastPanel>& centerBroadCastPanel() const { return _centerBroadCastPanel; }

    /// Null when no building has the name.
    SceneBuild* getBuildByName(const std::string& name) const;
    /// One of the round buttons, by its navigation key, or null.
    SceneButton* buttonByKey(const std::string& key) const;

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
    Ref<SceneButton> addButton(const char* key, const char* picture, double x, double y);
    void addGround();
    void addBuildings();
    void addNavigationBar();
    void addScrollArrow(const char* picture, double x, int direction);
    void addSideButtons();
    void addPlayerPanel();
    void addWarMarks();
    void addChat();
    void addClock();
    void addTopButtons();
    void addLogButton();
    void updateTimeHandler(const std::string& time);
    void sendKey(const std::string& key) { dispatchEventWith("TapNavition", key); }
    void onUpdateButton(const Value& change);

    void followLevel();

    /// The corner of the city's picture, from which buildings are placed.
    Point _origin;
    std::vector<Ref<SceneBuild>> _builds;
    Ref<SceneGates> _gates;
    Ref<RatingPrompt> _ratingPrompt;
    Ref<List> _listNavition;
    Ref<SceneButton> _btnWar;
    Ref<SceneUserInfoPanel> _userPanel;
    Ref<SceneChatPanel> _chatPanel;
    Ref<SceneCenterBroadCastPanel> _centerBroadCastPanel;
    Ref<FrameClip> _warLight;
    Ref<NewGuideArrowOne> _warArrow;
    Ref<Tween> _arrowFall;
    Ref<Control> _clock;
    Ref<CustomLabel> _clockText;
};

}
