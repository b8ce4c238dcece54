#pragma once

#include "data/CardFilter.h"
#include "data/records/Decks.h"
#include "engine/lists/Collection.h"
#include "modules/cardSet/CardSetRecords.h"
#include "server/ServerModel.h"

#include <map>

namespace game {

/// Decks, and the rules by which one is edited. A deck is called a kit, as the server does. Edits stay here until they
/// are saved, at the latest before another kit is loaded; a save that finds no answer is sent again, and once more when
/// a lost line is back.
///
/// The module "CardSet" keeps the player's own. An editor of other decks, such as the one that defends his place on the
/// ladder, has a model of its own and names them by `editKits`.
///
/// Services: "openCard" loads the kit that fights, "openKitList"; "createNewKit" with {name}; "changeKit", "deleteKit"
/// and "autoChooseCard" with {kid}; "addCard" saves {kid, str, battle_num}; "setStatus" with {cid: 1} when the player
/// has seen new cards.
///
/// Events: "UpdateKitInfo" when the current kit has changed, "UpdateKitList", "CreateKitSucc", "InitData" when
/// "openCard" was answered.
class CardSetModel : public ServerModel {
public:
    /// Most copies of one family (`set_type`) in a kit.
    static constexpr int ALLOW_MAX_SAME_CARD_NUM = 3;

    void initialize() override;
    void request(const std::string& name, Value data = {}) override;

    /// The kit that is being edited; null until the first one is there.
    const Ref<CardSetKitData>& currentKit() const { return _currentKit; }
    /// Its cards: `CardItemData` whose `num` counts the copies in the kit.
    const Ref<Collection>& kitCardCollection() const { return _kitCardCollection; }
    /// `CardSetKitInfoData` of all kits.
    const Ref<Collection>& allKitCollection() const { return _allKitCollection; }
    /// The row of the kit that fights; may be null.
    const Ref<CardSetKitInfoData>& selectedKit() const { return _selectedKit; }
    /// Whether this kit is the one that fights, and also the one that is being edited.
    bool isInUse(const CardSetKitInfoData& kit) const;
    bool checkKitName(const std::string& name) const;

    /// Adds a copy of an owned card, or tells the player why not.
    void addCardToKit(const Ref<CardItemData>& card);
    void removeCardFromKit(const Ref<CardItemData>& card);
    bool isNeedSave() const { return _isNeedSave; }
    /// Sends the edits, if there are any.
    void save();
    /// The server has changed the current kit by itself: nothing is known of it until "openCard" has succeeded. Whoever
    /// asks for such a change saves first.
    void reload();
    /// What "addCard" takes.
    Value kitToSave() const;
    /// The cards as the server reads them, by the ids of the owned rows: "305,2|311,1".
    std::string kitCardString() const;
    int kitCardNum() const;
    bool isFullCard() const { return kitCardNum() >= _upperLimitNum; }
    int upperLimitNum() const { return _upperLimitNum; }
    int lowerLimitNum() const { return _lowerLimitNum; }
    CardSetKitDetailData kitDetailData() const;

    /// Which owned cards are offered.
    void pickCardSet(const CardFilter& filter);
    const CardFilter& pickFilter() const { return _pickFilter; }
    /// The cards that pass, by id. One that the kit can take no more of is not `enabled`.
    const Ref<Collection>& pickCardCollection() const { return _pickCardCollection; }
    /// The record in which a card is offered; null when the player does not own it.
    Ref<CardItemData> getPickItemDataByID(int id) const;
    /// The player has seen this card: it is no longer marked as new.
    void seeCard(const Ref<CardItemData>& card);
    /// The same for all cards, of which the server is told.
    void seeAllCards();

    /// For editors of other decks than the player's own: the list shows these, none while they are not known yet, and
    /// nothing can be edited until "changeKit" has loaded one.
    void editKits(const std::vector<Ref<CardSetKitInfoData>>& kits);
    /// The same for the guild's war decks. The rules count all of them together, which hold these cards: `num` copies
    /// each.
    void editCorpsKits(const std::vector<Ref<CardSetKitInfoData>>& kits, const std::vector<Ref<CardItemData>>& cards,
                       int size);

    /// Goes one edit "backward" or "forward". No control leads here yet.
    void operateCard(const std::string& direction);
    CardOperateButtonData opereteButtonState() const;

private:
    void onCurrentKit(const Ref<struct CardSetKitReply>& reply);
    void onKitList(const Value& reply);
    void onKitCreated(const Ref<struct CardSetKitReply>& reply);
    void onSaved(const Value& reply, const Value& sent);
    void onKitChanged(const Ref<struct CardSetKitReply>& reply);
    void onKitDeleted(const Ref<struct CardSetKitReply>& reply, const Value& sent);
    void onKitFilled(const Ref<struct CardSetKitReply>& reply);
    void onCardUpdated(const Ref<CardItemData>& card);

    void onFailed(RequestEnd& end);
    /// Sends once more what was never answered, now that the line is back.
    void saveAgain();

    void updateLimits();
    void setKits(const std::vector<Ref<CardSetKitInfoData>>& kits);
    /// The server tells the current kit. Edits that were made while the player waited for it are kept.
    void receiveKit(const Ref<CardSetKitData>& kit);
    /// Without a kit nothing can be edited.
    void setCurrentKit(const Ref<CardSetKitData>& kit);
    /// The same, and tells the editors.
    void loadKit(const Ref<CardSetKitData>& kit);
    Ref<CardItemData> createKitCard(int id, int copies) const;
    void changeCopies(const Ref<CardItemData>& card, CardOperateRecordData::Type change);
    void updateEnabled();
    void updatePickList();

    std::map<int, Ref<CardItemData>> _allCard;
    Ref<CardSetKitData> _currentKit;
    Ref<CardSetKitInfoData> _selectedKit;
    const Ref<Collection> _kitCardCollection = make<Collection>();
    const Ref<Collection> _allKitCollection = make<Collection>();
    const Ref<Collection> _pickCardCollection = make<Collection>();
    CardFilter _pickFilter;
    /// Owned cards have come or gone since the list was made.
    bool _isPickListOld = true;
    int _upperLimitNum = 8;
    int _lowerLimitNum = 8;
    bool _isNeedSave = false;
    /// A request without an answer may have changed which kit fights.
    bool _isChoiceUnsure = false;
    struct OpenSave {
        Value kit;
        bool isRepeated = false;
    };
    /// The latest save of each kit that the server has not answered.
    std::map<int, OpenSave> _openSaves;
    /// The cards of all war decks together, where those are edited.
    Ref<Collection> _corpsKitCollection;
    std::vector<CardOperateRecordData> _allBackOperateRecordCard;
    std::vector<CardOperateRecordData> _allForOperateRecordCard;
};

}
