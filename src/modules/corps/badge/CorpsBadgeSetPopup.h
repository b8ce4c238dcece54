#pragma once

#include "engine/lists/List.h"
#include "modules/corps/badge/CorpsBadgeSetItemRenderer.h"
#include "ui/guild/CorpsBadgeItem.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

#include <array>

namespace game {

/// The forge for the guild's emblem: a layer is chosen above, one of its parts below.
///
/// Event: "buildNewhuiRequest" with {pos1, pos2, pos3, pos4}, the parts of the layers; it bubbles.
class CorpsBadgeSetPopup : public Popup {
public:
    CorpsBadgeSetPopup() { setSize(640, 590); }
    void setData(const Ref<CorpsBadgeReply>& data);

protected:
    void initialize() override;
    void draw() override;

private:
    static constexpr int LAYERS = CorpsBadgeItem::LAYERS;
    using Parts = std::array<std::int32_t, LAYERS>;

    void addLayers();
    void addParts();
    void addBadges();
    void addButtons();
    /// Begins again with the emblem that the guild has.
    void reset();
    void showLayer(int layer);
    void choosePart();
    void showChosen();
    void forge();

    Ref<CorpsBadgeReply> _data;
    Parts _current{};
    Parts _chosen{};
    std::array<Ref<CorpsBadgeSetItemRenderer>, LAYERS> _layers;
    const Ref<List> _lstParts = make<List>();
    const Ref<CorpsBadgeItem> _currentBadge = make<CorpsBadgeItem>();
    const Ref<CorpsBadgeItem> _chosenBadge = make<CorpsBadgeItem>();
    Ref<AddImageLabel> _lblPrice;
    Ref<CustomButton> _btnReset;
    Ref<CustomButton> _btnForge;
};

}
