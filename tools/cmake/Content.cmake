# All that one sees, hears and reads, beside the programs as the game installs it. Whoever shows it depends on "content".
file(GLOB_RECURSE sources CONFIGURE_DEPENDS art/* content/* tools/content/*.py)
set(made ${CMAKE_BINARY_DIR}/content/made.txt)
# A file that was renamed, removed, or brought from elsewhere is no newer than before: the list of their names is.
set(names ${CMAKE_BINARY_DIR}/content/sources.txt)
file(GENERATE OUTPUT ${names} CONTENT "${sources}")
# And what is drawn meanwhile is to be made the next time, so the time at which it begins counts.
add_custom_command(OUTPUT ${made}
    COMMAND ${CMAKE_COMMAND} -E touch ${made}.begun
    COMMAND ${CMAKE_SOURCE_DIR}/tools/content/make --out ${CMAKE_BINARY_DIR}/content
    COMMAND ${CMAKE_COMMAND} -E rename ${made}.begun ${made}
    DEPENDS ${sources} ${names} ${CMAKE_SOURCE_DIR}/tools/content/make
    COMMENT "Pictures, sounds and texts" VERBATIM)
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
