#pragma once

#include "engine/display/Quad.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A letter in the list: from whom, about what, and whether something is new in it.
class MailItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 370;

    MailItemRenderer() { setSize(WIDTH, 72); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;

private:
    /// There is something in it for the player to do.
    bool _isNew = false;
    Ref<Quad> _selection;
    Ref<Image> _picture;
    Ref<CustomLabel> _sender;
    Ref<CustomLabel> _subject;
};

}
