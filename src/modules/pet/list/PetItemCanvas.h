#pragma once

#include "modules/pet/PetRecords.h"
#include "modules/role/parts/RoleItemCanvas.h"

namespace game {

/// The pages of pets beside the tabs. The player chooses one of them, or drags them to where a tab wants them.
///
/// Events, which bubble: "getSelectedItem" with the chosen `PetInfoData`, also when the same place has news.
class PetItemCanvas : public RoleItemCanvas {
public:
    static constexpr const char* DRAG_FORMAT = "Pet";

    bool isDarg() const { return _isDarg; }
    /// While pets are dragged none is chosen; afterwards it is the one at this index.
    void setDarg(bool isDarg, int selectedIndex);
    /// Chooses this one unless another one is chosen already.
    void setSelectedIndex(int index) override;

protected:
    void initialize() override;
    Ref<ListCell> listItemRendererFactory() override;
    void onChangeItem() override;
    void onDoubleTap(const Value&) override {}

private:
    void addPageButtons();
    void showPage();

    Ref<CustomLabel> _lblPage;
    bool _isDarg = false;
};

}
