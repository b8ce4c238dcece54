#pragma once

#include "engine/controls/CheckBox.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

/// A deck with its class, its name and what is wrong with it. A star marks the one that fights.
class CardSetKitItemRenderer : public BaseListItemRenderer {
public:
    CardSetKitItemRenderer() { setSize(510, 50); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;

private:
    Ref<CustomLabel> addLabel(double x, int size, std::uint32_t color, const std::string& text = {});

    Ref<Panel> _panel;
    Ref<CheckBox> _check;
    Ref<Image> _flag;
    Ref<CustomLabel> _name;
    Ref<CustomLabel> _notMatch;
    Ref<CustomLabel> _lessCard;
    Ref<Image> _star;
};

}
