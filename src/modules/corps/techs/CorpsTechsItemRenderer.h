#pragma once

#include "modules/corps/CorpsRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// The picture of a tech with its level.
class CorpsTechPicture : public Control {
public:
    static constexpr double SIDE = 100;

    CorpsTechPicture() { setSize(SIDE, SIDE); }
    void show(const CorpsTechVO& tech);
    /// Puts the tech's name, as a picture, into the middle of a width.
    static void showTitle(Image& title, const CorpsTechsData& tech, double width);

protected:
    void initialize() override;

private:
    const Ref<Image> _image = make<Image>();
    Ref<CustomLabel> _lblLevel;
};

/// A tech to choose.
class CorpsTechsItemRenderer : public BaseListItemRenderer {
public:
    CorpsTechsItemRenderer() { setSize(110, 135); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;

private:
    const Ref<CorpsTechPicture> _picture = make<CorpsTechPicture>();
    Ref<Image> _imgSelected;
    Ref<CustomLabel> _lblName;
};

}
