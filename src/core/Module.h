#pragma once

#include "core/Controller.h"
#include "core/Model.h"
#include "core/View.h"

namespace game {

/// One feature of the game: a model that talks to the server, a view that the player sees, and a controller that
/// carries news between them. Any part may be missing. Other features find it by its class's `NAME` and listen to the
/// events that it announces.
///
/// A feature declares its module in full like this:
///
///     class MailModule : public ModuleOf<MailModel, MailView, MailController> {
///     public:
///         static constexpr const char* NAME = "mail";
///     };
class Module : public EventDispatcher {
public:
    Model* model() const { return _model.get(); }
    View* view() const { return _view.get(); }
    Controller* controller() const { return _controller.get(); }

    /// Creates the parts and wires them. The registry calls it once; a module that needs files of its own first loads
    /// them here and wires its parts when they are there.
    virtual void initialize() = 0;
    /// Ends the module for good: view, controller, then model, whose services leave their message types.
    virtual void dispose();

protected:
    void setParts(Ref<Model> model, Ref<View> view, Ref<Controller> controller);
    /// Model first and controller last. The model is complete then; the view has its parts only once it was on screen.
    void wire();

private:
    Ref<Model> _model;
    Ref<View> _view;
    Ref<Controller> _controller;
};

/// A module made of these parts; `void` stands for a part that it does without.
template <class ModelKind, class ViewKind, class ControllerKind = void>
class ModuleOf : public Module {
public:
    void initialize() override {
        createParts();
        wire();
    }

protected:
    void createParts() {
        setParts(create<Model, ModelKind>(), create<View, ViewKind>(), create<Controller, ControllerKind>());
    }

private:
    template <class Base, class Kind>
    static Ref<Base> create() {
        if constexpr (std::is_void_v<Kind>)
            return {};
        else
            return make<Kind>();
    }
};

}
