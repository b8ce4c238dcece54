#pragma once

#include "core/Model.h"
#include "core/View.h"

namespace game {

/// Carries news between a feature's view and its model. Its subscriptions end with it.
class Controller : public RefCounted {
public:
    void settle(View* view, Model* model);
    virtual void dispose();

    Module* owner() const { return _owner; }
    void setOwner(Module* owner) { _owner = owner; }

protected:
    /// Subscribes to the view, the model and the module.
    virtual void initialize() {}
    View* view() const { return _view.get(); }
    Model* model() const { return _model.get(); }

    /// An event of the view asks a service of the model, with the event's data.
    void forward(std::string_view viewEvent, std::string service);

    /// Gives a part of the screen a model and a controller of its own, which end with this one.
    template <std::derived_from<Controller> Kind>
    void join(View* part, Model* model) {
        part->settle(model);
        _parts.push_back(make<Kind>());
        _parts.back()->setOwner(_owner);
        _parts.back()->settle(part, model);
    }

private:
    std::vector<Ref<Controller>> _parts;
    Ref<View> _view;
    Ref<Model> _model;
    Module* _owner = nullptr;
};

/// A controller that knows the exact kinds of its view and model. Its base may be what several features do alike.
template <class ViewKind, class ModelKind = Model, std::derived_from<Controller> Base = Controller>
class ControllerOf : public Base {
protected:
    using Base::Base;
    ViewKind* view() const { return static_cast<ViewKind*>(Controller::view()); }
    ModelKind* model() const { return static_cast<ModelKind*>(Controller::model()); }
};

}
