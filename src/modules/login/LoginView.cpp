/*
 * Builds the login screen and its pop-ups, and turns taps into events for the controller; it
 * starts no login itself. The pop-ups are kept as members, put on screen when needed and taken off
 * again. The account line is read from AccountStore and is fresh only after showAccount, which
 * closeForm calls. "SignIn" and "SignUp" have two meanings: from the guest notice they open the
 * form, from the form they go on to the controller.
 */
#include "modules/login/LoginView.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/UpdateManager.h"
#include "platform/AccountStore.h"
#include "platform/PlatformManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/TextLink.h"

namespace game {

namespace {

constexpr double margin = 20;
/// How far the login button's middle lies below that of the screen.
constexpr double playButtonOffset = 80;
constexpr double pulseWidth = 20;

}

void LoginView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    addPlayButton();
    addChannelLine();
    addWelcomeLine();
    addVersion();
    addPanels();
}

void LoginView::addPlayButton() {
    _btnPlay = make<CustomButton>();
    _btnPlay->setName("play");
    _btnPlay->setSkin(getTexture("login-button-up-skin", "login"));
    _btnPlay->setSkin(getTexture("login-button-down-skin", "login"), ButtonState::Down);
    _btnPlay->addEventListener("triggered", this, [this] { dispatchEventWith("Play"); });
    addChild(_btnPlay);
    // Pivot and pulse are worked out from the button's size, which has to be settled from the skin
    // first.
    _btnPlay->validate();
    // With the pivot in the middle the button grows evenly to all sides, and its position names
    // its middle.
    _btnPlay->setPivot(_btnPlay->width() / 2, _btnPlay->height() / 2);
    _btnPlay->setPosition(width() / 2, height() / 2 + playButtonOffset);
    _pulse = make<Tween>(_btnPlay, 0.3, transition::easeInOut);
    // The button gains 20 in width whatever its size: at a width of 200 the scale goes to 1.1 and
    // back.
    _pulse->animate(property::scale, 1 + pulseWidth / _btnPlay->width())->setRepeatCount(0)->setReverse(true);
    UpdateManager::instance().add(_pulse);
}

/// What makes a text readable before any part of the picture.
Ref<SlicedImage> LoginView::addPlate() {
    const Ref<Texture> plate = ResourceManager::instance().getTexture("item-bg", "login");
    // Added at once, so what a caller adds afterwards lies over the plate; size and place are left
    // to the caller.
    const auto ground = put(*this, make<SlicedImage>(SlicedTexture::grid(plate, {14, 14, 222, 28})), 0, 0);
    ground->setTouchable(false);
    return ground;
}

void LoginView::addChannelLine() {
    const Ref<SlicedImage> ground = addPlate();
    ground->setSize(270, 74);
    ground->setPosition(centered(width(), ground->width()), height() / 2 + 144);
    const auto caption = make<CustomLabel>(CustomLabel::FONT20);
    caption->setText(text("fuwuqi"));
    addChild(caption);
    centerAcross(*caption, width());
    caption->setY(height() / 2 + 150);
    _channelName = makeTextLink(26);
    _channelName->setName("channel");
    _channelName->setY(height() / 2 + 178);
    _channelName->addEventListener("triggered", this, [this] { showPopUp(*_channels); });
    addChild(_channelName);
}

void LoginView::addWelcomeLine() {
    _accountPlate = addPlate();
    _account = makeTextLink(24);
    _account->setName("account");
    _account->addEventListener("triggered", this, &LoginView::onAccountTapped);
    addChild(_account);
    // Label and plate must both exist by now, for showAccount sizes the one by the other.
    showAccount();
}

void LoginView::addVersion() {
    addCornerText("V" + PlatformManager::device().appVersion, margin);
    if (GameConfig::isDebugger)
        addCornerText(text("fabushijian") + "：" + GameConfig::BUILD_TIME, margin + 28);
}

void LoginView::addCornerText(const std::string& text, double y) {
    const auto label = make<CustomLabel>(CustomLabel::FONT18);
    label->setText(text);
    addChild(label);
    // The label is placed by its right edge, so its width must be settled first.
    label->validate();
    label->setPosition(width() - label->width() - margin, y);
}

void LoginView::addPanels() {
    using Choices = std::vector<LoginNoticePanel::Choice>;
    _guestNotice = make<LoginNoticePanel>(
        "shiwanDesc", Choices{{"cancel", CustomButton::BLUE48, "SignIn"}, {"comfirm", CustomButton::RED48, "SignUp"}});
    _updateNotice = make<LoginNoticePanel>("banbenguodi", Choices{{"gengxin", CustomButton::RED80, "UpdateGame"}});
    const auto forward = [this](Event& event) { dispatchEventWith(event.type); };
    for (const char* event : {"SignIn", "SignUp"}) {
        _form->addEventListener(event, this, forward);
        // Compared as text, because comparing two char pointers would compare addresses.
        const bool isSignIn = event == std::string_view("SignIn");
        _guestNotice->addEventListener(event, this, [this, isSignIn] {
            // The notice goes before the form comes, so the two do not lie over each other.
            _guestNotice->removeFromParent();
            openForm(isSignIn ? LoginPanel::State::SignIn : LoginPanel::State::SignUp);
        });
    }
    _form->addEventListener("Close", this, &LoginView::closeForm);
    _updateNotice->addEventListener("UpdateGame", this, forward);
    _channels->addEventListener("Close", this, [this] { _channels->removeFromParent(); });
    _channels->addEventListener("SelectedChannel", this, [this](Event&, const Value& channel) {
        _channels->removeFromParent();
        dispatchEventWith("SelectedChannel", channel);
    });
}

void LoginView::showPopUp(Control& panel) {
    CustomPopUpManager::addDimmed(&panel, this);
}

void LoginView::setChannels(const Ref<Collection>& channels, const Ref<ChannelData>& chosen,
                            const Ref<ChannelData>& last) {
    _channels->setChannels(channels, last);
    // Without a chosen server dots stand for the name. The width changes with the name, so the
    // link is centred anew each time.
    _channelName->setLabel(chosen ? "[" + chosen->name + "]" : "[ ... ]");
    centerAcross(*_channelName, width());
}

void LoginView::showAccount() {
    const std::string username = AccountStore::text("username");
    const bool isGuest = AccountStore::get("guest").toBool();
    // A stored name wins over the guest mark; with neither, the greeting stands alone.
    const std::string name = username.empty() && isGuest ? text("guestAccount") : username;
    _account->setLabel(text("huanying") + (name.empty() ? "" : " " + name));
    _account->validate();
    _account->setPosition(margin, height() - _account->height() - margin);
    // The plate reaches 10 beyond the text on each side: a text of 100 by 30 gets a plate of 120
    // by 50.
    _accountPlate->setSize(_account->width() + margin, _account->height() + margin);
    _accountPlate->setPosition(margin / 2, _account->y() - margin / 2);
}

void LoginView::onAccountTapped() {
    if (AccountStore::get("guest").toBool())
        showPopUp(*_guestNotice);
    else
        openForm(LoginPanel::State::SignIn);
}

void LoginView::openForm(LoginPanel::State state) {
    _form->setState(state);
    // Before the first login, what was typed is all there is.
    const std::string username = AccountStore::text("username");
    if (state == LoginPanel::State::SignIn && !username.empty())
        _form->setAccount(username, AccountStore::text("password"));
    showPopUp(*_form);
}

void LoginView::closeForm() {
    _form->removeFromParent();
    // A login may have changed the stored name or the guest mark while the form was open.
    showAccount();
}

void LoginView::showEntry() {
    endWaiting();
    closeForm();
}

void LoginView::showUpdate() {
    endWaiting();
    closeForm();
    showPopUp(*_updateNotice);
}

void LoginView::dispose() {
    // UpdateManager was given the tween too and would go on scaling the button, so it is taken out
    // here, and the member is left null.
    UpdateManager::instance().remove(std::exchange(_pulse, nullptr));
    // Nothing here makes _progress a child of the view, so it is disposed by name.
    _progress->dispose();
    View::dispose();
}

}
