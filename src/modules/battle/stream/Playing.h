#pragma once

#include "core/Engine.h"

namespace game {

/// An action that is being played. It lasts until the last one lets go of it: whoever shows a part of it, a walk, a
/// flying arrow or a pause, keeps it in the callback that waits for the part's end. So exactly one next action begins,
/// in whatever order the parts end, and also when one of them is taken off the screen.
class Playing : public RefCounted {
public:
    explicit Playing(Callback<> onOver) : _onOver(std::move(onOver)) {}
    ~Playing() override {
        guarded([this] { _onOver(); });
    }

private:
    const Callback<> _onOver;
};

}
