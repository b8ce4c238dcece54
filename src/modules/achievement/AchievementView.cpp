/*
 * Fills the list of classes and passes the entries of the chosen class to the list beside it.
 * After a refill setData sets the selection, and the "change" event leads to onClassChosen, which
 * fills the entries. The choice is remembered by class id, so it survives a change of order.
 */
#include "modules/achievement/AchievementView.h"

#include "engine/lists/LinearLayout.h"
#include "modules/achievement/parts/AchClassListItemRenderer.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double top = 72;

}

void AchievementView::initialize() {
    Window::initialize();
    _classes = putList<AchClassListItemRenderer>(*this, make<VerticalLayout>(5),
                                                 {32, top, AchClassListItemRenderer::WIDTH, UnfoldList::HEIGHT});
    _classes->setSelectable(true);
    _classes->addEventListener("change", this, &AchievementView::onClassChosen);
    _entries = put(*this, make<UnfoldList>(), 290, top);
}

void AchievementView::setData(const std::vector<Ref<AchieveClassInfoVO>>& classes) {
    // Sought before the refill, since onClassChosen overwrites _classId whenever a selected class
    // reaches it.
    const auto chosen = std::ranges::find(classes, _classId, [](const auto& one) { return one->ach_class_id; });
    _classes->setDataProvider(make<Collection>(classes));
    if (classes.empty())
        return _entries->setEntries({});
    _classes->setSelectedIndex(chosen == classes.end() ? 0 : static_cast<int>(chosen - classes.begin()));
}

void AchievementView::onClassChosen() {
    const auto chosen = _classes->selectedItem().as<AchieveClassInfoVO>();
    if (!chosen)
        return;
    // Another class starts at the top. The same class, told anew after a claim, leaves the scroll
    // position alone here.
    if (std::exchange(_classId, chosen->ach_class_id) != chosen->ach_class_id)
        _entries->setVerticalScrollPosition(0);
    _entries->setEntries(chosen->ach_class_data);
}

}
