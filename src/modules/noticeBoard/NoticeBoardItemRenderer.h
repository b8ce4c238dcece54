#pragma once

#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// The title of a notice, with a mark on a new one.
class NoticeBoardItemRenderer : public BaseListItemRenderer {
public:
    NoticeBoardItemRenderer() { setSize(350, 50); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override { _skin->setSelected(isSelected()); }

private:
    Ref<CustomButton> _skin;
    Ref<CustomLabel> _title;
    Ref<Image> _newMark;
};

}
