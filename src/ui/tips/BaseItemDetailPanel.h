#pragma once

#include "data/records/Items.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Describes a thing in the player's possession: picture, name and stars, then two lines of two facts, then what the
/// kind of thing adds below.
class BaseItemDetailPanel : public Popup {
public:
    /// Language keys by `item_type`.
    static constexpr std::array TYPE = {"item_1", "item_2", "item_3", "item_4", "item_5", "item_6", "item_7", "item_8"};

    BaseItemDetailPanel();

    const Value& data() const { return _data; }
    void setData(const Value& data);

protected:
    void initialize() override;
    void draw() override;
    /// Shows the data; called only while there are some.
    virtual void commitData() {}

    void setHead(const std::string& icon, const std::string& name, int quality);
    /// Head, type and price of an item.
    void commitItem(const ItemData& item);
    /// "Category：Helm"
    static std::string fact(const char* key, const std::string& value = {});
    Ref<CustomLabel> addLabel(double x, double y, const std::string& style = CustomLabel::FONT24);
    /// A text that wraps within the frame.
    Ref<CustomLabel> addText(double y);

    Value _data;
    Ref<Panel> _bgPanel;
    Ref<Image> _imgLight;
    Ref<Image> _imgIcon;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblQuality;
    Ref<CustomLabel> _lblType;
    Ref<CustomLabel> _lblUseLevel;
    Ref<CustomLabel> _lblSellPrice;
    Ref<CustomLabel> _lblNum;
};

}
