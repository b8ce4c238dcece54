/*
 * Shows a popup with one line of text for each level that brings a pet something. setData turns
 * the server's rows into records and hands them to the list, whose cells build their text from
 * them. Closing only hides the popup, so the list keeps its rows.
 */
#include "modules/pet/PetInfo/ViewLvUpCanvas.h"

#include "engine/lists/LinearLayout.h"
#include "modules/pet/PetRecords.h"
#include "ui/controls/Parts.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

namespace {

class ViewLvUpListItemRenderer : public BaseListItemRenderer {
public:
    ViewLvUpListItemRenderer() { setSize(300, 24); }

protected:
    void initialize() override { _label = putLabel(*this, {18}, {}, 0, 0); }
    void commitData() override {
        const auto bonus = data().as<PetUpgradeData>();
        if (!bonus)
            return;
        // Numbers of one digit take the room of two.
        const std::string level = std::to_string(bonus->level) + (bonus->level < 10 ? " " : "");
        // The type picks the text: type 2 at level 7 takes "petInfo_LvUp2" with "7 " as its level,
        // while level 12 goes in as it is.
        _label->setText(text("petInfo_LvUp" + std::to_string(bonus->open_type), level, bonus->open_var));
    }

private:
    Ref<CustomLabel> _label;
};

}

void ViewLvUpCanvas::initialize() {
    Popup::initialize();
    closeButton()->setName("closeBonuses");
    putLabel(*this, {20, 0xFFE4AB, {.bold = true, .align = TextAlign::Center}}, text("petinfo_LvUpList"), 50, 24, 300);
    _list->setLayout(make<VerticalLayout>());
    _list->setCellFactory([] { return make<ViewLvUpListItemRenderer>(); });
    _list->setSelectable(false);
    put(*this, _list, {50, 56, 310, 186});
}

void ViewLvUpCanvas::setData(const Value& rows) {
    // The whole collection is replaced, so no row of an earlier call remains.
    _list->setDataProvider(make<Collection>(toRecords<PetUpgradeData>(rows)));
}

}
