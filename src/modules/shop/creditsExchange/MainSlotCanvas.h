#pragma once

#include "engine/display/FrameClip.h"
#include "engine/sound/SoundChannel.h"
#include "modules/shop/creditsExchange/CreditsExchangeSlotCanvas.h"

namespace game {

/// The slot machine: a lever that the player pulls, a reel and lights.
///
/// Events: "StartExchange" when the lever is let go, "EndSolt" when the lights are out after a draw.
class MainSlotCanvas : public Control {
public:
    MainSlotCanvas() { setSize(360, 390); }

    /// Where the lever is touched.
    Quad* quadStick() const { return _quadStick.get(); }
    /// Plays a draw: which cards were in the machine, and which one has come out.
    void play(const std::vector<int>& cards, int drawn);
    /// Stops whatever moves.
    void reset();

protected:
    void initialize() override;

private:
    void onLeverDown();
    void blink();

    const Ref<CreditsExchangeSlotCanvas> _reel = make<CreditsExchangeSlotCanvas>();
    const Ref<Quad> _quadStick = make<Quad>(60, 150, 0);
    Ref<FrameClip> _lever;
    Ref<Image> _light;
    Ref<Tween> _blinking;
    /// Lasts as long as the whole draw.
    Ref<SoundChannel> _sound;
};

}
