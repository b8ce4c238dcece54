#pragma once

#include "engine/controls/Control.h"
#include "engine/controls/Skin.h"
#include "engine/controls/StateValues.h"
#include "engine/text/TextView.h"
#include "engine/time/Clock.h"

namespace engine {

/// A push button with a background, a label and an icon, each of which may look different in every state. As a toggle
/// it also switches between selected and not.
///
/// Without a size of its own it is as large as its `Up` skin, or larger when label and icon need it.
///
/// Events: "triggered" after a tap, that is a touch which begins and ends on the enabled button, or for a key that
/// stands for one; it tells what the player does from a change by code. "change" whenever the selection has changed, by
/// tap or by code; after a tap it comes first. "hold" when the finger has stayed for the hold time.
class Button : public Control {
public:
    enum class IconPosition { Left, Right, Top, Bottom, Manual };
    enum class VerticalAlign { Top, Middle, Bottom };
    /// Puts icon and label at opposite edges.
    static constexpr double largestGap = std::numeric_limits<double>::infinity();

    explicit Button(std::string label = {});
    ~Button() override;

    const std::string& label() const { return _label->text(); }
    void setLabel(std::string label);
    void setLabelMarkup(bool markup);
    /// Breaks a label into lines that would make the button wider than it is told to be, or than its skin.
    void setLabelWrap(bool wrap);
    void setFormat(Ref<TextFormat> format, ButtonState state = ButtonState::Up);
    const Ref<TextFormat>& format(ButtonState state = ButtonState::Up) const { return _formats.get(state); }
    void setLabelOffset(double x, double y);

    void setSkin(Skin skin, ButtonState state = ButtonState::Up);
    const Skin& skin(ButtonState state = ButtonState::Up) const { return _skins.get(state); }
    void setIcon(Skin icon, ButtonState state = ButtonState::Up);
    const Skin& icon(ButtonState state = ButtonState::Up) const { return _icons.get(state); }
    /// Manual icons lie at their offset from the corner of the button.
    void setIconPosition(IconPosition position);
    void setIconOffset(double x, double y);

    const Padding& padding() const { return _padding; }
    void setPadding(const Padding& padding);
    double gap() const { return _gap; }
    void setGap(double gap);
    void setAlign(TextAlign horizontal, VerticalAlign vertical = VerticalAlign::Middle);

    ButtonState state() const;
    bool isPressed() const { return _pressed; }
    void setEnabled(bool enabled) override;
    bool isToggle() const { return _toggle; }
    /// A tap switches the selection.
    void setToggle(bool toggle) { _toggle = toggle; }
    bool isSelected() const { return _selected; }
    void setSelected(bool selected);
    /// A toggle that is one of several choices is switched off by the others only, not by a tap on it.
    void setDeselectable(bool deselectable) { _deselectable = deselectable; }
    /// Seconds until "hold"; a touch held that long is no tap any more. 0 switches it off.
    void setHoldTime(double seconds) { _holdTime = seconds; }

protected:
    void draw() override;
    void onRemovedFromStage() override;
    /// What a tap does.
    virtual void onTap();

private:
    void onTouch(TouchEvent& event);
    void onHold();
    void forgetTouch();
    void setPressed(bool pressed);
    void stateChanged();
    void showParts();
    void measure();
    void wrapLabel(double widthOfOthers);
    void layOut();
    void placeWithIcon(const Rectangle& area);

    Ref<TextView> _label;
    StateValues<Ref<TextFormat>> _formats;
    StateValues<Skin> _skins;
    StateValues<Skin> _icons;
    Ref<DisplayObject> _shownSkin;
    Ref<DisplayObject> _shownIcon;
    Padding _padding;
    Point _labelOffset;
    Point _iconOffset;
    double _gap = 0;
    IconPosition _iconPosition = IconPosition::Left;
    TextAlign _horizontalAlign = TextAlign::Center;
    VerticalAlign _verticalAlign = VerticalAlign::Middle;
    std::optional<int> _touchId;
    Ref<DelayedCall> _holdCall;
    double _holdTime = 0;
    bool _labelWrap = false;
    bool _held = false;
    bool _pressed = false;
    bool _toggle = false;
    bool _selected = false;
    bool _deselectable = true;
};

}
