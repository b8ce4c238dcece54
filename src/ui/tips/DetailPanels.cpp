/*
 * Fills the detail panels for plain items, equipment and pets. Each panel builds its labels once,
 * on top of those of the base panel, and writes a record into them whenever its data are
 * committed. A record of another type ends the commit early and leaves the old texts standing.
 * Items and equipment share the base's way of showing an item, while a pet puts its own facts into
 * the same base labels.
 */
#include "ui/tips/DetailPanels.h"

#include "data/DataManager.h"

namespace game {

namespace {

constexpr double left = 42;
constexpr double durabilityHeight = 32;

/// The four bonuses of equipment, two on a line.
std::string describeBonuses(const std::array<std::int32_t, 4>& values) {
    // The order must match the arrays that EquipDetailPanel::commitData passes in, since name and
    // value are paired by index alone.
    constexpr std::array names = {"yingxiongbaoji", "yingxiongshengming", "shibingbaoji", "shibinggedang"};
    std::string bonuses;
    int shown = 0;
    for (std::size_t i = 0; i < values.size(); ++i) {
        if (values[i] <= 0)
            continue;
        // Counts the bonuses shown, not the index, so gaps do not upset the lines: {5, 0, 3, 2}
        // puts 5 and 3 on the first line and 2 on the second.
        if (++shown == 3)
            bonuses += "\n";
        bonuses += text(names[i]) + " +" + std::to_string(values[i]) + "   ";
    }
    return bonuses;
}

}

void ItemDetailPanel::initialize() {
    BaseItemDetailPanel::initialize();
    _lblDescCaption = addLabel(left, 206);
    _lblDescCaption->setText(fact("shuoming"));
    _scrollDesc = make<ScrollText>();
    _scrollDesc->setMarkup(true);
    _scrollDesc->setPosition(left, 238);
    _scrollDesc->setSize(480, 175);
    addChild(_scrollDesc);
    // It lines up with its caption.
    _scrollDesc->setPadding({});
    _scrollDesc->setFormat(textFormat(20, 0xFFFFFF, {.leading = 5}));
}

void ItemDetailPanel::commitData() {
    const Ref<ItemData> item = _data.as<ItemData>();
    if (!item)
        return;
    commitItem(*item);
    // Only what the player owns is counted.
    _lblNum->setText(item->has("num") ? fact("shuliang", item->get("num").toText()) : "");
    _scrollDesc->setText(item->desc);
    // The panel is used again for the next item, which would otherwise open at the place to which
    // the last text was scrolled.
    _scrollDesc->setVerticalScrollPosition(0);
}

void EquipDetailPanel::initialize() {
    BaseItemDetailPanel::initialize();
    _lblDurable = addLabel(left, 190);
    // The height of 0 here and below is provisional, because placeBody sets the real one at every
    // commit.
    _lblStatsCaption = addLabel(left, 0);
    _lblStatsCaption->setText(fact("shuxing"));
    _lblStats = addText(0);
    _lblEnchantCaption = addLabel(left, 0);
    _lblEnchantCaption->setText(fact("qianghuaxiaoguo"));
    _lblEnchant = addText(0);
}

void EquipDetailPanel::commitData() {
    const Ref<ItemData> item = _data.as<ItemData>();
    if (!item)
        return;
    commitItem(*item);
    // Key 0 is a blank entry, so only 1 to 8 replace the type that commitItem has set. A negative
    // type turns into a huge number in the cast and fails the upper bound.
    if (const auto type = static_cast<std::size_t>(item->equip_type); type > 0 && type < EQUIP_TYPE.size())
        _lblType->setText(fact("leixing", text(EQUIP_TYPE[type])));
    const std::int32_t level = item->get("intensifyLv").toInt();
    _lblNum->setText(
        item->has("intensifyLv") ? fact("qianghua", std::to_string(level) + "/" + std::to_string(item->max_lv)) : "");
    _lblStats->setText(describeBonuses({item->h_baoji, item->hp, item->s_baoji, item->s_gedang}));
    // The enchant bonus is the gain per level times the level: an i_hp of 20 at level 3 reads +60.
    // At level 0 all four are zero, the text stays empty and the caption above it is hidden.
    _lblEnchant->setText(describeBonuses(
        {level * item->i_h_baoji, level * item->i_hp, level * item->i_s_baoji, level * item->i_s_gedang}));
    _lblEnchantCaption->setVisible(!_lblEnchant->text().empty());
    // The text is set for all equipment, but only placeBody decides whether it is seen.
    _lblDurable->setText(fact("naijiudu", std::to_string(item->durable)));
    // Reward lists and the smithy do not know it; a piece of the player's own may have none left.
    const auto owned = _data.as<RoleItemData>();
    // Only wings can show durability, and then only with some left or as an owned piece with a tid
    // other than zero.
    placeBody(item->equip_type == ItemData::WINGS && (item->durable > 0 || (owned && owned->tid != 0)));
}

// Moves everything below the durability line down by its height, so the stats caption is at 206
// without it and at 238 with it. All positions are set in both cases, because the same panel shows
// one piece after another.
void EquipDetailPanel::placeBody(bool isBelowDurability) {
    const double shift = isBelowDurability ? durabilityHeight : 0;
    _lblDurable->setVisible(isBelowDurability);
    _imgLight->setY(196 + shift);
    _lblStatsCaption->setY(206 + shift);
    _lblStats->setY(238 + shift);
    _lblEnchantCaption->setY(298 + shift);
    _lblEnchant->setY(330 + shift);
}

void PetDetailPanel::initialize() {
    BaseItemDetailPanel::initialize();
    _lblSkillMax = addText(208);
    _lblTalent = addText(242);
}

// The base labels change their meaning here: the level label tells the attack, the price label the
// critical value and the number label the kind of attack.
void PetDetailPanel::commitData() {
    const Ref<PetData> pet = _data.as<PetData>();
    if (!pet)
        return;
    setHead(std::to_string(pet->pet_id), pet->pet_name, pet->quality);
    _lblType->setText(fact("leixing", text("petTip_chongwu")));
    _lblUseLevel->setText(fact("petTip_gongji", std::to_string(pet->pet_baseatk)));
    _lblSellPrice->setText(fact("petTip_baoji", std::to_string(pet->pet_cri)));
    // Every attack type other than 1 gets the second name.
    const char* const attack = pet->atk_type == 1 ? "petTip_wuli" : "petTip_fashu";
    _lblNum->setText(fact("petTip_leixing", text(attack)));
    _lblSkillMax->setText(fact("petTip_fangwei", std::to_string(pet->pet_skill_max)));
    const Ref<SkillData> talent = DataManager::tables.petSkillMap.find(pet->inborn_skill);
    // A pet whose talent is not in the table clears the label, so that the last pet's talent does
    // not remain.
    _lblTalent->setText(talent ? fact("petTip_tianfu", talent->name + "\n" + talent->desc) : "");
}

}
