# All that one sees, hears and reads, beside the programs as the game installs it. Whoever shows it depends on "content".
file(GLOB_RECURSE sources CONFIGURE_DEPENDS art/* content/* tools/content/*.py)
set(made ${CMAKE_BINARY_DIR}/content/made.txt)
add_custom_command(OUTPUT ${made}
    COMMAND ${CMAKE_SOURCE_DIR}/tools/content/make --out ${CMAKE_BINARY_DIR}/content
    COMMAND ${CMAKE_COMMAND} -E touch ${made}
    DEPENDS ${sources} ${CMAKE_SOURCE_DIR}/tools/content/make
    COMMENT "Pictures, sounds and texts")
add_custom_target(content DEPENDS ${made})

# What a build knows of its servers and keys, if it has any.
if(EXISTS ${CMAKE_SOURCE_DIR}/content/settings.json)
    configure_file(content/settings.json ${CMAKE_BINARY_DIR}/content/settings.json COPYONLY)
else()
    file(REMOVE ${CMAKE_BINARY_DIR}/content/settings.json)
endif()

# Developers' windows say who made a build. What players get tells nobody's name.
set(host_file ${CMAKE_BINARY_DIR}/content/assets/hostname.txt)
if(WINTERGLOW_DEVELOPER)
    cmake_host_system_information(RESULT host QUERY HOSTNAME)
    file(WRITE ${host_file} "${host}")
else()
    file(REMOVE ${host_file})
endif()
