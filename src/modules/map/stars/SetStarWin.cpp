/*
 * Lists the cards that stars can buy and lets one go only after the player has agreed. setData
 * stores the collection and marks the data invalid; draw then hands it to the list and writes the
 * star count. A row's "exchange" is stopped at this window, which asks the player and then sends
 * an event of the same name itself.
 */
#include "modules/map/stars/SetStarWin.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/map/stars/SetStarItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

void SetStarWin::setData(const Ref<Collection>& chapters) {
    _chapters = chapters;
    // The balance that comes with a chapter is told without an event.
    invalidate(Invalid::Data);
}

void SetStarWin::initialize() {
    Window::initialize();
    putPicture(*this, "map/big-star", "modulesUI", 46, 76);
    _starCount = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 90, 79);
    putLabel(*this, {20, 0xE8D0E8}, text("map_setStarInfo"), 190, 82);

    _list = putList<SetStarItemRenderer>(*this, make<VerticalLayout>(6), {45, 122, 870, 494});
    _list->addEventListener("exchange", this, [this](Event& wish, const Value& card) {
        // It goes on as the window's own once the player has agreed.
        wish.stopPropagation();
        ask(card);
    });

    // A change of star_num rewrites just the count, without giving the list its data again.
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, [this](const Value& change) {
        if (change["type"].toText() == "star_num")
            showStars();
    });
}

void SetStarWin::draw() {
    Window::draw();
    if (!isInvalid(Invalid::Data))
        return;
    _list->setDataProvider(_chapters);
    showStars();
}

void SetStarWin::showStars() {
    _starCount->setText(text("map_nowStarNum") + std::to_string(DataManager::userData->star_num));
}

void SetStarWin::ask(const Value& card) {
    // The callback holds its own copy of the card, so it does not depend on the caller's reference
    // still being there when the player answers.
    CustomAlert::ask(*this, text("map_setStarAlert"), {this, [this, card] { dispatchEventWith("exchange", card); }});
}

void SetStarWin::onClose() {
    removeFromParent();
    Window::onClose();
}

}
