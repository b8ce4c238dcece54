/*
 * Builds the player's corner with portrait, purses, stamina and sound switch, and keeps it in step
 * with the user record. A change of the record arrives in onUpdateValue, which marks the data
 * invalid, and draw() then writes the texts and the badge anew. A change of level also goes to
 * celebrate(), which works out the gains, and from there to showLevelUp(), at once or after a
 * battle. The sound switch stands apart: it reads and writes the setting data.
 */
#include "modules/scene/hud/SceneUserInfoPanel.h"

#include "core/CustomPopUpManager.h"
#include "core/ModuleManager.h"
#include "core/SoundManager.h"
#include "data/BattleInfoData.h"
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "platform/PlatformManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

namespace {

/// Where the texts beside the portrait begin.
constexpr double textLeft = 106;
// Changes of other keys leave the panel as it is. Gold and silver are not listed because draw()
// does not write them: each purse label is given its own field of the record.
constexpr const char* shownValues[] = {"playerName", "level", "order", "vip_lv", "career_id"};

Ref<Texture> picture(const std::string& name) {
    return getTexture(name, "scene");
}

// Without channel data the answer is no, and the badge then shows the career.
bool isVipOffered() {
    return PlatformManager::channelData && PlatformManager::channelData->isVip != 0;
}

void openStaminaPurchase() {
    ModuleEvents::BUY_ORDER.send();
}

}

SceneUserInfoPanel::SceneUserInfoPanel() {
    setName("userPanel");
    setSize(372, 112);
    // Read before the first change can arrive, so that even a change without an old value has a
    // level to compare with.
    _lastLevel = DataManager::userData->level;
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, &SceneUserInfoPanel::onUpdateValue);
}

void SceneUserInfoPanel::initialize() {
    put(*this, make<Image>(picture("user-info-bg")), 48, 4);
    addPortrait();
    addPurses();
    addStamina();
    addSoundSwitch();
}

void SceneUserInfoPanel::addPortrait() {
    const bool isFemale = DataManager::userData->sex == 0;
    addButton(isFemale ? "female-head" : "male-head", 6, 6, "TapUserInfo", CityKeys::hero);
    putPicture(*this, "level_bg", "scene", 2, 68);
    _level = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), 0, 0);
    // The number must not take the taps meant for what lies beneath it.
    _level->setTouchable(false);
    _name = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), textLeft, 13);
    // This skin only fills the place until the first draw, when showBadge() picks the one that
    // fits the player.
    _badge = addButton("vip0", 250, 12, "TapPay", CityKeys::vip);
    _badge->setName("vip");
}

void SceneUserInfoPanel::addPurses() {
    addPurse("red-diamond", &UserData::gold, textLeft, 88);
    addPurse("silver-icon", &UserData::silver, textLeft + 120, 100);
    addButton("pay-button-skin", 293, 63, "TapPay", CityKeys::recharge)->setName("pay");
}

// `room` is the width the amount may take before it is scaled down; `currency` names the field of
// the record that the label follows.
void SceneUserInfoPanel::addPurse(const char* icon, std::int32_t UserData::* currency, double x, double room) {
    putPicture(*this, icon, "scene", x, 41)->setSize(24, 24);
    const auto amount = make<BalanceLabel>(currency);
    amount->setTextFormat(20);
    // An amount 125 wide in a room of 100 gets the scale 0.8, and a narrower one stays at 1. The
    // inner maximum prevents a division by zero while the label is empty. The raw pointer is
    // captured because a Ref would let the label keep itself alive through its own listener.
    amount->addEventListener("resize", amount.get(), [amount = amount.get(), room] {
        amount->setScale(std::min(1.0, room / std::max(1.0, amount->width())));
    });
    amount->addEventListener(TouchEvent::type, this, [this, amount = amount.get()](TouchEvent& event) {
        if (event.getTouch(amount, TouchPhase::Ended))
            dispatchEventWith("TapPay", CityKeys::recharge);
    });
    put(*this, amount, x + 28, 41);
}

void SceneUserInfoPanel::addStamina() {
    putPicture(*this, "stamina-icon", "scene", textLeft, 74);
    _stamina = putLabel(*this, {20}, {}, textLeft + 28, 74);
    _stamina->setMinTouchSize(90, 32);
    _stamina->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.getTouch(_stamina.get(), TouchPhase::Ended))
            openStaminaPurchase();
    });
    const auto add = putButton(*this, CustomButton::ADD, {}, textLeft + 120, 67, &openStaminaPurchase);
    add->setSize(36, 36);
    add->setMinTouchSize(44, 44);
}

void SceneUserInfoPanel::addSoundSwitch() {
    _sound = make<CustomButton>();
    _sound->setSkin(picture("sound-button-default-skin"));
    _sound->setSkin(picture("sound-button-selected-skin"), ButtonState::SelectedUp);
    _sound->setName("sound");
    _sound->setToggle(true);
    _sound->setMinTouchSize(44, 44);
    _sound->addEventListener("triggered", this, &SceneUserInfoPanel::switchSound);
    put(*this, _sound, {325, 8, 34, 34});
    // Gives the new button its first state; calls before this point found no button and did
    // nothing.
    onSettingChange();
}

// The lambda keeps `event` and `key` as bare pointers, so both texts must outlive the button, as
// string literals do.
Ref<CustomButton> SceneUserInfoPanel::addButton(const std::string& skin, double x, double y, const char* event,
                                                const char* key) {
    const auto button = make<CustomButton>();
    button->setSkin(picture(skin));
    button->addEventListener("triggered", this, [this, event, key] { dispatchEventWith(event, key); });
    return put(*this, button, x, y);
}

void SceneUserInfoPanel::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    const UserData& user = *DataManager::userData;
    showBadge();
    _stamina->setText(std::to_string(user.order) + "/" + std::to_string(user.max_order));
    _name->setText(user.playerName);
    // The name may reach to 6 before the badge: with the badge at 250 that leaves 250 - 106 - 6 =
    // 138.
    shrinkToFit(*_name, _badge->x() - textLeft - 6);
    _level->setText(std::to_string(user.level));
    fitIn(*_level, {7, 68, 28, 38});
}

// Shows the VIP level where VIP is offered and the career otherwise. A tap on the badge leads to
// the VIP page, so the career badge takes no touches.
void SceneUserInfoPanel::showBadge() {
    const UserData& user = *DataManager::userData;
    const bool isVip = isVipOffered();
    _badge->setSkin(picture(isVip ? "vip" + std::to_string(user.vip_lv) : "career" + std::to_string(user.career_id)));
    _badge->setTouchable(isVip);
}

// The player's record

void SceneUserInfoPanel::onUpdateValue(Event&, const Value& change) {
    const std::string type = change["type"].toText();
    if (std::ranges::find(shownValues, type) == std::end(shownValues))
        return;
    invalidate(Invalid::Data);
    if (type != "level")
        return;
    const Value& oldLevel = change["oldValue"];
    const int newLevel = change["value"].toInt();
    // The remembered level moves on even when the change brings its own old value; otherwise a
    // later change without one would compare with a stale level. With 6 remembered, a change to 7
    // that names no old value celebrates 6 to 7.
    const int shownLevel = std::exchange(_lastLevel, newLevel);
    celebrate(oldLevel.isNull() ? shownLevel : oldLevel.toInt(), newLevel);
}

// Only a rise counts; an equal or lower level ends here, though onUpdateValue has already
// remembered it.
void SceneUserInfoPanel::celebrate(int oldLevel, int newLevel) {
    if (newLevel <= oldLevel)
        return;
    // Level 2 means that the first one is done.
    if (newLevel == 2 || newLevel == 4)
        PlatformManager::tracking().event("level", newLevel == 2 ? "1" : "4");
    // Starts from a fresh record, so both gains stay 0 when the data of either level cannot be
    // found.
    _levelUp = {.oriLevel = oldLevel, .level = newLevel};
    const Ref<LevelData> before = DataManager::getLevelDataByID(oldLevel);
    const Ref<LevelData> after = DataManager::getLevelDataByID(newLevel);
    if (before && after) {
        _levelUp.hpPlus = after->hp - before->hp;
        _levelUp.cardPlus = after->cardUpperNum - before->cardUpperNum;
    }
    // During a battle the panel waits for "BattleFinish". If the module is not there, nothing
    // could send that event, so the panel is shown at once.
    Module* const battle = ModuleManager::getModuleByName("battle");
    if (BattleInfoData::current().isInBattle && battle)
        battle->addEventListener("BattleFinish", this, &SceneUserInfoPanel::showLevelUp);
    else
        showLevelUp();
}

// Reached straight from celebrate(), from the end of a battle, or when the reward tip leaves the
// stage. The battle listener is dropped first, so that later battles do not show the same level
// again.
void SceneUserInfoPanel::showLevelUp() {
    if (Module* const battle = ModuleManager::getModuleByName("battle"))
        battle->removeEventListener("BattleFinish", this, &SceneUserInfoPanel::showLevelUp);
    // What has brought the level comes first, and needs the same place.
    if (RewardListTip* const rewards = RewardListTip::shown())
        return rewards->listenOnce("removedFromStage", this, &SceneUserInfoPanel::showLevelUp);
    _levelUpPanel->setData(_levelUp);
    SoundManager::playEffect("levelUp");
    CustomPopUpManager::addDimmed(_levelUpPanel);
}

// Sound

void SceneUserInfoPanel::onSettingChange() {
    // Selected means silent, and only when music and effects are both off; if one of them is on,
    // the button is not selected.
    if (_sound)
        _sound->setSelected(DataManager::settingData->isMusic == 0 && DataManager::settingData->isEffect == 0);
}

void SceneUserInfoPanel::switchSound() {
    // The opposite of the selection, as 1 or 0. Both settings get the same value, even if they
    // differed before, and are stored as well as passed to the sound manager.
    const int isOn = !_sound->isSelected();
    DataManager::settingData->store("isMusic", isOn);
    DataManager::settingData->store("isEffect", isOn);
    SoundManager::setIsMusic(isOn);
    SoundManager::setIsEffect(isOn);
}

}
