#pragma once

#include "ui/lists/PageButton.h"

namespace game {

/// Stands below a list with pages side by side: a button for the page before, "3 / 10", a button for the next one.
class PageRow : public Control {
public:
    explicit PageRow(Ref<List> list) : _list(std::move(list)) { setSize(220, 50); }

protected:
    void initialize() override;

private:
    Ref<PageButton> putArrow(PageButton::Direction direction, double x);
    void showPage();

    const Ref<List> _list;
    Ref<CustomLabel> _lblPage;
};

}
