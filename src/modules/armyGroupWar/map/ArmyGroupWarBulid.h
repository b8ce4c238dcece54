#pragma once

#include "engine/display/FrameClip.h"
#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "ui/buildings/SceneBuild.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/guild/CorpsBadgeItem.h"
#include "ui/text/RisingLabel.h"

#include <deque>

namespace game {

/// A city of the war: who holds it, and in the war window also what goes on there.
///
/// Events: "TapBuild"; "EntryCity" when the player sends his army there.
class ArmyGroupWarBulid : public SceneBuild {
public:
    /// To be looked at, to be fought over, or under the smog that hides the capital until the war is over.
    enum class Role { Shown, Fought, Hidden };
    /// What a city that is fought over shows.
    enum class Mood { None, Drum, Swords };

    ArmyGroupWarBulid(std::int32_t city, Role role);

    std::int32_t id() const { return _id; }
    /// The guild that holds it; empty for none.
    const std::string& owner() const { return _owner; }
    /// Null: nobody holds it.
    void updateCityFlag(const Ref<FamilyAreaInfoVO>& owner);
    /// Whether it is fought over in this war. One that is not is grey and cannot be touched.
    void setOpen(bool isOpen);
    bool isOpen() const { return _isFoughtOver; }
    void setMood(Mood mood);
    void setSmog(bool isShown) { _imgSmog->setVisible(isShown); }

    /// Offers to enter, unless the army has just come here.
    void showButtonEntry();
    void hideButtonEntry() { _btnEntry->setVisible(false); }
    bool isOffering() const { return _btnEntry->isVisible(); }
    void setArrow(bool isShown);

    /// The player's army stands here.
    bool isSelected() const { return _isSelected; }
    void setSelected(bool isSelected);
    /// The minute after which it may be sent here again.
    void startWaiting();
    /// A fight takes the army off the map; afterwards it is here again.
    void hideArmy();

    /// Lets words rise over the city, one after the other.
    void addCoreMsg(const std::string& text);

protected:
    void initialize() override;
    void commitData() override;
    void onTouch(const Touch& touch) override;
    void onAddedToStage() override {
        SceneBuild::onAddedToStage();
        updateMotion();
    }
    void onRemovedFromStage() override { updateMotion(); }

private:
    void addFlag();
    void addArmy();
    void addSigns();
    void showPicture();
    void showArmy(bool isShown);
    void stopWaiting();
    void onWaiting();
    void showNextMessage();
    /// Moving parts move only while they can be seen, so that the game rests behind a closed map.
    void updateMotion();

    const std::int32_t _id;
    const Role _role;
    const Ref<FamilyCityData> _city;
    std::string _owner;
    bool _isFoughtOver;
    bool _isSelected = false;
    int _secondsToWait = 0;
    const Ref<Timer> _waiting = make<Timer>(Callback<>(this, &ArmyGroupWarBulid::onWaiting), 1000);
    std::deque<std::string> _allMsgArray;

    Ref<Image> _imgCity;
    Ref<Image> _imgSelectedFlag;
    Ref<Image> _imgSelectedFlagLight;
    Ref<Image> _imgWing;
    Ref<CorpsBadgeItem> _badge;
    Ref<Image> _imgOwner;
    Ref<CustomLabel> _lblOwner;
    Ref<Container> _people;
    Ref<CustomLabel> _lblPeople;
    Ref<FrameClip> _mcDrum;
    Ref<FrameClip> _mcSwords;
    Ref<Container> _arrow;
    Ref<Image> _imgArrow;
    Ref<Tween> _bobbing;
    Ref<CustomButton> _btnEntry;
    Ref<Container> _waitBar;
    Ref<Image> _imgWaitFill;
    Ref<CustomLabel> _lblWait;
    Ref<Image> _imgSmog;
    Ref<RisingLabel> _lblMessage;
};

}
