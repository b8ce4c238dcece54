#pragma once

#include "engine/base/EventDispatcher.h"
#include "engine/display/Geometry.h"
#include "engine/time/Tween.h"

namespace engine {

class Container;
class Filter;
class Painter;
class Stage;

/// Anything that can be on screen. It has a place in its parent's space, and draws itself when its turn comes.
///
/// Events: "addedToStage" and "removedFromStage" each time it enters or leaves the screen, also along with a parent;
/// "added" and "removed" when its parent changes; "touch" (see Touch.h).
class DisplayObject : public EventDispatcher {
public:
    ~DisplayObject() override;

    double x() const { return _x; }
    double y() const { return _y; }
    virtual void setX(double x);
    virtual void setY(double y);
    void setPosition(double x, double y);
    /// The size in the parent's space. Setting it scales the object; a mirrored one stays mirrored.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double width);
    virtual void setHeight(double height);
    void setSize(double width, double height);

    /// Negative scales mirror.
    double scaleX() const { return _scaleX; }
    double scaleY() const { return _scaleY; }
    void setScaleX(double scale);
    void setScaleY(double scale);
    void setScale(double scale);
    /// In radians, clockwise.
    double rotation() const { return _rotation; }
    void setRotation(double radians);
    /// The point of the object's own space that lies at its position; scaling and turning happen around it.
    double pivotX() const { return _pivotX; }
    double pivotY() const { return _pivotY; }
    void setPivot(double x, double y);

    double alpha() const { return _alpha; }
    void setAlpha(double alpha);
    bool isVisible() const { return _visible; }
    void setVisible(bool visible);
    /// Whether touches reach the object and what lies in it.
    bool isTouchable() const { return _touchable; }
    void setTouchable(bool touchable);
    const std::string& name() const { return _name.str(); }
    void setName(std::string name) { _name = std::move(name); }
    /// Draws the object through a filter; null draws it plainly. A filter belongs to one object.
    Filter* filter() const { return _filter.get(); }
    void setFilter(Ref<Filter> filter);
    /// Nothing outside this area, in the object's own space, is drawn or touched: with an empty one, nothing at all.
    const Rectangle& clip() const;
    void setClip(const Rectangle& area);
    void removeClip();

    Container* parent() const { return _parent; }
    /// The stage while the object is on screen, else null.
    Stage* stage() const { return _stage; }
    bool isOnStage() const { return _stage != nullptr; }
    /// The outermost parent.
    DisplayObject* root();
    /// Leaves the parent. With `dispose` the object is also given up for good.
    void removeFromParent(bool dispose = false);
    /// Releases what the object holds. It is not used afterwards; its memory goes with the last reference.
    virtual void dispose();

    /// The rectangle that the object covers in another object's space; null means its own.
    virtual Rectangle boundsIn(const DisplayObject* space) const;
    Rectangle bounds() const;
    const Matrix& matrix() const;
    Matrix matrixTo(const DisplayObject* space) const;
    Point localToGlobal(Point local) const;
    Point globalToLocal(Point global) const;
    /// The innermost touchable object at a point of this object's space, or null.
    virtual DisplayObject* hitTest(Point local);

    void dispatchEvent(Event& event) override;
    using EventDispatcher::dispatchEvent;

    /// Draws the object with its transparency, filter and clipping. Parents call it; objects override `render`.
    void paint(Painter& painter);

    /// Something visible has changed: the screen is drawn again at the end of this frame.
    void requestRedraw();

protected:
    DisplayObject();
    /// Whether a touch at this point may meet the object or what lies in it.
    bool isOpenAt(Point local) const;
    /// Draws the content in the object's own space.
    virtual void render(Painter& painter) = 0;
    /// Called when the object is about to come on screen with everything that it came with, outermost first.
    virtual void onJoiningStage() {}
    /// Called when the object comes on or leaves the screen, before listeners hear of it.
    virtual void onAddedToStage() {}
    virtual void onRemovedFromStage() {}

private:
    friend class Container;
    friend class Stage;
    void setParent(Container* parent) { _parent = parent; }
    virtual void setStage(Stage* stage) { _stage = stage; }
    void transformChanged();

    Container* _parent = nullptr;
    Stage* _stage = nullptr;
    double _x = 0, _y = 0, _pivotX = 0, _pivotY = 0;
    double _scaleX = 1, _scaleY = 1, _rotation = 0, _alpha = 1;
    mutable Matrix _matrix;
    mutable bool _matrixChanged = false;
    /// What listeners were last told of.
    bool _knownOnStage = false;
    bool _visible = true;
    bool _touchable = true;
    // Most objects have none of these, and thousands are read for every frame: they take little room.
    Ref<Filter> _filter;
    std::unique_ptr<Rectangle> _clip;
    Text _name;
};

/// What tweens can change of any display object.
namespace property {
inline constexpr Property<DisplayObject> x{&DisplayObject::x, &DisplayObject::setX};
inline constexpr Property<DisplayObject> y{&DisplayObject::y, &DisplayObject::setY};
inline constexpr Property<DisplayObject> width{&DisplayObject::width, &DisplayObject::setWidth};
inline constexpr Property<DisplayObject> height{&DisplayObject::height, &DisplayObject::setHeight};
inline constexpr Property<DisplayObject> scaleX{&DisplayObject::scaleX, &DisplayObject::setScaleX};
inline constexpr Property<DisplayObject> scaleY{&DisplayObject::scaleY, &DisplayObject::setScaleY};
inline constexpr Property<DisplayObject> scale{&DisplayObject::scaleX, &DisplayObject::setScale};
inline constexpr Property<DisplayObject> rotation{&DisplayObject::rotation, &DisplayObject::setRotation};
inline constexpr Property<DisplayObject> alpha{&DisplayObject::alpha, &DisplayObject::setAlpha};
}

}
