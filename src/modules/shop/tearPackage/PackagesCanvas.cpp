/*
 * Three parts share one place here: the list of packs and the two panels that play a tear.
 * Switches between them go through `showOnly`, which leaves one part visible and lets the
 * companions follow the list. Whatever is about to give up the place has its effect reset first,
 * so a reveal doesn't run on unseen.
 */
#include "modules/shop/tearPackage/PackagesCanvas.h"

#include "engine/lists/TiledLayout.h"
#include "modules/shop/tearPackage/TearPackageItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

PackagesCanvas::PackagesCanvas(const Rectangle& list, const TearCanvas::Style& style)
    : _listArea(list), _tearPackageOutputCanvas(make<TearPackageOutputCanvas>(style)),
      _tearTenPackagesCanvas(make<TearTenPackagesCanvas>(style)) {}

void PackagesCanvas::initialize() {
    _listPackage->setLayout(make<TiledRowsLayout>(10, Align::Center));
    _listPackage->setSelectable(false);
    _listPackage->setCellFactory([] { return make<TearPackageItemRenderer>(); });
    put(*this, _listPackage, _listArea);
    // The panels are put in after the list, so they lie above it, centered across the canvas at
    // its top edge.
    for (const Ref<TearCanvas>& panel :
         std::initializer_list<Ref<TearCanvas>>{_tearPackageOutputCanvas, _tearTenPackagesCanvas})
        put(*this, panel, centered(width(), panel->width()), 0);
    showPackages();
}

void PackagesCanvas::showOnly(const DisplayObject* part) {
    for (DisplayObject* const one : std::initializer_list<DisplayObject*>{
             _listPackage.get(), _tearPackageOutputCanvas.get(), _tearTenPackagesCanvas.get()})
        one->setVisible(one == part);
    // The companions read the list's visibility, so this has to come after the loop that sets it.
    for (const Ref<DisplayObject>& companion : _companions)
        companion->setVisible(_listPackage->isVisible());
}

void PackagesCanvas::showPackages() {
    _tearPackageOutputCanvas->resetEffect();
    _tearTenPackagesCanvas->resetEffect();
    _listPackage->scrollToPosition(0, 0);
    showOnly(_listPackage.get());
}

void PackagesCanvas::showTorn(const Value& cards) {
    _tearTenPackagesCanvas->resetEffect();
    showOnly(_tearPackageOutputCanvas.get());
    _tearPackageOutputCanvas->showTearEffect(cards);
}

void PackagesCanvas::showTenTorn() {
    _tearPackageOutputCanvas->resetEffect();
    showOnly(_tearTenPackagesCanvas.get());
    _tearTenPackagesCanvas->showPackageEffect();
}

// Both panels are switched, so callers needn't know which one is showing.
void PackagesCanvas::setBuyButtonEnable(bool enable) {
    _tearPackageOutputCanvas->setBuyButtonEnable(enable);
    _tearTenPackagesCanvas->setBuyButtonEnable(enable);
}

}
