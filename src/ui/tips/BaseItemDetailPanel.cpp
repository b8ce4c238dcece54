/*
 * Builds the parts that item popups have in common and fills them when drawn. setData stores the
 * value and marks it as changed; the next draw calls commitData, which derived panels override and
 * from which they can use setHead and commitItem. Those write to labels made in initialize, so
 * they must not run before it.
 */
#include "ui/tips/BaseItemDetailPanel.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/Amount.h"

namespace game {

namespace {

constexpr double left = 42;
constexpr double secondColumn = 290;

}

BaseItemDetailPanel::BaseItemDetailPanel() : Popup(POPUP_TWO) {
    setIsHasCloseButton(false);
}

void BaseItemDetailPanel::setData(const Value& data) {
    if (_data == data)
        return;
    _data = data;
    invalidate(Invalid::Data);
}

void BaseItemDetailPanel::initialize() {
    Popup::initialize();
    ResourceManager& assets = ResourceManager::instance();
    _bgPanel = put(*this, make<Panel>(), {26, 26, 508, 390});
    _imgIcon = put(*this, make<Image>(), left, 42);

    // The icon is 70 wide, so the name starts 16 to the right of it, at 128.
    _lblName = addLabel(left + 86, 42, {});
    _lblName->setTextFormat(28);
    _lblName->setMarkup(true);
    _lblQuality = addLabel(0, 82);
    _lblQuality->setMarkup(true);
    _lblType = addLabel(left, 126);
    _lblUseLevel = addLabel(secondColumn, 126);
    _lblUseLevel->setMarkup(true);
    _lblSellPrice = addLabel(left, 158);
    _lblNum = addLabel(secondColumn, 158);

    _imgLight = put(*this, make<Image>(assets.getTexture("copy/light-line", "modulesUI")), left, 196);
    // Runs from 42 to 518, the same right limit that setHead uses: 26 + 508 - 16.
    _imgLight->setSize(476, 3);
}

Ref<CustomLabel> BaseItemDetailPanel::addLabel(double x, double y, const std::string& style) {
    return put(*this, make<CustomLabel>(style), x, y);
}

Ref<CustomLabel> BaseItemDetailPanel::addText(double y) {
    auto label = addLabel(left, y, CustomLabel::FONT20);
    label->setMarkup(true);
    label->setWordWrap(true);
    label->setWidth(480);
    return label;
}

void BaseItemDetailPanel::draw() {
    Popup::draw();
    if (isInvalid(Invalid::Data) && !_data.isNull())
        commitData();
}

std::string BaseItemDetailPanel::fact(const char* key, const std::string& value) {
    return text(key) + "：" + value;
}

void BaseItemDetailPanel::setHead(const std::string& icon, const std::string& name, int quality) {
    _imgIcon->setTexture(getTexture(icon, "items"));
    _imgIcon->setSize(70, 70);
    _lblName->setText(HtmlTranslator::toFormat(name, DataManager::qualityColor(quality)));
    // Comes after setText, as it is the new name that has to fit into 518 - 128 = 390.
    shrinkToFit(*_lblName, _bgPanel->x() + _bgPanel->width() - 16 - _lblName->x());
    _lblQuality->setText(quality > 0 ? text("quality_" + std::to_string(quality)) : "");
    // Measures the new text; without this the label could be aligned by the width of the former
    // one.
    _lblQuality->validate();
    _lblQuality->setX(_bgPanel->x() + _bgPanel->width() - 16 - _lblQuality->width());
}

void BaseItemDetailPanel::commitItem(const ItemData& item) {
    setHead(item.item_img, item.item_name, item.quality);
    // A negative type becomes a huge number and, like one of 8 or more, gives an empty text.
    const auto type = static_cast<std::size_t>(item.item_type);
    _lblType->setText(fact("leixing", type < TYPE.size() ? text(TYPE[type]) : ""));
    _lblUseLevel->setText(fact("shiyongdengji", formatRequiredLevel(item.use_level)));
    _lblSellPrice->setText(fact("chushoujiage", std::to_string(item.sell_price)));
}

}
