/*
 * Draws one entry of the bar from its NavitionData. The badge's state lives in the entry and not
 * in the renderer, so it survives when the list hands the renderer another entry.
 */
#include "modules/scene/SceneNavitionItemRenderer.h"

#include "core/ResourceManager.h"

namespace game {

SceneNavitionItemRenderer::SceneNavitionItemRenderer() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void SceneNavitionItemRenderer::initialize() {
    _btnIcon = make<CustomButton>();
    _btnIcon->setSize(80, HEIGHT);
    _btnIcon->setX(11);
    addChild(_btnIcon);
    _imgFlag = make<ImageLoader>(getTexture("new-icon", "scene"));
    _imgFlag->setSize(35, 35);
    _imgFlag->setPosition(11, 13);
    _imgFlag->setVisible(false);
    addChild(_imgFlag);
}

// Runs again whenever the data is marked invalid; without an entry the last look stays. CLAIM has
// a badge picture of its own, and the other kinds share one.
void SceneNavitionItemRenderer::commitData() {
    const Ref<NavitionData> entry = data().as<NavitionData>();
    if (!entry)
        return;
    setName(entry->name);
    _btnIcon->setSkin(getTexture(entry->upSkin, "scene"));
    _btnIcon->setSkin(getTexture(entry->downSkin, "scene"), ButtonState::Down);
    _imgFlag->setVisible(entry->flag != NavitionData::NONE);
    if (entry->flag != NavitionData::NONE)
        _imgFlag->setSource(getTexture(entry->flag == NavitionData::CLAIM ? "task/ling" : "task/xin", "modulesUI"));
}

void SceneNavitionItemRenderer::setSelected(bool selected) {
    const Ref<NavitionData> entry = data().as<NavitionData>();
    if (selected && entry && entry->flag != NavitionData::NONE) {
        // Clearing the flag in the shared entry keeps the badge away for good; invalidating then
        // makes commitData() hide it here.
        entry->flag = NavitionData::NONE;
        invalidate(Invalid::Data);
    }
    BaseListItemRenderer::setSelected(selected);
}

}
