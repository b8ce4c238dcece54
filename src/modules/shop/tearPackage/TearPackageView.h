#pragma once

#include "core/View.h"
#include "data/UserData.h"
#include "modules/shop/tearPackage/PackagesCanvas.h"
#include "ui/alerts/ShareMicroBlog.h"

namespace game {

/// The shop's packs, with what the player can pay for them.
///
/// Events: those of the packs, and "shareMicroBlogContent" with {stype, content} when the player posts.
class TearPackageView : public View {
public:
    TearPackageView();

    PackagesCanvas& packages() const { return *_packages; }
    /// Shows new players where to begin.
    List* listPackage() const { return _packages->listPackage(); }
    void onShareMicroBlog(const Ref<WeiboConfirm>& post);
    void onCloseShareMicroBlog() { _shareMicroBlog->removeFromParent(); }

protected:
    void initialize() override;

private:
    void addBalance(double x, const char* icon, std::int32_t UserData::* currency);

    const Ref<PackagesCanvas> _packages;
    const Ref<ShareMicroBlog> _shareMicroBlog = make<ShareMicroBlog>();
};

}
