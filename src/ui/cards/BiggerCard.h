#pragma once

#include "data/records/Cards.h"
#include "engine/controls/ImageLoader.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The large face of a card.
class BiggerCard : public Control {
public:
    BiggerCard();

    const Value& data() const { return _data; }
    /// A card, or anything with a card's fields. Without one, the picture and its frame are empty.
    void setData(const Value& data);
    /// Hides the numbers of a card that the player does not know yet, for as long as it is set.
    void setDisabled(bool disabled);

protected:
    void initialize() override;
    void draw() override;

private:
    struct Number {
        Ref<Image> icon;
        Ref<CustomLabel> label;
    };
    Ref<Image> addIcon(const char* texture, double x, double y);
    Number addNumber(const char* icon, Point place, double top);
    void commitData(const CardData& card);
    static void showNumber(const Number& number, bool visible);
    void setNumber(const Number& number, std::int32_t value) const;

    Value _data;
    bool _isDisabled = false;
    Ref<ImageLoader> _imgCard;
    Ref<ImageLoader> _imgBox;
    /// What lies on the picture and seldom changes is one drawing.
    Ref<Container> _flattenControl;
    Ref<Image> _imgElite;
    Ref<Image> _imgCareer;
    Ref<Image> _imgStar;
    Number _round;
    Number _damage;
    Number _hp;
    Ref<CustomLabel> _lblName;
};

}
