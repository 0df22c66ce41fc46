# Language, warnings and sanitizers for every target.
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
if(NOT CMAKE_BUILD_TYPE AND NOT CMAKE_CONFIGURATION_TYPES)
    set(CMAKE_BUILD_TYPE Release CACHE STRING "" FORCE)
endif()

add_compile_options(-Wall -Wextra -Wnon-virtual-dtor -Woverloaded-virtual -fmacro-prefix-map=${PROJECT_SOURCE_DIR}/=)
# Simulation results must not depend on how the compiler arranges floating-point work.
add_compile_options(-ffp-contract=off)
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
    # g++ 12 sees bad copies in harmless string concatenations when it optimises, and it takes the
    # files of a batch for headers, in which a type of an unnamed namespace would be a mistake.
    add_compile_options(-Wshadow=local -Wno-restrict -Wno-array-bounds -Wno-stringop-overflow -Wno-subobject-linkage)
endif()

# For the game, its tests and its tools; the programs that run during the build go without.
add_library(sanitizers INTERFACE)
if(LUDMORA_SANITIZE)
    # The vptr check needs a free file descriptor, and a test uses them all up on purpose.
    target_compile_options(sanitizers INTERFACE
        -fno-omit-frame-pointer -fsanitize=address,undefined -fno-sanitize=vptr -fno-sanitize-recover=undefined)
    target_link_options(sanitizers INTERFACE -fsanitize=address,undefined)
endif()
