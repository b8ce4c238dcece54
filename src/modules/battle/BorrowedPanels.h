#pragma once

#include "core/View.h"

namespace game {

/// The announcements and the chat strip of the city, which another screen shows for as long as it runs. They go on
/// wherever they are, and come back as they were.
class BorrowedPanels {
public:
    ~BorrowedPanels() { giveBack(); }

    /// They run above the field, or over the chat strip, whose lower left corner is there.
    void borrowBroadcast(Container& screen, double fieldTop, Point chat);
    /// The strip stands above the hand, to the right of the quick chat.
    void borrowChat(Container& screen, Point place, bool isTouchable);
    /// The strip as it is in the city, its lower left corner there.
    void borrowChat(Container& screen, Point place);
    void giveBack();

private:
    struct Loan {
        Ref<DisplayObject> panel;
        WeakRef<Container> home;
        int index;
        Point place;
    };
    DisplayObject* borrow(const char* name, Container& screen);

    std::vector<Loan> _loans;
};

}
