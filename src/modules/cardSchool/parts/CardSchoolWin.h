#pragma once

#include "engine/lists/List.h"
#include "modules/cardSchool/parts/CardSchoolCheckPopup.h"
#include "modules/cardSchool/parts/CardSchoolGiftsPopup.h"
#include "modules/cardSchool/parts/CardSchoolPopup.h"
#include "modules/cardSet/parts/CardSetCreateKitPopup.h"

namespace game {

class CardSchoolModel;

/// The series of one method, and the profile of the chosen one. Its cards can be checked and put into the deck, and
/// owning them is rewarded.
///
/// Events, which bubble and carry what the model's service takes: "getSerListRequest", "putCardInRequest",
/// "buildSetAndPutRequest", "getCollegeAwardInfoRequest", "getCollegeAwardRequest".
class CardSchoolWin : public Control {
public:
    explicit CardSchoolWin(CardSchoolModel& model);

    /// Begins with the first of these series, whose id is `first`.
    void showCollege(const Ref<Collection>& series, std::int32_t first);

protected:
    void initialize() override;

private:
    void createTiles();
    void createRatings(double top);
    void createTexts(double top);
    void createButtons();
    void createPopups();
    void addHeading(const char* key, double y, Ref<CustomLabel>& content);

    void request(const char* event, std::int32_t series) {
        dispatchEventWith(event, true, Value::dictionary({{"ser_id", series}}));
    }
    std::int32_t currentId() const;
    void onSeriesLoaded();
    void onCheck();
    void onPutIn();
    void onPutInRefused(const std::string& reason);
    void onNameGiven(const std::string& name);
    void onShowGifts();
    void onCollectGifts();
    /// Shows a pop-up over the window, so that it goes together with the window.
    void open(DisplayObject& popup) const;

    CardSchoolModel& _model;
    const Ref<List> _series = make<List>();
    Ref<CustomLabel> _name;
    std::array<Ref<Image>, 5> _stars;
    Ref<CustomLabel> _advantage;
    Ref<CustomLabel> _shortcoming;
    Ref<CustomLabel> _cooperate;

    const Ref<CardSchoolCheckPopup> _checkPopup = make<CardSchoolCheckPopup>();
    const Ref<CardSchoolPopup> _lackOffer = make<CardSchoolPopup>(CardSchoolPopup::Offer::PutIn);
    const Ref<CardSchoolPopup> _refusalOffer = make<CardSchoolPopup>(CardSchoolPopup::Offer::NewDeck);
    const Ref<CardSetCreateKitPopup> _namePopup = make<CardSetCreateKitPopup>();
    const Ref<CardSchoolGiftsPopup> _giftsPopup;
};

}
