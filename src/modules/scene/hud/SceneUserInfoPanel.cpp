#include "modules/scene/hud/SceneUserInfoPanel.h"

#include "core/CustomPopUpManager.h"
#include "core/ModuleManager.h"
#include "core/SoundManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "platform/PlatformManager.h"
#include "ui/controls/Centering.h"

namespace game {

namespace {

/// Where the texts beside the portrait begin.
constexpr double textLeft = 106;
constexpr const char* shownValues[] = {"playerName", "level", "order", "vip_lv", "career_id"};

Ref<Texture> picture(const std::string& name) {
    return getTexture(name, "scene");
}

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
    _lastLevel = DataManager::userData->level;
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, &SceneUserInfoPanel::onUpdateValue);
}

void SceneUserInfoPanel::initialize() {
    const auto background = make<Image>(picture("user-info-bg"));
    background->setPosition(48, 4);
    addChild(background);
    addPortrait();
    addPurses();
    addStamina();
    addSoundSwitch();
}

void SceneUserInfoPanel::addPortrait() {
    const bool isFemale = DataManager::userData->sex == 0;
    addButton(isFemale ? "female-head" : "male-head", 6, 6, "TapUserInfo", "人物");
    const auto plate = make<Image>(picture("level_bg"));
    plate->setPosition(2, 68);
    plate->setTouchable(false);
    addChild(plate);
    _level = make<CustomLabel>(CustomLabel::FONT20_BOLD);
    _level->setTouchable(false);
    addChild(_level);
    _name = make<CustomLabel>(CustomLabel::FONT20_BOLD);
    _name->setPosition(textLeft, 13);
    addChild(_name);
    _badge = addButton("vip0", 250, 12, "TapPay", "VIP");
    _badge->setName("vip");
}

void SceneUserInfoPanel::addPurses() {
    addPurse("red-diamond", &UserData::gold, textLeft, 88);
    addPurse("silver-icon", &UserData::silver, textLeft + 120, 100);
    addButton("pay-button-skin", 293, 63, "TapPay", "PAY")->setName("pay");
}

void SceneUserInfoPanel::addPurse(const char* icon, std::int32_t UserData::*currency, double x, double room) {
    const auto coin = make<Image>(picture(icon));
    coin->setSize(24, 24);
    coin->setPosition(x, 41);
    coin->setTouchable(false);
    addChild(coin);
    const auto amount = make<BalanceLabel>(currency);
    amount->setTextFormat(20);
    amount->setPosition(x + 28, 41);
    amount->addEventListener("resize", amount.get(), [amount = amount.get(), room] {
        amount->setScale(std::min(1.0, room / std::max(1.0, amount->width())));
    });
    amount->addEventListener(TouchEvent::type, this, [this, amount = amount.get()](TouchEvent& event) {
        if (event.getTouch(amount, TouchPhase::Ended))
            dispatchEventWith("TapPay", "PAY");
    });
    addChild(amount);
}

void SceneUserInfoPanel::addStamina() {
    const auto icon = make<Image>(picture("stamina-icon"));
    icon->setPosition(textLeft, 74);
    icon->setTouchable(false);
    addChild(icon);
    _stamina = make<CustomLabel>();
    _stamina->setTextFormat(20);
    _stamina->setPosition(textLeft + 28, 74);
    _stamina->setMinTouchSize(90, 32);
    _stamina->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.getTouch(_stamina.get(), TouchPhase::Ended))
            openStaminaPurchase();
    });
    addChild(_stamina);
    const auto add = make<CustomButton>(CustomButton::ADD);
    add->setSize(36, 36);
    add->setMinTouchSize(44, 44);
    add->setPosition(textLeft + 120, 67);
    add->addEventListener("triggered", this, &openStaminaPurchase);
    addChild(add);
}

void SceneUserInfoPanel::addSoundSwitch() {
    _sound = make<CustomButton>();
    _sound->setSkin(picture("sound-button-default-skin"));
    _sound->setSkin(picture("sound-button-selected-skin"), ButtonState::SelectedUp);
    _sound->setName("sound");
    _sound->setToggle(true);
    _sound->setSize(34, 34);
    _sound->setMinTouchSize(44, 44);
    _sound->setPosition(325, 8);
    _sound->addEventListener("triggered", this, &SceneUserInfoPanel::switchSound);
    addChild(_sound);
    onSettingChange();
}

Ref<CustomButton> SceneUserInfoPanel::addButton(const std::string& skin, double x, double y, const char* event,
                                                const char* key) {
    const auto button = make<CustomButton>();
    button->setSkin(picture(skin));
    button->setPosition(x, y);
    button->addEventListener("triggered", this, [this, event, key] { dispatchEventWith(event, key); });
    addChild(button);
    return button;
}

void SceneUserInfoPanel::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    const UserData& user = *DataManager::userData;
    showBadge();
    _stamina->setText(std::to_string(user.order) + "/" + std::to_string(user.max_order));
    _name->setText(user.playerName);
    shrinkToFit(*_name, _badge->x() - textLeft - 6);
    _level->setText(std::to_string(user.level));
    shrinkToFit(*_level, 28);
    _level->setPosition(2 + (38 - _level->width() * _level->scaleX()) / 2,
                        68 + (38 - _level->height() * _level->scaleY()) / 2);
}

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
    const int shownLevel = std::exchange(_lastLevel, newLevel);
    celebrate(oldLevel.isNull() ? shownLevel : oldLevel.toInt(), newLevel);
}

void SceneUserInfoPanel::celebrate(int oldLevel, int newLevel) {
    if (newLevel <= oldLevel)
        return;
    // Level 2 means that the first one is done.
    if (newLevel == 2 || newLevel == 4)
        PlatformManager::tracking().event("level", newLevel == 2 ? "1" : "4");
    _levelUp = {.oriLevel = oldLevel, .level = newLevel};
    const Ref<LevelData> before = DataManager::getLevelDataByID(oldLevel);
    const Ref<LevelData> after = DataManager::getLevelDataByID(newLevel);
    if (before && after) {
        _levelUp.hpPlus = after->hp - before->hp;
        _levelUp.cardPlus = after->cardUpperNum - before->cardUpperNum;
    }
    Module* const battle = ModuleManager::getModuleByName("battle");
    if (BattleInfoData::current().isInBattle && battle)
        battle->addEventListener("BattleFinish", this, &SceneUserInfoPanel::showLevelUp);
    else
        showLevelUp();
}

void SceneUserInfoPanel::showLevelUp() {
    if (Module* const battle = ModuleManager::getModuleByName("battle"))
        battle->removeEventListener("BattleFinish", this, &SceneUserInfoPanel::showLevelUp);
    _levelUpPanel->setData(_levelUp);
    SoundManager::playEffect("levelUp");
    CustomPopUpManager::addDimmed(_levelUpPanel);
}

// Sound

void SceneUserInfoPanel::onSettingChange() {
    if (_sound)
        _sound->setSelected(DataManager::settingData->isMusic == 0 && DataManager::settingData->isEffect == 0);
}

void SceneUserInfoPanel::switchSound() {
    const int isOn = !_sound->isSelected();
    DataManager::settingData->store("isMusic", isOn);
    DataManager::settingData->store("isEffect", isOn);
    SoundManager::setIsMusic(isOn);
    SoundManager::setIsEffect(isOn);
}

}
