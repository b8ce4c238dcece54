#pragma once

#include "core/Engine.h"

namespace game {

/// Reports how far players come and what they buy, for the services that tell where they came from.
class Tracking : public RefCounted {
public:
    /// An event without a token among the edition's settings is not sent.
    void event(const std::string& name, const std::string& value = {});
    void registration();
    /// The price as the store words it, such as "4.99".
    void purchase(const std::string& price);
};

}
