/*
 * Shows one tech in detail, joining the server's record with the game's tables. setData() just
 * keeps the record and invalidates; draw() writes the progress, empties the rest, then lets
 * showTech() fill in title and description by the tech's id and showLevel() the effects by its
 * level. showLevel() hands over to showUnlocks() or showBonus(), depending on the tech. The two
 * buttons merely dispatch events, and whoever listens to "onClickCheck" fetches the groups from
 * unlocks().
 */
#include "modules/corps/techs/CorpsTechsItem.h"

#include "core/FilterManager.h"
#include "core/Translators.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/PictureButton.h"

namespace game {

namespace {

constexpr std::uint32_t captionColor = 0xFF9900;
constexpr std::uint32_t risingColor = 0x7EFF00;
constexpr double left = 14;

/// The values are texts; "0" stands for nothing.
std::string valueAt(const std::vector<std::string>& group, std::size_t index) {
    // A missing entry reads as "0", so a group of one value, such as {"5"}, simply has no next
    // value.
    return index < group.size() ? group[index] : "0";
}

bool isSomething(const std::string& value) {
    return Value(value).toInt() != 0;
}

}

void CorpsTechsItem::initialize() {
    _imgTitle = put(*this, make<Image>(), 0, 10);
    put(*this, _picture, left, 54);
    _lblDesc = putLabel(*this, {18}, {}, 126, 56, width() - 140);
    const auto add = [this](std::uint32_t color, double y) {
        const Ref<CustomLabel> label = putLabel(*this, {18, color}, {}, left, y);
        // Parts of these texts are colored by HtmlTranslator, which needs markup.
        label->setMarkup(true);
        return label;
    };
    _lblProgress = add(0xFFFFFF, 166);
    _lblBonusTitle = add(captionColor, 196);
    _lblBonus = add(0xFFFFFF, 220);
    _lblNextTitle = add(captionColor, 250);
    _lblNext = add(0xFFFFFF, 274);

    _btnCheck = make<PictureButton>(getTexture("ArmyGroup/science", "modulesUI5"));
    _btnCheck->setName("check");
    _btnCheck->addEventListener("triggered", this, [this] { dispatchEventWith("onClickCheck"); });
    // The place does not matter yet: clearLevel() and showUnlocks() set it before the button can
    // be seen.
    put(*this, _btnCheck, 0, 0)->setVisible(false);
    _btnDonate = putButton(*this, CustomButton::BLUE48, text("corps_junaxian"),
                           {this, [this] { dispatchEventWith("onClickDonate", _data->tid); }});
    _btnDonate->setWidth(130);
    _btnDonate->setPosition(width() - 144, height() - 62);
    // Hidden until draw() has a record, as a press reads the id from _data.
    _btnDonate->setVisible(false);
}

void CorpsTechsItem::setData(const Ref<CorpsTechVO>& data) {
    _data = data;
    invalidate(Invalid::Data);
}

void CorpsTechsItem::draw() {
    Panel::draw();
    if (!isInvalid(Invalid::Data) || !_data)
        return;
    _picture->show(*_data);
    // A max of 0 marks the last level and shows "MAX"; otherwise 30 of 100 shows as "30/100".
    _lblProgress->setText(HtmlTranslator::toFormat(text("corps_juanxianjindu"), captionColor) +
                          (_data->max == 0 ? "MAX" : std::to_string(_data->cur) + "/" + std::to_string(_data->max)));
    _btnDonate->setVisible(true);
    _btnDonate->setEnabled(!_data->status);
    _btnDonate->setLabel(text(_data->status ? "corps_chenggongjuanxian" : "corps_junaxian"));

    // Either lookup below may find nothing, and the texts of the tech shown before must not remain
    // then.
    clearLevel();
    if (const Ref<CorpsTechsData> tech = DataManager::tables.corpsTechsNameMap.find(_data->tid))
        showTech(*tech);
    // The key is the level alone. The row has a column for each of the six techs, and showLevel()
    // picks one by the tech's id.
    if (const Ref<CorpsTechsData> level = DataManager::tables.corpsTechsMap.find(_data->lv))
        showLevel(*level);
    // Must come last: clearLevel() disables the button and showUnlocks() may enable it again.
    _btnCheck->setFilter(_btnCheck->isEnabled() ? nullptr : FilterManager::disabledFilter());
}

// Shop and emblem techs keep their check button in sight even when nothing is unlocked; it is then
// disabled. Needs the labels, so it may run only after initialize().
void CorpsTechsItem::clearLevel() {
    _unlocks.clear();
    for (const Ref<CustomLabel>& label : {_lblDesc, _lblBonusTitle, _lblBonus, _lblNextTitle, _lblNext})
        label->setText({});
    const bool unlocks = _data->tid == CorpsTechVO::SHOP || _data->tid == CorpsTechVO::EMBLEM;
    _btnCheck->setVisible(unlocks);
    _btnCheck->setEnabled(false);
    _btnCheck->setPosition(left, 206);
    _imgTitle->setTexture(nullptr);
}

void CorpsTechsItem::showTech(const CorpsTechsData& tech) {
    CorpsTechPicture::showTitle(*_imgTitle, tech, width());
    _lblDesc->setText(tech.desc);
}

// Label keys and value groups pair up by position. An empty key still takes a group but shows the
// bare value. An unknown tech leaves the texts empty, as clearLevel() left them.
void CorpsTechsItem::showLevel(const CorpsTechsData& level) {
    const std::string bonus = text("corps_jiacheng");
    switch (_data->tid) {
    case CorpsTechVO::SHOP:
        return showUnlocks(level.quartermaster, "corps_xindewuping");
    case CorpsTechVO::EMBLEM:
        return showUnlocks(level.emblem, "corps_xindejunhui");
    case CorpsTechVO::ATTACK:
        return showBonus(text("corps_gongji") + bonus, level.attack, {"yingxiongbaoji", "shibingbaoji"}, "");
    case CorpsTechVO::DEFENSE:
        return showBonus(text("corps_fangyu") + bonus, level.defense, {"yingxiongshengming", "shibinggedang"}, "");
    case CorpsTechVO::SILVER:
        return showBonus(text("tarde_yingbi") + bonus, level.silver, {""}, "%");
    case CorpsTechVO::EXPERIENCE:
        return showBonus(text("corps_jingyan") + bonus, level.experience, {""}, "%");
    default:
        return;
    }
}

void CorpsTechsItem::showUnlocks(const CorpsTechsData::Groups& unlocks, const char* lineKey) {
    // A first group that is missing or starts with "0" means that nothing is unlocked: the button
    // stays disabled and unlocks() stays empty.
    if (unlocks.empty() || !isSomething(valueAt(unlocks.front(), 0)))
        return;
    _unlocks = unlocks;
    _btnCheck->setEnabled(true);
    _lblBonus->setText(HtmlTranslator::toFormat(text(lineKey), captionColor));
    // The button stands right behind the text, so the label must be measured first: a width of 120
    // puts it at 14 + 120 + 8 = 142.
    _lblBonus->validate();
    _btnCheck->setX(left + _lblBonus->width() + 8);
}

// A group holds the present value and the next. {"5", "7"} with an empty key and "%" gives "5%"
// now and "5% → 7%" next; with a key whose text is "Crit" and no unit, "Crit +5" and "Crit +5 →
// +7".
void CorpsTechsItem::showBonus(const std::string& title, const CorpsTechsData::Groups& values,
                               std::initializer_list<const char*> labelKeys, const char* unit) {
    constexpr const char* gap = "    ";
    std::string now;
    std::string next;
    std::size_t i = 0;
    for (const char* key : labelKeys) {
        const std::vector<std::string> group = i < values.size() ? values[i] : std::vector<std::string>();
        const std::string label = *key ? text(key) + " +" : "";
        const std::string value = label + valueAt(group, 0) + unit;
        now += (i++ > 0 ? gap : "") + value;
        // Values that do not rise are left out of the next line. Its gap therefore depends on
        // whether the line is still empty, not on the index. If none rises, its title is left out
        // too.
        if (isSomething(valueAt(group, 1)))
            next +=
                (next.empty() ? "" : gap) + value + " " +
                HtmlTranslator::toFormat(std::string("→ ") + (*key ? "+" : "") + valueAt(group, 1) + unit, risingColor);
    }
    _lblBonusTitle->setText(title);
    _lblBonus->setText(now);
    _lblNextTitle->setText(next.empty() ? "" : text("corps_shenjitishen"));
    _lblNext->setText(next);
}

}
