#pragma once

#include "modules/copy/draw/DrawRecords.h"
#include "modules/copy/draw/LuckyCommonItemRenderer.h"
#include "modules/rooms/RoomRecords.h"

#include <array>
#include <set>

namespace game {

/// The table with 21 cards of which the players draw. It counts them as the server does: by columns from the middle
/// outwards, left before right, and in each the middle, the upper and the lower one.
///
/// Events: "startDrawCards" when all cards are dealt; "playerDrawCard" with the tapped card; "drawCardSuccess" with the
/// name of who has got a reward; "drawCardsEnd" when all are turned up.
class DrawCardsListCanvas : public Control {
public:
    static constexpr int CARDS = 21;
    static constexpr double WIDTH = 872;
    static constexpr double HEIGHT = 510;

    /// Shows the rewards before they are mixed. The list is the table's own from now on, and loses what is drawn.
    void listData(std::vector<Ref<UnitRollVO>> rewards);
    /// Gathers the cards and deals them anew, turned over.
    void animationCards();
    /// A reward of this player that is still to be drawn; null for none.
    const UnitRollVO* rewardOf(const std::string& userName) const;
    /// The card waits for the server's answer. Nobody else gets one that is paid for.
    void ask(int card, bool isPaid);
    /// There was no good answer: the card can be tapped again.
    void resetDrawCard(int card);
    /// Somebody has drawn. What comes before the cards are dealt is shown then.
    void drawCard(const Ref<RoomAction>& action);
    /// The time is up: who still has a reward gets it where the room's number says, then all cards are turned up.
    void autoDrawCards(std::int32_t roomId);
    void setGoldDrawCard(std::int32_t gold);
    /// Ends whatever is going on, and clears the table.
    void clear();
    void dispose() override;

protected:
    void initialize() override;

private:
    enum class Phase { Mixing, Drawing, Placing, TurnedUp };

    static Point placeOf(int card);
    static Value faceOf(const UnitRollVO& reward, const std::string& userName);
    void gather();
    void deal();
    void onDealt();
    void onTap(int card);
    /// Puts a reward of the list under a card, and takes it off the list.
    void show(std::size_t reward, int card, const std::string& userName);
    void turnUp();
    Ref<Tween> move(int card, Point target, double seconds);

    std::array<Ref<LuckyCommonItemRenderer>, CARDS> _cards;
    std::vector<Ref<UnitRollVO>> _rewards;
    /// Cards that show a reward or wait for one that is paid.
    std::set<int> _taken;
    /// Cards that wait for an answer.
    std::set<int> _asked;
    /// What was drawn before the cards were dealt.
    std::vector<Ref<RoomAction>> _early;
    Phase _phase = Phase::Mixing;
    const Ref<Clock> _clock = make<Clock>();
};

}
