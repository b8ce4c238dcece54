#pragma once

#include "modules/map/world/MapImageLoader.h"
#include "ui/controls/CustomButton.h"
#include "ui/windows/FullWindow.h"

namespace game {

/// The world, a page at a time. The chapter under the finger lights up, and opens when the finger is lifted there.
///
/// Events: "OpenMap" with a chapter's id; "Close".
class WorldMapWin : public FullWindow {
public:
    using Pages = std::vector<std::vector<Ref<WorldMapData>>>;

    /// Shows the page that `FeatureLinks` names.
    void setData(const Pages& pages);
    /// The page in hand has changed while something lay over it.
    void update();

protected:
    void initialize() override;
    void draw() override;
    void onRemovedFromStage() override;

private:
    void showPage();
    void showPageButton(CustomButton& button, int page, bool isThere) const;
    void showSkyCity();
    void turnPage(int step);

    void onTouch(TouchEvent& event);
    MapImageLoader* chapterAt(const Touch& touch) const;
    void light(MapImageLoader* chapter);

    Pages _pages;
    int _shownPage = -1;
    Ref<Image> _map;
    /// The chapters of the page, on the map's own coordinates.
    Ref<Container> _nodes;
    Ref<CustomButton> _btnNext, _btnPrevious, _btnSkyCity;
    /// Moves the sky city, which hangs in the air.
    Ref<Tween> _floating;
    WeakRef<MapImageLoader> _lit;
};

}
