/*
 * Opens the campaign, brings the player to its second stage and explains there the waiting time of
 * cards and a soldier of a special kind, before he places two cards and fights on alone. After the
 * victory a new card flies to the card entry, which prepares the chapter about the deck that
 * follows. Events dispatched on the guide's own view tell when the enlarged card and the flying
 * card are done.
 */
#include "modules/newGuide/NewGuideModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Campaign.h"

namespace game::script {

namespace {

// Picks the unit for 12018; if it is not on the field, 12020 explains without the tip.
constexpr int alertSoldier = 17;
// Deck.cpp looks for this same id among the owned cards, so the two values must agree.
constexpr int newCard = 16002;

/// The last card of the hand grows, and its waiting time is marked.
const Hold waitingTime{[] {
                           const BattleCard* const card = view<BattleModule>()->cardList()->lastCard();
                           // With an empty hand nothing can grow, so the event is sent from here;
                           // otherwise 12007, which waits for it, would not go on.
                           if (!card)
                               return view<NewGuideModule>()->dispatchEventWith("ShowBiggerCard");
                           // The card's own origin in global coordinates is where it lies on the
                           // screen, so the enlarged one starts from there.
                           view<NewGuideModule>()->showBiggerCardTip(card->data(), card->localToGlobal({0, 0}),
                                                                     NewGuideBiggerCardTip::COLD_ROUND);
                       },
                       [] { view<NewGuideModule>()->hideBiggerCardTip(); }};

/// The new card flies to where the player's cards are.
void fetchCard() {
    NewGuideView* const layer = view<NewGuideModule>();
    // Only the place of the bar entry's frame is used, to learn where the entry lies now. The
    // card's target is set in from its corner: an area at (400, 560) gives (437, 562).
    const Rectangle cards = barEntry(CARDS).place().area();
    // The callback ends 12032, the last step, so the next chapter does not begin while the card is
    // still on its way.
    layer->showCardToCardSet(newCard, {cards.x + 37, cards.y + 2},
                             {layer, [layer] { layer->dispatchEventWith("CardFetched"); }});
}

}

/// The second stage: cards wait before they can be played, and some soldiers come from behind.
Chapter waitingCards() {
    // Step 12007 waits until the card has grown, and 12008 keeps the same hold while Nina speaks
    // about it. Step 12014 has nothing to wait for: it reports a card that was not placed and
    // returns to 12012. As 12022 lets all touches through, the player may have opened the
    // graveyard, so 12023 closes it before the next talk. A defeat leads to 12001, the way from
    // the chapter to the stage, and so does not repeat the opening of the campaign in 12000.
    return {.number = 12000,
            .next = 13000,
            .steps =
                std::vector<Step>{
                    {.number = 12000, .holds = {&awaitedChapter}, .does = {openCampaign}, .until = chapterShown()}} +
                wayFromChapter(12001, 1, 10017) +
                std::vector<Step>{
                    {.number = 12005, .says = nina("guide-talk1033"), .until = {tap()}},
                    {.number = 12006, .until = {ownTurn()}},
                    {.number = 12007, .holds = {&waitingTime}, .until = {on(view<NewGuideModule>, "ShowBiggerCard")}},
                    {.number = 12008, .holds = {&waitingTime}, .says = nina("guide-talk1034"), .until = {tap()}},
                    {.number = 12010, .says = hero("guide-talk1035"), .until = {tap()}},

                    {.number = 12012, .frame = handCard(0), .slide = toCell(0, 1, 2), .until = {cardPickedUp()}},
                    {.number = 12013, .frame = cell(1, 2), .until = cardPlaced(12015, 12014), .report = 10019},
                    {.number = 12014, .next = 12012, .report = 10020},
                    {.number = 12015, .until = cardJoins(12012)},

                    {.number = 12016, .holds = {&pausedBattle}, .says = hero("guide-talk1036", "5+"), .until = {tap()}},
                    {.number = 12018,
                     .holds = {&pausedBattle},
                     .frame = unit(alertSoldier),
                     .until = {unitTipShown()},
                     .otherwise = 12020,
                     .report = 10021},
                    {.number = 12019, .holds = {&pausedBattle, &unitTip}, .until = {tap(), unitTipClosed()}},
                    {.number = 12020,
                     .holds = {&pausedBattle},
                     .does = {closeUnitTip},
                     .says = nina("guide-talk1037", "11"),
                     .until = {tap()}},
                    {.number = 12022, .touches = Touches::All, .until = {inBattle("OwnRound")}},
                    {.number = 12023, .does = {closeGraveyard}, .says = nina("guide-talk1038", "8"), .until = {tap()}},

                    {.number = 12025,
                     .frame = handCard(0),
                     .slide = toCell(0, 1, 3),
                     .until = {cardPickedUp()},
                     .report = 10022},
                    {.number = 12026, .frame = cell(1, 3), .until = cardPlaced(12028, 12025), .report = 10023},

                    fightOn(12028),
                    {.number = 12029, .until = {after(0.45)}, .report = 10024},
                    {.number = 12030, .frame = exitButton(), .until = {won(), lost(12001)}},
                    {.number = 12031, .does = {closeWindows}, .until = {celebrated()}, .isCheckpoint = true},
                    {.number = 12032, .does = {fetchCard}, .until = {on(view<NewGuideModule>, "CardFetched")}},
                }};
}

}
