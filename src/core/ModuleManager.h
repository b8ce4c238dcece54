#pragma once

#include "core/Module.h"

#include <map>

namespace game {

/// The registry of features. It creates a module on first use, keeps it under its `NAME`, and shows module views: at
/// most one window and one full window at a time. Opening another replaces the shown one; opening the shown one again
/// closes it. A view that leaves the screen is never disposed, so it comes back as it was.
class ModuleManager {
public:
    using Factory = Ref<Module> (*)();
    template <class Kind>
    static Ref<Module> create() {
        return make<Kind>();
    }
    /// What can be opened by name alone. A feature that is not in the table is skipped by everybody who asks for it.
    static void setFactories(std::map<std::string, Factory> factories);

    /// The module of this kind, created when there is none. The order of creation decides who hears news from the
    /// server for which several models register.
    template <class Kind>
    static Kind* registerModule() {
        return dynamic_cast<Kind*>(registerModule(Kind::NAME, &create<Kind>));
    }
    static Module* registerModule(const std::string& name);
    template <class Kind>
    static void removeModule() {
        removeModule(Kind::NAME);
    }
    static void removeModule(const std::string& name);
    /// Ends every module, for the end of the program.
    static void removeAll();

    static Module* getModuleByName(const std::string& name);
    static Model* getModelByName(const std::string& name);
    static View* getViewByName(const std::string& name);
    static Controller* getControllerByName(const std::string& name);

    /// With `isAuto` false a view that is already shown stays.
    static void openByView(View* view, bool isAuto = true);
    template <class Kind>
    static Kind* openByClass(bool isAuto = true) {
        Kind* module = registerModule<Kind>();
        openByView(module ? module->view() : nullptr, isAuto);
        return module;
    }
    static Module* openByName(const std::string& name, bool isAuto = true);
    /// Takes the window and the full window off the screen, with the pop-ups over them. Their modules stay.
    static void closeAllModule();

    static View* showingWindow();
    static View* showingFullWindow();

private:
    static Module* registerModule(const std::string& name, Factory factory);
};

}
