#pragma once

#include "modules/corps/CorpsPage.h"
#include "modules/corps/depot/CorpsDepotPopups.h"
#include "ui/windows/Panel.h"

namespace game {

/// What the guild holds in common. Whoever may hand it out chooses a member and makes up a parcel of five kinds.
///
/// Events, bubbling: "getGiveDataRequest"; "giveItemPlayerRequest" with {to_userid, reward_str}.
class CorpsDepotWin : public CorpsPage {
public:
    void setData(const Ref<CorpsDepotReply>& data);

protected:
    void initialize() override;

private:
    using Entry = Ref<CorpsDepotData>;

    void addMembers();
    void addDepot();
    void addParcel();
    void listenToModel();

    bool canGive() const { return _data->have == 1; }
    /// Undoes all that was moved.
    void layOut();
    void chooseMember();

    void showTip(const Entry& entry, const char* operateKey);
    void askHowMany(const Entry& entry);
    /// Out of the depot into the parcel, or back.
    void move(const Entry& entry, std::int32_t count);
    void updateConfirm();
    void confirm();
    /// While the server has the parcel nothing in it can change.
    void setGiving(bool isGiving);

    Ref<CorpsDepotReply> _data;
    Ref<CorpsMemberVO> _target;
    const Ref<Collection> _cells = make<Collection>();
    const Ref<Collection> _parcel = make<Collection>();

    const Ref<List> _lstMembers = make<List>();
    Ref<Panel> _depot;
    const Ref<List> _lstCells = make<List>();
    Ref<CustomLabel> _lblCount;
    Ref<CustomButton> _btnRecords;
    Ref<Control> _give;
    Ref<CustomLabel> _lblTarget;
    Ref<CustomLabel> _lblHint;
    const Ref<List> _lstParcel = make<List>();
    Ref<CustomButton> _btnConfirm;

    const Ref<CorpsDepotGiveWin> _giveWin = make<CorpsDepotGiveWin>();
    /// What it asks about.
    Entry _asked;
    const Ref<CorpsDepotDescPopup> _records = make<CorpsDepotDescPopup>();
};

}
