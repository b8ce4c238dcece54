/*
 * Turns reward data into lists of items and shows them in two popups, one for what a city pays and
 * one for what a war has brought. Both forms of setRewards() end in the one that takes records,
 * which looks each item up and fills the list. The popups create their labels in initialize(), so
 * setData() must come after that, and can then be called again with other data.
 */
#include "modules/armyGroupWar/results/ArmyGroupWarRewards.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/ScrollContainer.h"
#include "engine/lists/TiledLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/PayRewardItemItemRenderer.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

constexpr double rowHeight = 86;

/// A heading over a line, in the middle.
void putHeading(Control& parent, const char* key, double y) {
    put(parent, make<Quad>(parent.width() - 80, 2, 0x8A63E0), 40, y + 32)->setTouchable(false);
    const Ref<CustomLabel> heading = putLabel(parent, {22, 0xFFFF00, {.bold = true}}, text(key), 0, y);
    centerAcross(*heading, parent.width());
}

void putRewards(Control& parent, const Ref<ArmyGroupWarRewardList>& list, double y, int rows = 1) {
    // The height follows the number of rows: two of them take 2 * 86 = 172. The width leaves 40
    // free on either side.
    put(parent, list, {40, y, parent.width() - 80, rows * rowHeight});
}

}

void ArmyGroupWarRewardList::initialize() {
    List::initialize();
    if (_isTiled) {
        setLayout(make<TiledRowsLayout>(Point{17, 6}));
    } else {
        setLayout(make<HorizontalLayout>(8, Align::Center));
    }
    setSelectable(false);
    setCellFactory([] { return make<PayRewardItemItemRenderer>(); });
    addEventListener("itemTapped", this, [this](const Ref<RoleItemData>& item) {
        ItemTip::show(item, {}, _isTiled ? "" : ItemTip::NO_BUTTONS);
    });
}

void ArmyGroupWarRewardList::setRewards(const std::string& rewards) {
    std::vector<Ref<FamilyBattleAwardInfoVO>> items;
    // Entries are split at "|" and their parts at ",". "1,1001,3|1,1002" gives item 1001 with a
    // count of 3 and drops the second entry, which has only two parts.
    for (const std::string& entry : split(rewards, "|")) {
        // A type comes first, which is always the same.
        const std::vector<std::string> parts = split(entry, ",");
        if (parts.size() != 3)
            continue;
        items.push_back(make<FamilyBattleAwardInfoVO>());
        items.back()->item_id = Value(parts[1]).toInt();
        items.back()->num = Value(parts[2]).toInt();
    }
    setRewards(items);
}

void ArmyGroupWarRewardList::setRewards(const std::vector<Ref<FamilyBattleAwardInfoVO>>& rewards) {
    std::vector<Ref<RoleItemData>> items;
    for (const Ref<FamilyBattleAwardInfoVO>& reward : rewards) {
        const Ref<ItemData> known = DataManager::getItemByID(reward->item_id);
        if (!known)
            continue;
        // The count belongs to this reward, so it goes into a fresh record and not into the one
        // that the data manager keeps. It is set after the copy, which thus cannot overwrite it.
        items.push_back(make<RoleItemData>());
        items.back()->copy(*known);
        items.back()->num = reward->num;
    }
    // The list gets a collection even when no item was known. ArmyGroupWarRewardPopup::setData()
    // relies on that when it asks whether it is empty.
    setDataProvider(make<Collection>(items));
}

void ArmyGroupWarCityRewardPopup::initialize() {
    Popup::initialize();
    // This texture only holds the place until setData() puts in that of the city. The position is
    // reckoned for a width of 150 and stays as it is.
    _title = putPicture(*this, "ArmyGroup/city_name1", "modulesUI5", centered(width(), 150), 18);
    _lblOwner = putLabel(*this, {22, 0xFDEBB2}, {}, 0, 70);
    _lblOwner->setMarkup(true);
    const auto rewards = put(*this, make<ScrollContainer>(), 0, 104);
    rewards->setSize(width(), height() - 190);
    const auto page = make<Control>();
    constexpr int rows = 2;
    // Heading, list and gap make 42 + 172 + 14 = 228. The second heading thus starts at 228, its
    // list at 270, and the page is 456 high.
    constexpr double section = 42 + rows * rowHeight + 14;
    // The size must be set before anything is put on the page, since the helpers reckon from the
    // parent's width.
    page->setSize(width(), 2 * section);
    putHeading(*page, "family_zhanhoujiangli", 0);
    putRewards(*page, _lstWar, 42, rows);
    putHeading(*page, "family_meirijiangli", section);
    putRewards(*page, _lstDay, section + 42, rows);
    rewards->items().addChild(page);
    const Ref<CustomButton> close =
        putButton(*this, CustomButton::BLUE48, text("confirm"), {this, [this] { removeFromParent(); }});
    close->setPosition(centered(width(), close->width()), height() - 70);
}

void ArmyGroupWarCityRewardPopup::setData(const FamilyCityData& city, const std::string& owner) {
    _title->setTexture(getTexture("ArmyGroup/" + city.nameRes, "modulesUI5"));
    // The label reads markup, so the owner's name is escaped and its characters cannot be taken
    // for tags. An empty owner gets the text for nobody instead.
    _lblOwner->setText(
        text("family_guishujuntuan") + "：" +
        HtmlTranslator::toFormat(owner.empty() ? text("family_wu") : HtmlTranslator::escape(owner), 0xFFFFFF));
    centerAcross(*_lblOwner, width());
    _lstWar->setRewards(city.warReward);
    _lstDay->setRewards(city.dayReward);
}

void ArmyGroupWarRewardPopup::initialize() {
    Popup::initialize();
    putHeading(*this, "family_juntuanjiangli", 26);
    _lblDepot = putLabel(*this, {20, 0x00FF00}, text("family_fangrujuntuancangku"), 0, 74);
    centerAcross(*_lblDepot, width());
    putRewards(*this, _lstItems, 112);
    _lblNone = putLabel(*this, {24, 0xFF3A2A, {.align = TextAlign::Center}}, text("family_meiyoujiangli"), 40, 110,
                        width() - 80);
    putHeading(*this, "family_gerenjiangli", 232);
    _lblValor = putImageLabel(*this, {22}, {}, 0, 290);
    _lblSilver = putImageLabel(*this, {22}, {}, 0, 330);
    // The button only dispatches the event and leaves the popup open, so whoever listens has to
    // remove it.
    const Ref<CustomButton> close = putButton(*this, CustomButton::BLUE48, text("family_confirm"),
                                              {this, [this] { dispatchEventWith("CloseRewardPopup"); }});
    close->setPosition(centered(width(), close->width()), height() - 80);
}

void ArmyGroupWarRewardPopup::setData(const FamilyBattleRecordVO& record) {
    _lstItems->setRewards(record.listInfoVO);
    // This asks the list and not the record, because unknown items have been dropped by now. A
    // record with nothing but unknown items shows the label for no reward.
    const bool hasItems = !_lstItems->dataProvider()->isEmpty();
    _lstItems->setVisible(hasItems);
    _lblDepot->setVisible(hasItems);
    _lblNone->setVisible(!hasItems);
    // Both amounts are shown even when they are 0. Each label is centred again because its width
    // changes with the number.
    for (const auto& [label, key, amount] : {std::tuple(_lblValor, "family_zongzhangongshouyi", record.socre),
                                             {_lblSilver, "family_zongyinbishouyi", record.silver}}) {
        label->setText(text(key) + std::to_string(amount));
        centerAcross(*label, width());
    }
}

}
