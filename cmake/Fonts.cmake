# Puts the program's faces into the application directory, so that text looks and measures the same on every machine.
# The Chinese faces come from collections for all of East Asia, of which one region's shapes are kept.
set(FONT_DIRECTORY ${CMAKE_BINARY_DIR}/app/assets/fonts)

find_program(HB_SUBSET hb-subset REQUIRED)
find_path(LATIN_FONTS Cabin-Medium.otf PATHS /usr/share/fonts/opentype/cabin REQUIRED)
find_path(CHINESE_FONTS NotoSansCJK-Regular.ttc PATHS /usr/share/fonts/opentype/noto REQUIRED)

function(copy_font_file source name)
    add_custom_command(OUTPUT ${FONT_DIRECTORY}/${name} DEPENDS ${source}
        COMMAND ${CMAKE_COMMAND} -E make_directory ${FONT_DIRECTORY}
        COMMAND ${CMAKE_COMMAND} -E copy ${source} ${FONT_DIRECTORY}/${name}
        VERBATIM)
    target_sources(fonts PRIVATE ${FONT_DIRECTORY}/${name})
endfunction()

function(cut_chinese_font weight)
    set(file ${FONT_DIRECTORY}/NotoSansSC-${weight}.otf)
    set(collection ${CHINESE_FONTS}/NotoSansCJK-${weight}.ttc)
    set(simplified_chinese 2)
    add_custom_command(OUTPUT ${file} DEPENDS ${collection} ${CMAKE_CURRENT_FUNCTION_LIST_FILE}
        COMMAND ${CMAKE_COMMAND} -E make_directory ${FONT_DIRECTORY}
        COMMAND ${HB_SUBSET} --font-file=${collection} --face-index=${simplified_chinese}
                --unicodes=20-9FFF,F900-FAFF,FE30-FFEF --layout-features= --output-file=${file}
        VERBATIM)
    target_sources(fonts PRIVATE ${file})
endfunction()

add_custom_target(fonts ALL)
copy_font_file(${LATIN_FONTS}/Cabin-Medium.otf Cabin-Medium.otf)
copy_font_file(${LATIN_FONTS}/Cabin-Bold.otf Cabin-Bold.otf)
cut_chinese_font(Regular)
cut_chinese_font(Bold)
copy_font_file(${CMAKE_SOURCE_DIR}/src/engine/text/FONTS.txt FONTS.txt)
# The licences ask to be passed on with the files.
foreach(package fonts-cabin fonts-noto-cjk)
    if(EXISTS /usr/share/doc/${package}/copyright)
        copy_font_file(/usr/share/doc/${package}/copyright ${package}.licence.txt)
    endif()
endforeach()
