#pragma once

#include "data/records/Cards.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// The small face of a card: a list cell, and a picture that stands anywhere. Without a card it shows a card's back.
class BaseCardItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double faceWidth = 104;
    static constexpr double faceHeight = 142;

    explicit BaseCardItemRenderer(Gesture gesture = Gesture::None);

    Ref<CardData> dataVO() const { return data().as<CardData>(); }
    /// The picture and the frame that the face shows now.
    const Ref<Texture>& cardTexture() const { return _imgCard->texture(); }
    const Ref<Texture>& boxTexture() const { return _imgBox->texture(); }

protected:
    void initialize() override;
    void draw() override;
    void commitData() override;
    /// A label in the number font of the face.
    static Ref<CustomLabel> createLabel();

    Ref<Image> _imgCard;
    Ref<Image> _imgBox;
    /// What lies on the picture is one drawing, made anew whenever the card changes.
    Ref<Container> _flattenControl;
    Ref<Image> _imgStar;
    Ref<Image> _imgElite;
    Ref<Image> _imgCareer;
    Ref<Image> _imgGrayBg;
    Ref<CustomLabel> _lblCD;
    Ref<CustomLabel> _lblDamage;
    Ref<CustomLabel> _lblHP;
    Ref<CustomLabel> _lblSkill;

private:
    Ref<Image> addPart(double x, double y);
    Ref<CustomLabel> addNumber(double y);
    void commitSkills(const CardData& card);
    void setNumber(CustomLabel& label, std::int32_t value, double left) const;
};

}
