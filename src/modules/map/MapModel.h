#pragma once

#include "data/FeatureLinks.h"
#include "modules/map/MapRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The world map and the chapter in hand. Which chapter that is, and its page of the world, stands in `FeatureLinks`.
///
/// The server counts any result but 0 as success here, and tells two gains with a minus sign: stamina that was bought,
/// and stars that were won.
///
/// Events: "openWorldMapResult" when the world is to be shown; "openMapResult" when the chapter is, after each of its
/// replies and each fight; "openFightWinResult" with the stage on which a player who asks for advice goes on;
/// "setMapLight" when a fight has opened a chapter; "openAwardResult" with `StageAwards`; "fightNpcResult" with what
/// was sent; "openBuyOrderResult" with the purchases made; "buyOrderResult"; "quickFightResult" with a
/// `QuickRewardListData`; "quickFightFinishResult"; "setStarResult". With the reply's head: "fightNpcFail",
/// "openQuickFightFail" and "quickFightFail".
class MapModel : public ServerModel {
public:
    using WorldPages = std::vector<std::vector<Ref<WorldMapData>>>;

    void initialize() override;

    /// Goes where `FeatureLinks::mapOpening` says, as soon as the world is known. False when no chapter will come.
    bool initOpenMap();
    /// The fight over the stage `npc_id` is decided. Takes the reward message.
    void fightNpcFinishCallback(const Value& reward);

    const WorldPages& worldPages() const { return _worldPages; }
    /// Null before the first chapter came.
    const Ref<ChapterData>& mapData() const { return _mapData; }
    /// The chapters of the star exchange.
    const Ref<Collection>& starList() const { return _starList; }
    /// How often the server has told how many stars there are. All that were won before are among them.
    int starBalances() const { return _starBalances; }
    /// True once after a fight that opened a chapter worth telling friends of.
    bool takeShare() { return std::exchange(_isShareDue, false); }

    /// The stage whose rewards were asked for last, and the difficulty that was fought last.
    std::int32_t npc_id = 0;
    std::int32_t fightType = 0;

private:
    void onWorldMap(const Value& reply);
    void chooseNewestChapter() const;

    void onMap(const Ref<ChapterData>& chapter);
    void showChapter();
    void openNextChapter(const ArmyInfoData& keyStage);
    /// Each opens with the victory at the one below, from a level on. The server tells it only with the next chapter.
    static void openDifficulties(const ArmyInfoData& stage);

    void onAward(const Value& reply);
    void onFight(const Value& reply, const Value& sent);
    void onPurchases(const Value& reply);
    void onOrdersBought(const Ref<ActionResult>& reply);
    void onQuickFight(const Value& reply);
    void onQuickFought(const Value& reply);
    /// True when the server agreed; else says so with the event.
    bool isStarted(const Value& reply, const char* failure);

    void onStars(const Value& reply);
    /// Only chapters tell how many the player has.
    void onStarsCounted(const Ref<ChapterData>& chapter);
    void onStarChanged(const Ref<ActionResult>& reply, const Value& sent);

    WorldPages _worldPages;
    Ref<ChapterData> _mapData;
    const Ref<Collection> _starList = make<Collection>();
    int _purchases = 0;
    int _starBalances = 0;
    bool _isShareDue = false;
    /// The next chapter leads on to its newest stage.
    bool _isStageAwaited = false;
};

}
