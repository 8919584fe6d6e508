# add_house_program(NAME LIBRARIES FILES…): a program on top of libraries and those below them.
function(add_house_program name libraries)
    list(TRANSFORM ARGN PREPEND ${CMAKE_SOURCE_DIR}/ OUTPUT_VARIABLE files)
    file(GLOB sources CONFIGURE_DEPENDS ${files})
    add_executable(${name} ${sources})
    target_link_libraries(${name} PRIVATE ${libraries})
    target_include_directories(${name} PRIVATE ${CMAKE_SOURCE_DIR})
    use_house_rules(${name})
endfunction()
