#pragma once

#include "data/records/Social.h"
#include "modules/shop/tearPackage/PackagesModel.h"

namespace game {

/// The packs of the shop, and posts on the micro-blog about what was in them.
///
/// Services, besides: "shareMicroBlog" with {stype, content} asks whether the player's account there is bound, and
/// "shareMicroBlogContent" posts.
///
/// Events, besides: "shareMicroBlogResult" with the number of the bound service, "shareMicroBlogContentResult" when a
/// post was answered.
class TearPackageModel : public PackagesModel {
public:
    TearPackageModel();
    void initialize() override;

    /// The new-player guide lets the player tear a pack before the shop is open to him.
    bool isNewerTear = false;
    /// What the last "shareMicroBlog" told; null before.
    const Ref<WeiboConfirm>& shareMicroBlogData() const { return _shareMicroBlogData; }

protected:
    void onOpened(const Ref<PackagesVO>& reply) override;
    void merge(TearPackageData& package, const ShopPackageVO& offer) override;
    void onTorn(int serverId, int count) override;

private:
    void onMicroBlog(const Value& reply, const Value& sent);
    void onPosted(const Value& reply);

    /// The pack of which new players buy ten only after they have torn one.
    bool _isYetTearHeroBag = false;
    Ref<WeiboConfirm> _shareMicroBlogData;
};

}
