/*
 * Shows one price as a name, a number and the icon of its currency, or nothing when there is no
 * price.
 */
#include "modules/alchemy/awaken/CostPanel.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double nameWidth = 100;

Ref<Texture> iconOf(const std::string& type) {
    if (type == "S")
        return getTexture("silver-icon", "scene");
    if (type == "H")
        return getTexture("wakeup/ry-icon", "modulesUI3");
    // Every type other than "S" and "H" ends up here.
    return getTexture("red-diamond", "scene");
}

}

void CostPanel::initialize() {
    put(*this, _lblName, 0, 2);
    put(*this, _lblNum, nameWidth + 3, 5);
}

void CostPanel::setData(const Ref<NeedDataVO>& cost) {
    _lblName->setText(cost ? cost->name : "");
    _lblNum->setText(cost ? std::to_string(cost->num) : "");
    if (_imgIcon)
        _imgIcon->removeFromParent(true);
    // Cleared before the early return, so that an empty line keeps no pointer to the removed icon.
    _imgIcon = nullptr;
    if (!cost)
        return;
    // At most 92 wide, which leaves at least 4 on each side once centred in 100.
    shrinkToFit(*_lblName, nameWidth - 8);
    centerAcross(*_lblName, nameWidth);
    // The icon stands 6 to the right of the number, whose width has to be measured first.
    _lblNum->validate();
    _imgIcon = make<Image>(iconOf(cost->type));
    put(*this, _imgIcon, _lblNum->x() + _lblNum->width() + 6, centered(height(), _imgIcon->height()));
}

}
