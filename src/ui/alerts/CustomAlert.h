#pragma once

#include "engine/display/StageTap.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// The message box of the game. As a toast it goes by itself or at a tap anywhere; with one button it waits for OK,
/// with two for an answer. Every message gets a box of its own. The text may hold icons.
class CustomAlert : public BaseAlert {
public:
    static constexpr std::uint32_t OK = 1;
    static constexpr std::uint32_t CANCEL = 2;
    static constexpr const char* OK_LABEL = "comfirm";
    static constexpr const char* CANCEL_LABEL = "cancel";
    /// Receives `OK` for the OK button and `CANCEL` for every other ending.
    using CloseHandler = Callback<std::uint32_t>;

    /// A toast, or a question of no screen when it has buttons. Captions are shown as given, except that the two
    /// default words stand for the texts of the player's language.
    static Ref<CustomAlert> show(const std::string& text = {}, bool isHasButton = false,
                                 const CloseHandler& closeHandler = {}, const std::string& okLabel = OK_LABEL,
                                 const std::string& cancelLabel = CANCEL_LABEL) {
        return open(make<CustomAlert>(Settings{text, isHasButton ? 2 : 0, closeHandler, okLabel, cancelLabel}));
    }
    /// A question of a screen, window or pop-up, which leaves together with it: before something is done that only OK
    /// allows. A screen that has gone asks nothing.
    static void ask(DisplayObject& asker, const std::string& text, Callback<> onAgreed);
    /// The same for a choice between two things.
    static Ref<CustomAlert> choose(DisplayObject& asker, const std::string& text, const CloseHandler& closeHandler,
                                   const std::string& okLabel = OK_LABEL,
                                   const std::string& cancelLabel = CANCEL_LABEL);
    /// A message that waits for OK.
    static Ref<CustomAlert> alert(const std::string& text, const CloseHandler& closeHandler = {},
                                  const std::string& label = OK_LABEL) {
        return open(make<CustomAlert>(Settings{text, 1, closeHandler, label, {}}));
    }

    struct Settings {
        std::string text;
        int buttons = 0;
        CloseHandler closeHandler;
        std::string okLabel;
        std::string cancelLabel;
    };
    explicit CustomAlert(Settings settings) : BaseAlert(ALERT_TWO), _settings(std::move(settings)) {}

    /// It has no buttons and goes by itself.
    bool isToast() const { return _settings.buttons == 0; }
    /// Rises, fades and is gone.
    void tweenHide();
    void hide(std::uint32_t detail = CANCEL);
    void dispose() override;

protected:
    static Ref<CustomAlert> open(Ref<CustomAlert> alert);
    /// The part that shows the message.
    virtual Ref<Control> createContent(const std::string& text, double width, const Ref<TextFormat>& format);
    void initialize() override;
    void draw() override;

private:
    Ref<CustomButton> addButton(const std::string& label, double offset, std::uint32_t detail);
    void stopTiming();

    Settings _settings;
    Ref<Control> _content;
    Ref<CustomButton> _btnOk;
    Ref<CustomButton> _btnCancel;
    Ref<DelayedCall> _delayedHide;
    Ref<Tween> _hideTween;
    const Ref<StageTap> _anyTap = make<StageTap>(Callback<>(this, [this] { hide(); }));
};

/// The same box for plain text, such as messages that come from outside.
class CustomAlertClassics : public CustomAlert {
public:
    using CustomAlert::CustomAlert;

    static Ref<CustomAlert> show(const std::string& text = {}, bool isHasButton = false,
                                 const CloseHandler& closeHandler = {}, const std::string& okLabel = OK_LABEL,
                                 const std::string& cancelLabel = CANCEL_LABEL) {
        return open(make<CustomAlertClassics>(Settings{text, isHasButton ? 2 : 0, closeHandler, okLabel, cancelLabel}));
    }
    static Ref<CustomAlert> alert(const std::string& text, const CloseHandler& closeHandler = {},
                                  const std::string& label = OK_LABEL) {
        return open(make<CustomAlertClassics>(Settings{text, 1, closeHandler, label, {}}));
    }

protected:
    Ref<Control> createContent(const std::string& text, double width, const Ref<TextFormat>& format) override;
};

}
