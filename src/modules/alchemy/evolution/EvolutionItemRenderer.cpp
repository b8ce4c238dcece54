/*
 * Adds a centred title line to the inherited card box, moving the card canvas below it and hiding
 * the material label.
 */
#include "modules/alchemy/evolution/EvolutionItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void EvolutionItemRenderer::initialize() {
    EvolutionMaterialItemRenderer::initialize();
    _canvas->setY(titleHeight);
    _lblMaterial->setVisible(false);
    const auto title = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 0);
    title->setText(_title);
    centerAcross(*title, width());
}

}
