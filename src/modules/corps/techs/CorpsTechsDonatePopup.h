#pragma once

#include "engine/lists/List.h"
#include "modules/corps/CorpsModel.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// One donation: what it costs and what it counts. Event: "donateRequest" with its type.
class CorpsTechsDonateItem : public BaseListItemRenderer {
public:
    CorpsTechsDonateItem();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _picture;
    Ref<CustomLabel> _lblGive;
    Ref<AddImageLabel> _lblCost;
    Ref<CustomButton> _btnDonate;
};

/// Lets the player choose what to donate to a tech. It stays open until the server has taken it.
///
/// Event: "familyDevoteTechRequest" with {tid, type}; it bubbles.
class CorpsTechsDonatePopup : public Popup {
public:
    CorpsTechsDonatePopup() { setSize(720, 350); }
    void settle(CorpsModel& model);
    void setData(const std::vector<Ref<CorpsSpendVO>>& donations, std::int32_t tech);

protected:
    void initialize() override;
    void draw() override;

private:
    std::int32_t _tech = 0;
    Ref<Image> _imgTitle;
    const Ref<List> _list = make<List>();
};

}
