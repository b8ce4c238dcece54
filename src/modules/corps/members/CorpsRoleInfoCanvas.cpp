/*
 * Cuts the role canvas down to a view of somebody else and puts it into a pop-up. The canvas hides
 * parts of its base and rearranges the line with class and level, while the pop-up hands it the
 * figure and both columns of equipment from the model.
 */
#include "modules/corps/members/CorpsRoleInfoCanvas.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ItemTip.h"

namespace game {

void CorpsRoleInfoCanvas::initialize() {
    RoleInfoCanvas::initialize();
    // These parts are made by the base class, so its initialize has to run first.
    for (DisplayObject* const part :
         std::initializer_list<DisplayObject*>{_progressBar.get(), _lblExpRate.get(), _lblExpRateDetail.get(),
                                               _casLeft.get(), _casRight.get(), _btnChangeCareer.get()})
        part->setVisible(false);
}

void CorpsRoleInfoCanvas::commitData() {
    RoleInfoCanvas::commitData();
    // Class and level share the line below the name.
    constexpr double top = 34;
    centerRow({_lblCareer.get(), _lblLvWod.get(), _lblLv.get()}, width(), 8);
    for (Control* const part : {_lblCareer.get(), _lblLvWod.get(), _lblLv.get()})
        part->setY(top);
}

void CorpsRoleInfoCanvas::onChangeItem(List& list) {
    const auto slot = list.selectedItem().as<RoleItemData>();
    // Clearing the selection below leaves no slot selected, so a call that finds none ends here.
    if (!slot)
        return;
    // The same slot can be tapped again.
    list.setSelectedIndex(-1);
    // An item_id of 0 marks a slot without an item, which has no tip.
    if (slot->item_id != 0)
        ItemTip::show(slot);
}

void CorpsRoleInfoCanvasPopup::initialize() {
    put(*this, _canvas, centered(width(), _canvas->width()), 20);
    Popup::initialize();
}

void CorpsRoleInfoCanvasPopup::show(const CorpsModel& model) {
    _canvas->setUserData(model.userData());
    _canvas->setLeftEquipdataProvider(model.equipment().left());
    _canvas->setRightEquipdataProvider(model.equipment().right());
}

}
