/*
 * Draws one login channel as a background, a name and a mark; a cell without a channel shows none
 * of them.
 */
#include "modules/login/LoginChannelItemRenderer.h"

#include "platform/ChannelData.h"
#include "ui/controls/Parts.h"

namespace game {

void LoginChannelItemRenderer::initialize() {
    setSize(cellWidth, cellHeight);
    _background = putPicture(*this, "item-bg", "login");
    _background->setSize(cellWidth, cellHeight);
    _name = make<CustomLabel>();
    _name->setTextFormat(24, 0xFFFFFF, {.bold = true, .align = TextAlign::Center});
    _name->setWidth(cellWidth);
    addChild(_name);
    _mark = putPicture(*this, "hot-icon", "login");
}

void LoginChannelItemRenderer::commitData() {
    const Ref<ChannelData> channel = data().as<ChannelData>();
    // All three parts are switched together and in both directions, so a cell that was emptied
    // comes back when it gets a channel again.
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{_background.get(), _name.get(), _mark.get()})
        part->setVisible(channel != nullptr);
    if (!channel)
        return;
    _mark->setTexture(getTexture(channel->isNew ? "new-icon" : "hot-icon", "login"));
    _name->setText(channel->name);
    // Brings the height up to date with the new text before centring: in a cell 60 high, a name 30
    // high would go to y 15.
    _name->validate();
    _name->setY((cellHeight - _name->height()) / 2);
}

}
