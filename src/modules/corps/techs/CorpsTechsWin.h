#pragma once

#include "engine/lists/List.h"
#include "modules/corps/CorpsPage.h"
#include "modules/corps/techs/CorpsTechsDonatePopup.h"
#include "modules/corps/techs/CorpsTechsItem.h"
#include "modules/corps/techs/CorpsTechsPopup.h"
#include "ui/guild/CorpsBadgeItem.h"

namespace game {

/// What the guild has learned, and a way to help it to the next level.
class CorpsTechsWin : public CorpsPage {
public:
    void setData(const Ref<CorpsTechsReply>& data);

protected:
    void initialize() override;

private:
    void addFamilyCard();
    void addTechs();
    void showFamily();
    void showTech();

    Ref<CorpsTechsReply> _data;
    /// The tech that was chosen last, in the order of the list.
    int _index = 0;
    const Ref<CorpsBadgeItem> _badge = make<CorpsBadgeItem>();
    Ref<CustomLabel> _lblName;
    std::array<Ref<CustomLabel>, 4> _lines;
    const Ref<List> _lstTechs = make<List>();
    const Ref<CorpsTechsItem> _item = make<CorpsTechsItem>();
    const Ref<CorpsTechsPopup> _preview = make<CorpsTechsPopup>();
    const Ref<CorpsTechsDonatePopup> _donatePopup = make<CorpsTechsDonatePopup>();
};

}
