#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"
#include "ui/controls/CustomLabel.h"

namespace game {

struct ScrollTipData : Record {
    /// Also names the hint's picture.
    std::string name;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(ScrollTipData, (Record), (name, desc))

/// One hint: a picture, what to do, and the invitation to tap.
class ScrollTipContains : public Control {
public:
    ScrollTipContains();

    const Ref<ScrollTipData>& data() const { return _data; }
    void setData(Ref<ScrollTipData> data);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<ScrollTipData> _data;
    Ref<Image> _icon;
    Ref<CustomLabel> _text;
    Ref<CustomLabel> _invitation;
};

}
