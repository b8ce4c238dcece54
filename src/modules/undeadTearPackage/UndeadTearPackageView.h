#pragma once

#include "modules/activities/ActivityPage.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/shop/tearPackage/PackageRecords.h"
#include "modules/shop/tearPackage/PackagesCanvas.h"
#include "ui/rewards/TapCell.h"
#include "ui/windows/Panel.h"

namespace game {

/// The page of an event that has packs of its own, and a card for which their shards are exchanged.
///
/// Events: those of the packs, and "undeadExchangesRequest".
class UndeadTearPackageView : public ActivityPage {
public:
    UndeadTearPackageView();

    PackagesCanvas& packages() const { return *_packages; }
    void setSelectedData(const Value& event) override;
    /// Without shards the lines have no numbers.
    void setData(const Ref<PackageShardsVO>& shards);
    /// Off until the server has answered.
    void setExchangeEnabled(bool enabled) { _btnExchange->setEnabled(enabled); }

protected:
    void initialize() override;

private:
    void addExchange();
    void addDescription();
    void exchange();

    const Ref<PackagesCanvas> _packages;
    const Ref<Panel> _exchangePanel = make<Panel>();
    const Ref<Panel> _descPanel = make<Panel>();
    Ref<CustomLabel> _lblNeeded;
    Ref<CustomLabel> _lblOwned;
    Ref<CustomButton> _btnExchange;
    Ref<TapCardItemRenderer> _card;
    const Ref<PeriodLabel> _lblPeriod = make<PeriodLabel>(PeriodLabel::Caption::Words);
    Ref<CustomLabel> _lblDesc;
    Ref<PackageShardsVO> _shards;
};

}
