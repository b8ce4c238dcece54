#pragma once

#include "engine/lists/List.h"
#include "modules/friendShip/parts/FindFriendPopup.h"
#include "modules/friendShip/parts/FriendShipListItemRenderer.h"
#include "ui/controls/TapPause.h"

namespace game {

/// A list of players below the names of its columns, with room for buttons at its foot. What its rows ask for bubbles
/// up from it.
class FriendShipListWin : public Control {
public:
    void listData(const Ref<Collection>& players);

protected:
    FriendShipListWin(FriendShipListItemRenderer::Style style, const char* lastColumnKey);
    void initialize() override;
    /// Makes the rows. A special list listens to them here.
    virtual Ref<FriendShipListItemRenderer> tileListItemRendererFactory();
    /// The label joins the texts of the keys. Buttons stand at the right; the first one at the edge.
    Ref<CustomButton> addButton(const char* style, std::initializer_list<const char*> labelKeys, Callback<> onTap);

    /// The rows have just moved up, so that a quick second tap would be meant for somebody else.
    bool hasJustMoved() const { return _afterMoving.isOn(); }

    const Ref<List> _lstFriend = make<List>();

private:
    const FriendShipListItemRenderer::Style _style;
    const char* const _lastColumnKey;
    double _buttonsEnd;
    TapPause _afterMoving{0.4};
};

/// Friends, and a way to find others by name.
class FriendShipFriendListWin : public FriendShipListWin {
public:
    FriendShipFriendListWin();

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    const Ref<FindFriendPopup> _findFriend = make<FindFriendPopup>();
};

/// Those who want to be friends. The guild derives its own applicants from it and replaces the handlers.
class FriendShipApplyListWin : public FriendShipListWin {
public:
    FriendShipApplyListWin();

protected:
    void initialize() override;
    Ref<FriendShipListItemRenderer> tileListItemRendererFactory() override;
    /// An applicant was accepted or refused: {user_id, proc_flag}.
    virtual void onFriendShipProcComfirm(Event& event);
    virtual void onFriendShipProcRefuse(Event& event);
    virtual void onAddFriendHandler();
    virtual void onCleanHandler();
};

/// Players whom the server suggests.
class FriendShipInviteListWin : public FriendShipListWin {
public:
    FriendShipInviteListWin();
    void changeBtnEnable(bool canAddAll, bool canRefresh);

protected:
    void initialize() override;

private:
    Ref<CustomButton> _btnAddAll;
    Ref<CustomButton> _btnRefresh;
};

}
