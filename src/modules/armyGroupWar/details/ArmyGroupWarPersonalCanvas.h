#pragma once

#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "modules/cardSchool/parts/CardSchoolCheckPopup.h"
#include "ui/cards/BaseCardItemRenderer.h"

namespace game {

/// The cards that are left of a war deck.
class ArmyGroupWarCheckCardPopup : public CardSchoolCheckPopup {
public:
    ArmyGroupWarCheckCardPopup();

protected:
    void commitData() override;
    Ref<ListCell> serCardSchoolRendererFactory() const override;
};

/// The player in the war: the attempts left, what he has earned, and his two decks.
class ArmyGroupWarPersonalCanvas : public Control {
public:
    void setData(const Ref<FamilyBattleUserInfoVO>& user);
    /// The main deck, with the news that the backup deck could not fill it.
    void showUnableToAddCard();
    void cleanPopup() { _checkPopup->removeFromParent(); }

protected:
    void initialize() override;

private:
    struct Deck {
        Ref<BaseCardItemRenderer> face;
        Ref<FamilyCardListInfoVO> cards;
    };
    void addDeck(Deck& deck, const char* captionKey, double x);
    void check(const Deck& deck, const std::string& notice = {});

    Ref<CustomLabel> _lblAttempts;
    Ref<CustomLabel> _lblValor;
    Ref<CustomLabel> _lblHealth;
    Deck _main;
    Deck _backup;
    const Ref<ArmyGroupWarCheckCardPopup> _checkPopup = make<ArmyGroupWarCheckCardPopup>();
};

}
