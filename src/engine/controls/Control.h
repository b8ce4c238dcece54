#pragma once

#include "engine/display/Container.h"
#include "engine/display/Touch.h"

#include <limits>
#include <set>

namespace engine {

/// What a control has to do again at its next validation.
enum class Invalid : std::uint8_t {
    Data = 1,
    Styles = 2,
    Size = 4,
    Layout = 8,
    Selected = 16,
    Scroll = 32,
    State = 64,
    All = 127,
};

/// Base of everything a player uses: buttons, lists, windows.
///
/// When a control first comes on screen, the theme styles it and then `initialize` builds its parts, once in its life
/// and before `addChild` returns. Setters store and invalidate; `draw` brings the parts up to date before the next
/// frame, or at once when somebody calls `validate`. A control's size is its own, whatever its children cover.
///
/// Events: "initialize" after the parts are built, "resize" when its size has changed.
class Control : public Container {
public:
    /// Event from a touch's target upwards: somebody, named in the data, has taken the touch for a scroll or a drag.
    /// Whoever on the way was waiting for a tap forgets it.
    static constexpr const char* touchTaken = "touchTaken";

    Control();

    double width() const override { return _width; }
    double height() const override { return _height; }
    /// A size set here stays; not-a-number lets the control measure itself again.
    void setWidth(double width) override;
    void setHeight(double height) override;
    bool hasExplicitWidth() const { return !std::isnan(_explicitWidth); }
    bool hasExplicitHeight() const { return !std::isnan(_explicitHeight); }
    double minWidth() const { return _minWidth; }
    double minHeight() const { return _minHeight; }
    void setMinSize(double width, double height);
    double maxWidth() const { return _maxWidth; }
    double maxHeight() const { return _maxHeight; }
    /// Like the smallest size, it binds only a control that measures itself.
    void setMaxSize(double width, double height);
    /// Small controls may be touched a little outside, up to this size.
    void setMinTouchSize(double width, double height);

    bool isEnabled() const { return _enabled; }
    virtual void setEnabled(bool enabled);
    /// Names by which the theme chooses a look.
    const std::set<std::string>& styleNames() const { return _styleNames; }
    void addStyleName(std::string name);
    bool hasStyleName(const std::string& name) const { return _styleNames.contains(name); }
    /// The whole area is one touch target, so that children hear nothing.
    void setQuickHitArea(bool quick) { _quickHitArea = quick; }

    bool isInitialized() const { return _initialized; }
    void invalidate(Invalid what = Invalid::All);
    bool isInvalid(Invalid what = Invalid::All) const;
    /// Brings the control up to date now, so that its size can be read. Does nothing before the parts are built.
    virtual void validate();

    Rectangle boundsIn(const DisplayObject* space) const override;
    DisplayObject* hitTest(Point local) override;
    /// True while the finger is on the control and nothing lies in between.
    bool isUnder(const Touch& touch) const;

protected:
    /// Builds the parts.
    virtual void initialize() {}
    /// Brings the parts up to date with what `isInvalid` names.
    virtual void draw() {}
    /// Gives the size that `draw` has found; what the caller has fixed stays. True when the size has changed, which
    /// the rest of the same `draw` also sees as an invalid size.
    bool setMeasuredSize(double width, double height);
    /// Builds the parts unless they are there.
    void build();
    /// Takes the running touch away from those who wait for a tap.
    void takeTouch(const Touch& touch);
    double explicitWidth() const { return _explicitWidth; }
    double explicitHeight() const { return _explicitHeight; }
    void onJoiningStage() override;
    void onAddedToStage() override;

private:
    bool applySize(double width, double height, bool inThisPass = false);

    double _explicitWidth, _explicitHeight;
    double _width = 0, _height = 0;
    double _minWidth = 0, _minHeight = 0;
    double _maxWidth = std::numeric_limits<double>::infinity();
    double _maxHeight = std::numeric_limits<double>::infinity();
    double _minTouchWidth = 0, _minTouchHeight = 0;
    std::set<std::string> _styleNames;
    std::uint8_t _invalid = static_cast<std::uint8_t>(Invalid::All);
    std::uint8_t _invalidatedMeanwhile = 0;
    bool _enabled = true;
    bool _quickHitArea = false;
    bool _building = false;
    bool _initialized = false;
    bool _styled = false;
    bool _validating = false;
};

}
