#pragma once

#include "engine/lists/List.h"
#include "modules/corps/CorpsPage.h"
#include "modules/corps/rank/CorpsCreatePopup.h"
#include "modules/corps/rank/CorpsUpdataDesc.h"

namespace game {

/// All guilds, ten to a page. Whoever is in none joins or founds one here.
///
/// Events, bubbling: "applyFamilyRequest" and "cancelApplyRequest" with {family_id}, and those of the pop-ups in which
/// a guild is founded.
class CorpsRankView : public CorpsPage {
public:
    void setData(const Ref<CorpsRankReply>& data);
    /// The guild with this name is founded, and needs a declaration and an emblem.
    void onOpenCorpsUpdataDesc(const std::string& name);

    /// The new-player guide points at it.
    CustomButton* btnCreateCorps() const { return _btnCreateCorps.get(); }
    CustomButton* btnJoinCrops() const { return _btnJoinCrops.get(); }

protected:
    void initialize() override;

private:
    void addFooter();
    int pageCount() const;
    void turnTo(int page);
    void showPage();
    void showSelected();
    void apply();
    void setApplied(std::int32_t familyId, bool isApplied);
    void openCreatePopup();

    Ref<CorpsRankReply> _data;
    int _page = 1;
    const Ref<Collection> _families = make<Collection>();
    const Ref<List> _lstFamilies = make<List>();
    Ref<CustomButton> _btnCreateCorps;
    Ref<CustomButton> _btnJoinCrops;
    Ref<CustomButton> _btnPrevious;
    Ref<CustomButton> _btnNext;
    Ref<CustomLabel> _lblPage;
    const Ref<CorpsCreatePopup> _createPopup = make<CorpsCreatePopup>();
    const Ref<CorpsUpdataDesc> _updataDesc = make<CorpsUpdataDesc>();
};

}
