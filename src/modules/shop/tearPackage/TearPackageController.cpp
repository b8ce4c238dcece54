/*
 * Adds sharing to the shop's packs: posts to a microblog, and the offer to share a rare card. The
 * model's result and the module's word that an account is bound both end in `onMicroBlog`, which
 * hands the stored post to the view. Nothing is offered while the view is off stage.
 */
#include "modules/shop/tearPackage/TearPackageController.h"

#include "core/Module.h"
#include "core/ResourceManager.h"
#include "data/ModuleEvents.h"
#include "platform/PlatformManager.h"

namespace game {

void TearPackageController::initialize() {
    PackagesController::initialize();
    forward("shareMicroBlog", "shareMicroBlog");
    forward("shareMicroBlogContent", "shareMicroBlogContent");
    model()->addEventListener("shareMicroBlogResult", this, &TearPackageController::onMicroBlog);
    model()->addEventListener("shareMicroBlogContentResult", view(), &TearPackageView::onCloseShareMicroBlog);
    model()->addEventListener("ShareCard", this, &TearPackageController::onRareCard);
    owner()->addEventListener(ModuleEvents::SHARE_MICRO_BLOG, this,
                              [this](Event&, const Value& post) { model()->request("shareMicroBlog", post); });
    owner()->addEventListener(ModuleEvents::MICRO_BLOG_BOUND, this, &TearPackageController::onMicroBlog);
}

void TearPackageController::onMicroBlog(int service) {
    // There is no post until the model has had a usable reply, so a bound account alone may find
    // none.
    const Ref<WeiboConfirm>& post = model()->shareMicroBlogData();
    if (!post || !view()->isOnStage())
        return;
    post->type = service;
    view()->onShareMicroBlog(post);
}

void TearPackageController::onRareCard(const std::string& name) {
    if (view()->isOnStage())
        PlatformManager::sharing().offer(text("share_shopCardAlert", name), "shop", {name});
}

}
