#pragma once

#include "modules/amining/MineListInfoData.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "mineSilverRequest" asks for prices and yields; "mineRequest" mines once, "tenMineRequest" ten times.
///
/// Events: "mineSilverResult" with a `MineListInfoData`.
class AminingModel : public ServerModel {
public:
    void initialize() override;

private:
    void onPrices(const Ref<MineListInfoData>& prices);
    void onMined(const Ref<MinedData>& mined);
    void onTenMined(const Ref<MinedData>& mined);

    // The levy, for which no control asks.
    void onLevyState(const Value& levy);
    void onLevy(const Ref<ActionResult>& levy);
    static void setLevyState(std::int32_t type);
};

}
