# add_house_program(NAME LIBRARIES PATTERN…): a program on top of libraries and those below them.
function(add_house_program name libraries)
    add_executable(${name})
    find_house_sources(sources GLOB ${ARGN})
    add_house_sources(${name} ${sources})
    target_link_libraries(${name} PRIVATE ${libraries})
    target_include_directories(${name} PRIVATE ${CMAKE_SOURCE_DIR})
    use_house_rules(${name})
endfunction()
