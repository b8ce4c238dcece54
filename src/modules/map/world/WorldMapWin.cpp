/*
 * Shows one page of the world and finds the chapter under the finger. The page in hand is kept in
 * FeatureLinks, outside the window, while _shownPage remembers the one last drawn. setData,
 * update, turnPage and a new level just mark the data invalid; draw then rebuilds the page through
 * showPage. Touches run through onTouch and chapterAt to light, and on lifting the finger send
 * "OpenMap".
 */
#include "modules/map/world/WorldMapWin.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "data/FeatureLevels.h"
#include "data/FeatureLinks.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double mapWidth = 1136;
constexpr double mapHeight = 768;
/// Within the map, in the corners of what every screen shows of it.
constexpr Point previousPlace{100, 584};
constexpr Point nextPlace{926, 584};
constexpr Point skyCityPlace{425, 439};

/// The buttons to another page show where they lead.
struct PageButtonLook {
    const char* picture;
    const char* atlas;
};
constexpr PageButtonLook pageLooks[] = {
    {"map/hometown-button", "modulesUI"}, {"map/new-world-button", "modulesUI"}, {"didi-button", "worldMap2"}};

// A reference, so that turnPage writes to the shared value and not to a copy.
std::int32_t& pageInHand() {
    return FeatureLinks::current().worldIndex;
}

}

void WorldMapWin::setData(const Pages& pages) {
    _pages = pages;
    invalidate(Invalid::Data);
}

void WorldMapWin::update() {
    if (_shownPage != pageInHand())
        invalidate(Invalid::Data);
}

void WorldMapWin::initialize() {
    FullWindow::initialize();
    // The map is centred and may reach past the window: at a width of 1024, x is (1024 - 1136) / 2
    // = -56. The buttons add the same corner to keep their place on the map.
    const Point corner{(width() - mapWidth) / 2, (height() - mapHeight) / 2};
    _map = make<Image>();
    _map->setPosition(corner.x, corner.y);
    addChildAt(_map, 1);
    _nodes = make<Container>();
    _nodes->setPosition(corner.x, corner.y);
    addChildAt(_nodes, 2);

    const auto addButton = [&](Point place, const char* name, Callback<> onTap) {
        const auto button = put(*this, make<CustomButton>(), corner.x + place.x, corner.y + place.y);
        button->setName(name);
        button->addEventListener("triggered", [onTap] { onTap(); });
        return button;
    };
    _btnSkyCity = addButton(skyCityPlace, "skyCity", {this, [] { ModuleManager::openByName("skyCity"); }});
    _btnSkyCity->setSkin(getTexture("sky/sky-navition", "modulesUI3"));
    // Made here, but showSkyCity decides when it runs by adding it to the ornaments or taking it
    // out.
    _floating = make<Tween>(_btnSkyCity, 1.6, transition::easeInOut);
    _floating->animate(property::y, _btnSkyCity->y() - 10)->setRepeatCount(0)->setReverse(true);
    _btnPrevious = addButton(previousPlace, "previousPage", {this, [this] { turnPage(-1); }});
    _btnNext = addButton(nextPlace, "nextPage", {this, [this] { turnPage(1); }});

    addEventListener(TouchEvent::type, this, &WorldMapWin::onTouch);
    // The level decides which chapters are open and whether the sky city is seen, and both are
    // worked out while the page is built.
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, [this](const Value& change) {
        if (change["type"].toText() == "level")
            invalidate(Invalid::Data);
    });
}

void WorldMapWin::draw() {
    FullWindow::draw();
    if (isInvalid(Invalid::Data))
        showPage();
}

void WorldMapWin::showPage() {
    // Set before the rest, because showSkyCity below reads _shownPage.
    const std::int32_t page = _shownPage = pageInHand();
    // The pictures count from 1, so page 0 takes "map1001" and page 2 "map1003".
    _map->setTexture(getTexture("map100" + std::to_string(page + 1), MapImageLoader::atlas(page)));
    _map->readjustSize();
    _nodes->removeChildren(true);
    const auto pageCount = static_cast<std::int32_t>(_pages.size());
    // A page number outside the data leaves the map without chapters.
    if (page >= 0 && page < pageCount)
        for (const Ref<WorldMapData>& chapter : _pages[static_cast<std::size_t>(page)])
            _nodes->addChild(make<MapImageLoader>(chapter));
    showPageButton(*_btnPrevious, page - 1, page > 0);
    showPageButton(*_btnNext, page + 1, page + 1 < pageCount);
    showSkyCity();
}

// The page given is the one the button leads to. Pages beyond the table share its last look: with
// three looks, page 4 uses index 2. A hidden button returns before the lookup, which keeps the -1
// passed on the first page from being used as an index.
void WorldMapWin::showPageButton(CustomButton& button, int page, bool isThere) const {
    button.setVisible(isThere);
    if (!isThere)
        return;
    // Newer data may have more pages.
    const auto& [picture, atlas] = pageLooks[std::min<std::ptrdiff_t>(page, std::ssize(pageLooks) - 1)];
    button.setSkin(getTexture(std::string(picture) + "-default-skin", atlas));
    button.setSkin(getTexture(std::string(picture) + "-disabled-skin", atlas), ButtonState::Disabled);
}

void WorldMapWin::showSkyCity() {
    const bool isThere = _shownPage == 0 && DataManager::userData->level >= FeatureLevels::skyCity;
    _btnSkyCity->setVisible(isThere);
    if (isThere)
        UpdateManager::instance().ornaments().add(_floating);
    else
        UpdateManager::instance().ornaments().remove(_floating);
}

void WorldMapWin::onRemovedFromStage() {
    light(nullptr);
    // Otherwise the ornaments would go on moving the button after the window has left the stage.
    UpdateManager::instance().ornaments().remove(_floating);
    FullWindow::onRemovedFromStage();
}

// Going forward needs the last chapter of the shown page to have an open_type other than 0; an
// empty page also refuses. On page 0 the refusal shows "map_worldAlert0". Going back has no such
// condition. The new page is only noted here and appears with the next draw.
void WorldMapWin::turnPage(int step) {
    const auto& chapters = _pages[static_cast<std::size_t>(_shownPage)];
    if (step > 0 && (chapters.empty() || chapters.back()->open_type == 0)) {
        CustomAlert::show(text("map_worldAlert" + std::to_string(_shownPage)));
        return;
    }
    pageInHand() = _shownPage + step;
    invalidate(Invalid::Data);
}

// The finger on the map

void WorldMapWin::onTouch(TouchEvent& event) {
    // Looked up anew for each event, so the light follows a moving finger, and the chapter that
    // opens is the one under the finger when it is lifted.
    MapImageLoader* const chapter = chapterAt(event.touch);
    const bool isLifted = event.touch.phase == TouchPhase::Ended;
    light(isLifted ? nullptr : chapter);
    if (isLifted && chapter)
        dispatchEventWith("OpenMap", chapter->chapterId());
}

// Buttons go before the chapters beneath them. A touch counts as theirs if its target lies in one,
// or if the finger is over one that is visible. Among overlapping chapters the first child wins;
// closed ones have no mask and are never returned.
MapImageLoader* WorldMapWin::chapterAt(const Touch& touch) const {
    for (const CustomButton* button : {closeButton(), _btnNext.get(), _btnPrevious.get(), _btnSkyCity.get()})
        if (button->contains(touch.target.get()) || (button->isVisible() && touch.isOver(button)))
            return nullptr;
    for (const Ref<DisplayObject>& node : _nodes->children())
        if (auto* const chapter = static_cast<MapImageLoader*>(node.get()); chapter->isHit(touch.position))
            return chapter;
    return nullptr;
}

// Gets only open chapters from chapterAt, so hiding the last one never takes the lock off a closed
// one. The weak reference does not keep alive a chapter that showPage has removed.
void WorldMapWin::light(MapImageLoader* chapter) {
    if (_lit && _lit.get() != chapter)
        _lit->setVisible(false);
    if (chapter)
        chapter->setVisible(true);
    _lit = chapter;
}

}
