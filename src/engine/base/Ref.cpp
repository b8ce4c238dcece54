/*
 * Reports the use of an empty reference, naming the pointer type in readable, demangled form.
 */
#include "engine/base/Ref.h"

#include <stdexcept>

#include <boost/core/demangle.hpp>

namespace engine {

void failOnEmptyReference(const std::type_info& pointer) {
    throw std::logic_error("an empty reference was used: " + boost::core::demangle(pointer.name()));
}

}
