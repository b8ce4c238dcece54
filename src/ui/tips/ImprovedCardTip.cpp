/*
 * Puts up a card's tip between two layers of rays, with an optional title effect, and clears the
 * rays away when the tip closes. The order of the calls makes the layers.
 */
#include "ui/tips/ImprovedCardTip.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/effects/EffectManager.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr double titleOffset = -250;

Ref<Image> addRays(const char* name, bool isModal) {
    const auto rays = make<Image>(getTexture(name, "effect"));
    rays->setTouchable(false);
    CustomPopUpManager::addPopUp(rays, nullptr, isModal);
    return rays;
}

}

void ImprovedCardTip::show(int cardId, const std::string& title, const Callback<>& onClosed) {
    // CardTip::show would only change the card in an open tip, which was put up before these rays.
    CardTip::close();
    const Ref<Image> back = addRays("evolution-effect2", true);
    CardTip::show(DataManager::getCardByID(cardId));
    // Those in front let touches through, so that the tip can be read and closed.
    const Ref<Image> front = addRays("evolution-effect1", false);
    if (!title.empty())
        EffectManager::showSuccessEffect(title, 0, titleOffset);
    // The manager is null until a tip has been shown, so this must follow CardTip::show.
    CardTip::popUpContentManager()->addEventListener("close", back.get(), [rays = back.get(), front, onClosed] {
        // Taking the rays off may drop their last reference, and they own this listener. This one
        // keeps them until the callback has run.
        const Ref<Image> keepAlive(rays);
        front->removeFromParent();
        rays->removeFromParent();
        onClosed();
    });
}

}
