/*
 * Passes requests to services by name, and ties the parts of a model to its own owner and end.
 */
#include "core/Model.h"

#include "core/Module.h"

namespace game {

void Model::setOwner(Module* owner) {
    _owner = owner;
}

void Model::request(const std::string& name, Value data) {
    const auto service = _serviceMap.find(name);
    if (service == _serviceMap.end())
        return log("Missing service " + name);
    service->second->request(data.isNull() ? Value::dictionary({{"a1", "1"}}) : data);
}

// The part takes the owner as it is now, so this belongs in initialize, which Module::wire calls
// after setting the owner.
void Model::addPart(const Ref<Model>& part) {
    _parts.push_back(part);
    part->setOwner(owner());
    part->initialize();
}

void Model::dispose() {
    for (const Ref<Model>& part : std::exchange(_parts, {}))
        part->dispose();
    for (const auto& [name, service] : std::exchange(_serviceMap, {}))
        service->dispose();
    removeEventListeners();
    _owner = nullptr;
}

}
