# What makes building fast, where it is present: a compiler cache and a fast linker.
# Checkouts share the cache as long as no source and no definition holds an absolute path. CMake's own unity builds and
# precompiled headers write such paths, so we use neither, but our own.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_DEPEND=1 CCACHE_NOHASHDIR=1 CCACHE_BASEDIR=${CMAKE_SOURCE_DIR}
        CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

# A template is compiled by each file that uses it, and the linker keeps the first. With these first it is an optimised one:
# a test's own, which isn't, made all tests take twice as long.
add_link_options($<TARGET_FILE:core>)

# The headers of the standard library and of the tests' are read once for all files, which takes a fifth off each. Ours
# stay out: a change of one would compile everything. And the main file is the system's, so that it is the same in all
# checkouts. One that was made while optimising doesn't fit a file that isn't. Templates that these headers use are made
# here, too, which each file would do again.
set(READY_HEADERS /usr/include/gmock/gmock.h)
function(make_ready_headers)
    if(NOT CMAKE_CXX_COMPILER_ID STREQUAL Clang OR NOT WINTERGLOW_FOLDERS_AS_ONE OR NOT EXISTS ${READY_HEADERS} OR
       NOT CMAKE_BUILD_TYPE STREQUAL Release)
        return()
    endif()
    string(TOUPPER "CMAKE_CXX_FLAGS_${CMAKE_BUILD_TYPE}" flags)
    separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${${flags}}")
    if(WINTERGLOW_SANITIZE)
        list(APPEND flags ${SANITIZERS})
    endif()
    foreach(level -O0 -O1)
        set(file ${CMAKE_BINARY_DIR}/ready${level}.pch)
        add_custom_command(OUTPUT ${file} DEPENDS ${READY_HEADERS} COMMENT "Reading the system's headers" VERBATIM
            COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 -DGTEST_HAS_PTHREAD=1 ${flags} ${level} -Xclang -fno-pch-timestamp
                    -fpch-instantiate-templates -x c++-header ${READY_HEADERS} -o ${file})
        list(APPEND files ${file})
    endforeach()
    add_custom_target(ready_headers DEPENDS ${files})
    set(HAS_READY_HEADERS ON PARENT_SCOPE)
endfunction()
