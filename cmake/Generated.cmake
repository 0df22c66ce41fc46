# What the build makes before the game can be compiled (views) or run (media).

# Scene files become headers with one typed reference for each id.
add_executable(compile_scenes tools/scenes/compile.cpp)
target_link_libraries(compile_scenes PRIVATE PkgConfig::LIBS)
set(VIEWS ${PROJECT_BINARY_DIR}/generated/views)
file(GLOB_RECURSE SCENES CONFIGURE_DEPENDS assets/scenes/*.xml)
file(GLOB_RECURSE HEADERS CONFIGURE_DEPENDS src/*.h)
list(TRANSFORM SCENES REPLACE "^.*/(.*)\\.xml$" "${VIEWS}/\\1.h" OUTPUT_VARIABLE VIEW_HEADERS)
add_custom_command(OUTPUT ${VIEWS}.stamp BYPRODUCTS ${VIEW_HEADERS}
    COMMAND compile_scenes ${PROJECT_SOURCE_DIR}/assets/scenes ${PROJECT_SOURCE_DIR}/src ${VIEWS}
    COMMAND ${CMAKE_COMMAND} -E touch ${VIEWS}.stamp
    DEPENDS compile_scenes ${SCENES} ${HEADERS}
    COMMENT "Reading the scene files")
add_custom_target(views DEPENDS ${VIEWS}.stamp)

file(GLOB ART_SOURCES CONFIGURE_DEPENDS tools/art/* assets/data/*.json)
add_custom_command(OUTPUT ${LUDMORA_MEDIA}/art.stamp
    COMMAND Python3::Interpreter -B ${PROJECT_SOURCE_DIR}/tools/art/make.py ${LUDMORA_MEDIA}
    COMMAND ${CMAKE_COMMAND} -E touch ${LUDMORA_MEDIA}/art.stamp
    DEPENDS ${ART_SOURCES}
    COMMENT "Drawing the pictures")
add_custom_target(art DEPENDS ${LUDMORA_MEDIA}/art.stamp)

include(cmake/Sounds.cmake)

add_custom_target(media)
add_dependencies(media art sounds)
