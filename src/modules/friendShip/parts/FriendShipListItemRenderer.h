#pragma once

#include "modules/friendShip/FriendShipRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A player, and what can be done with them in the kind of list that the row stands in.
///
/// Events: "friendShipDelFriendRequest" and "friendShipAddRequest" with {user_id}, which bubble;
/// "friendShipProcComfirm" and "friendShipProcRefuse" with {user_id, proc_flag}.
class FriendShipListItemRenderer : public BaseListItemRenderer {
public:
    enum class Style { FriendList, FriendApply, FriendInvite };
    static constexpr double WIDTH = 915;
    static constexpr double NAME_COLUMN = 140;
    static constexpr double CLASS_COLUMN = 370;
    static constexpr double LEVEL_COLUMN = 460;
    static constexpr double STATE_COLUMN = 565;

    explicit FriendShipListItemRenderer(Style style);

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> addLabel(double x);
    /// In the first or second place from the right.
    Ref<CustomButton> addButton(const char* style, const char* labelKey, int place, Callback<> onTap);
    void addFriendButtons();
    void addApplicantButtons();
    Ref<FriendShipFriendVO> player() const { return data().as<FriendShipFriendVO>(); }
    void askToRemove();
    void talk();
    void answer(const char* event, int flag);

    const Style _style;
    Ref<Image> _head;
    Ref<Image> _class;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblLevel;
    /// The rating of friends; of others, whether they are online.
    Ref<CustomLabel> _lblState;
    Ref<CustomButton> _btnTrain;
    Ref<CustomButton> _btnMessage;
    Ref<CustomButton> _btnAdd;
};

}
