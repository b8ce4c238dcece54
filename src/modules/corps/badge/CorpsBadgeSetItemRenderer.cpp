/*
 * Draws one emblem part on a tile, either from a list's record or from a picture handed to
 * setPicture. Panel, picture and frame share one container, so an unavailable part hides them
 * together while its cell keeps its place.
 */
#include "modules/corps/badge/CorpsBadgeSetItemRenderer.h"

#include "ui/controls/Parts.h"
#include "ui/guild/CorpsBadgeItem.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double pictureSide = 90;

}

void CorpsBadgeSetItemRenderer::initialize() {
    _tile = make<Container>();
    addChild(_tile);
    put(*_tile, make<Panel>(), {0, 0, width(), height()});
    put(*_tile, _imgItem, (width() - pictureSide) / 2, (height() - pictureSide) / 2);
    // The frame reaches 5 beyond each edge, 120 across for a tile of 110.
    _imgSelected = putPicture(*_tile, "arenaRank/selected", "modulesUI3", -5, -5);
    _imgSelected->setSize(width() + 10, height() + 10);
}

void CorpsBadgeSetItemRenderer::setPicture(const Ref<Texture>& part) {
    _imgItem->setTexture(part);
    _imgItem->setSize(pictureSide, pictureSide);
}

void CorpsBadgeSetItemRenderer::commitData() {
    const auto part = data().as<CorpsBadgePartVO>();
    // Without a record the picture set from outside stays.
    if (!part)
        return;
    const bool isAvailable = part->flag != 0;
    _tile->setVisible(isAvailable);
    setTouchable(isAvailable);
    setPicture(isAvailable ? CorpsBadgeItem::partPicture(part->type, part->id) : nullptr);
}

void CorpsBadgeSetItemRenderer::commitSelection() {
    _imgSelected->setVisible(isSelected());
}

}
