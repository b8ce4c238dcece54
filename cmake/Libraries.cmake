# Every outside library of the game, its server and its tests. All come as packages; see packages.txt. What draws the
# pictures finds its own.
find_package(PkgConfig REQUIRED)
find_package(Boost 1.81 REQUIRED COMPONENTS json)
find_package(ZLIB REQUIRED)
find_package(OpenSSL REQUIRED)
find_package(CURL REQUIRED)
find_package(GTest REQUIRED)

pkg_check_modules(SDL2 REQUIRED IMPORTED_TARGET sdl2)
pkg_check_modules(SDL2_mixer REQUIRED IMPORTED_TARGET SDL2_mixer)
pkg_check_modules(GLES REQUIRED IMPORTED_TARGET glesv2)
pkg_check_modules(FreeType REQUIRED IMPORTED_TARGET freetype2)
pkg_check_modules(TinyXml2 REQUIRED IMPORTED_TARGET tinyxml2)
pkg_check_modules(LibZip REQUIRED IMPORTED_TARGET libzip)
find_library(ASTCENC astcenc REQUIRED)
add_library(TextureCompression INTERFACE)
target_link_libraries(TextureCompression INTERFACE ${ASTCENC})
target_compile_definitions(TextureCompression INTERFACE ASTCENC_DYNAMIC_LIBRARY)
find_path(STB_INCLUDE stb/stb_image.h REQUIRED)

# SDL asks for a macro that would keep its users from sharing the precompiled header, and means nothing today.
foreach(library SDL2 SDL2_mixer)
    set_property(TARGET PkgConfig::${library} PROPERTY INTERFACE_COMPILE_OPTIONS "")
endforeach()
