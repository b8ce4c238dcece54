#pragma once

#include "core/View.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// Base of the module views that fill the screen. The registry shows it and closes it on "Close".
class FullWindow : public View {
public:
    Kind kind() const override { return Kind::FullWindow; }
    CustomButton* closeButton() const { return _closeButton.get(); }
    /// Hidden or given another picture by views with a scenery of their own.
    Image* background() const { return _background.get(); }

protected:
    void initialize() override;
    /// What the close button does.
    virtual void onClose() { dispatchEventWith("Close"); }
    /// Cleared in the constructor of a view that has no close button.
    bool _hasButton = true;

private:
    Ref<Image> _background;
    Ref<CustomButton> _closeButton;
};

}
