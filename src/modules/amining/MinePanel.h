#pragma once

#include "modules/amining/MineListInfoData.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// What mining costs and yields, with a button for each of the two ways. It is hidden until that is known.
///
/// Events: "mineEvent", "tenMineEvent".
class MinePanel : public Panel {
public:
    MinePanel();
    void setData(const Ref<MineListInfoData>& prices);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<AddImageLabel> addLine(double y, double width, int size = 20);
    Ref<AddImageLabel> addOffer(double y, const char* label, const char* event);

    Ref<MineListInfoData> _prices;
    Ref<AddImageLabel> _lblAdd;
    Ref<AddImageLabel> _lblOne;
    Ref<AddImageLabel> _lblTen;
};

}
