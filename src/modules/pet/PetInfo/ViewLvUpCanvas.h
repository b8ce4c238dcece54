#pragma once

#include "engine/lists/List.h"
#include "ui/windows/Popup.h"

namespace game {

/// What higher levels bring a pet. Its owner shows and hides it.
class ViewLvUpCanvas : public Popup {
public:
    ViewLvUpCanvas() : Popup(POPUP_THREE) {}
    void setData(const Value& rows);

protected:
    void initialize() override;
    void onClose() override { setVisible(false); }

private:
    const Ref<List> _list = make<List>();
};

}
