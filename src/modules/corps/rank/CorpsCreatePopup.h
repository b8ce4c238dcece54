#pragma once

#include "modules/corps/CorpsRecords.h"
#include "ui/controls/PromptInput.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks for the name of a new guild, and tells what it costs.
///
/// Event: "createCorpsRequest" with {family_name}; it bubbles.
class CorpsCreatePopup : public Popup {
public:
    CorpsCreatePopup();
    void setData(const Ref<CorpsPriceVO>& price);

protected:
    void initialize() override;
    void draw() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    void create();

    Ref<CorpsPriceVO> _price;
    Ref<AddImageLabel> _lblPrice;
    Ref<PromptInput> _txtName;
    Ref<CustomButton> _btnOk;
};

}
