#pragma once

#include "modules/rankArena/defence/RankArenaCardSetView.h"
#include "modules/rankArena/defence/RankArenaDefendModel.h"
#include "ui/shop/TradePopup.h"
#include "ui/text/CountdownLabel.h"

namespace game {

/// What defends the player's place on the ladder. From here open the editors of the deck and of the backup soldiers.
///
/// Events, all of which bubble: "openDefendListRequest" when a boost has run out or the deck's editor closes;
/// "addBuffTimeRequest" with {type} when the player buys a boost; "openDefendKitRequest" when the deck's editor has
/// opened; "openBackup"; "openRankArenaRequest" when the player closes the window.
class RankArenaDefendViewPopup : public Window {
public:
    RankArenaDefendViewPopup() : Window("defend") {}

    /// The backup soldiers open at this player level.
    void setBuffData(const DefendBuffVO& boosts, std::int32_t backupLevel);

    const Ref<RankArenaCardSetView> cardSet = make<RankArenaCardSetView>();

protected:
    void initialize() override;
    void onClose() override;

private:
    /// A line that tells how long a boost lasts.
    Ref<CountdownLabel> addBoost(const char* name, const char* arrow, double y);
    void addOffer(RankArenaDefendModel::Boost boost, const char* picture, double y);
    Ref<CustomButton> addEditor(const char* name, const char* desc, double center, Callback<> onTap);
    void askToBuy(RankArenaDefendModel::Boost boost);
    void openCardSet();

    const Ref<TradePopup> _purchase = make<TradePopup>();
    const Ref<Container> _boosts = make<Container>();
    Ref<CountdownLabel> _attackTime;
    Ref<CountdownLabel> _lifeTime;
    Ref<CustomLabel> _noBoost;
    Ref<CustomButton> _btnBackup;
    Ref<CustomLabel> _backupLevel;
};

}
