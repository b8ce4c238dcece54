#pragma once

#include "engine/display/SlicedImage.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

/// A row with a name and a mark: a task whose reward can be claimed. Other lists derive their rows from it.
class TaskListItemRenderer : public BaseListItemRenderer {
public:
    TaskListItemRenderer() { setSize(280, 50); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override { _imgSelectedSkin->setVisible(isSelected()); }
    virtual void createPanel();
    virtual void createCustomLabel();
    /// Shows a name and whether the row is marked.
    void show(const std::string& name, bool isMarked);

    Ref<SlicedImage> _imgNormalSkin;
    Ref<SlicedImage> _imgSelectedSkin;
    Ref<Panel> _panelTask;
    Ref<CustomLabel> _lblTaskName;
    Ref<Image> _imgFinish;

private:
    Ref<SlicedImage> addSkin(const char* name);
};

}
