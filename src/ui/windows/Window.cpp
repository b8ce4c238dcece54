/*
 * Lays out the frame, title and close button and switches between the contents of the tabs. A
 * change of the tab bar leads to changeChild, which checks the level lock and then swaps the
 * views. _shownTab and _shownChild hold what is on show, so that later calls can tell whether
 * anything has to be swapped.
 */
#include "ui/windows/Window.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

Window::Window(std::string title, std::string style) : _title(std::move(title)), _style(std::move(style)) {}

void Window::initialize() {
    ResourceManager& assets = ResourceManager::instance();
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    _background = make<Image>(assets.getTexture(_style + "-bg", "windows"));
    // Index 0 puts it beneath children that were added earlier.
    addChildAt(_background, 0);

    _closeButton = putCloseButton(*this, {this, &Window::onClose});
    _closeButton->setMinTouchSize(100, 60);
    _closeButton->setPosition(width() - _closeButton->width() - 8, 6);

    if (_title.empty())
        return;
    const Ref<Image> title = putPicture(*this, "title/" + _title, "modulesUI");
    title->setPosition((width() - title->width()) / 2, 13);
}

void Window::draw() {
    if (isInvalid(Invalid::Size) && _background)
        _background->setSize(width(), height());
}

void Window::setChildren(std::vector<Ref<DisplayObject>> children) {
    _childrens = std::move(children);
    // A view that is shown already stays on the stage, so that it keeps its state.
    if (_shownTab < 0 || childOf(_shownTab) == _shownChild.get())
        return;
    // With the old index still in place, changeChild would take the tab for shown already and
    // return without swapping.
    const int shown = std::exchange(_shownTab, -1);
    changeChild(shown);
}

void Window::setTabBarDataProvider(std::vector<std::string> captions) {
    if (!_tabBar) {
        _tabBar = make<TabBar>();
        _tabBar->setHeight(50);
        _tabBar->setPosition(30, 6);
        _tabBar->addEventListener("change", this, &Window::onTabBarChange);
        addChild(_tabBar);
    }
    _tabBar->setCaptions(std::move(captions));
    if (_requestedTab)
        setTabIndex(*_requestedTab);
}

void Window::setTabIndex(int index) {
    const bool exists = _tabBar && index < static_cast<int>(_tabBar->captions().size());
    // With three captions, index 5 is kept here and tried again when new captions come; index 1 is
    // selected at once and drops an older request.
    _requestedTab = exists ? std::nullopt : std::optional(index);
    if (exists)
        _tabBar->setSelectedIndex(index);
}

void Window::onTabBarChange() {
    changeChild(_tabBar->selectedIndex());
}

DisplayObject* Window::childOf(int tab) const {
    return tab >= 0 && tab < static_cast<int>(_childrens.size()) ? _childrens[static_cast<std::size_t>(tab)].get()
                                                                 : nullptr;
}

bool Window::isLocked(int tab) const {
    if (tab < 0 || tab >= static_cast<int>(_condition.size()) || !DataManager::userData)
        return false;
    // With levels {0, 10}, a player of level 9 is kept out of tab 1, but not out of tab 2, which
    // has no entry.
    return DataManager::userData->level < _condition[static_cast<std::size_t>(tab)];
}

void Window::changeChild(int index) {
    if (index == _shownTab)
        return;
    if (isLocked(index)) {
        // The index is in range, since isLocked is true only for tabs that have an entry.
        const int level = _condition[static_cast<std::size_t>(index)];
        CustomAlert::show(text("kaifangdengji", level));
        // A window that was opened for this tab has shown none before.
        _tabBar->setSelectedIndex(std::max(_shownTab, 0));
        return;
    }
    if (const Ref<DisplayObject> old = std::exchange(_shownChild, nullptr))
        old->removeFromParent();
    _shownTab = index;
    // Null for a tab without contents; it still counts as shown, and setChildren can fill it
    // later.
    _shownChild = childOf(index);
    if (_shownChild)
        addChild(_shownChild);
}

}
