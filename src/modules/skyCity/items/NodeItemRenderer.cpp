/*
 * Shows a force in the selection list by reusing the map's item renderer. The stars and the name
 * of the base are hidden, and a plate with the mastery is added at the bottom, from 120 to the
 * cell's full height of 150.
 */
#include "modules/skyCity/items/NodeItemRenderer.h"

#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void NodeItemRenderer::initialize() {
    MapItemRenderer::initialize();
    for (DisplayObject* const unused : std::initializer_list<DisplayObject*>{_stars.get(), _name.get()})
        unused->setVisible(false);
    _plate = put(*this, make<Panel>(Panel::PANEL_TWO), {0, 120, WIDTH, 30});
    _mastery = put(*_plate, make<CustomLabel>(CustomLabel::FONT18), 0, 0);
    // Needed for the coloured text that commitData() sets at full mastery.
    _mastery->setMarkup(true);
}

void NodeItemRenderer::commitData() {
    const auto force = data().as<ArmyInfoData>();
    // A cell without a force is hidden, and its old content stays untouched.
    setVisible(force != nullptr);
    if (!force)
        return;
    const bool isOpen = force->open != 0;
    setEnabled(isOpen);
    // The light marks forces that are open but not yet beaten; a closed one shows the lock
    // instead.
    _runningLight->setVisible(isOpen && force->is_beat == 0);
    showPicture(*_node, getTexture("sky/level" + std::to_string(force->num_id), "modulesUI3"));
    centerIn(*_node, {0, 0, WIDTH, WIDTH});
    showInMiddle(*_number, "node-lock");
    _number->setVisible(!isOpen);

    constexpr int full = 100;
    const std::string mastery = text("skyCity_hasSkilled", force->force_exp);
    _plate->setVisible(isOpen);
    // At 100 the text is wrapped in a green format; at 99 it stays plain.
    _mastery->setText(force->force_exp == full ? HtmlTranslator::toFormat(mastery, 0x42FF00) : mastery);
    fitIn(*_mastery, {4, 0, WIDTH - 8, 30});
}

}
