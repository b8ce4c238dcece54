/*
 * Ties a view to its model: `settle` must come before `forward`, which turns view events into
 * model requests.
 */
#include "core/Controller.h"

namespace game {

void Controller::settle(View* view, Model* model) {
    _view = view;
    _model = model;
    initialize();
}

void Controller::dispose() {
    // The list is emptied first, so it no longer holds parts while they are disposed.
    for (const Ref<Controller>& part : std::exchange(_parts, {}))
        part->dispose();
    _model = nullptr;
    _view = nullptr;
    _owner = nullptr;
}

void Controller::forward(std::string_view viewEvent, std::string service) {
    _view->addEventListener(viewEvent, this, [this, service = std::move(service)](Event&, const Value& data) {
        _model->request(service, data);
    });
}

}
