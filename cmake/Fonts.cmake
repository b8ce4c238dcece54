# Puts the program's faces into the application directory, so that text looks and measures the same on every machine.
set(FONT_DIRECTORY ${CMAKE_BINARY_DIR}/app/assets/fonts)

find_program(HB_SUBSET hb-subset REQUIRED)
find_path(LATIN_FONTS Cabin-Medium.otf PATHS /usr/share/fonts/opentype/cabin REQUIRED)
find_path(CHINESE_FONTS NotoSansCJK-Regular.ttc PATHS /usr/share/fonts/opentype/noto REQUIRED)
find_path(EMOJI_FONTS NotoColorEmoji.ttf PATHS /usr/share/fonts/truetype/noto REQUIRED)
find_path(OTHER_FONTS DejaVuSans.ttf PATHS /usr/share/fonts/truetype/dejavu REQUIRED)

function(copy_font_file source name)
    add_custom_command(OUTPUT ${FONT_DIRECTORY}/${name} DEPENDS ${source}
        COMMAND ${CMAKE_COMMAND} -E make_directory ${FONT_DIRECTORY}
        COMMAND ${CMAKE_COMMAND} -E copy ${source} ${FONT_DIRECTORY}/${name}
        VERBATIM)
    target_sources(fonts PRIVATE ${FONT_DIRECTORY}/${name})
endfunction()

# Keeps only these characters. Further arguments are for hb-subset.
function(cut_font source name characters)
    add_custom_command(OUTPUT ${FONT_DIRECTORY}/${name} DEPENDS ${source} ${CMAKE_CURRENT_FUNCTION_LIST_FILE}
        COMMAND ${CMAKE_COMMAND} -E make_directory ${FONT_DIRECTORY}
        COMMAND ${HB_SUBSET} --font-file=${source} --unicodes=${characters} --layout-features=
                --output-file=${FONT_DIRECTORY}/${name} ${ARGN}
        VERBATIM)
    target_sources(fonts PRIVATE ${FONT_DIRECTORY}/${name})
endfunction()

add_custom_target(fonts ALL)
copy_font_file(${LATIN_FONTS}/Cabin-Medium.otf Cabin-Medium.otf)
copy_font_file(${LATIN_FONTS}/Cabin-Bold.otf Cabin-Bold.otf)
# Collections for all of East Asia, of which one region's shapes are kept, and the Korean syllables.
set(simplified_chinese 2)
foreach(weight Regular Bold)
    cut_font(${CHINESE_FONTS}/NotoSansCJK-${weight}.ttc NotoSansSC-${weight}.otf 20-9FFF,AC00-D7A3,F900-FAFF,FE30-FFEF
        --face-index=${simplified_chinese})
endforeach()
# Most of its size are families, flags and skin tones, which are made of several characters.
cut_font(${EMOJI_FONTS}/NotoColorEmoji.ttf NotoColorEmoji.ttf 2000-3300,1F000-1FAFF)
copy_font_file(${OTHER_FONTS}/DejaVuSans.ttf DejaVuSans.ttf)
copy_font_file(${OTHER_FONTS}/DejaVuSans-Bold.ttf DejaVuSans-Bold.ttf)
copy_font_file(${CMAKE_SOURCE_DIR}/src/engine/text/FONTS.txt FONTS.txt)
# The licences ask to be passed on with the files.
foreach(package fonts-cabin fonts-noto-cjk fonts-noto-color-emoji fonts-dejavu-core)
    if(EXISTS /usr/share/doc/${package}/copyright)
        copy_font_file(/usr/share/doc/${package}/copyright ${package}.licence.txt)
    endif()
endforeach()
