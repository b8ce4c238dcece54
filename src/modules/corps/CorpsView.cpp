/*
 * Lays the guild window's pages out behind one tab bar and decides where a showing begins. Each
 * showing starts on the list of guilds and asks for it anew; setTabBar then offers either the list
 * alone or all tabs, and may lead a member on to another one. A change of tab closes the pop-ups,
 * switches the ground and raises the new page's request.
 */
#include "modules/corps/CorpsView.h"

#include "core/ResourceManager.h"
#include "data/FeatureLinks.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double pageTop = 70;

struct TabLook {
    const char* caption;
    /// What asks for the page's contents. The war's page does it by itself.
    const char* request;
    bool hasGround = true;
};
/// In the order of `CorpsView::Tab`.
constexpr TabLook tabs[] = {{"corps_rank", "openCorpsRankRequest"},   {"corps_user", "openUserFamilyRequest"},
                            {"corps_techs", "familyGetTechsRequest"}, {"corps_battle", nullptr, false},
                            {"corps_disc", "familyGetDaysRequest"},   {"corps_shop", "openCorpShopRequest", false},
                            {"corps_depot", "familyDepotRequest"}};

}

void CorpsView::initialize() {
    Window::initialize();
    _imgCorpsBg = putCenteredPicture(*this, "ArmyGroup/corpsBg", "modulesUI5", pageTop - 10);
    for (View* const page : std::initializer_list<View*>{corpsRankView.get(), corpsUserWin.get(), corpsTechsWin.get(),
                                                         corpsDiscWin.get(), corpsShopWin.get(), corpsDepotWin.get()})
        page->settle(model());
    placePages();
    setTabBarDataProvider({text(tabs[RANK].caption)});
}

void CorpsView::setBattleWin(const Ref<Control>& page) {
    _corpsBattleWin = page;
    // Before initialization the page is only stored, and initialize() places it; afterwards the
    // children must be set again to swap it in.
    if (isInitialized())
        placePages();
}

void CorpsView::placePages() {
    _corpsBattleWin->setSize(CorpsPage::WIDTH, CorpsPage::HEIGHT);
    const std::vector<Ref<DisplayObject>> pages = {corpsRankView, corpsUserWin, corpsTechsWin, _corpsBattleWin,
                                                   corpsDiscWin,  corpsShopWin, corpsDepotWin};
    for (const Ref<DisplayObject>& page : pages)
        page->setPosition(centered(width(), CorpsPage::WIDTH), pageTop);
    setChildren(pages);
}

void CorpsView::onAddedToStage() {
    Window::onAddedToStage();
    // Every showing begins with a fresh list; the tab bar announces its first tab by itself.
    if (tabIndex() == RANK)
        dispatchEventWith(tabs[RANK].request);
    else
        setTabIndex(RANK);
}

void CorpsView::onTabBarChange() {
    CustomPopUpManager::removePopUpsOf(this);
    Window::onTabBarChange();
    const TabLook& tab = tabs[tabIndex()];
    _imgCorpsBg->setVisible(tab.hasGround);
    // Off the stage nothing is asked for; onAddedToStage raises the list's request itself when the
    // tab is RANK already.
    if (tab.request && isOnStage())
        dispatchEventWith(tab.request);
}

void CorpsView::setTabBar(std::int32_t canCreate) {
    // The next showing asks anew.
    if (!isOnStage())
        return;
    // Returning here keeps the flag and the war link, so a later answer that finds the player in a
    // guild can still lead him on.
    if (canCreate == 1)
        return setTabBarDataProvider({text(tabs[RANK].caption)});
    std::vector<std::string> captions;
    for (const TabLook& tab : tabs)
        captions.push_back(text(tab.caption));
    setTabBarDataProvider(std::move(captions));

    // Both are used up before the tab is checked, so a further answer in this showing finds STAY
    // and false and moves nobody.
    const bool isOpeningOnWar = std::exchange(FeatureLinks::current().isGuildOpeningOnWar, false);
    const Flag target = std::exchange(flag, STAY);
    // Whoever has gone on by himself stays where he is.
    if (tabIndex() != RANK)
        return;
    if (target == TO_USER)
        setTabIndex(USER);
    // The war link wins over TO_USER: with both set, USER is chosen first and BATTLE last.
    if (target == TO_BATTLE || isOpeningOnWar)
        setTabIndex(BATTLE);
}

void CorpsView::onClose() {
    flag = TO_USER;
    // The list may not have come yet.
    FeatureLinks::current().isGuildOpeningOnWar = false;
    Window::onClose();
}

}
