#include "modules/shop/creditsExchange/CreditsExchangeController.h"

namespace game {

void CreditsExchangeController::initialize() {
    const auto update = [this] { view()->update(*model()); };
    // Until the server answers, it shows what is known.
    view()->addEventListener("addedToStage", this, update);
    forward("addedToStage", "openChange");
    view()->addEventListener("addedToStage", view(), &CreditsExchangeView::onHideSolt);
    view()->addEventListener("removedFromStage", view(), &CreditsExchangeView::removeAll);
    forward("ClickExchange", "changeCard");
    // The machine and the points are as after the draw.
    forward("Shown", "openChange");
    model()->addEventListener("OpenChangeReturn", this, update);
    model()->addEventListener("ChangeCardReturn", this, [this](int card) { view()->showDraw(*model(), card); });
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](const std::string& service) {
        if (service == "changeCard")
            view()->onHideSolt();
    });
}

}
