#pragma once

#include "core/Engine.h"

namespace game {

/// One thing that a model can ask of the outside, known by a name.
class IService : public RefCounted {
public:
    virtual void request(const Value& data) = 0;
    /// Takes the reply, together with the data of the request that it answers.
    virtual void response(const Value& data, const Value& parameter = nullptr) = 0;
    virtual void dispose() = 0;
};

}
