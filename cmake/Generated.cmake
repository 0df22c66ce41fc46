# What the build makes before the game can be compiled (views) or run (media).

# Scene files become headers with one typed reference for each id, and the components are registered by folder.
add_executable(compile_scenes tools/scenes/compile.cpp)
target_link_libraries(compile_scenes PRIVATE PkgConfig::LIBS)
set(GENERATED ${PROJECT_BINARY_DIR}/generated)
set(COMPONENT_FOLDERS engine common app office ui/toolkit ui/screens)
file(GLOB_RECURSE SCENES CONFIGURE_DEPENDS assets/scenes/*.xml)
file(GLOB_RECURSE HEADERS CONFIGURE_DEPENDS src/*.h)
list(TRANSFORM SCENES REPLACE "^.*/(.*)\\.xml$" "${GENERATED}/views/\\1.h" OUTPUT_VARIABLE VIEW_HEADERS)
string(REPLACE / _ REGISTRY_HEADERS "${COMPONENT_FOLDERS};screens")
list(TRANSFORM REGISTRY_HEADERS REPLACE .+ "${GENERATED}/registry/\\0.h")
add_custom_command(OUTPUT ${GENERATED}/views.stamp BYPRODUCTS ${VIEW_HEADERS} ${REGISTRY_HEADERS}
    COMMAND compile_scenes
        ${PROJECT_SOURCE_DIR}/assets/scenes ${PROJECT_SOURCE_DIR}/src ${GENERATED} ${COMPONENT_FOLDERS}
    COMMAND ${CMAKE_COMMAND} -E touch ${GENERATED}/views.stamp
    DEPENDS compile_scenes ${SCENES} ${HEADERS}
    COMMENT "Reading the scene files")
add_custom_target(views DEPENDS ${GENERATED}/views.stamp)

file(GLOB ART_SOURCES CONFIGURE_DEPENDS tools/art/*.py tools/art/drawings/*.py assets/data/*.json)
add_custom_command(OUTPUT ${LUDMORA_MEDIA}/art.stamp
    COMMAND Python3::Interpreter -B ${PROJECT_SOURCE_DIR}/tools/art/make.py ${LUDMORA_MEDIA}
    COMMAND ${CMAKE_COMMAND} -E touch ${LUDMORA_MEDIA}/art.stamp
    DEPENDS ${ART_SOURCES}
    COMMENT "Drawing the pictures")
add_custom_target(art DEPENDS ${LUDMORA_MEDIA}/art.stamp)

include(cmake/Sounds.cmake)

add_custom_target(media)
add_dependencies(media art sounds)
