#include "modules/login/LoginChannelPanel.h"

#include "engine/lists/TiledLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/CustomButton.h"

namespace game {

namespace {

constexpr double panelWidth = 750;
constexpr double listWidth = 600;
constexpr double left = (panelWidth - listWidth) / 2;
constexpr double headingHeight = 46;

}

void LoginChannelPanel::initialize() {
    setSize(panelWidth, 500);
    addHeading("txt-zuijin", 30);
    _lastChannel->setPosition(left, 30 + headingHeight);
    _lastChannel->addEventListener("triggered", this, [this] { onSelected(_lastChannel->data()); });
    addChild(_lastChannel);

    const auto closeButton = make<CustomButton>(CustomButton::CLOSE);
    closeButton->addEventListener("triggered", this, [this] { dispatchEventWith("Close"); });
    addChild(closeButton);
    centerAcross(*closeButton, 0, panelWidth - 44);
    closeButton->setY(12);

    addHeading("txt-all", 160);
    const auto layout = make<TiledRowsLayout>();
    layout->setHorizontalGap(80);
    layout->setVerticalGap(20);
    _list->setLayout(layout);
    _list->setTypicalSize(LoginChannelItemRenderer::cellWidth, LoginChannelItemRenderer::cellHeight);
    _list->setCellFactory([] { return make<LoginChannelItemRenderer>(); });
    _list->setSize(listWidth, 270);
    _list->setPosition(left, 160 + headingHeight);
    _list->addEventListener("change", this, [this] {
        const Value channel = _list->selectedItem();
        // Nothing stays marked, so the same server can be tapped again.
        _list->setSelectedIndex(-1);
        onSelected(channel);
    });
    addChild(_list);
}

void LoginChannelPanel::addHeading(const char* picture, double y) {
    const auto heading = make<Image>(ResourceManager::instance().getTexture(picture, "login"));
    heading->setPosition(left, y);
    addChild(heading);
}

void LoginChannelPanel::setChannels(const Ref<Collection>& channels, const Ref<ChannelData>& last) {
    _list->setDataProvider(channels);
    _lastChannel->setData(last);
}

void LoginChannelPanel::onSelected(const Value& channel) {
    if (!channel.isNull())
        dispatchEventWith("SelectedChannel", false, channel);
}

}
