#pragma once

#include "core/IService.h"

#include <map>

namespace game {

class Module;

/// What a feature knows and what it can ask of the server, through services that it keeps by name. It announces
/// results as events. Events meant for other features are dispatched on `owner()`.
class Model : public EventDispatcher {
public:
    /// Registers the services, and with them the model's claim on their messages.
    virtual void initialize() {}
    /// Asks the named service. Without data the server gets the record {a1: "1"}.
    virtual void request(const std::string& name, Value data = {});
    virtual void dispose();

    Module* owner() const { return _owner.get(); }
    void setOwner(Module* owner);

protected:
    /// Another model is a part of this one: it begins now and ends with this one. Of two that register for the same
    /// news the first hears it.
    void addPart(const Ref<Model>& part);
    void addService(const std::string& name, Ref<IService> service) { _serviceMap[name] = std::move(service); }

private:
    std::vector<Ref<Model>> _parts;
    std::map<std::string, Ref<IService>> _serviceMap;
    WeakRef<Module> _owner;
};

}
