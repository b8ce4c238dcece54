#pragma once

#include "core/Engine.h"
#include "engine/net/HttpRequest.h"

namespace game {

/// The request that has one receipt checked. It carries the purchase, so that its answer can be told from others.
class ReceiptVerifier : public HttpRequest {
public:
    ReceiptVerifier(std::string url, Value transaction)
        : HttpRequest(std::move(url)), transaction(std::move(transaction)) {}

    const Value transaction;
};

}
