# The application directory: everything the program reads while it runs. Pictures and fonts are put there by the
# targets that make them.
set(APPLICATION_DIRECTORY ${CMAKE_BINARY_DIR}/app)
add_custom_target(application ALL)
add_dependencies(application art fonts)

# Folders of plain files. A file taken out of the first two must not live on; the last is shared with the pictures.
foreach(folder dataXML language resources)
    file(GLOB_RECURSE files CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/assets/${folder}/*)
    set(target ${APPLICATION_DIRECTORY}/assets/${folder})
    set(stamp ${CMAKE_BINARY_DIR}/${folder}.copied)
    set(clear COMMAND ${CMAKE_COMMAND} -E rm -rf ${target})
    if(folder STREQUAL resources)
        set(clear)
    endif()
    add_custom_command(OUTPUT ${stamp} DEPENDS ${files} ${clear}
        COMMAND ${CMAKE_COMMAND} -E copy_directory ${CMAKE_SOURCE_DIR}/assets/${folder} ${target}
        COMMAND ${CMAKE_COMMAND} -E touch ${stamp}
        COMMENT "Copying ${folder}" VERBATIM)
    target_sources(application PRIVATE ${stamp})
endforeach()

set(sound_script ${CMAKE_SOURCE_DIR}/assets/sound/make-sounds)
set(sound_stamp ${CMAKE_BINARY_DIR}/sounds.made)
add_custom_command(OUTPUT ${sound_stamp} DEPENDS ${sound_script}
    COMMAND ${sound_script} ${APPLICATION_DIRECTORY}/assets/sound
    COMMAND ${CMAKE_COMMAND} -E touch ${sound_stamp}
    COMMENT "Playing the sounds" VERBATIM)
target_sources(application PRIVATE ${sound_stamp})
