# Compiler cache, fast linker and warnings: the same for every target.
find_program(CCACHE ccache)
if(CCACHE)
    # Without the cache of inodes, it reads the large precompiled header for every file. A precompiled header knows its
    # files by every character: one with an older comment would have them declared a second time.
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env
        CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_INODECACHE=true CCACHE_COMMENTS=true ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

# One of the libraries asks for it; everything must agree on it to share the precompiled header.
add_compile_definitions(_REENTRANT)
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers)
if(WARNINGS_AS_ERRORS)
    add_compile_options(-Werror)
endif()
if(SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()

# One precompiled header serves whatever has none of its own.
function(use_common_headers target)
    if(NOT TARGET common-headers)
        file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/common-headers.cpp CONTENT "")
        add_library(common-headers STATIC ${CMAKE_BINARY_DIR}/common-headers.cpp)
        target_precompile_headers(common-headers PRIVATE
            <algorithm> <array> <cmath> <concepts> <cstdint> <functional> <map> <memory> <optional> <span> <string>
            <string_view> <unordered_map> <utility> <variant> <vector> <boost/smart_ptr/intrusive_ptr.hpp>)
    endif()
    target_precompile_headers(${target} REUSE_FROM common-headers)
endfunction()

# All sources of a folder, however deep.
function(sources_of folder result)
    file(GLOB_RECURSE found CONFIGURE_DEPENDS ${folder}/*.cpp)
    set(${result} ${found} PARENT_SCOPE)
endfunction()
