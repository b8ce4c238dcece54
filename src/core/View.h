#pragma once

#include "core/Engine.h"

namespace game {

class Model;
class Module;

/// What the player sees of a feature. It builds its parts in `initialize` when it first comes on screen, and has none
/// before. It raises events for what the player does, and keeps its state while it is off the screen.
class View : public Control {
public:
    /// How the registry shows a view: not at all, or in one of its two slots.
    enum class Kind { Plain, Window, FullWindow };
    virtual Kind kind() const { return Kind::Plain; }

    void settle(Model* model) { _model = model; }
    Model* model() const { return _model; }
    Module* owner() const { return _owner; }
    void setOwner(Module* owner) { _owner = owner; }
    void dispose() override;

private:
    Model* _model = nullptr;
    Module* _owner = nullptr;
};

/// A view that knows the exact kind of its model. Its base is a view or one of the windows.
template <std::derived_from<View> Base, class ModelKind>
class ViewOf : public Base {
public:
    using Base::Base;
    ModelKind* model() const { return static_cast<ModelKind*>(Base::model()); }
};

}
