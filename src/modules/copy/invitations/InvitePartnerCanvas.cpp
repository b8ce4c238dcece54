/*
 * Shows three collections of players through one list, with a bar of tabs that decides which of
 * them the list reads. The collections belong to whoever made the canvas; refresh() is to be
 * called after they change. Both a change of tab and a refresh end in showTab(), which also
 * decides about the notice for an empty list of helpers.
 */
#include "modules/copy/invitations/InvitePartnerCanvas.h"

#include "core/ResourceManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/copy/invitations/InviteItemRenderers.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

struct Tab {
    const char* caption;
    std::size_t group;
};
// The tabs stand in another order than the collections: the second tab reads _players[2], the
// third _players[1].
constexpr std::array<Tab, 3> tabs = {{{"arena_zaixian", 0}, {"arena_friend", 2}, {"arena_zhushou", 1}}};
// The index of a tab, not of a collection, so it has to go through tabs to reach the players.
constexpr int helpers = 2;
constexpr double tabHeight = 48;

}

void InvitePartnerCanvas::initialize() {
    setSize(WIDTH, HEIGHT);
    put(*this, make<Panel>(), {0, tabHeight, WIDTH, HEIGHT - tabHeight});

    _list = putList<InviteItemRenderers>(*this, make<VerticalLayout>(5),
                                         {10, tabHeight + 10, InviteItemRenderers::WIDTH, HEIGHT - tabHeight - 70});
    _list->setHorizontalScrollPolicy(ScrollPolicy::Off);

    _noHelper =
        putLabel(*this, {24, 0xFFFFFF, {.align = TextAlign::Center}}, text("copy_invitelable"), 40, 210, WIDTH - 80);

    const auto others = putButton(*this, CustomButton::BLUE40, text("huanyipi"),
                                  {this, [this] { dispatchEventWith("invitePlayerList", true); }});
    others->setWidth(130);
    others->setPosition(centered(WIDTH, 130), HEIGHT - 50);

    std::vector<std::string> captions;
    for (const Tab& tab : tabs)
        captions.push_back(text(tab.caption));
    _tabs = put(*this, make<TabBar>(), 8, 0);
    _tabs->setSize(WIDTH - 16, tabHeight);
    _tabs->addEventListener("change", this, &InvitePartnerCanvas::showTab);
    _tabs->setCaptions(std::move(captions));
    showTab();
}

void InvitePartnerCanvas::showTab() {
    // A negative index, when no tab is selected, counts as the first tab.
    const int tab = std::max(0, _tabs->selectedIndex());
    const Ref<Collection>& players = _players[tabs[static_cast<std::size_t>(tab)].group];
    _list->setDataProvider(players);
    _noHelper->setVisible(tab == helpers && players->isEmpty());
}

void InvitePartnerCanvas::refresh() {
    // Lists may come before the tabs are built; initialize() then shows them itself.
    if (!_tabs)
        return;
    if (_players[tabs[helpers].group]->isEmpty())
        _tabs->setSelectedIndex(0);
    // Needed even when the tab stays the same, because the notice depends on what the collection
    // now holds.
    showTab();
}

}
