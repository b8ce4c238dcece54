/*
 * Ties each request event from the views to the model service that handles it;
 * "buyMaterialsRequest" ends up at "buyStone".
 */
#include "modules/smithy/SmithyController.h"

namespace game {

void SmithyController::initialize() {
    forward("openStrengthenRequest", "openStrengthen");
    forward("strengthenEquipRequest", "strengthenEquip");
    forward("openCompositeRequest", "openComposite");
    forward("compositeEquipRequest", "compositeEquip");
    forward("getStoneListRequest", "getStoneList");
    forward("buyMaterialsRequest", "buyStone");
}

}
