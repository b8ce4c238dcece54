/*
 * Lays out the switches, the micro-blog buttons, the account form and the channel's web pages. A
 * tap either stores a setting right away or is raised as an event for the controller. In the other
 * direction refresh() copies the stored settings into the controls, and setWebButtons() replaces
 * the page buttons. Both may be called before initialization: refresh() then does nothing, while
 * the pages are kept until initialize() shows them.
 */
#include "modules/setting/SettingWin.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/SoundManager.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "platform/AccountStore.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double columns[] = {60, 320};
constexpr double buttonWidth = 180;
constexpr double rowDistance = 55;
// Rows are counted upwards from here: row 0 lies at 425, row 1 at 370, row 2 at 315.
constexpr double lowestRow = 425;

}

void SettingWin::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "title/setting", "modulesUI", 14);
    addSwitches();
    addMicroBlog();
    addButtons();
    addAccountForm();
    _reportInput->addEventListener("Confirm", this, [this](Event&, const Value& key) { raise("Report", key); });
    showWebButtons();
}

// Both popups are handed to the popup manager and are not children of this window, so they do not
// leave the stage along with it.
void SettingWin::onRemovedFromStage() {
    // A lost line closes every window; what was opened from this one must not stay behind over the city.
    _accountForm->removeFromParent();
    _reportInput->removeFromParent();
    Popup::onRemovedFromStage();
}

void SettingWin::addSwitches() {
    const Ref<SettingData>& settings = DataManager::settingData;
    // The capture copies the Ref, not the local reference, so the callbacks stay valid after this
    // method has returned.
    const auto setGrid = [settings](bool isOn) { settings->store("isShowBattleGrid", isOn); };
    // Nothing is stored here. A tick sends 2, and the setting changes only when the server's
    // answer reaches the controller.
    const auto refuse = [this](bool isOn) {
        constexpr int accepted = 1;
        constexpr int refused = 2;
        raise("setInviteRequest", Value::dictionary({{"invite_flag", isOn ? refused : accepted}}));
    };
    // The event goes last, so that whoever hears it already reads the new value.
    const auto setMusic = [settings](bool isOn) {
        settings->store("isMusic", isOn ? 1 : 0);
        SoundManager::setIsMusic(isOn ? 1 : 0);
        ModuleEvents::SETTINGS_CHANGED.send();
    };
    const auto setEffects = [settings](bool isOn) {
        settings->store("isEffect", isOn ? 1 : 0);
        SoundManager::setIsEffect(isOn ? 1 : 0);
        ModuleEvents::SETTINGS_CHANGED.send();
    };
    _grid = addSwitch("setting_zhandougewei", columns[0], 80, setGrid);
    _refusesInvitations = addSwitch("setting_jujuemoshengren", columns[0], 126, {this, refuse});
    _music = addSwitch("setting_yinyue", columns[1], 80, setMusic);
    _effects = addSwitch("setting_yinxiao", columns[1], 126, setEffects);
}

Ref<CheckBox> SettingWin::addSwitch(const char* labelKey, double x, double y, Callback<bool> onTap) {
    auto box = make<CheckBox>(text(labelKey));
    addChild(box);
    box->setFormat(textFormat(24, 0xFFFFFF, {.bold = true}));
    box->setPosition(x, y);
    // "triggered" is the player's own tap; what the server or the city changes is shown without a word.
    box->addEventListener("triggered", this, [box = box.get(), onTap] { onTap(box->isSelected()); });
    return box;
}

// Both buttons take the same place, 126 wide and to the right of the icon; refresh() shows one of
// them at most.
void SettingWin::addMicroBlog() {
    constexpr double y = 170;
    constexpr double iconRoom = 54;
    _microBlog = putPicture(*this, "sina", "scene", columns[1], y);
    const auto add = [this](const char* labelKey, const char* event, const Value& data) {
        auto button =
            putButton(*this, CustomButton::BLUE40, text(labelKey), {this, [this, event, data] { raise(event, data); }});
        button->setWidth(buttonWidth - iconRoom);
        button->setPosition(columns[1] + iconRoom, y + 4);
        return button;
    };
    _bindMicroBlog = add("setting_binding", "bindingMicroBlog", {});
    // The model looks for this type in the sent data before it clears the stored binding.
    _removeMicroBlog = add("setting_remove", "removeMicroBlog", Value::dictionary({{"stype", 1}}));
}

void SettingWin::addButtons() {
    addButton(text("setting_xiugaimima"), 0, 1, {this, [this] { raise("Password"); }});
    addButton(text("setting_gonggao"), 1, 1, Callback<>([] { ModuleManager::openByName("noticeBoard"); }));
    const auto openForm = [this] {
        _accountForm->setState(LoginPanel::State::SignUp);
        CustomPopUpManager::addDimmed(_accountForm);
    };
    _signUp = addButton(text("setting_bind"), 0, 0, {this, openForm});
    _signUp->setName("signUp");
    // Only guests have an account still to bind. This is read once, and onAccountBound() hides the
    // button later.
    _signUp->setVisible(AccountStore::get("guest").toBool());
    if (GameConfig::isDebugger)
        addButton(text("setting_zhanbao"), 1, 0, {this, &SettingWin::openReportInput});
}

Ref<CustomButton> SettingWin::addButton(const std::string& label, int column, int row, Callback<> onTap) {
    auto button = putButton(*this, CustomButton::BLUE40, label, std::move(onTap));
    button->setWidth(buttonWidth);
    button->setPosition(columns[column], lowestRow - row * rowDistance);
    return button;
}

void SettingWin::setWebButtons(std::vector<Ref<SettingConfigData>> pages) {
    _pages = std::move(pages);
    if (isInitialized())
        showWebButtons();
}

void SettingWin::showWebButtons() {
    // The member is emptied before the loop, so the new buttons go into an empty list and a second
    // page list replaces the first.
    for (const auto& button : std::exchange(_webButtons, {}))
        button->removeFromParent(true);
    // The fixed buttons take rows 0 and 1.
    constexpr int firstRow = 2;
    const int count = static_cast<int>(_pages.size());
    for (int i = 0; i < count; ++i) {
        const Ref<SettingConfigData>& page = _pages[static_cast<std::size_t>(i)];
        const auto open = [this, page] { raise("OpenPage", page); };
        // Filled from the top down, with the last page in row 2. Of four pages, the first two get
        // 2 + 3 / 2 and 2 + 2 / 2, both row 3 at 260, and the last two get row 2 at 315. The
        // integer division pairs them.
        _webButtons.push_back(addButton(page->label, i % 2, firstRow + (count - 1 - i) / 2, {this, open}));
    }
}

void SettingWin::refresh() {
    // The controls do not exist before initialization, and the controller may call at any time.
    if (!isInitialized())
        return;
    const SettingData& settings = *DataManager::settingData;
    _grid->setSelected(settings.isShowBattleGrid);
    // The setting stands for refusal: any value but 0 ticks the box.
    _refusesInvitations->setSelected(settings.isShowInviteEffect != 0);
    _music->setSelected(settings.isMusic != 0);
    _effects->setSelected(settings.isEffect != 0);
    // Without channel data the icon and both buttons stay hidden, whatever the binding says.
    const bool hasMicroBlog = PlatformManager::channelData && PlatformManager::channelData->isweibo != 0;
    const bool isBound = settings.isBindingMicroBlog > 0;
    _microBlog->setVisible(hasMicroBlog);
    _bindMicroBlog->setVisible(hasMicroBlog && !isBound);
    _removeMicroBlog->setVisible(hasMicroBlog && isBound);
}

void SettingWin::addAccountForm() {
    _accountForm->addEventListener("Close", this, [this] { _accountForm->removeFromParent(); });
    _accountForm->addEventListener("SignUp", this, &SettingWin::onSignUp);
}

// Checks empty name or password first, then the e-mail, then whether both passwords agree. The
// first failure shows its message and ends the attempt with the form still open.
void SettingWin::onSignUp() {
    const LoginPanel& form = *_accountForm;
    const auto refuse = [](const char* key) { CustomAlert::show(text(key)); };
    if (!form.username().isFilled() || !form.password().isFilled())
        return refuse("create_bunengweikong");
    if (!form.email().isFilled())
        return refuse("create_emailbuweikong");
    if (form.password().text() != form.confirmedPassword().text())
        return refuse("mimaDifferent");
    // Carries no data: the controller reads the fields through accountForm(), so the form must
    // keep its texts until then.
    raise("BindAccount");
}

void SettingWin::onAccountBound() {
    _signUp->setVisible(false);
    _accountForm->removeFromParent();
}

void SettingWin::openReportInput() {
    CustomPopUpManager::addPopUp(_reportInput);
}

}
