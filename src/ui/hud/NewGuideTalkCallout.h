#pragma once

#include "engine/display/SlicedImage.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Somebody speaks: a portrait at the side of the screen with a bubble beside it, which asks for a tap to go on. The
/// guide and the stories of battles speak through it.
class NewGuideTalkCallout : public Control {
public:
    /// The portrait stands on the left with the bubble to its right, or the other way round.
    enum Direction { DIR_LEFT = 1, DIR_RIGHT = -1 };
    struct Talk {
        std::string name;
        /// May hold markup.
        std::string talk;
        /// Picture "head6".
        std::int32_t headID = 0;
        /// Picture "course3" that illustrates the lesson; empty for none.
        std::string courseID;
    };

    /// Between the speaker and the bubble, where the pointer lies.
    static constexpr double POINTER_WIDTH = 33;
    /// What is said is written in this colour.
    static constexpr std::uint32_t INK = 0x3A2414;
    static Ref<SlicedImage> createBubble();

    NewGuideTalkCallout() { setVisible(false); }

    void setDirection(Direction direction);
    void setData(Talk talk);
    /// Slides in from its side, or stays where it is when it is there already. A left one may stand in the middle.
    void show(bool isCenter = false);
    void hide() { setVisible(false); }

protected:
    void initialize() override;
    void draw() override;

private:
    void commitTalk();
    void arrange();

    Talk _data;
    Direction _direction = DIR_LEFT;
    Ref<Image> _imgHead;
    Ref<Container> _callout;
    Ref<SlicedImage> _imgCallout;
    Ref<Image> _imgArrow;
    Ref<Image> _imgCourse;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblContent;
    Ref<CustomLabel> _lblGoOn;
    Ref<Tween> _tween;
};

}
