/*
 * Lays out a page of 930 by 565: a header 60 high with two balances and a recharge button, and
 * below it the canvas of packs. The canvas is made in the constructor, so packages() works before
 * initialize() has put it on the page.
 */
#include "modules/shop/tearPackage/TearPackageView.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "ui/controls/Parts.h"
#include "ui/shop/Recharge.h"
#include "ui/text/BalanceLabel.h"

namespace game {

namespace {

constexpr double pageWidth = 930;
constexpr double pageHeight = 565;
constexpr double headerHeight = 60;

}

TearPackageView::TearPackageView()
    : _packages(make<PackagesCanvas>(Rectangle{0, 0, pageWidth, pageHeight - headerHeight}, TearCanvas::Style())) {
    setSize(pageWidth, pageHeight);
}

void TearPackageView::initialize() {
    addBalance(15, "red-diamond", &UserData::gold);
    addBalance(195, "silver-icon", &UserData::silver);
    const auto recharge = make<VipRechargeBtn>();
    recharge->setScale(0.75);
    // The factor repeats the scale set above, so that 15 stay free at the right; change both
    // together.
    put(*this, recharge, width() - 15 - 0.75 * recharge->width(), 2);
    _packages->addCompanion(recharge);
    put(*this, _packages, {0, headerHeight, width(), height() - headerHeight});
}

void TearPackageView::addBalance(double x, const char* icon, std::int32_t UserData::* currency) {
    // The amount stands 36 right of its picture: at 51 for gold and 231 for silver.
    putPicture(*this, icon, "scene", x, 16);
    const auto balance = put(*this, make<BalanceLabel>(currency), x + 36, 14);
    balance->setTextFormat(24);
}

void TearPackageView::onShareMicroBlog(const Ref<WeiboConfirm>& post) {
    _shareMicroBlog->setData(post);
    CustomPopUpManager::addDimmed(_shareMicroBlog, this);
}

}
