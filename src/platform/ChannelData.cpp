/*
 * Fills a server entry from the attributes of one XML element, each converted to the type of its
 * field.
 */
#include "platform/ChannelData.h"

namespace game {

Ref<ChannelData> ChannelData::read(const XmlElement& element) {
    auto channel = make<ChannelData>();
    channel->name = element.attribute("name");
    channel->host = element.attribute("host");
    channel->assetsUrl = element.attribute("assetsUrl");
    channel->assetsSise = element.real("assetsSise");
    // Only the number 1 marks a server as new; 0 and 2 do not.
    channel->isNew = textToNumber(element.attribute("new")) == 1;
    // One name serves as attribute and as field, so renaming a field means changing it here too.
    for (const char* number :
         {"id", "port", "isPay", "isMultiuser", "isVip", "isDisplayCard", "isweibo", "isGooglePlayPay"})
        channel->set(number, element.leadingInt(number));
    return channel;
}

}
