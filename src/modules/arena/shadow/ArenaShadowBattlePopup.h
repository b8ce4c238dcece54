#pragma once

#include "engine/lists/Collection.h"
#include "ui/text/CountdownLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Shadows offer a fight to the player who waits for an opponent. He has half a minute to choose one, and cannot close
/// the offer: whoever shows it takes it down when the server says so or the fight begins.
///
/// Event: "shadowBattleStartRequest" with {user_id, rid} of the chosen one.
class ArenaShadowBattlePopup : public Popup {
public:
    ArenaShadowBattlePopup();
    /// A new offer, as the server sends it, with its time from the start.
    void setData(const Value& opponents);

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    std::string countdownText(int seconds) const;
    void onTick(std::int32_t secondsLeft);

    const Ref<Collection> _opponents = make<Collection>();
    const Ref<CountdownLabel> _countdown;
};

}
