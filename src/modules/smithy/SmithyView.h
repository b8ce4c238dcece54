#pragma once

#include "modules/smithy/SmithyModel.h"
#include "modules/smithy/parts/SmithyStrengthenView.h"
#include "modules/smithy/parts/SmithyonCompositeView.h"
#include "ui/windows/Window.h"

namespace game {

/// One tab for enchanting and one for crafting.
///
/// Events: those of the tabs, which bubble up to here.
class SmithyView : public ViewOf<Window, SmithyModel> {
public:
    SmithyStrengthenView* strengthenView() const { return _strengthenView.get(); }
    SmithyonCompositeView* compositeView() const { return _compositeView.get(); }

protected:
    void initialize() override;

private:
    Ref<SmithyStrengthenView> _strengthenView;
    Ref<SmithyonCompositeView> _compositeView;
};

}
