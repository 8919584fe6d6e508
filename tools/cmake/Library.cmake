# add_house_library(NAME [USES LIBRARY…] [LINKS TARGET…]): all of src/NAME as one library that finds only its own
# headers and those of the libraries it uses.
function(add_house_library name)
    cmake_parse_arguments(PARSE_ARGV 1 house "" "" "USES;LINKS")
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${name}/*.cpp ${CMAKE_SOURCE_DIR}/src/${name}/*.h)
    add_library(${name} STATIC ${sources})

    # A folder with nothing but a link to this library's: an include of what isn't used finds no file.
    set(door ${CMAKE_BINARY_DIR}/include/${name})
    file(MAKE_DIRECTORY ${door})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/src/${name} ${door}/${name} SYMBOLIC)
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
        target_compile_options(${target} PUBLIC
            -fsanitize=address,undefined -fno-sanitize-recover=undefined -O1 -fno-omit-frame-pointer)
        target_link_options(${target} PUBLIC -fsanitize=address,undefined)
    endif()
    target_precompile_headers(${target} PRIVATE
        <algorithm> <functional> <map> <memory> <optional> <string> <string_view> <unordered_map> <vector>)
endfunction()
