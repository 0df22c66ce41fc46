find_package(GTest REQUIRED)
add_executable(tests)
batched_sources(tests tests)
target_include_directories(tests PRIVATE tests)
target_link_libraries(tests PRIVATE ways GTest::gtest_main)
target_precompile_headers(tests PRIVATE ${STANDARD_HEADERS} ${GAME_HEADERS} <gtest/gtest.h>)
add_dependencies(tests media)
# Optimising the tests' own code takes far longer than it saves.
target_compile_options(tests PRIVATE -O0)

# The test program is split over the cores; each share is one entry of CTest.
set(SHARES 16)
math(EXPR LAST_SHARE "${SHARES} - 1")
foreach(SHARE RANGE ${LAST_SHARE})
    add_test(NAME tests-${SHARE} COMMAND tests --gtest_brief=1 WORKING_DIRECTORY ${PROJECT_SOURCE_DIR})
    set_tests_properties(tests-${SHARE} PROPERTIES
        ENVIRONMENT "GTEST_TOTAL_SHARDS=${SHARES};GTEST_SHARD_INDEX=${SHARE}")
endforeach()
