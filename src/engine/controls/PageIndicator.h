#pragma once

#include "engine/controls/Control.h"
#include "engine/display/Image.h"

namespace engine {

/// A row of symbols, one for each page, that marks the current page. A tap goes to the page of the nearest symbol.
///
/// Events: "change" whenever the page has changed, by tap or by code.
class PageIndicator : public Control {
public:
    PageIndicator();

    int pageCount() const { return _pageCount; }
    void setPageCount(int count);
    int selectedIndex() const { return _selectedIndex; }
    void setSelectedIndex(int index);
    void setSymbols(Ref<Texture> normal, Ref<Texture> selected);
    void setGap(double gap);
    void setPadding(const Padding& padding);

protected:
    void draw() override;
    void onRemovedFromStage() override;

private:
    void onTouch(TouchEvent& event);
    int indexAt(double x) const;

    Ref<Texture> _normal;
    Ref<Texture> _selected;
    Padding _padding;
    double _gap = 0;
    int _pageCount = 1;
    int _selectedIndex = 0;
    std::optional<int> _touchId;
};

}
