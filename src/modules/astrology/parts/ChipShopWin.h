#pragma once

#include "modules/astrology/AstrologyModel.h"
#include "modules/astrology/parts/ChipCounter.h"
#include "ui/shop/TowerShopWin.h"

namespace game {

/// The shop that takes chips. Each offer names the kind that it wants.
///
/// Event: "buyStoreSkillRequest", bubbling, with {cid, num}.
class ChipShopWin : public TowerShopWin {
public:
    ChipShopWin() { showAsPage(900, 540); }

    void setModel(const AstrologyModel* model);
    /// Shows what the player has left.
    void onfinashCreateList();

protected:
    void initialize() override;
    Ref<ListCell> itemRendererFactory() override;
    void onConfirmBuyItem(Event& event) override;
    void onConfirmOperate(Event& event) override;

private:
    const AstrologyModel* _model = nullptr;
    std::array<Ref<ChipCounter>, DivinePieceData::KINDS> _chips;
};

}
