/*
 * Lets a new guild's founder write a declaration and pick one of eight emblems, then sends both
 * upward in one bubbling request. A choice in the list reaches the large preview through
 * showBadge(), and the button sends through found(). Sending does not close the window: the
 * listeners added by settle() remove it on the model's result, or give it a close button when the
 * request fails.
 */
#include "modules/corps/rank/CorpsUpdataDesc.h"

#include "engine/lists/TiledLayout.h"
#include "modules/corps/badge/CorpsBadgeListItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

// Emblem texts run from "1,1,1,1" to "8,1,1,1" in list order. found() sends the index plus one, so
// that order must stay.
constexpr int presets = 8;
constexpr double badgeWidth = 110;

}

void CorpsUpdataDesc::settle(CorpsModel& model) {
    // The answer may come before the window was ever initialized, when there is no text field yet.
    model.addEventListener("createCorpsBadgeResult", this, [this] {
        if (_txtDesc)
            _txtDesc->setText({});
        removeFromParent();
    });
    // Its answer may be lost, and the server then refuses every further one.
    model.addEventListener(ServerModel::REQUEST_FAILED, this, [this](const std::string& service) {
        if (service == "create_corps_badge")
            setIsHasCloseButton(true);
    });
}

// May run before initialize() has made the label, so the name is only kept here and draw() writes
// it.
void CorpsUpdataDesc::setData(const std::string& name) {
    _name = name;
    _lstBadges->setSelectedIndex(0);
    // Takes back the close button that an earlier failed request left behind.
    if (closeButton())
        setIsHasCloseButton(false);
    invalidate(Invalid::Data);
}

void CorpsUpdataDesc::initialize() {
    Popup::initialize();
    setIsHasCloseButton(false);
    put(*this, _badge, 36, 30)->setSize(badgeWidth, badgeWidth);
    _lblName = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), 0, 144);
    _txtDesc = put(*this, make<PromptInput>("corps_qingshuru40"), 170, 34);
    _txtDesc->setMultiLine(true);
    _txtDesc->setSize(350, 130);

    putLabel(*this, {20, 0xFF9900, {.align = TextAlign::Center}}, text("corps_xuanzejunhui"), 0, 174, width());
    _lstBadges->setLayout(make<TiledRowsLayout>(6));
    _lstBadges->setCellFactory([] { return make<CorpsBadgeListItemRenderer>(); });
    std::vector<Value> badges;
    for (int preset = 1; preset <= presets; ++preset)
        badges.emplace_back(std::to_string(preset) + ",1,1,1");
    _lstBadges->setDataProvider(make<Collection>(std::move(badges)));
    _lstBadges->setSelectedIndex(0);
    _lstBadges->addEventListener("change", this, &CorpsUpdataDesc::showBadge);
    // Room for four columns and two rows with gaps of 6: 4 * 110 + 18 = 458 wide and 2 * 110 + 6 =
    // 226 high.
    put(*this, _lstBadges, {centered(width(), 4 * badgeWidth + 18), 202, 4 * badgeWidth + 18, 2 * badgeWidth + 6});
    // The first emblem was selected before the listener was added, so the preview must be filled
    // by hand.
    showBadge();

    const Ref<CustomButton> ok =
        putButton(*this, CustomButton::BLUE48, text("queding"), {this, &CorpsUpdataDesc::found});
    ok->setWidth(150);
    ok->setPosition(centered(width(), 150), 434);
}

void CorpsUpdataDesc::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    _lblName->setText(_name);
    // Shrinking changes the width, so it has to come before the centering.
    shrinkToFit(*_lblName, 150);
    centerAcross(*_lblName, badgeWidth, _badge->x());
}

void CorpsUpdataDesc::showBadge() {
    if (_lstBadges->selectedIndex() >= 0)
        _badge->setData(_lstBadges->selectedItem().toText());
}

// The third emblem has index 2 and is sent as 3. With nothing selected, -1 is raised to 0 and the
// first emblem is sent as 1.
void CorpsUpdataDesc::found() {
    dispatchEventWith(
        "createCorpsBadgeRequest", true,
        Value::dictionary({{"desc", _txtDesc->text()}, {"hnum", std::max(_lstBadges->selectedIndex(), 0) + 1}}));
}

void CorpsUpdataDesc::onClose() {
    // The event bubbles through the parent, so it must go out before the window is removed.
    dispatchEventWith("openCorpsRankRequest", true);
    removeFromParent();
}

}
