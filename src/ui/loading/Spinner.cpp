/*
 * Makes a new clip for each caller from one atlas, which is loaded again only when nobody holds it
 * any more.
 */
#include "ui/loading/Spinner.h"

#include "core/Engine.h"
#include "engine/app/Pictures.h"

namespace game {

Ref<LoopingClip> createSpinner() {
    static WeakRef<TextureAtlas> shared;
    Ref<TextureAtlas> atlas = shared.lock();
    if (!atlas)
        shared = atlas = loadEmbeddedAtlas("loadService");
    // Without an atlas the clip has no frames.
    return make<LoopingClip>(atlas ? atlas->textures("loading") : std::vector<Ref<Texture>>());
}

}
