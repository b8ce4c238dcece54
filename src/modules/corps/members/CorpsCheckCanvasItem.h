#pragma once

#include "modules/corps/CorpsRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/windows/Panel.h"

namespace game {

/// What can be done with another member: to look at him and ask for friendship, and for the leader to hand over the
/// guild or to expel him.
///
/// Events: "checkFamilyUserRequest", "changeLeaderRequest" and "forceOutFamilyRequest" with {member_id}, which bubble;
/// "onClickSussec" when one thing was done.
class CorpsCheckCanvasItem : public Panel {
public:
    CorpsCheckCanvasItem();
    /// The player's own `family_place`, which decides what he may do.
    void setData(std::int32_t familyPlace);
    void setCorpsCheckData(const Ref<CorpsMemberVO>& member) { _member = member; }

protected:
    void initialize() override;

private:
    Ref<CustomButton> addButton(const char* labelKey, int place, Callback<> onTap);
    void send(const char* event);
    void ask(const char* question, const char* event);
    void befriend();

    Ref<CorpsMemberVO> _member;
    bool _isLeader = false;
    Ref<CustomButton> _btnTransfer;
    Ref<CustomButton> _btnKick;
};

}
