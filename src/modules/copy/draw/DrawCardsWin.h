#pragma once

#include "modules/copy/draw/DrawCardsListCanvas.h"
#include "ui/windows/Window.h"

namespace game {

/// The draw after a victory. The server has decided what everybody gets; the player chooses the cards under which his
/// rewards lie, and may buy more. Whatever is left when the time is up is drawn for him.
///
/// Events: "openFreeCard" with {x_id, x_pos, x_key} and "openGoldCard" with {x_pos, x_key}; "Close" when the player
/// leaves it.
class DrawCardsWin : public Window {
public:
    /// Begins with rewards that are new; the number of the room decides where forgotten ones go. Without new ones the
    /// player can only leave.
    void setData(const Ref<CardRollVO>& roll, std::int32_t roomId);
    /// The request for this card has failed.
    void resetDrawCard(int card);
    void drawCard(const Ref<RoomAction>& action);
    void dispose() override;

protected:
    void initialize() override;
    void draw() override;
    void onRemovedFromStage() override;
    void onClose() override;

private:
    enum class Phase { Over, LeadIn, Dealing, Drawing };

    void begin();
    void tick();
    void startDealing();
    void startDrawing();
    void stopDrawing();
    void onCard(std::int32_t card);
    void onDrawn(const std::string& userName);
    void showCounters();
    void showPrices();
    void showLeadIn();
    void setPhase(Phase phase);

    const Ref<DrawCardsListCanvas> _board = make<DrawCardsListCanvas>();
    Ref<CardRollVO> _data;
    std::int32_t _roomId = 0;
    Phase _phase = Phase::Over;
    int _count = 0;
    bool _isNew = false;
    Ref<CustomLabel> _time;
    Ref<CustomLabel> _free;
    Ref<CustomLabel> _paid;
    Ref<CustomLabel> _bonus;
    Ref<Image> _silver;
};

}
