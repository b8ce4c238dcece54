#pragma once

#include "engine/controls/Control.h"

#include <functional>
#include <typeindex>
#include <unordered_map>

namespace engine {

/// Gives controls their looks when they first come on screen. A subclass registers looks in its constructor; while it
/// lives, every control is styled once in its life: first by the looks of all kinds it is derived from, then by the
/// look of its exact kind and style name, or else of its exact kind.
class ThemeBase : public RefCounted {
public:
    ThemeBase();
    ~ThemeBase() override;
    static ThemeBase* current();

    void style(Control& control) const;

protected:
    template <class Kind>
    using Look = std::function<void(Kind&)>;

    /// For exactly this kind; with a style name only for controls that carry it.
    template <class Kind>
    void setLook(Look<Kind> look, const std::string& styleName = {}) {
        _exact[typeid(Kind)][styleName] = [look = std::move(look)](Control& control) {
            look(static_cast<Kind&>(control));
        };
    }
    /// For this kind and every kind derived from it.
    template <class Kind>
    void setLookForAll(Look<Kind> look) {
        _derived.push_back([look = std::move(look)](Control& control) {
            if (auto* kind = dynamic_cast<Kind*>(&control))
                look(*kind);
        });
    }

private:
    std::vector<Look<Control>> _derived;
    std::unordered_map<std::type_index, std::unordered_map<std::string, Look<Control>>> _exact;
};

}
