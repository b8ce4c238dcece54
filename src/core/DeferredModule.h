#pragma once

#include "core/GameConfig.h"
#include "core/Module.h"
#include "core/ResourceManager.h"

namespace game {

/// A module that needs files before the rest of the game is loaded: an atlas of its own, and texts or data. Its parts
/// are made at once, and wired when the files are there. The atlas goes with the module; texts stay.
template <class ModelKind, class ViewKind, class ControllerKind = void>
class DeferredModuleOf : public ModuleOf<ModelKind, ViewKind, ControllerKind> {
public:
    void initialize() override {
        this->createParts();
        ResourceManager& assets = ResourceManager::instance();
        if (!_atlas.empty())
            assets.enqueueDynamicAtlas(_atlas);
        for (const std::string& file : _files)
            assets.enqueue(file);
        assets.loadQueue({this, [this](double ratio) {
                              if (ratio < 1 || _isDisposed)
                                  return;
                              this->wire();
                              onReady();
                          }});
    }

    void dispose() override {
        _isDisposed = true;
        ModuleOf<ModelKind, ViewKind, ControllerKind>::dispose();
        if (!_atlas.empty())
            ResourceManager::instance().removeTextureAtlas(_atlas);
    }

protected:
    /// The atlas may be empty; files are paths within the application directory.
    explicit DeferredModuleOf(std::string atlas, std::vector<std::string> files)
        : _atlas(std::move(atlas)), _files(std::move(files)) {}

    /// The module is complete: time to show its view and to tell others.
    virtual void onReady() {}

private:
    const std::string _atlas;
    const std::vector<std::string> _files;
    bool _isDisposed = false;
};

}
