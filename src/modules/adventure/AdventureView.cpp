/*
 * Makes a hidden button for each side feature, then shows, places and marks the buttons by the
 * server's flags. A flag of 2 means closed, 0 means open with nothing waiting, and any other value
 * means that something waits. The feature table, the flags and the entries share one index,
 * whereas the order on the screen is a separate list. checkButtonVisible has to run before
 * setBtnType, which reads the visibility that it sets.
 */
#include "modules/adventure/AdventureView.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/FeatureLevels.h"
#include "data/ModuleEvents.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

/// A side feature; its place in the table is that of its flag.
struct Feature {
    const char* navigationKey;
    // The player's level from which the button may show; 0 sets no such bar.
    int level;
    const char* picture;
    const char* atlas;
};
// Moving a row means moving its flag too, and the accessors for the guide in the header count on
// places 0, 3 and 4.
constexpr std::array<Feature, 5> features = {
    {{CityKeys::caravans, FeatureLevels::caravans, "trade-icon", "scene"},
     {CityKeys::skyCity, FeatureLevels::skyCity, "sky/sky-icon", "modulesUI3"},
     {CityKeys::sapphireWars, 0, "online-activity-button-up-skin", "scene"},
     {CityKeys::astrals, FeatureLevels::astrology, "divination/divination-icon", "modulesUI4"},
     {CityKeys::aquarium, FeatureLevels::aquarium, "fishBox", "scene"}}};
// Holds indices into the table: the sapphire wars come first, the caravans fourth. Each index has
// to occur once, since a feature left out would be shown but never given a position.
constexpr std::size_t placingOrder[] = {2, 3, 4, 0, 1};
constexpr int isClosed = 2;

// A flag that the list is too short to hold counts as closed, so an empty list hides every button.
int flagOf(const Value& flags, std::size_t index) {
    return index < flags.size() ? flags[index].toInt() : isClosed;
}

}

void AdventureView::initialize() {
    SmallWindow::initialize();
    const auto panel = make<Panel>();
    panel->setSize(530, 420);
    panel->setPosition((width() - panel->width()) / 2, height() - panel->height() - 15);
    addChild(panel);
    centerIn(*putPicture(*this, "adventure-road", "scene"), panel->bounds());

    for (std::size_t i = 0; i < features.size(); ++i) {
        const Feature& feature = features[i];
        const auto button = make<CustomButton>();
        button->setSkin(getTexture(feature.picture, feature.atlas));
        button->setName(feature.navigationKey);
        button->setVisible(false);
        // The reference to the feature stays valid after the loop, because it points into the
        // constant table.
        button->addEventListener("triggered", this, [this, &feature] { open(feature.navigationKey); });
        addChild(button);
        _entries[i].button = button;
    }
}

void AdventureView::checkButtonVisible(const Value& flags) {
    for (std::size_t i = 0; i < features.size(); ++i)
        _entries[i].button->setVisible(flagOf(flags, i) != isClosed &&
                                       DataManager::userData->level >= features[i].level);
    layOut();
}

void AdventureView::layOut() {
    constexpr double left = 40;
    constexpr double gap = 35;
    constexpr int columns = 4;
    double x = left;
    double y = 75;
    int placed = 0;
    for (const std::size_t index : placingOrder) {
        CustomButton& button = *_entries[index].button;
        // Hidden buttons take up no place, so the others close ranks.
        if (!button.isVisible())
            continue;
        // Width and height are read just below to place the next button, so they have to be up to
        // date.
        button.validate();
        button.setPosition(x, y);
        x += button.width() + gap;
        // After the fourth button x goes back to 40, and y grows by that button's height plus 35.
        // A fifth button thus starts the second row.
        if (++placed % columns != 0)
            continue;
        x = left;
        y += button.height() + gap;
    }
}

void AdventureView::setBtnType(const Value& flags) {
    for (std::size_t i = 0; i < features.size(); ++i) {
        auto& [button, badge] = _entries[i];
        // A hidden button counts as not waiting, so a mark from an earlier opening is taken off
        // when its feature closes.
        const bool isWaiting = button->isVisible() && flagOf(flags, i) != 0;
        // A mark that is already there is kept, so repeated calls do not stack several on one
        // button.
        if (isWaiting && !badge)
            badge = CustomFlag::show(button.get(), button->width() - 30, 0, "!");
        else if (!isWaiting && badge)
            std::exchange(badge, nullptr)->removeFromParent(true);
    }
}

void AdventureView::open(const std::string& navigationKey) {
    // Other references to the view may go while the calls below run; this one keeps it alive until
    // the method ends.
    const Ref<View> keepAlive(this);
    ModuleManager::openByView(this);
    ModuleEvents::GO_TO.send(navigationKey);
}

}
