/*
 * Stacks two blocks, a single cell for the last server and a grid of all servers, each under a
 * picture as heading. setChannels fills both, and placeList then decides how high the grid starts.
 * Data can come before the controls are built, so initialize ends with placeList too. A tap in
 * either block goes through onSelected and leaves as the same event.
 */
#include "modules/login/LoginChannelPanel.h"

#include "engine/lists/TiledLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double panelWidth = 750;
constexpr double listWidth = 600;
constexpr double left = (panelWidth - listWidth) / 2;
constexpr double headingHeight = 46;
constexpr double lastTop = 30;
constexpr double listTop = 160;
constexpr double listHeight = 270;

}

void LoginChannelPanel::initialize() {
    setSize(panelWidth, 500);
    _lastHeading = addHeading("txt-zuijin");
    _lastHeading->setY(lastTop);
    _lastChannel->setPosition(left, lastTop + headingHeight);
    // The data is read at the tap, because setChannels can put another server into the cell later.
    _lastChannel->addEventListener("triggered", this, [this] { onSelected(_lastChannel->data()); });
    addChild(_lastChannel);

    const Ref<CustomButton> closeButton = putCloseButton(*this, {this, [this] { dispatchEventWith("Close"); }});
    centerAcross(*closeButton, 0, panelWidth - 44);
    closeButton->setY(12);

    _listHeading = addHeading("txt-all");
    _list->setLayout(make<TiledRowsLayout>(Point{80, 20}));
    _list->setTypicalSize(LoginChannelItemRenderer::cellWidth, LoginChannelItemRenderer::cellHeight);
    _list->setCellFactory([] { return make<LoginChannelItemRenderer>(); });
    _list->setWidth(listWidth);
    _list->setX(left);
    _list->setSelectable(false);
    _list->addEventListener("itemTapped", this, &LoginChannelPanel::onSelected);
    addChild(_list);
    placeList();
}

void LoginChannelPanel::placeList() {
    // Until initialize has run there are no headings to place; _listHeading is made after
    // _lastHeading, so this one test covers both.
    if (!_listHeading)
        return;
    const bool hasLast = !_lastChannel->data().isNull();
    const double top = hasLast ? listTop : lastTop;
    _lastHeading->setVisible(hasLast);
    _listHeading->setY(top);
    _list->setY(top + headingHeight);
    // The lower edge stays put: with a last server the list starts at 206 and is 270 high, without
    // one it starts at 76 and is 400 high, and both end at 476.
    _list->setHeight(listHeight + listTop - top);
}

Ref<Image> LoginChannelPanel::addHeading(const char* picture) {
    return putPicture(*this, picture, "login", left);
}

void LoginChannelPanel::setChannels(const Ref<Collection>& channels, const Ref<ChannelData>& last) {
    _list->setDataProvider(channels);
    _lastChannel->setData(last);
    placeList();
}

void LoginChannelPanel::onSelected(const Value& channel) {
    if (!channel.isNull())
        dispatchEventWith("SelectedChannel", channel);
}

}
