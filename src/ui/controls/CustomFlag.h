#pragma once

#include "ui/controls/CustomLabel.h"

namespace game {

/// The red badge on a button: "!" or how many things wait there. Without a text it is not seen.
class CustomFlag : public Control {
public:
    CustomFlag();
    /// Puts a badge on something, at this place. Whoever keeps it may change, hide or remove it.
    static Ref<CustomFlag> show(Container* parent, double x = 0, double y = 0, const std::string& text = {});

    const std::string& data() const { return _data; }
    void setData(std::string text);

protected:
    void initialize() override;
    void draw() override;

private:
    std::string _data;
    Ref<Image> _image;
    Ref<CustomLabel> _label;
};

}
