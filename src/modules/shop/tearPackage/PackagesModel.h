#pragma once

#include "engine/lists/Collection.h"
#include "modules/shop/tearPackage/DrawnCards.h"
#include "modules/shop/tearPackage/PackageRecords.h"
#include "server/ServerModel.h"

namespace game {

/// Sells packs of cards, one or ten at a time. The shop and the event each have packs, messages and numbers of their
/// own.
///
/// Services: "openTearPackage" with {m_type}, "tearPackage" with {p_type, p_id, b_type}. Ten packs go by `tearTen`.
///
/// Events: "returnTearPackageCardData" with the cards of a pack, the best one last; "returnTearTenPackage" with
/// those of ten packs; "SetBuyTenButtonEnable" when all of their cards are dealt, and "ShareCard" a moment later with
/// the name of one that is worth telling.
class PackagesModel : public ServerModel {
public:
    enum Currency { SILVER = 1, GARNETS = 2 };
    /// Shown as what comes with ten packs.
    static constexpr int BONUS_ITEM = 1111169;

    void initialize() override;

    /// The packs for sale: the data table's own records, with the server's prices.
    const std::vector<Ref<TearPackageData>>& packageItem() const { return _packageItem; }
    const Ref<Collection>& allPackageItemCollection() const { return _allPackageItemCollection; }
    Ref<TearPackageData> getTearPackageData(int packageId) const;
    /// By the number under which the server knows it.
    Ref<TearPackageData> packageOnServer(int id) const { return getTearPackageData(id + _sale.idOffset); }
    int idOnServer(const TearPackageData& package) const { return package.package_id - _sale.idOffset; }
    int packageType() const { return _sale.packageType; }
    /// Whether the packs can be bought now.
    void setPackageItemEnable(bool isEnable);

    /// Asks for ten packs. What is left of the last ten is forgotten.
    void tearTen(const Value& request);
    /// The cards are there, though perhaps not all dealt.
    bool isTenPaid() const { return _isDataReturn; }
    bool hasTenBonus() const { return _tearTenTips != Value(""); }
    /// The cards of the last ten packs, as far as they are dealt.
    const Ref<Collection>& allTearTenCardItemCollection() const { return _allTearTenCardItemCollection; }
    /// The packs on the screen are torn: the cards are dealt as soon as they are there.
    void onTenTorn();
    /// Forgets the cards of ten packs that the player has turned away from.
    void putTenAway();

protected:
    struct Sale {
        int packageType;
        /// The two packs that are sold by the ten.
        int heroBag;
        int almaBag;
        /// What the server's numbers are short of.
        int idOffset;
        MessageType open;
        /// What its reply says when the packs are for sale.
        Success opened;
        MessageType tear;
        MessageType tearTen;
    };
    explicit PackagesModel(const Sale& sale) : _sale(sale) {}

    virtual void onOpened(const Ref<PackagesVO>& reply);
    /// Takes over what the server says of a pack.
    virtual void merge(TearPackageData& package, const ShopPackageVO& offer);
    /// So many packs with this number of the server were torn.
    virtual void onTorn(int serverId, int count) = 0;

    const Sale _sale;

private:
    void onPackage(const Ref<TornPackageVO>& reply, const Value& sent);
    void onTenPackages(const Ref<TornTenPackagesVO>& reply, const Value& sent);
    drawnCards::Cards inOrder(const Array& packages) const;
    void deal();
    void dealCard();
    void stopDealing();

    std::vector<Ref<TearPackageData>> _packageItem;
    const Ref<Collection> _allPackageItemCollection = make<Collection>();
    Value _tearTenTips;

    /// How the cards of ten packs are ordered: all of them, the best last or first, or each pack by itself.
    enum SortType { BestLast = 1, BestFirst = 2, ByPackage = 3 };
    int _sortType = BestLast;
    drawnCards::Cards _allTearTenCardItem;
    const Ref<Collection> _allTearTenCardItemCollection = make<Collection>();
    bool _isDataReturn = false;
    bool _isShowEffect = false;
    std::string _shareName;
    std::size_t _dealt = 0;
    /// Deals the next card, or tells of a rare one.
    Ref<DelayedCall> _delayCall;
};

}
