#pragma once

#include "modules/corps/depot/CorpsDepotWin.h"
#include "modules/corps/disc/CorpsDiscWin.h"
#include "modules/corps/members/CorpsUserWin.h"
#include "modules/corps/rank/CorpsRankView.h"
#include "modules/corps/shop/CorpsShopWin.h"
#include "modules/corps/techs/CorpsTechsWin.h"
#include "ui/windows/Window.h"

namespace game {

/// The guild window: the list of all guilds, and six more tabs for members.
///
/// The guild war is built on the guild and joins from outside. When its module is made, it gives its page for the
/// fourth tab to `setBattleWin`. That page asks for what it shows whenever it is "addedToStage"; what it raises bubbles
/// up to this window, where the war's controller hears it. A refusal that tells of an expulsion goes on as
/// "getOutFamilyResult" on the guild's model. To bring the player back to its tab, the war sets `flag` to `TO_BATTLE`
/// and opens this window.
///
/// Events: the requests that `CorpsController` lists.
class CorpsView : public Window {
public:
    enum Tab { RANK = 0, USER = 1, TECHS = 2, BATTLE = 3, DISC = 4, SHOP = 5, DEPOT = 6 };
    /// Where members are led as soon as the server has said that they are some.
    enum Flag { TO_USER = 0, STAY = 1, TO_BATTLE = 2 };
    Flag flag = TO_USER;

    const Ref<CorpsRankView> corpsRankView = make<CorpsRankView>();
    const Ref<CorpsUserWin> corpsUserWin = make<CorpsUserWin>();
    const Ref<CorpsTechsWin> corpsTechsWin = make<CorpsTechsWin>();
    const Ref<CorpsDiscWin> corpsDiscWin = make<CorpsDiscWin>();
    const Ref<CorpsShopWin> corpsShopWin = make<CorpsShopWin>();
    const Ref<CorpsDepotWin> corpsDepotWin = make<CorpsDepotWin>();

    /// The page of the guild war, which gets the size of a `CorpsPage`.
    void setBattleWin(const Ref<Control>& page);
    /// 1 for a player without a guild, who sees the list alone.
    void setTabBar(std::int32_t canCreate);

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onClose() override;
    void onTabBarChange() override;

private:
    void placePages();

    Ref<Control> _corpsBattleWin = make<Control>();
    Ref<Image> _imgCorpsBg;
};

}
