#pragma once

#include "engine/lists/List.h"
#include "modules/shop/tearPackage/reveal/TearPackageOutputCanvas.h"
#include "modules/shop/tearPackage/reveal/TearTenPackagesCanvas.h"

namespace game {

/// Packs for sale, and in their place what was in those that the player has bought.
///
/// Events, which bubble: those of the packs' cells, and those of both panels.
class PackagesCanvas : public Control {
public:
    /// The list's place; the panels lie over the whole canvas.
    PackagesCanvas(const Rectangle& list, const TearCanvas::Style& style);

    List* listPackage() const { return _listPackage.get(); }
    TearPackageOutputCanvas* tearPackageOutputCanvas() const { return _tearPackageOutputCanvas.get(); }
    TearTenPackagesCanvas* tearTenPackagesCanvas() const { return _tearTenPackagesCanvas.get(); }
    /// Something that is only seen together with the packs.
    void addCompanion(Ref<DisplayObject> companion) { _companions.push_back(std::move(companion)); }

    /// Goes back to the packs. A reveal under way is over.
    void showPackages();
    /// Tears the pack that was bought last. The cards are `CardData`.
    void showTorn(const Value& cards);
    /// Tears ten packs. Their cards come into the panel's list one by one.
    void showTenTorn();
    void setBuyButtonEnable(bool enable);

protected:
    void initialize() override;

private:
    void showOnly(const DisplayObject* part);

    const Rectangle _listArea;
    const Ref<List> _listPackage = make<List>();
    const Ref<TearPackageOutputCanvas> _tearPackageOutputCanvas;
    const Ref<TearTenPackagesCanvas> _tearTenPackagesCanvas;
    std::vector<Ref<DisplayObject>> _companions;
};

}
