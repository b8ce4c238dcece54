/*
 * Lends panels of the city view to another screen and returns them. borrow() notes each panel's
 * parent, index and position in _loans and moves it; its callers then place it for the battle, and
 * giveBack() undoes the loans. A missing city or panel gives null, and the callers then do
 * nothing.
 */
#include "modules/battle/BorrowedPanels.h"

#include "core/ModuleManager.h"
#include "data/CityKeys.h"
#include "ui/hud/SceneChatPanel.h"

namespace game {

DisplayObject* BorrowedPanels::borrow(const char* name, Container& screen) {
    View* const city = ModuleManager::getViewByName("scene");
    DisplayObject* const panel = city ? city->childByName(name) : nullptr;
    if (!panel)
        return nullptr;
    // The index and position are noted before addChild() takes the panel out of the city.
    _loans.push_back({panel, city, city->childIndex(panel), {panel->x(), panel->y()}});
    screen.addChild(panel);
    return panel;
}

void BorrowedPanels::borrowBroadcast(Container& screen, double fieldTop, Point chat) {
    DisplayObject* const panel = borrow("broadcast", screen);
    if (!panel)
        return;
    // Where it runs in the city, soldiers stand here. Four rows of them leave no room above on a phone.
    constexpr double top = 8;
    // A panel 40 high needs 8 + 40 = 48. With the field at 62 it stays on top; with the field at
    // 40 it goes to the chat's place, its lower edge at chat.y.
    if (top + panel->height() <= fieldTop)
        panel->setY(top);
    else
        panel->setPosition(chat.x, chat.y - panel->height());
}

void BorrowedPanels::borrowChat(Container& screen, Point place, bool isTouchable) {
    auto* const chat = dynamic_cast<SceneChatPanel*>(borrow(CityKeys::chat, screen));
    if (!chat)
        return;
    chat->setType(SceneChatPanel::BATTLE_TYPE);
    chat->setTouchable(isTouchable);
    chat->setPosition(place.x, place.y - chat->height());
}

void BorrowedPanels::borrowChat(Container& screen, Point place) {
    if (DisplayObject* const chat = borrow(CityKeys::chat, screen))
        chat->setPosition(place.x, place.y - chat->height());
}

void BorrowedPanels::giveBack() {
    // The last one first, so that each finds its old neighbours.
    while (!_loans.empty()) {
        const Loan loan = _loans.back();
        _loans.pop_back();
        if (auto* const chat = dynamic_cast<SceneChatPanel*>(loan.panel.get())) {
            chat->setType(SceneChatPanel::SCENE_TYPE);
            chat->setTouchable(true);
        }
        loan.panel->setPosition(loan.place.x, loan.place.y);
        if (loan.home)
            loan.home->addChildAt(loan.panel, static_cast<std::size_t>(loan.index));
    }
}

}
