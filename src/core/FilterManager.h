#pragma once

#include "core/Engine.h"
#include "engine/render/Filter.h"

namespace game {

/// The filters that mark pictures. Each call gives a new one, since a filter belongs to one object.
class FilterManager {
public:
    /// Grey, for what is disabled or locked.
    static Ref<Filter> disabledFilter();
    static Ref<Filter> redFilter();
    static Ref<Filter> greenFilter();
    static Ref<Filter> blueFilter();
    /// Faded.
    static Ref<Filter> grayFilter();

    /// Lets a glow pulse around the object, a second each time; 0 times goes on until its filter is taken away.
    static void higtLight(DisplayObject* object, int count = 2, std::uint32_t color = 16776960);
};

}
