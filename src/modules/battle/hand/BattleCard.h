#pragma once

#include "engine/display/FrameClip.h"
#include "modules/battle/records/HandRecords.h"
#include "ui/cards/BaseCardItemRenderer.h"

namespace game {

/// A card in the player's hand. Its number says how many turns it still has to wait; one that can be played flickers.
class BattleCard : public BaseCardItemRenderer {
public:
    /// Under this format a drag carries the card's record.
    static constexpr const char* DRAG_FORMAT = "BattleCard";

    explicit BattleCard(const Ref<BattleCardData>& card);

    Ref<BattleCardData> card() const { return data().as<BattleCardData>(); }
    bool isPlayable() const { return card()->round <= 0; }
    void setRound(std::int32_t round);
    /// The waiting time pulses in a colour, to say that it has changed.
    void zoom(std::uint32_t color);

    /// Flickers if it can be played.
    void updateFlicker();
    void hideFlicker();

    /// The card's back comes flying from there, in the parent's space, and turns over once it lies in the hand.
    void flyIn(Point from, double seconds);
    void drag(const Touch& touch);

    void dispose() override;

protected:
    void initialize() override;

private:
    void land();
    void placeRound();
    void endZoom();

    Ref<FrameClip> _flicker;
    Ref<Tween> _zoom;
    /// While the card flies in.
    Ref<Image> _back;
    Ref<Tween> _flight;
};

}
