#pragma once

#include "engine/controls/PopUpPlacement.h"
#include "ui/controls/CustomButton.h"
#include "ui/tips/DetailPanels.h"

namespace game {

/// Describes an item or a piece of equipment, with a button for what the player can do with it here. There is one for
/// the whole game, and special tips that are derived from it.
class ItemTip : public Control {
public:
    using Operate = Callback<const Value&>;
    /// As the button's text: no buttons at all. The player closes the tip by a tap beside it.
    static constexpr const char* NO_BUTTONS = "none";

    /// Opens the tip, or changes the open one. The button `operateText` hands the record to the callback, then the tip
    /// closes; without that text there is only the button to close it.
    static void show(const Value& item, Operate callback = {}, const std::string& operateText = {});

    ItemTip();
    /// Changes what the tip tells, wherever it is shown.
    void setData(const Value& item, Operate callback = {}, const std::string& operateText = {});
    /// Shows the tip in the middle of the screen. A special tip may be put up in another way.
    void open();
    CustomButton* btnOperate() const { return _btnOperate.get(); }

protected:
    void initialize() override;
    void draw() override;
    /// Shows the record in the panel that fits it.
    virtual void commitData();
    void changeState(const Ref<BaseItemDetailPanel>& panel);
    /// What both buttons do in the end. A tip that was put up in another way takes itself off here, and then calls
    /// `onPopupClose`.
    virtual void onClose() { _popUpContentManager->close(); }
    /// The tip has gone, whoever closed it, and forgets what it showed.
    virtual void onPopupClose();

    Value _data;
    Ref<EquipDetailPanel> _equipDetailPanel;
    Ref<ItemDetailPanel> _itemDetailPanel;
    Ref<BaseItemDetailPanel> _currDetailPanel;
    Ref<CustomButton> _btnOperate;
    Ref<CustomButton> _btnClose;

private:
    Ref<CustomButton> addButton(const char* style);
    void commitButtons();
    void operate();

    Operate _callback;
    std::string _operateText;
    const Ref<PopUpPlacement> _popUpContentManager = make<PopUpPlacement>();
};

/// The same for a pet.
class PetTip : public ItemTip {
public:
    static void show(const Value& pet, Operate callback = {}, const std::string& operateText = {});

protected:
    void commitData() override;

    const Ref<PetDetailPanel> _petDetailPanel = make<PetDetailPanel>();
};

}
