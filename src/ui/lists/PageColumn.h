#pragma once

#include "ui/lists/PageButton.h"

namespace game {

/// Stands beside a list with pages below each other: a button for the page before, which page it is, a button for the
/// next one. A held button goes on turning, and the number of the page lies large over the list.
class PageColumn : public Control {
public:
    /// "1 / 4" or "# 1".
    enum class Caption { PageOfAll, Page };

    explicit PageColumn(Ref<List> list, Caption caption = Caption::PageOfAll);

protected:
    void initialize() override;

private:
    void showPage();

    const Ref<List> _list;
    const Caption _caption;
    Ref<CustomLabel> _lblPage;
};

}
