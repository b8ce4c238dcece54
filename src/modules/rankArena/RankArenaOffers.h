#pragma once

#include "core/ResourceManager.h"
#include "ui/shop/TradePopup.h"

namespace game {

/// The question before the player pays to have more of something. When he agrees, the event follows.
inline TradePopup::Question offerMore(const char* desc, std::string price, std::string event, Value data = {},
                                      std::string currency = "G") {
    return {.desc = text(desc),
            .price = std::move(price),
            .confirm = text("rankArena_quedingzengjia"),
            .btnLabel = text("rankArena_zengjia"),
            .event = std::move(event),
            .data = std::move(data),
            .priceType = std::move(currency)};
}

}
