#include "modules/login/LoginChannelItemRenderer.h"

#include "platform/ChannelData.h"

namespace game {

void LoginChannelItemRenderer::initialize() {
    setSize(cellWidth, cellHeight);
    _background = make<Image>(ResourceManager::instance().getTexture("item-bg", "login"));
    _background->setSize(cellWidth, cellHeight);
    addChild(_background);
    _name = make<CustomLabel>();
    _name->setTextFormat(24, 0xFFFFFF, {.bold = true, .align = TextAlign::Center});
    _name->setWidth(cellWidth);
    addChild(_name);
    _mark = make<Image>(ResourceManager::instance().getTexture("hot-icon", "login"));
    addChild(_mark);
}

void LoginChannelItemRenderer::commitData() {
    const Ref<ChannelData> channel = data().as<ChannelData>();
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{_background.get(), _name.get(), _mark.get()})
        part->setVisible(channel != nullptr);
    if (!channel)
        return;
    _mark->setTexture(ResourceManager::instance().getTexture(channel->isNew ? "new-icon" : "hot-icon", "login"));
    _name->setText(channel->name);
    _name->validate();
    _name->setY((cellHeight - _name->height()) / 2);
}

}
