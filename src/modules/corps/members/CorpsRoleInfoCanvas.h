#pragma once

#include "modules/corps/CorpsModel.h"
#include "modules/role/parts/RoleInfoCanvas.h"
#include "ui/windows/Popup.h"

namespace game {

/// The figure of another member, to look at.
class CorpsRoleInfoCanvas : public RoleInfoCanvas {
protected:
    void initialize() override;
    void commitData() override;
    void onChangeItem(List& list) override;
};

/// Shows the member whom the player has asked for.
class CorpsRoleInfoCanvasPopup : public Popup {
public:
    CorpsRoleInfoCanvasPopup() { setSize(560, 530); }
    void show(const CorpsModel& model);

protected:
    void initialize() override;

private:
    const Ref<CorpsRoleInfoCanvas> _canvas = make<CorpsRoleInfoCanvas>();
};

}
