/*
 * Keeps the packs for sale and carries out purchases of one or ten. The opening reply rebuilds
 * `_packageItem` from the data table and writes the server's prices into the table's records, and
 * later lookups search that list. For ten packs, the reply and the end of the tearing effect may
 * come in either order; each sets its flag, and whichever is second starts `deal`, which moves the
 * cards into the collection one by one. Subclasses supply the numbers and messages and record what
 * was torn.
 */
#include "modules/shop/tearPackage/PackagesModel.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"

namespace game {

void PackagesModel::initialize() {
    addService("openTearPackage", _sale.open, &PackagesModel::onOpened, {.success = _sale.opened});
    addService("tearPackage", _sale.tear, &PackagesModel::onPackage, {.once = "openTearPackage"});
    addService("tearTenPackage", _sale.tearTen, &PackagesModel::onTenPackages,
               {.success = Success::AnyResult, .once = "openTearPackage"});
}

// What is for sale

void PackagesModel::onOpened(const Ref<PackagesVO>& reply) {
    if (reply->detailInfoVO)
        _tearTenTips = reply->detailInfoVO->detail;
    if (!reply->shopPackageListVO)
        return log("初始化商城撕包数据失败");
    // The list is built anew at each opening, so nothing is doubled. It has to be filled before
    // the offers are read, because `packageOnServer` searches it; offers for packs that aren't in
    // it are skipped.
    _packageItem.clear();
    for (const Ref<TearPackageData> package : DataManager::tables.tearPackageMap)
        if (package->package_type == _sale.packageType)
            _packageItem.push_back(package);
    std::ranges::sort(_packageItem, {}, [](const auto& package) { return package->package_id; });
    for (const Ref<ShopPackageVO>& offer : toRecords<ShopPackageVO>(reply->shopPackageListVO))
        if (const Ref<TearPackageData> package = packageOnServer(offer->id))
            merge(*package, *offer);
    if (const Ref<TenPackagesVO>& ten = reply->detailInfoVO) {
        // These two are the table's own numbers, so they are looked up without the server's
        // offset.
        for (const auto& [id, price] : {std::pair(_sale.heroBag, ten->price), {_sale.almaBag, ten->tenalma}})
            if (const Ref<TearPackageData> package = getTearPackageData(id))
                package->tearTenPrice = price;
    }
    // Comes last, so that the list receives records that already have their prices.
    _allPackageItemCollection->setItems(_packageItem);
}

void PackagesModel::merge(TearPackageData& package, const ShopPackageVO& offer) {
    package.discount = offer.discount;
    package.silverCoin = offer.sliver;
    package.goldCoin = offer.gold;
    package.diamondCoin = offer.qpoint;
    package.first = offer.first;
}

Ref<TearPackageData> PackagesModel::getTearPackageData(int packageId) const {
    const auto package = std::ranges::find(_packageItem, packageId, [](const auto& each) { return each->package_id; });
    return package == _packageItem.end() ? nullptr : *package;
}

void PackagesModel::setPackageItemEnable(bool isEnable) {
    for (const Ref<TearPackageData>& package : _packageItem) {
        package->enable = isEnable;
        // The record is changed in place, so the collection has to be told before a cell can show
        // it.
        _allPackageItemCollection->updateItem(package);
    }
}

void PackagesModel::onPackage(const Ref<TornPackageVO>& reply, const Value& sent) {
    drawnCards::Cards cards = drawnCards::read(reply->cardStrInfoVO);
    // A reply without a single card counts as a failed request.
    if (cards.empty())
        return fail("tearPackage", sent);
    drawnCards::sort(cards, false);
    // The record is updated before the packs are enabled below, because that call refreshes every
    // pack and so brings this change to the cells as well.
    onTorn(sent["p_id"].toInt(), 1);
    dispatchEventWith("returnTearPackageCardData", Value::array({cards.begin(), cards.end()}));
    setPackageItemEnable(true);
}

// Ten packs

void PackagesModel::tearTen(const Value& request) {
    // A deal still running would go on with the new cards, and a rare card still to be shared
    // would be told of too late. Both flags must drop as well, or the end of the new effect would
    // deal the old cards.
    stopDealing();
    _isDataReturn = _isShowEffect = false;
    _shareName.clear();
    Model::request("tearTenPackage", request);
}

void PackagesModel::onTenPackages(const Ref<TornTenPackagesVO>& reply, const Value& sent) {
    if (reply->type > 0)
        _sortType = reply->type;
    _allTearTenCardItem = reply->cardStrInfoVO ? inOrder(*reply->cardStrInfoVO) : drawnCards::Cards();
    if (_allTearTenCardItem.empty())
        return fail("tearTenPackage", sent);
    _allTearTenCardItemCollection->removeAll();
    _shareName = drawnCards::rareName(_allTearTenCardItem);
    _isDataReturn = true;
    onTorn(sent["p_id"].toInt(), 10);
    dispatchEventWith("returnTearTenPackage", Value::array({_allTearTenCardItem.begin(), _allTearTenCardItem.end()}));
    // The effect ended before the reply came, so `onTenTorn` could not deal and it is done here.
    if (_isShowEffect)
        deal();
    setPackageItemEnable(true);
}

// Say two packs hold cards worth 1, 3 and 2, 4. `BestLast` gives 1 2 3 4, `BestFirst` gives 4 3 2
// 1, and `ByPackage` gives 3 1 4 2: each pack is sorted best first, and the packs keep the
// server's order.
drawnCards::Cards PackagesModel::inOrder(const Array& packages) const {
    drawnCards::Cards all;
    for (const Value& package : packages.items) {
        drawnCards::Cards cards = drawnCards::read(package["str"].toText());
        if (_sortType == ByPackage)
            drawnCards::sort(cards, true);
        all.insert(all.end(), cards.begin(), cards.end());
    }
    if (_sortType != ByPackage)
        drawnCards::sort(all, _sortType == BestFirst);
    return all;
}

void PackagesModel::onTenTorn() {
    _isShowEffect = true;
    if (_isDataReturn)
        deal();
}

void PackagesModel::putTenAway() {
    _isDataReturn = false;
    _allTearTenCardItemCollection->removeAll();
}

void PackagesModel::deal() {
    stopDealing();
    _dealt = 0;
    // One call for each card, so `_dealt` stays within the list.
    _delayCall = UpdateManager::instance().repeatCall({this, &PackagesModel::dealCard}, 0.05,
                                                      static_cast<int>(_allTearTenCardItem.size()));
}

void PackagesModel::dealCard() {
    _allTearTenCardItemCollection->push(_allTearTenCardItem[_dealt++]);
    if (_dealt < _allTearTenCardItem.size())
        return;
    _isDataReturn = _isShowEffect = false;
    dispatchEventWith("SetBuyTenButtonEnable");
    // Taking the name out leaves it empty, so a card is shared once. The delay uses `_delayCall`
    // again, which lets the next `tearTen` cancel it.
    const auto share = [this] { dispatchEventWith("ShareCard", std::exchange(_shareName, {})); };
    if (!_shareName.empty())
        _delayCall = UpdateManager::instance().delayCall({this, share}, 1);
}

void PackagesModel::stopDealing() {
    UpdateManager::instance().remove(_delayCall);
}

}
