#pragma once

#include "modules/fish/FishRecords.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// How many fish were raised today, and the silver that they brought.
class FishRecordPopup : public Popup {
public:
    FishRecordPopup() : Popup(POPUP_THREE) {}
    void setData(const Ref<FishRecordData>& record);

protected:
    void initialize() override;

private:
    Ref<AddImageLabel> _fish;
    Ref<AddImageLabel> _silver;
};

}
