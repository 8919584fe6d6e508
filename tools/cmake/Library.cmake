# add_house_library(NAME [USES LIBRARY…] [LINKS TARGET…]): all of src/NAME as one library that finds only its own headers
# and those of the libraries it uses.
function(add_house_library name)
    cmake_parse_arguments(PARSE_ARGV 1 house "" "" "USES;LINKS")
    add_library(${name} STATIC)
    find_house_sources(sources GLOB_RECURSE src/${name}/*.cpp)
    add_house_sources(${name} ${sources})

    # A folder with nothing but a link to this library's: an include of what isn't used finds no file.
    set(door ${CMAKE_BINARY_DIR}/include/${name})
    file(MAKE_DIRECTORY ${door})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/src/${name} ${door}/${name} SYMBOLIC)
    target_include_directories(${name} PUBLIC ${door})
    target_link_libraries(${name} PUBLIC ${house_USES} ${house_LINKS})
    use_house_rules(${name})
endfunction()

# add_house_helper(NAME FOLDER LIBRARY…): the files of a folder outside src as a library for tests and tools.
function(add_house_helper name folder)
    add_library(${name} STATIC EXCLUDE_FROM_ALL)
    find_house_sources(sources GLOB ${folder}/*.cpp)
    add_house_sources(${name} ${sources})
    target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR})
    target_link_libraries(${name} PUBLIC ${ARGN})
    use_house_rules(${name})
endfunction()

set(SANITIZERS -fsanitize=address,undefined -fno-sanitize=null,alignment -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
function(use_house_rules target)
    target_compile_options(${target} PRIVATE -Wall -Wextra -Wpedantic -Wnon-virtual-dtor -Woverloaded-virtual)
    if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
        # It sees phantoms in std::variant and std::optional, and takes the sources of a run for headers.
        target_compile_options(${target} PRIVATE -Wno-maybe-uninitialized -Wno-subobject-linkage)
    endif()
    if(WINTERGLOW_DEVELOPER)
        target_compile_definitions(${target} PUBLIC WINTERGLOW_DEVELOPER)
    endif()
    if(WINTERGLOW_SANITIZE)
        # Null pointers crash with a trace anyway; to look for them, too, takes half as long again to compile.
        target_compile_options(${target} PUBLIC ${SANITIZERS})
        target_link_options(${target} PUBLIC -fsanitize=address,undefined)
    endif()
endfunction()
