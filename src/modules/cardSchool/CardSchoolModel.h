#pragma once

#include "engine/lists/Collection.h"
#include "server/ServerModel.h"

namespace game {

/// What the academy teaches, in the server's own records:
///
/// - a series {type_id, type_rate}: the rate tells how many percent of its cards the player owns;
/// - a guide {type_id, core_list, alter_list, skill_list}: a ready-made deck;
/// - a card {cid, ser_num, my_num}: how many copies a series or guide calls for, and how many the player owns.
///
/// `DataManager::tables.cardSchoolMap` has the names and texts by `type_id`.
///
/// Services: "GET_CARD_COLLEGE" loads the academy. All others take {ser_id}: "GET_SER_LIST", "PUT_CARD_IN",
/// "GET_COLLEGE_AWARD_INFO", "GET_COLLEGE_AWARD", "NEW_CARD_SET_UP" with a guide, and "BUILD_SET_AND_PUT", which takes
/// the new deck's {set_name} too.
///
/// Events: "getCardCollegeResult", "getSerListResult" and "getCollegeAwardInfoResult" when their data are there;
/// "putCardInSuccessResult", or "putCardInResult" with the server's reason; "newCardSetUpResult" when a guide has
/// become a deck.
class CardSchoolModel : public ServerModel {
public:
    void initialize() override;

    const Ref<Collection>& normalCardCollegeCollection() const { return _normalCardCollegeCollection; }
    const Ref<Collection>& highCardCollegeCollection() const { return _highCardCollegeCollection; }
    const Ref<Collection>& actionCardCollegeCollection() const { return _actionCardCollegeCollection; }

    /// The series that was loaded last: {type_id, type_rate, ser_num, my_num}, the numbers counting all of its cards.
    /// Absent before the first.
    const Value& series() const { return _series; }
    const Ref<Collection>& serCardCollection() const { return _serCardCollection; }

    /// A reward for owning this much of the series. It is collected once.
    struct Gifts {
        std::int32_t rate;
        bool isCollected = false;
        /// `BaseAwardData`.
        const Ref<Collection> awards = make<Collection>();
    };
    /// For three quarters of the series, and for all of it. There are no awards before they have come.
    const std::array<Gifts, 2>& gifts() const { return _gifts; }

private:
    void onAcademy(const Value& reply);
    void onSeries(const Value& reply);
    void onPutIn(const Value& reply);
    void onGifts(const Value& reply, const Value& sent);
    void onGiftsCollected(const Value& reply);
    void onDeckNamed(const Value& reply);
    void onDeckFormed(const Value& reply);

    const Ref<Collection> _normalCardCollegeCollection = make<Collection>();
    const Ref<Collection> _highCardCollegeCollection = make<Collection>();
    const Ref<Collection> _actionCardCollegeCollection = make<Collection>();
    const Ref<Collection> _serCardCollection = make<Collection>();
    Value _series;
    std::array<Gifts, 2> _gifts{{{.rate = 75}, {.rate = 100}}};
};

}
