/*
 * Two popups for the depot: one asks for a number and sends it on, the other lists the detail text
 * of log entries, one per row. The number popup keeps the upper limit of the current question,
 * which its base class gets through most().
 */
#include "modules/corps/depot/CorpsDepotPopups.h"

#include "engine/lists/LinearLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

namespace {

constexpr double rowWidth = 500;

class CorpsDeoptDescItemRenderer : public BaseListItemRenderer {
public:
    CorpsDeoptDescItemRenderer() { setSize(rowWidth, 28); }

protected:
    void initialize() override {
        _label = make<CustomLabel>(CustomLabel::FONT24_BOLD);
        _label->setMarkup(true);
        addChild(_label);
    }
    void commitData() override {
        const auto entry = data().as<CorpsDepotLogVO>();
        // A row without an entry shows an empty text. The fit comes after the text because it
        // depends on it.
        _label->setText(entry ? entry->log_detail : "");
        shrinkToFit(*_label, width());
    }

private:
    Ref<CustomLabel> _label;
};

}

void CorpsDepotGiveWin::ask(const std::string& name, std::int32_t most) {
    // The limit is stored before setData, so that whatever setData refreshes already finds the new
    // one.
    _most = most;
    setData(Value::dictionary({{"name", name}}));
}

void CorpsDepotGiveWin::onTapOperate() {
    dispatchEventWith("ConfirmOperate", count());
}

void CorpsDepotDescPopup::initialize() {
    putCenteredPicture(*this, "ArmyGroup/juntuan_fenpei", "modulesUI5", 20);
    _list->setLayout(make<VerticalLayout>(4));
    _list->setSelectable(false);
    _list->setCellFactory([] { return make<CorpsDeoptDescItemRenderer>(); });
    put(*this, _list, centered(width(), rowWidth), 68)->setSize(rowWidth, 408);
    Popup::initialize();
}

void CorpsDepotDescPopup::setData(const Ref<CorpsDepotLogReply>& log) {
    _list->setDataProvider(make<Collection>(log->listVO));
}

}
