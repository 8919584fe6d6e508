# All that one sees, hears and reads: in build/content, as the game installs it. What needs it depends on "content".
file(GLOB_RECURSE sources CONFIGURE_DEPENDS art/* content/* tools/content/*.py)
set(made ${CMAKE_SOURCE_DIR}/build/content/made.txt)
add_custom_command(OUTPUT ${made}
    COMMAND ${CMAKE_SOURCE_DIR}/tools/content/make
    COMMAND ${CMAKE_COMMAND} -E touch ${made}
    DEPENDS ${sources} tools/content/make
    COMMENT "Pictures, sounds and texts")
add_custom_target(content DEPENDS ${made})

# What a build knows of its servers and keys, if it has any.
if(EXISTS ${CMAKE_SOURCE_DIR}/content/settings.json)
    configure_file(content/settings.json ${CMAKE_SOURCE_DIR}/build/content/settings.json COPYONLY)
endif()
