#pragma once

#include "engine/lists/List.h"
#include "engine/lists/ListPageIndicator.h"
#include "modules/role/items/RoleItemItemRenderer.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// The bag: pages of cells, of which the last are locked until the player buys them. Other features derive lists of
/// their own things.
///
/// Events: "SelectedItem" with the `RoleItemData` that was tapped; after a double tap "SetUpEquip" with a piece of
/// equipment, or "ConfirmUse" {item, num}; "ArrangeItem"; "ExpandBagRequest" once the player has agreed to the price.
class RoleItemCanvas : public Control {
public:
    RoleItemCanvas();

    /// How many cells are unlocked. It is shown together with the next `setTotalAccount`.
    int totalNum;
    /// How many cells are used; more than there are is ignored.
    void setTotalAccount(int account);
    /// Another collection begins on its first page.
    virtual void setListDataProvider(Ref<Collection> cells);
    /// -1 selects nothing.
    virtual void setSelectedIndex(int index) { _listAllItem->setSelectedIndex(index); }
    List* listAllItem() const { return _listAllItem.get(); }
    void listScrollToPageIndex(int horizontal, int vertical, double seconds = 0) {
        _listAllItem->scrollToPage(horizontal, vertical, seconds);
    }

protected:
    void initialize() override;
    virtual Ref<ListCell> listItemRendererFactory() { return make<RoleItemItemRenderer>(); }
    /// Another cell is selected, or none.
    virtual void onChangeItem();
    virtual void onDoubleTap(const Value& item);

    const Ref<List> _listAllItem = make<List>();
    Ref<ListPageIndicator> _pageIndicator;
    Ref<CustomButton> _btnArrange;
    Ref<CustomLabel> _lblGridAccount;
    Ref<CustomLabel> _lblTips;

private:
    void showFirstPage() { listScrollToPageIndex(0, 0, 0.2); }
    void offerExpansion();
};

}
