#pragma once

#include "core/Engine.h"

#include <typeindex>

namespace game {

/// Widgets of which the whole game shows one each, such as the tips. Each is made when it is first asked for, and all
/// go together with the screen's layers.
class SharedObjects {
public:
    template <std::derived_from<RefCounted> Kind>
    static Kind& get() {
        Ref<RefCounted>& object = objects[typeid(Kind)];
        if (!object)
            object = make<Kind>();
        return static_cast<Kind&>(*object);
    }
    /// Null while nobody has asked for it yet.
    template <std::derived_from<RefCounted> Kind>
    static Kind* find() {
        const auto object = objects.find(typeid(Kind));
        return object == objects.end() ? nullptr : static_cast<Kind*>(object->second.get());
    }
    static void clear() {
        for (const auto& [kind, object] : std::exchange(objects, {}))
            if (auto* const shown = dynamic_cast<DisplayObject*>(object.get()))
                shown->removeFromParent();
    }

private:
    static inline std::map<std::type_index, Ref<RefCounted>> objects;
};

}
