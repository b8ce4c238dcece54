/*
 * Shows the locked cards beside the owned ones and turns drags between the two lists into events.
 * It does not change the model itself: "AddCard" and "RemoveCard" leave that to a listener, and
 * the kit list follows the model's collection. Each list accepts only the drag format of the
 * other.
 */
#include "modules/alchemy/cardProtect/CardProtectView.h"

#include "core/ModuleManager.h"
#include "engine/lists/DragDropManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/cards/PagedCardList.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageColumn.h"

namespace game {

namespace {

/// A locked card, which can always be dragged out again.
class KitCardProjectItemRenderer : public DragCardItemRenderer {
public:
    KitCardProjectItemRenderer() : DragCardItemRenderer(DragFormats::KIT_CARD) {}

protected:
    void initialize() override {
        DragCardItemRenderer::initialize();
        // The area starts at -10 with the full height, which puts the lock 10 above the middle of
        // the card.
        centerIn(*putPicture(*this, "jinhua/lock-icon", "scene"), {0, -10, width(), height()});
    }
};

}

void CardProtectView::initialize() {
    Window::initialize();
    // The back control leads out of this window instead.
    closeButton()->setVisible(false);
    createBackControl();
    createKitList();
    _cardPcikCanvas = put(*this, make<CardPcikCanvas>(Ref(model())), 491, 69);
    // Comes after the canvas has been created, since its list is the drop target. A locked card
    // dropped there is to be unlocked.
    DragDropManager::acceptDrops(
        _cardPcikCanvas->allCardList(), DragFormats::KIT_CARD,
        {this, [this](const Ref<CardItemData>& card) { dispatchEventWith("RemoveCard", card); }});
}

void CardProtectView::createBackControl() {
    const auto back = put(*this, make<Control>(), 780, 8);
    back->setSize(160, 45);
    back->setQuickHitArea(true);
    back->setName("back");
    const auto label = put(*back, make<CustomLabel>(CustomLabel::FONT24), 0, 8);
    label->setText(text("smelt_back"));
    label->validate();
    // Aligns the label to the right, so it ends at 92 whatever the length of its text: a width of
    // 60 puts it at 32. The width is known only after validate().
    label->setX(92 - label->width());
    const Ref<Image> arrow = putPicture(*back, "alchemy/arrow", "modulesUI", 160, 45);
    // No pivot is set here, so the half turn goes about the arrow's corner. From 160, 45, the
    // lower right corner of the control, the arrow then reaches left and up into it.
    arrow->setRotation(std::numbers::pi);
    back->addEventListener(TouchEvent::type, this, [](TouchEvent& event) {
        // Reacts when the touch ends, not when it begins or moves.
        if (event.touch.phase == TouchPhase::Ended)
            ModuleManager::openByName("alchemy");
    });
}

void CardProtectView::createKitList() {
    const auto panel = put(*this, make<Canvas>(), 22, 69);
    panel->setSize(450, 562);
    const auto hint = putLabel(*panel, {18, 0xFFE4AB}, text("smelt_baohutishi"), 0, 18);
    centerAcross(*hint, panel->width());

    const auto kit = put(*panel, make<PagedCardList>(376), 4, 56);
    kit->setCellFactory([] { return make<KitCardProjectItemRenderer>(); });
    kit->setDataProvider(model()->kitCardCollection());
    kit->setName("locked");
    DragDropManager::acceptDrops(*kit, DragFormats::PICK_CARD, {this, &CardProtectView::onDropOnKit});
    put(*panel, make<PageColumn>(kit, PageColumn::Caption::Page), 385, 255);
}

// The check keeps a card from entering the kit twice, as addCardToKit() does not look for
// duplicates. It relies on the flag that the model sets on the owned card.
void CardProtectView::onDropOnKit(const Ref<CardItemData>& card) {
    if (card->isLock)
        CustomAlert::show(text("smelt_yisuo"));
    else
        dispatchEventWith("AddCard", card);
}

}
