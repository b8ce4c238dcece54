#pragma once

#include "engine/controls/Control.h"

namespace engine {

/// Opens one pop-up at a time in the free space of the stage, keeps it in place when stage or content change their
/// size, and closes it when the player taps beside it or goes back.
///
/// Events: "close" whenever the pop-up has gone, also when somebody else took it off the screen.
class PopUpPlacement : public EventDispatcher {
public:
    /// In the middle of the whole stage, or of its left or right half.
    enum class Side { Left, Center, Right };

    ~PopUpPlacement() override;

    /// `source` is what the player opened it from; it may be null. Another content that is open is closed first.
    void open(const Ref<DisplayObject>& content, DisplayObject* source = nullptr);
    void close();
    bool isOpen() const { return _content != nullptr; }
    DisplayObject* content() const { return _content.get(); }

    /// Free space at the edges of the stage. Larger content is cut down to what is left.
    const Padding& margins() const { return _margins; }
    void setMargins(const Padding& margins);
    Side side() const { return _side; }
    void setSide(Side side);
    /// Content that measures itself becomes as wide as the space between the margins.
    void setFillWidth(bool fill);

protected:
    void layOut();
    /// The left edge for content of this width.
    virtual double contentX(double stageWidth, double contentWidth) const;

private:
    void fit(const Rectangle& space);
    bool isOutside(const Touch& touch) const;
    void onStageTouch(TouchEvent& event);
    void onBack(Event& event);
    void onContentRemoved();

    Ref<DisplayObject> _content;
    Padding _margins;
    Side _side = Side::Center;
    bool _fillWidth = false;
    /// The touch that began outside.
    std::optional<int> _touchId;
    /// The content's own size, and what it was cut to.
    Point _wantedSize;
    Point _givenSize;
    bool _layingOut = false;
};

}
