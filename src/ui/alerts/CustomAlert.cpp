/*
 * Shows a message as a pop-up, either with buttons or as a toast. For a toast, open also starts
 * the tap listener and the delayed fade; initialize builds the content, and draw fits the height
 * to it. A button, a tap, the end of the fade and the departure of the asker all lead to hide,
 * which stops the timing, tells the close handler and then removes the box.
 */
#include "ui/alerts/CustomAlert.h"

#include "core/CustomPopUpManager.h"
#include "core/UpdateManager.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"

namespace game {

namespace {

constexpr double boxWidth = 750;
constexpr double boxHeight = 120;
constexpr double textWidth = 700;
/// From this height on the box grows with its content.
constexpr double fullHeight = 110;

// The two default words are keys for a text lookup, so a ready caption that happens to equal one
// of them is looked up as well.
std::string caption(const std::string& label) {
    const bool isDefault = label == CustomAlert::OK_LABEL || label == CustomAlert::CANCEL_LABEL;
    return isDefault ? text(label) : label;
}

}

Ref<CustomAlert> CustomAlert::open(Ref<CustomAlert> alert) {
    CustomPopUpManager::addPopUp(alert, nullptr, true);
    if (alert->_settings.buttons > 0)
        return alert;
    alert->_anyTap->start(CustomPopUpManager::stage());
    // Without a tap, the toast waits 1.5 and then fades for 0.3 before it leaves.
    alert->_delayedHide = UpdateManager::instance().delayCall({alert.get(), &CustomAlert::tweenHide}, 1.5);
    return alert;
}

void CustomAlert::ask(DisplayObject& asker, const std::string& text, Callback<> onAgreed) {
    const auto onAnswer = [onAgreed = std::move(onAgreed)](std::uint32_t answer) {
        // The departure of the asker arrives here as CANCEL, so nothing is done then.
        if (answer == OK)
            onAgreed();
    };
    choose(asker, text, CloseHandler(onAnswer));
}

Ref<CustomAlert> CustomAlert::choose(DisplayObject& asker, const std::string& text, const CloseHandler& closeHandler,
                                     const std::string& okLabel, const std::string& cancelLabel) {
    // The caller gets null, and the handler is not called.
    if (!asker.stage())
        return nullptr;
    Ref<CustomAlert> alert = show(text, true, closeHandler, okLabel, cancelLabel);
    asker.listenOnce("removedFromStage", alert.get(), [alert = alert.get()] { alert->hide(); });
    return alert;
}

void CustomAlert::initialize() {
    setSize(boxWidth, boxHeight);
    const double size = _settings.buttons > 0 ? 24 : 20;
    const auto format = textFormat(size, 0xFFFFFF, {.align = TextAlign::Center});
    _content = createContent(_settings.text, textWidth, format);
    addChild(_content);
    if (_settings.buttons == 0)
        return;
    const bool isQuestion = _settings.buttons == 2;
    _btnOk = addButton(_settings.okLabel, isQuestion ? -100 : 0, OK);
    if (!isQuestion)
        return;
    _btnCancel = addButton(_settings.cancelLabel, 100, CANCEL);
    // Whatever it says, the back key knows it by this.
    _btnCancel->setName(CANCEL_LABEL);
}

Ref<Control> CustomAlert::createContent(const std::string& text, double width, const Ref<TextFormat>& format) {
    auto label = make<AddImageLabel>();
    label->setWidth(width);
    label->setTextFormat(format);
    label->setText(text);
    return label;
}

Ref<CustomButton> CustomAlert::addButton(const std::string& label, double offset, std::uint32_t detail) {
    auto button = make<CustomButton>(CustomButton::BLUE40);
    button->setLabel(caption(label));
    button->addEventListener("triggered", this, [this, detail] { hide(detail); });
    addChild(button);
    button->validate();
    // The offset shifts the button from the middle of the box; draw later replaces the height of
    // 65.
    button->setPosition((boxWidth - button->width()) / 2 + offset, 65);
    return button;
}

void CustomAlert::draw() {
    if (isInvalid(Invalid::Data)) {
        _content->validate();
        const double gap = _btnOk ? 5 : 0;
        const double buttonHeight = _btnOk ? _btnOk->height() : 0;
        const double content = _content->height() + buttonHeight;
        // A text 90 high and a button of 40 make 130, so the box becomes 170, with the text at
        // (170 - 130 - 5) / 2 = 17.5 and the button at 112.5. Below 110 in all, the box stays at
        // 120.
        setHeight(content >= fullHeight ? content + 40 : boxHeight);
        // The longest ones move up, so that their buttons stay within reach.
        setY(std::min(y(), stage()->stageHeight() - height()));
        _content->setPosition((boxWidth - _content->width()) / 2, (height() - content - gap) / 2);
        for (const auto& button : {_btnOk, _btnCancel})
            if (button)
                button->setY(_content->y() + _content->height() + gap);
    }
    BaseAlert::draw();
}

void CustomAlert::tweenHide() {
    _hideTween = make<Tween>(this, 0.3);
    _hideTween->animate(property::y, y() - 150)->animate(property::alpha, 0.0);
    // The close handler hears CANCEL when the fade is over, not when it starts.
    _hideTween->onComplete({this, [this] { hide(); }});
    UpdateManager::instance().add(_hideTween);
}

// A tap can close the toast during the wait or the fade, and what is left of them would otherwise
// act on a closed box.
void CustomAlert::stopTiming() {
    UpdateManager::instance().remove(std::exchange(_delayedHide, nullptr));
    UpdateManager::instance().remove(std::exchange(_hideTween, nullptr));
}

void CustomAlert::hide(std::uint32_t detail) {
    // The handler or the removal may let go of the last other reference while this method still
    // runs.
    const Ref<CustomAlert> keepAlive(this);
    stopTiming();
    _anyTap->stop();
    // The handler may show the next message; this one leaves the screen after it.
    std::exchange(_settings.closeHandler, {})(detail);
    // The handler may already have taken the box away itself.
    if (CustomPopUpManager::isPopUp(this))
        CustomPopUpManager::removePopUp(this, true);
}

void CustomAlert::dispose() {
    // A box can also go without hide; its timing ends here, and its close handler is dropped
    // without being called.
    stopTiming();
    _settings = {};
    BaseAlert::dispose();
}

Ref<Control> CustomAlertClassics::createContent(const std::string& text, double width, const Ref<TextFormat>& format) {
    auto label = make<CustomLabel>();
    label->setWidth(width);
    label->setWordWrap(true);
    label->setFormat(format);
    label->setText(text);
    return label;
}

}
