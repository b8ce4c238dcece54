#include "modules/operatingActivities/arenaGift/ArenaGiftView.h"

#include "engine/lists/LinearLayout.h"
#include "modules/operatingActivities/ServeGiftPopup.h"
#include "modules/operatingActivities/arenaGift/ArenaGiftItemRenderer.h"

namespace game {

Ref<List> ArenaGiftView::createList() {
    _boxes->setLayout(make<HorizontalLayout>(50, Align::Center));
    _boxes->setSelectable(false);
    _boxes->setCellFactory([] { return make<ArenaGiftItemRenderer>(); });
    _boxes->setHeight(130);
    _boxes->addEventListener("itemTapped", this, [this](const Ref<WinsGiftData>& gift) {
        ServeGiftPopup::show(*this, gift->awards(), text("operatingActivities_arenaWinto", gift->need));
    });
    return _boxes;
}

void ArenaGiftView::showGifts(const std::vector<Ref<WinsGiftData>>& gifts) {
    // The greatest one comes first.
    _boxes->setDataProvider(make<Collection>(std::vector<Value>(gifts.rbegin(), gifts.rend())));
}

}
