/*
 * Holds a feature's three parts and fixes the order in which they start and end. Each part learns
 * its owner before it is started, so that it can already reach the module then.
 */
#include "core/Module.h"

namespace game {

void Module::setParts(Ref<Model> model, Ref<View> view, Ref<Controller> controller) {
    _model = std::move(model);
    _view = std::move(view);
    _controller = std::move(controller);
}

void Module::wire() {
    if (_model) {
        _model->setOwner(this);
        _model->initialize();
    }
    if (_view) {
        _view->setOwner(this);
        _view->settle(_model.get());
    }
    if (_controller) {
        _controller->setOwner(this);
        _controller->settle(_view.get(), _model.get());
    }
}

void Module::dispose() {
    // Ending the parts may release the last other reference to this module.
    const Ref<Module> keepAlive(this);
    // Emptied first, so that view() gives null while the view ends; the others follow suit.
    if (const Ref<View> view = std::exchange(_view, nullptr))
        view->dispose();
    if (const Ref<Controller> controller = std::exchange(_controller, nullptr))
        controller->dispose();
    if (const Ref<Model> model = std::exchange(_model, nullptr))
        model->dispose();
    removeEventListeners();
}

}
