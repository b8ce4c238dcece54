#pragma once

#include "modules/corps/CorpsModel.h"
#include "ui/controls/PromptInput.h"
#include "ui/windows/Popup.h"

namespace game {

/// Edits what a guild says: the declaration to all players and the bulletin to its members. It stays open until the
/// server has taken both.
///
/// Event: "updateDescInnerRequest" with {desc, inner_desc}; it bubbles.
class CorpsUpdataInnerDescPopup : public Popup {
public:
    CorpsUpdataInnerDescPopup();
    void settle(CorpsModel& model);
    void setData(const Ref<CorpsFamilyVO>& family);

protected:
    void initialize() override;

private:
    Ref<PromptInput> addInput(const char* captionKey, const char* promptKey, double y);
    void send();

    Ref<CorpsFamilyVO> _family;
    Ref<PromptInput> _txtDesc;
    Ref<PromptInput> _txtInnerDesc;
};

}
