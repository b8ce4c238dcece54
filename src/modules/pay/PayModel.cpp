#include "modules/pay/PayModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void PayModel::initialize() {
    addService("openVipReward", VipRewardCmd::VIP_INFO, &PayModel::onVipInfo, {.success = Success::AnyResult});
    addPush("finishPay", PayCmd::FINISH_PAY, &PayModel::onPaid);
    addPush("refresh", VipRewardCmd::VIP_REFRESH, &PayModel::onRefresh);
    const Ref<UserFirstPayRewardData>& firstPay = DataManager::userData->first_pay_flag;
    _isFirstPayDue = firstPay && firstPay->flag == 0;
}

void PayModel::findProducts() {
    // The news of a payment may have come before this was there, or been lost with the line.
    if (const Ref<UserFirstPayRewardData>& firstPay = DataManager::userData->first_pay_flag;
        firstPay && firstPay->flag != 0)
        endFirstPay();
    if (!_payCollection->isEmpty())
        return;
    std::vector<Ref<PayData>> products;
    for (const Ref<PayData> product : DataManager::tables.payMap) {
        product->pay_first = _isFirstPayDue ? 0 : 1;
        products.push_back(product);
    }
    std::ranges::stable_sort(products, {}, [](const auto& product) { return product->pay_value; });
    _payCollection->setItems(products);
}

void PayModel::buy(const std::string& payId) {
    const Ref<PayData> product = DataManager::getPayDataById(payId);
    if (!product)
        return;
    _curPayAcount = numberToText(product->pay_price);
    PlatformManager::purchases().buy(payId);
}

void PayModel::onVipInfo(const Ref<VipReplyVO>& reply) {
    if (!reply->vipInfo)
        return;
    _vipData = reply->vipInfo;
    dispatchEventWith("InitView");
}

void PayModel::onPaid(const Ref<PaidVO>& news) {
    if (news->type != 1)
        return;
    if (!_curPayAcount.empty())
        PlatformManager::tracking().purchase(_curPayAcount);
    CustomAlert::show(text("pay_success"));
    endFirstPay();
    _isFinishPay = true;
    dispatchEventWith("finishPay");
}

void PayModel::endFirstPay() {
    if (!std::exchange(_isFirstPayDue, false))
        return;
    for (const Value& item : _payCollection->items()) {
        item.as<PayData>()->pay_first = 1;
        _payCollection->updateItem(item);
    }
}

}
