/*
 * Lets the player put an emblem together layer by layer and asks for it to be forged. The reply
 * gives the present emblem and the flags of the parts; the present parts are kept apart from the
 * chosen ones, so a reset only copies them back. Picking a layer refills the list of parts,
 * picking a part changes that layer's choice, and each change redraws the layer tiles and the
 * preview. Forging sends the choice after the player has confirmed it.
 */
#include "modules/corps/badge/CorpsBadgeSetPopup.h"

#include "engine/lists/TiledLayout.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double tileSide = CorpsBadgeSetItemRenderer::SIDE;
constexpr double gap = 8;
constexpr double footerTop = 424;
constexpr double priceLeft = 330;
constexpr double priceWidth = 280;

}

void CorpsBadgeSetPopup::initialize() {
    const Ref<Image> ground = putPicture(*this, "ArmyGroup/corpsBg", "modulesUI5", 8, 8);
    ground->setSize(width() - 16, height() - 16);
    ground->setAlpha(0.5);
    addLayers();
    addParts();
    addBadges();
    addButtons();
    Popup::initialize();
    // Data may be set before the tiles exist; setData then leaves the reset to this place.
    if (_data)
        reset();
}

void CorpsBadgeSetPopup::addLayers() {
    constexpr std::array names = {"badgeBody", "badgeSupport", "badgeCheek", "badgeBg"};
    // Four tiles of 110 with three gaps of 8 make 464.
    const double length = LAYERS * tileSide + (LAYERS - 1) * gap;
    for (int i = 0; i < LAYERS; ++i) {
        const auto index = static_cast<std::size_t>(i);
        const auto tile = make<CorpsBadgeSetItemRenderer>();
        tile->setName(names[index]);
        tile->setPicture(CorpsBadgeItem::partPicture(i + 1, 1));
        // The listener holds a bare pointer, since a Ref to the tile inside its own listener would
        // keep the tile alive. Deselecting keeps the frame off these tiles, which only switch
        // layers.
        tile->addEventListener("triggered", this, [this, i, tile = tile.get()] {
            tile->setSelected(false);
            showLayer(i + 1);
        });
        _layers[index] = put(*this, tile, centered(width(), length) + i * (tileSide + gap), 30);
    }
}

void CorpsBadgeSetPopup::addParts() {
    constexpr int columns = 5;
    // The frame of the chosen one stands out.
    constexpr double rim = 5;
    // Five tiles, four gaps and the rim on both sides make 550 + 32 + 10 = 592.
    constexpr double length = columns * tileSide + (columns - 1) * gap + 2 * rim;
    const auto layout = make<TiledRowsLayout>(gap);
    layout->setPadding({rim, rim, rim, rim});
    _lstParts->setName("badgeParts");
    _lstParts->setLayout(layout);
    _lstParts->setCellFactory([] { return make<CorpsBadgeSetItemRenderer>(); });
    _lstParts->setSize(length, 2 * tileSide + gap + 2 * rim);
    _lstParts->addEventListener("change", this, &CorpsBadgeSetPopup::choosePart);
    // Moving the list up by the rim puts the first row of tiles at 166 exactly.
    put(*this, _lstParts, centered(width(), length), 166 - rim);
}

void CorpsBadgeSetPopup::addBadges() {
    const auto add = [this](const Ref<CorpsBadgeItem>& badge, const char* caption, double x) {
        // The caption is 150 wide and starts 20 before the emblem of 110, so both share the centre
        // x + 55.
        putLabel(*this, {18, 0xFF9900, {.align = TextAlign::Center}}, text(caption), x - 20, footerTop - 18, 150);
        put(*this, badge, x, footerTop + 8)->setSize(110, 110);
    };
    add(_currentBadge, "corps_dangqianjunhui", 40);
    add(_chosenBadge, "corps_dazaohuijunhui", 200);
    const Ref<CustomLabel> arrow = putLabel(*this, {32, 0xFFCF6B, {.bold = true}}, "→", 0, footerTop + 44);
    centerAcross(*arrow, 50, 150);
}

void CorpsBadgeSetPopup::addButtons() {
    _lblPrice = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), priceLeft, footerTop + 16);
    _lblPrice->setTextFormat(textFormat(20, 0xFFFFFF, {.align = TextAlign::Center}));
    _lblPrice->setWidth(priceWidth);
    _lblPrice->setText("loading...");
    _btnReset = putButton(*this, CustomButton::RED48, text("corps_chongzhi"), priceLeft, footerTop + 58,
                          {this, &CorpsBadgeSetPopup::reset});
    _btnForge = putButton(*this, CustomButton::BLUE48, text("corps_junhuidazao"), priceLeft + 145, footerTop + 58,
                          {this, &CorpsBadgeSetPopup::forge});
    // Both buttons need the reply, so they stay disabled until draw() has seen it.
    for (const Ref<CustomButton>& button : {_btnReset, _btnForge}) {
        button->setWidth(135);
        button->setEnabled(false);
    }
}

void CorpsBadgeSetPopup::setData(const Ref<CorpsBadgeReply>& data) {
    _data = data;
    const std::vector<std::string> ids = split(data->huid, ",");
    // Layers without an id fall back to part 1: "3,2" gives 3, 2, 1, 1.
    for (std::size_t i = 0; i < _current.size(); ++i)
        _current[i] = i < ids.size() ? Value(ids[i]).toInt() : 1;
    if (isInitialized())
        reset();
    invalidate(Invalid::Data);
}

void CorpsBadgeSetPopup::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data) || !_data)
        return;
    _lblPrice->setText(text("map_cost") + " " + (_data->spend_list ? _data->spend_list->markup() : "0"));
    _btnReset->setEnabled(true);
    _btnForge->setEnabled(true);
}

void CorpsBadgeSetPopup::reset() {
    // This must come before showLayer, which takes the selected part from _chosen.
    _chosen = _current;
    _currentBadge->setData(_data->huid);
    showLayer(1);
    showChosen();
}

void CorpsBadgeSetPopup::showLayer(int layer) {
    const auto index = static_cast<std::size_t>(layer - 1);
    // Nothing to choose from is known before the first answer.
    if (!_data || index >= _data->huiList.size())
        return;
    std::vector<Ref<CorpsBadgePartVO>> parts;
    for (const std::int32_t flag : _data->huiList[index]) {
        parts.push_back(make<CorpsBadgePartVO>());
        parts.back()->flag = flag;
        // The size is read after the record was added, so ids count from 1 in the order of the
        // flags.
        parts.back()->id = static_cast<std::int32_t>(parts.size());
        parts.back()->type = layer;
    }
    _lstParts->setDataProvider(make<Collection>(parts));
    // Ids count from 1 and list indices from 0, so part 3 is selected as index 2.
    _lstParts->setSelectedIndex(_chosen[index] - 1);
}

void CorpsBadgeSetPopup::choosePart() {
    const auto part = _lstParts->selectedItem().as<CorpsBadgePartVO>();
    // A change without a selection, or to an unavailable part, leaves the layer's choice as it
    // was.
    if (!part || part->flag == 0)
        return;
    _chosen[static_cast<std::size_t>(part->type - 1)] = part->id;
    showChosen();
}

void CorpsBadgeSetPopup::showChosen() {
    std::string huid;
    for (std::size_t i = 0; i < _chosen.size(); ++i) {
        // This is the form that setData splits: the choices 3, 2, 1, 4 become "3,2,1,4".
        huid += (i > 0 ? "," : "") + std::to_string(_chosen[i]);
        _layers[i]->setPicture(CorpsBadgeItem::partPicture(static_cast<int>(i) + 1, _chosen[i]));
    }
    _chosenBadge->setData(huid);
}

void CorpsBadgeSetPopup::forge() {
    // The unchanged emblem is turned down only while can_build is 1; with another value it can be
    // forged again.
    if (_chosen == _current && _data->can_build == 1)
        return void(CustomAlert::show(text("corps_junhuizuixin")));
    CustomAlert::ask(*this, text("corps_quedingjunhuidazao"),
                     {this, [this] {
                          const Value parts = Value::dictionary();
                          // The parts are read when the player confirms. Layer index 0 goes out as
                          // pos1, and the ids are sent as text.
                          for (std::size_t i = 0; i < _chosen.size(); ++i)
                              parts.asDictionary()->set("pos" + std::to_string(i + 1), std::to_string(_chosen[i]));
                          dispatchEventWith("buildNewhuiRequest", true, parts);
                      }});
}

}
