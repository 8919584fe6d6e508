# What makes building fast, where it is present: a compiler cache and a fast linker.
# Checkouts share the cache as long as no source and no definition holds an absolute path. CMake's own unity builds and
# precompiled headers write such paths, so we use neither.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_DEPEND=1 CCACHE_NOHASHDIR=1 CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} ${CCACHE})
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()
