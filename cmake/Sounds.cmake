# make_sounds turns the scores in assets/sound into what the game plays.
file(GLOB SOUND_SOURCES CONFIGURE_DEPENDS tools/sound/*.cpp tools/sound/*.h)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${SOUND_SOURCES})
set(DIGEST "")
foreach(SOURCE ${SOUND_SOURCES})
    file(SHA256 ${SOURCE} HASH)
    string(SHA256 DIGEST "${DIGEST}${HASH}")
endforeach()

pkg_check_modules(LOUDNESS REQUIRED IMPORTED_TARGET libebur128)
add_executable(make_sounds)
batched_sources(make_sounds tools/sound)
target_compile_definitions(make_sounds PRIVATE SOURCES_DIGEST="${DIGEST}")
target_link_libraries(make_sounds PRIVATE PkgConfig::LIBS PkgConfig::LOUDNESS Threads::Threads)
target_compile_options(make_sounds PRIVATE -O3)  # also in a debug build

set(SOUNDS ${PROJECT_SOURCE_DIR}/assets/sound ${LUDMORA_MEDIA}/sounds)
add_custom_target(sounds COMMAND make_sounds ${SOUNDS} COMMENT "Playing the scores")
add_custom_target(sound_table COMMAND make_sounds --table ${SOUNDS} USES_TERMINAL DEPENDS sounds)
