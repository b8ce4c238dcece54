#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// Shows the number of a page, large enough to be read while the pages fly by.
class CardSetPagePanel : public Panel {
public:
    CardSetPagePanel();

    int data() const { return _data; }
    /// 0 leaves the number as it is.
    void setData(int page);

protected:
    void initialize() override;
    void draw() override;

private:
    int _data = 0;
    Ref<CustomLabel> _lblPage;
};

}
