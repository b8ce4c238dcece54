/*
 * Keeps the modules by name, making them from factories on demand, and shows their views in two
 * slots, one for windows and one for full windows. Opening by name registers the module if needed
 * and passes its view to openByView, which picks the slot by the view's kind. The slot replaces
 * what it showed and leaves the display to CustomPopUpManager. A view's "Close" event comes back
 * into openByView.
 */
#include "core/ModuleManager.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"

namespace game {

namespace {

std::map<std::string, ModuleManager::Factory> factories;
std::map<std::string, Ref<Module>> modules;

/// Where one kind of view is shown.
struct Slot {
    // A function instead of the container, because the slots are set up before LayerManager has
    // made its layers.
    Container* (*layer)();
    /// A replaced window may still ask to be shown again by its "Close"; a replaced full window may not.
    bool keepsCloseListener;
    Ref<View> shown;
};

Slot windowSlot{&LayerManager::window, true, nullptr};
Slot fullWindowSlot{&LayerManager::fullWindow, false, nullptr};

void onClose(Event& event) {
    // A target that is no view becomes null here, which openByView ignores.
    ModuleManager::openByView(dynamic_cast<View*>(event.target));
}

const EventCallback closeListener(&onClose);

void takeOff(Slot& slot) {
    // The slot is empty before the view leaves, so listeners that open another view meanwhile do
    // not find this one in it.
    const Ref<View> view = std::exchange(slot.shown, nullptr);
    // The view may have left the screen in another way, and removePopUp throws for one that is not
    // open.
    if (view && CustomPopUpManager::isPopUp(view.get()))
        CustomPopUpManager::removePopUp(view.get());
}

void show(Slot& slot, View* view) {
    slot.shown = view;
    CustomPopUpManager::addDimmed(view, slot.layer());
}

// With isAuto the call is a switch: a view that is in the slot already is taken off. Without it
// that view stays as it is.
void openInSlot(Slot& slot, View* view, bool isAuto) {
    const bool isShown = slot.shown.get() == view;
    if (isShown && isAuto) {
        view->removeEventListener("Close", closeListener);
        return takeOff(slot);
    }
    view->addEventListener("Close", closeListener);
    if (isShown)
        return;
    if (slot.shown && !slot.keepsCloseListener)
        slot.shown->removeEventListener("Close", closeListener);
    // Has to come before show, which overwrites the slot's record of the old view.
    takeOff(slot);
    show(slot, view);
}

}

void ModuleManager::setFactories(std::map<std::string, Factory> newFactories) {
    factories = std::move(newFactories);
}

Module* ModuleManager::registerModule(const std::string& name) {
    const auto factory = factories.find(name);
    // A name without a factory can still find a module that was registered with a factory of its
    // own.
    return factory == factories.end() ? getModuleByName(name) : registerModule(name, factory->second);
}

Module* ModuleManager::registerModule(const std::string& name, Factory factory) {
    if (Module* module = getModuleByName(name)) {
        log("模块-->" + name + "已注册.");
        return module;
    }
    const Ref<Module> module = factory();
    // Entered before initialize, so that code run by it finds the module by name and does not make
    // a second one.
    modules[name] = module;
    module->initialize();
    return module.get();
}

void ModuleManager::removeModule(const std::string& name) {
    const auto found = modules.find(name);
    if (found == modules.end())
        return;
    const Ref<Module> module = found->second;
    // The name may be a reference to the erased key, as in removeAll, so it must not be used from
    // here on. The local reference keeps the module alive for its dispose.
    modules.erase(found);
    module->dispose();
}

void ModuleManager::removeAll() {
    closeAllModule();
    // Starts from the beginning each time, since ending one module may remove others and leave an
    // iterator invalid.
    while (!modules.empty())
        removeModule(modules.begin()->first);
}

Module* ModuleManager::getModuleByName(const std::string& name) {
    const auto module = modules.find(name);
    return module == modules.end() ? nullptr : module->second.get();
}

Model* ModuleManager::getModelByName(const std::string& name) {
    const Module* module = getModuleByName(name);
    return module ? module->model() : nullptr;
}

View* ModuleManager::getViewByName(const std::string& name) {
    const Module* module = getModuleByName(name);
    return module ? module->view() : nullptr;
}

Controller* ModuleManager::getControllerByName(const std::string& name) {
    const Module* module = getModuleByName(name);
    return module ? module->controller() : nullptr;
}

void ModuleManager::openByView(View* view, bool isAuto) {
    if (!view || view->kind() == View::Kind::Plain)
        return;
    // Taking the view off gives up the references of the slot and the pop-up list while the view
    // is still in use.
    const Ref<View> keepAlive(view);
    openInSlot(view->kind() == View::Kind::Window ? windowSlot : fullWindowSlot, view, isAuto);
}

Module* ModuleManager::openByName(const std::string& name, bool isAuto) {
    Module* module = registerModule(name);
    openByView(module ? module->view() : nullptr, isAuto);
    return module;
}

void ModuleManager::closeAllModule() {
    takeOff(fullWindowSlot);
    takeOff(windowSlot);
    // Catches the pop-ups that windows have opened beside themselves on their layer, which no slot
    // knows.
    CustomPopUpManager::removePopUpsOf(LayerManager::window());
}

View* ModuleManager::showingWindow() {
    return windowSlot.shown.get();
}

View* ModuleManager::showingFullWindow() {
    return fullWindowSlot.shown.get();
}

}
