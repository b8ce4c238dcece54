#pragma once

#include "modules/alchemy/cards/OwnedCardsModel.h"
#include "modules/alchemy/decompose/DecomposeModel.h"
#include "modules/alchemy/evolution/EvolutionInfoVO.h"

namespace game {

/// Turns a card into the one of its next stage, for experience from the pool and for silver.
///
/// Services: "getCardEvolution" and "cardEvolution" with {cid}; "getLockCard" asks which cards are locked.
///
/// Events: "EvolutionInfoReturn" when there is news of the chosen card; "ShowEvolutionEffect" and "ResetPickCardSet"
/// when it has evolved; once that was shown, "ShowEvolutionSuccEffect" and "CleanMainCard" if it became another card;
/// "SetEvolutionButtonEnable" when the player may try again; "LockCardsReturn" when the locked cards are known.
class EvolutionModel : public OwnedCardsModel {
public:
    explicit EvolutionModel(Ref<DecomposeModel> pool) : _pool(std::move(pool)) {}

    void initialize() override;

    DecomposeModel& decomposeModel() const { return *_pool; }
    /// The experience that there is to spend.
    int nowEvoExp() const { return _pool->nowEvoExp().value_or(0); }

    /// The card to evolve, as the list offers it; null while there is none.
    const Ref<CardItemData>& mainCardItemData() const { return _mainCardItemData; }
    void setMainCard(const Ref<CardItemData>& card);
    const Ref<EvolutionInfoVO>& evolutionInfo() const { return _evolutionInfo; }
    /// The card that the last evolution has brought, or 0.
    int upCid() const { return _upCid; }
    /// To be called when the effect of an evolution is over.
    void playEffectComplete();

    /// The ids of the locked cards.
    const std::vector<int>& arrAllLockCard() const { return _arrAllLockCard; }

protected:
    int copiesInUse(int id) const override { return isMainCard(id) ? 1 : 0; }

private:
    bool isMainCard(int id) const { return _mainCardItemData && _mainCardItemData->id == id; }
    void onInfo(const Ref<struct EvolutionReply>& reply, const Value& sent);
    void onEvolved(const Ref<struct EvolutionReply>& reply, const Value& sent);
    void onLockedCards(const Value& reply);
    void onFailed(RequestEnd& end);

    const Ref<DecomposeModel> _pool;
    Ref<CardItemData> _mainCardItemData;
    Ref<EvolutionInfoVO> _evolutionInfo = make<EvolutionInfoVO>();
    int _upCid = 0;
    std::vector<int> _arrAllLockCard;
};

}
