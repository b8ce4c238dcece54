#pragma once

#include "core/ModuleManager.h"

namespace game::script {

namespace detail {

template <class M, class V, class C>
M* modelOf(const ModuleOf<M, V, C>*);
template <class M, class V, class C>
V* viewOf(const ModuleOf<M, V, C>*);

template <class Feature>
Module& feature() {
    Module* const known = ModuleManager::getModuleByName(Feature::NAME);
    return known ? *known : *ModuleManager::registerModule<Feature>();
}

template <class Kind>
Kind* pointer(Kind* object) {
    return object;
}
template <class Kind>
Kind* pointer(const Ref<Kind>& object) {
    return object.get();
}

}

/// A feature's screen. One that was never opened is made now, so that a player whom the city did not let in is missed
/// there and nowhere else.
template <class Feature>
auto* view() {
    using Kind = decltype(detail::viewOf(static_cast<Feature*>(nullptr)));
    return static_cast<Kind>(detail::feature<Feature>().view());
}

template <class Feature>
auto* model() {
    using Kind = decltype(detail::modelOf(static_cast<Feature*>(nullptr)));
    return static_cast<Kind>(detail::feature<Feature>().model());
}

/// Finds a part of a feature's screen whenever it is asked: `in<ShopModule>(&ShopView::closeButton)`.
template <class Feature, class Part>
constexpr auto in(Part part) {
    return [part] { return detail::pointer(std::invoke(part, *view<Feature>())); };
}

}
