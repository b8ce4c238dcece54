/*
 * Supplies the shop's packs and messages to the common model, keeps track of which packs have been
 * torn, and handles microblog posts. `merge` and `onTorn` write that state into the table's
 * records, and `onOpened` overrides it for players still in the tutorial. A post is first
 * confirmed by `onMicroBlog` and, once its content is sent, answered in `onPosted`.
 */
#include "modules/shop/tearPackage/TearPackageModel.h"

#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "server/MessageTypes.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/windows/WebCanvas.h"

namespace game {

TearPackageModel::TearPackageModel()
    : PackagesModel({.packageType = 1100,
                     .heroBag = 5,
                     .almaBag = 3,
                     .idOffset = 0,
                     .open = CardSetCmd::OPEN_TEAR_PACKAGE,
                     .opened = Success::AnyValue,
                     .tear = CardSetCmd::TEAR_PACKAGE,
                     .tearTen = CardSetCmd::TEAR_TEN_PACKAGE}) {}

void TearPackageModel::initialize() {
    PackagesModel::initialize();
    addService("shareMicroBlog", WeiboCmd::WEIBO_CONFIRM, &TearPackageModel::onMicroBlog);
    addService("shareMicroBlogContent", WeiboCmd::WEIBO_SHARE, &TearPackageModel::onPosted, {.once = ToldNowhere});
}

void TearPackageModel::onOpened(const Ref<PackagesVO>& reply) {
    // Has to run first: it fills the list and merges the server's state, which the loop below then
    // overwrites.
    PackagesModel::onOpened(reply);
    if (DataManager::userData->is_newer != 0)
        return;
    for (const Ref<TearPackageData>& package : packageItem()) {
        package->isYetTear = 1;
        // `isYetTear` was just set to 1 for every pack, so the real state of this one comes from
        // the flag that `merge` and `onTorn` keep.
        if (package->package_id == _sale.heroBag)
            package->isShowTearTen = _isYetTearHeroBag ? 1 : 0;
        // The base has already handed the records to the list, so each later change has to be
        // announced.
        allPackageItemCollection()->updateItem(package);
    }
}

void TearPackageModel::merge(TearPackageData& package, const ShopPackageVO& offer) {
    PackagesModel::merge(package, offer);
    package.isYetTear = offer.has;
    if (package.package_id == _sale.heroBag)
        _isYetTearHeroBag = offer.has != 0;
}

// The count doesn't matter: one pack or ten, the pack is torn and its cheaper first one is gone.
void TearPackageModel::onTorn(int serverId, int) {
    const Ref<TearPackageData> package = packageOnServer(serverId);
    if (!package)
        return;
    package->isYetTear = package->isShowTearTen = 1;
    package->first = 0;
    if (package->package_id == _sale.heroBag)
        _isYetTearHeroBag = true;
}

void TearPackageModel::onMicroBlog(const Value& reply, const Value& sent) {
    const auto confirm = toRecord<WeiboConfirm>(reply);
    if (!confirm)
        return log("分享微博数据异常");
    // Kept even if the service refuses below, because the controller takes the post from here once
    // an account is bound.
    _shareMicroBlogData = confirm;
    // The player may have gone on meanwhile.
    const View* const window = ModuleManager::showingWindow();
    const bool isInSettings = window && window == ModuleManager::getViewByName("setting");
    // Only the settings window and this module's own view are waiting for the answer; over any
    // other window it is dropped.
    if (!isInSettings && (!window || window != owner()->view()))
        return;
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    // A refusal that brings an address opens that page; otherwise its message is shown.
    if (!head->isSuccess()) {
        if (confirm->url.empty())
            showMessage(*head);
        else
            WebCanvas::show(confirm->url);
    } else if (isInSettings) {
        // From the settings no post follows. Only the number of the service is stored.
        DataManager::settingData->store("isBindingMicroBlog", sent["stype"].toInt());
        ModuleEvents::SETTINGS_STORED.send();
    } else {
        dispatchEventWith("shareMicroBlogResult", sent["stype"]);
    }
}

void TearPackageModel::onPosted(const Value& reply) {
    if (reply.isNull())
        return log("分享微博内容数据异常");
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    // The sign is dropped for the tip: -50 and 50 both show 50.
    if (head->isSuccess())
        RewardListTip::show({}, {.silver = std::abs(head->silver)});
    // Goes out after a failure too, so the view hears of the end either way.
    dispatchEventWith("shareMicroBlogContentResult");
    showMessage(*head);
}

}
