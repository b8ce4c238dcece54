#pragma once

#include "modules/fish/FishRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/effects/LoopingClip.h"
#include "ui/text/CountdownLabel.h"

namespace game {

/// A fish that swims about its tank. It grows while the clock over it runs; a ripe one shines. Like the tank it rests
/// while nobody sees it, but for the clock.
///
/// Events: "triggered" when it is tapped; "HasFishRiped".
class FishItemRenderer : public CustomButton {
public:
    static constexpr double WIDTH = 120;
    static constexpr double HEIGHT = 130;

    FishItemRenderer(Ref<FishInfoVO> fish, Point tankSize);

    const FishInfoVO& dataVO() const { return *_fish; }
    /// Seconds until it is ripe.
    std::int32_t intTime() const { return _clock->secondsLeft(); }
    bool isRipe() const { return _isRipe; }
    void setIntTime(std::int32_t seconds);
    /// It was sold: silver flies from here to the player's purse, and the fish is gone.
    void changeToSilver();

    void dispose() override;

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    void addClock();
    Ref<Container> addBody();
    void showClock(int secondsLeft);
    void ripen();
    void swim();
    /// What moves the fish now: its next leg, or its way out.
    void move(const Ref<Tween>& way);

    const Ref<FishInfoVO> _fish;
    const Point _tankSize;
    bool _isRipe = false;
    /// Where the last leg led.
    double _lastX = 0;
    Ref<Tween> _way;
    Ref<CountdownLabel> _clock;
    Ref<Image> _clockGround;
    Ref<Image> _clockBar;
    Ref<Container> _shine;
    Ref<Container> _body;
    Ref<LoopingClip> _swimmer;
    Ref<Image> _silver;
    Ref<Image> _hint;
};

}
