/*
 * Switches between four pages with tabs and asks, through bubbling events, for the data of
 * whichever page is open. A tap or begin() goes through showTab(), which changes what is visible
 * and then calls requestPage(); refresh() repeats the request without switching. The answers come
 * back through the public setters, and showCheckPeopleDetail() checks the tab again because it may
 * have changed meanwhile. `_tab` is the shared state: it picks the request and the style of the
 * card. initialize() has to run before begin(), and begin() before refresh(), since requestPage()
 * uses `_tab` as an index.
 */
#include "modules/armyGroupWar/details/ArmyGroupWarDetailsCanvas.h"

#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double margin = 8;
constexpr double pageTop = 100;
constexpr double boardHeight = 196;

// `key` serves three times: as the button's name, as its icon's picture and as the entry's
// identity. `request` is null where the event needs an argument, and requestPage() builds that one
// itself.
struct TabLook {
    const char* key;
    const char* request;
};
/// In the order of `ArmyGroupWarDetailsCanvas::Tab`.
constexpr TabLook looks[] = {{"family_judianzhanling", "AreaOccupyDataRequest"},
                             {"family_judianbudui", "AreaArmyDataRequest"},
                             {"family_geren", nullptr},
                             {"family_juntuan2", "MyFamilyInfoDataRequest"}};

Ref<SlicedImage> putGround(Container& parent, const char* picture, double width, double height) {
    const Ref<Texture> texture = getTexture(picture, "modulesUI5");
    const auto ground = put(parent, make<SlicedImage>(SlicedTexture::grid(texture, {20, 20, 20, 20})), 0, 0);
    ground->setSize(width, height);
    return ground;
}

// The base camp is tested first because it has a text of its own instead of a city record. A
// position without city data gives an empty cell.
ArmyGroupWarColumn::Cell placeOf(const FamilyBattleFactionInfoVO& member) {
    if (member.position == FamilyBattleFactionInfoVO::BASE_CAMP)
        return {text("family_dabenying")};
    const auto city = DataManager::getFamilyCityDataById(member.position);
    return {city ? city->name : ""};
}

/// The player finds himself by his colour.
template <ArmyGroupWarColumn::Cell (*cellOf)(const FamilyBattleFactionInfoVO&)>
ArmyGroupWarColumn::Cell coloured(const FamilyBattleFactionInfoVO& member) {
    // The wrapped function is a template argument, so `coloured<nameOf>` remains a plain function
    // pointer, which is what ArmyGroupWarColumn::of() takes.
    ArmyGroupWarColumn::Cell cell = cellOf(member);
    if (member.userId == DataManager::userData->id)
        cell.color = 0x1C86EE;
    return cell;
}

ArmyGroupWarColumn::Cell nameOf(const FamilyBattleFactionInfoVO& member) {
    return {member.name};
}

ArmyGroupWarColumn::Cell valorOf(const FamilyBattleFactionInfoVO& member) {
    return {std::to_string(member.core)};
}

}

// The size is fixed here because initialize() derives the pages from it: 304 - 2 * 8 = 288 wide
// and 570 - 100 - 8 = 462 high.
ArmyGroupWarDetailsCanvas::ArmyGroupWarDetailsCanvas() {
    setSize(304, 570);
}

void ArmyGroupWarDetailsCanvas::initialize() {
    putGround(*this, "ArmyGroup/big_frame", width(), height());
    _badge = put(*this, make<CorpsBadgeItem>(), margin, margin);
    _badge->setSize(86, 86);
    const auto guildPage = make<Control>();
    // The order must match `Tab`, because showTab() and addGuildPage() use its values as indices.
    _pages = {_city, _army, _personal, guildPage};
    for (const Ref<Control>& page : _pages) {
        page->setSize(width() - 2 * margin, height() - pageTop - margin);
        page->setVisible(false);
        putGround(*page, "ArmyGroup/smiall_frame", page->width(), page->height());
        put(*this, page, margin, pageTop);
    }
    // The guild page is laid out from the page's size, so this has to follow the loop above.
    addGuildPage();
    addTabs();
    _army->addEventListener("CheckPeopleDetail", this, &ArmyGroupWarDetailsCanvas::askFor);
}

void ArmyGroupWarDetailsCanvas::addGuildPage() {
    Control& page = *_pages[GUILD];
    const Ref<Image> title = putPicture(page, "ArmyGroup/fight_member", "modulesUI5");
    title->setScale(0.8);
    title->setPosition(centered(page.width(), title->width()), 6);
    using Member = FamilyBattleFactionInfoVO;
    // The widths are proportions. They add up to 271, and the table is 288 - 8 = 280 wide, so the
    // first column grows from 115 to about 119.
    _members = make<ArmyGroupWarMemberCanvas>(
        std::vector{ArmyGroupWarColumn::of<Member>("family_zhaohuanshi", 115, coloured<nameOf>),
                    ArmyGroupWarColumn::of<Member>("family_weizhi", 98, coloured<placeOf>),
                    ArmyGroupWarColumn::of<Member>("family_zhangong", 58, coloured<valorOf>)});
    const Ref<List>& list = _members->lstMember();
    list->setSelectable(false);
    // The list gets its collection once; setFaction() later exchanges the items inside it.
    list->setDataProvider(make<Collection>());
    list->addEventListener("itemTapped", this, [this](const Ref<Member>& member) { askFor(member->userId); });
    // On a page 462 high the table takes 462 - 196 - 44 = 222 from y = 40 and ends at 262, four
    // above the board, which fills the last 196.
    put(page, _members, {4, 40, page.width() - 8, page.height() - boardHeight - 44});
    put(page, _report, {0, page.height() - boardHeight, page.width(), boardHeight});
}

void ArmyGroupWarDetailsCanvas::addTabs() {
    for (int tab = 0; tab < TABS; ++tab) {
        const auto picture = [](const char* name) {
            return getTexture(std::string("ArmyGroup/") + name, "modulesUI5");
        };
        const auto button = make<CustomButton>();
        button->setName(looks[tab].key);
        button->setSkin(picture("tab"));
        button->setSkin(picture("tab-selected"), ButtonState::SelectedUp);
        button->setIcon(picture(looks[tab].key));
        button->setSize(97, 40);
        // `tab` is captured by value, as the loop variable is gone by the time the button is
        // tapped.
        button->addEventListener("triggered", this, [this, tab] { showTab(tab); });
        addChild(button);
        _allTabButtons.at(static_cast<std::size_t>(tab)) = button;
    }
    // This walks over the whole array of buttons, so it waits until the loop has filled it.
    placeTabs(false);
}

// Lays the visible buttons out in two columns. `place` counts just those, so a hidden tab leaves
// no gap: the guild's button is at (198, 53) as the fourth, but at (100, 53) as the third when the
// player's own is hidden.
void ArmyGroupWarDetailsCanvas::placeTabs(bool isWatch) {
    int place = 0;
    for (const Ref<CustomButton>& button : _allTabButtons) {
        button->setVisible(!isWatch || button != _allTabButtons[PLAYER]);
        if (!button->isVisible())
            continue;
        button->setPosition(100 + 98 * (place % 2), 10 + 43 * (place / 2));
        ++place;
    }
}

void ArmyGroupWarDetailsCanvas::begin(bool isWatch) {
    placeTabs(isWatch);
    // No tab has this value, so showTab() can't return early, and the data is requested even if
    // the guild page was open already.
    _tab = -1;
    showTab(GUILD);
}

void ArmyGroupWarDetailsCanvas::showTab(int tab) {
    // Stores the new tab and compares the old one in one step. A tap on the open tab sends no
    // second request.
    if (std::exchange(_tab, tab) == tab)
        return;
    // The board may still have the cursor while its page is about to be hidden.
    _report->pause();
    for (int i = 0; i < TABS; ++i) {
        _pages.at(static_cast<std::size_t>(i))->setVisible(i == tab);
        _allTabButtons.at(static_cast<std::size_t>(i))->setSelected(i == tab);
    }
    requestPage();
}

void ArmyGroupWarDetailsCanvas::refresh() {
    if (!_report->isEdit())
        requestPage();
}

void ArmyGroupWarDetailsCanvas::requestPage() {
    // The player's page asks with the same event as askFor(), but with his own id, which askFor()
    // refuses.
    if (_tab == PLAYER)
        dispatchEventWith("FactionInfoDataRequest", true,
                          Value::dictionary({{"userid", std::to_string(DataManager::userData->id)}}));
    else
        dispatchEventWith(looks[_tab].request, true);
}

void ArmyGroupWarDetailsCanvas::setFaction(const FamilyBattleFactionVO& faction) {
    _members->lstMember()->dataProvider()->setItems(faction.factionInfo);
    _report->setData(faction);
    // Without an emblem in the data the badge keeps the one it had.
    if (!faction.armyMicro.empty())
        _badge->setData(faction.armyMicro);
}

void ArmyGroupWarDetailsCanvas::askFor(std::int32_t userId) {
    if (userId != DataManager::userData->id)
        dispatchEventWith("FactionInfoDataRequest", true, Value::dictionary({{"userid", std::to_string(userId)}}));
}

void ArmyGroupWarDetailsCanvas::showCheckPeopleDetail(const FamilyBattleUserInfoVO& user) {
    using Style = ArmyGroupWarPeopleDetailCanvas::Style;
    // The card is an answer to an earlier tap. By now the player may have moved to another tab or
    // left the screen, and then it is dropped, as is a record without a positive id.
    const bool isWanted = _tab == GUILD || _tab == TROOPS;
    if (user.userId > 0 && isWanted && isOnStage())
        _people->show(user, _tab == TROOPS ? Style::Soldier : Style::Member, *ModuleManager::showingWindow());
}

void ArmyGroupWarDetailsCanvas::cleanPopup() {
    _personal->cleanPopup();
    _report->pause();
    _people->removeFromParent();
}

}
