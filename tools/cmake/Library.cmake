# add_house_library(NAME [FOLDERS FOLDER…] [USES LIBRARY…] [LINKS TARGET…]): all of src/NAME, or of several folders of
# src, as one library that finds only its own headers and those of the libraries it uses.
function(add_house_library name)
    cmake_parse_arguments(PARSE_ARGV 1 house "" "" "FOLDERS;USES;LINKS")
    if(NOT house_FOLDERS)
        set(house_FOLDERS ${name})
    endif()
    add_library(${name} STATIC)

    # A folder with nothing but links to this library's: an include of what isn't used finds no file.
    set(door ${CMAKE_BINARY_DIR}/include/${name})
    file(MAKE_DIRECTORY ${door})
    foreach(folder ${house_FOLDERS})
        set(room ${CMAKE_SOURCE_DIR}/src/${folder})
        file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${room}/*.cpp ${room}/*.h)
        target_sources(${name} PRIVATE ${sources})
        file(CREATE_LINK ${room} ${door}/${folder} SYMBOLIC)
    endforeach()
    target_include_directories(${name} PUBLIC ${door})
    target_link_libraries(${name} PUBLIC ${house_USES} ${house_LINKS})
    use_house_rules(${name})
endfunction()

function(use_house_rules target)
    target_compile_options(${target} PRIVATE -Wall -Wextra -Wpedantic -Wnon-virtual-dtor -Woverloaded-virtual)
    if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
        # It sees phantoms in std::variant and std::optional.
        target_compile_options(${target} PRIVATE -Wno-maybe-uninitialized)
    endif()
    if(WINTERGLOW_DEVELOPER)
        target_compile_definitions(${target} PUBLIC WINTERGLOW_DEVELOPER)
    endif()
    if(WINTERGLOW_SANITIZE)
        # Null pointers crash with a trace anyway; to look for them, too, takes half as long again to compile.
        target_compile_options(${target} PUBLIC
            -fsanitize=address,undefined -fno-sanitize=null,alignment -fno-sanitize-recover=undefined
            -O1 -fno-omit-frame-pointer)
        target_link_options(${target} PUBLIC -fsanitize=address,undefined)
    endif()
    target_precompile_headers(${target} PRIVATE
        <algorithm> <functional> <map> <memory> <optional> <string> <string_view> <unordered_map> <vector>)
endfunction()
