#pragma once

#include "engine/lists/List.h"
#include "modules/rankArena/RankArenaRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// The deck with which another player defends his place on the ladder. It opens empty.
class RankArenaLookCardPopup : public Popup {
public:
    RankArenaLookCardPopup() : Popup(POPUP_TWO) {}

    /// Whose deck is shown, once it is there.
    void setOpponent(Ref<DefianterInfoVO> player) { _opponent = std::move(player); }
    /// Takes {userid, kit_card}. The deck of anybody else comes too late.
    void setCardData(const Value& deck);

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    Ref<DefianterInfoVO> _opponent;
    Ref<CustomLabel> _title;
    Ref<List> _cards;
};

}
