/*
 * Declares the guild window, which keeps the last accepted reply and draws its panels from it. The
 * controls fall into two groups: those made with the object, which exist before initialize, and
 * the labels and buttons that initialize creates and that are null until then. setData therefore
 * needs an initialized window. The pop-ups are made once and reused, so their listeners on the
 * model stay in place between openings.
 */
#pragma once

#include "engine/lists/List.h"
#include "engine/lists/ScrollText.h"
#include "modules/corps/CorpsPage.h"
#include "modules/corps/badge/CorpsBadgeSetPopup.h"
#include "modules/corps/members/CorpsApplyPopup.h"
#include "modules/corps/members/CorpsCheckCanvasItem.h"
#include "modules/corps/members/CorpsInvitePopup.h"
#include "modules/corps/members/CorpsRoleInfoCanvas.h"
#include "modules/corps/members/CorpsUpdataInnerDescPopup.h"
#include "ui/controls/CustomFlag.h"

namespace game {

/// The player's guild, his own standing in it, and all members.
///
/// Events, bubbling: "getOutFamilyRequest", "upFamilyPlaceRequest", "openHuiListRequest", "getApplyListRequest", and
/// those of the member menu and the pop-ups.
class CorpsUserWin : public CorpsPage {
public:
    // Takes a whole reply and redraws everything; an incomplete one is ignored.
    void setData(const Ref<CorpsUserReply>& data);

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    void addFamilyPanel();
    void addPlayerPanel();
    void addMemberPanel();
    void listenToModel();
    Ref<CustomButton> addButton(Container& panel, const char* style, const char* labelKey, const Rectangle& place,
                                Callback<> onTap);

    // These three read _data and must not run before setData has stored it.
    void showFamily();
    void showPlayer();
    void showButtons();

    void onListTouched(const Touch& touch);
    // y is the height of the tap in the window's own coordinates.
    void openMenu(const Ref<CorpsMemberVO>& member, double y);
    // Also clears the list's selection, so it is called even when the menu is already hidden.
    void closeMenu();

    void openApplicants();
    void openForge();
    void editNotices();
    void leave();

    // Null until the first complete reply.
    Ref<CorpsUserReply> _data;

    const Ref<CorpsBadgeItem> _badge = make<CorpsBadgeItem>();
    // Values without their captions, in the order in which showFamily fills them.
    std::array<Ref<CustomLabel>, 4> _familyLines;
    const Ref<ScrollText> _txtBulletin = make<ScrollText>();

    Ref<CustomLabel> _lblPlayer;
    std::array<Ref<CustomLabel>, 4> _playerLines;
    Ref<CustomButton> _btnLeave;
    Ref<CustomButton> _btnPromote;
    Ref<CustomButton> _btnNotices;
    Ref<CustomButton> _btnBadge;

    const Ref<List> _lstMembers = make<List>();
    Ref<CustomButton> _btnApplicants;
    Ref<CustomButton> _btnInvite;
    Ref<CustomFlag> _applicantsFlag;
    // One menu serves all rows; openMenu gives it the member before showing it.
    const Ref<CorpsCheckCanvasItem> _menu = make<CorpsCheckCanvasItem>();

    const Ref<CorpsUpdataInnerDescPopup> _noticesPopup = make<CorpsUpdataInnerDescPopup>();
    const Ref<CorpsInvitePopup> _invitePopup = make<CorpsInvitePopup>();
    const Ref<CorpsRoleInfoCanvasPopup> _rolePopup = make<CorpsRoleInfoCanvasPopup>();
    const Ref<CorpsBadgeSetPopup> _badgePopup = make<CorpsBadgeSetPopup>();
    const Ref<CorpsApplyPopup> _applyPopup = make<CorpsApplyPopup>();
};

}
