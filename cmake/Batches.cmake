# What nearly every file includes; precompiled once for each large target.
set(STANDARD_HEADERS <algorithm> <any> <array> <charconv> <chrono> <cmath> <coroutine> <filesystem> <functional>
    <map> <memory> <optional> <random> <set> <stdexcept> <string> <unordered_map> <vector>)
set(GAME_HEADERS src/engine/core/Engine.h)

# batched_sources(TARGET FOLDER... [ALONE FILE...] [EXCEPT FILE...]) adds every .cpp below the folders to the target.
#
# Most of a file's compile time goes into the headers, so files are compiled in batches. A batch never spans
# folders: file-local names need only be unique within their folder. tools/check/sources.py finds the clashes
# and the missing includes that today's batches happen to hide.
function(batched_sources target)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" "" "ALONE;EXCEPT")
    list(TRANSFORM arg_UNPARSED_ARGUMENTS REPLACE .+ ${PROJECT_SOURCE_DIR}/\\0/*.cpp OUTPUT_VARIABLE patterns)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR} ${patterns})
    list(REMOVE_ITEM sources "" ${arg_EXCEPT})
    target_sources(${target} PRIVATE ${sources})
    if(LUDMORA_BATCH_SIZE LESS 2)
        return()
    endif()

    set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
    list(REMOVE_ITEM sources "" ${arg_ALONE})
    foreach(source ${sources})
        cmake_path(GET source PARENT_PATH folder)
        string(MAKE_C_IDENTIFIER "${folder}" folder)
        list(APPEND folders ${folder})
        list(APPEND files_of_${folder} ${source})
    endforeach()
    list(REMOVE_DUPLICATES folders)
    foreach(folder ${folders})
        list(LENGTH files_of_${folder} count)
        math(EXPR batches "(${count} + ${LUDMORA_BATCH_SIZE} - 1) / ${LUDMORA_BATCH_SIZE}")
        set(index 0)
        foreach(source ${files_of_${folder}})
            math(EXPR batch "${index} * ${batches} / ${count}")
            math(EXPR index "${index} + 1")
            set_property(SOURCE ${source} PROPERTY UNITY_GROUP ${folder}_${batch})
        endforeach()
    endforeach()
endfunction()
