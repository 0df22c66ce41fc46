# The developers' programs, each from the folder of its name in tools/.
add_custom_target(tools)
function(add_tool name)
    add_executable(${name})
    batched_sources(${name} tools/${name})
    target_link_libraries(${name} PRIVATE play)
    add_dependencies(${name} media)
    add_dependencies(tools ${name})
endfunction()

# The players that play by themselves, by taps or by strategy; tools and tests share them.
add_library(play STATIC)
batched_sources(play tools/play)
target_include_directories(play PUBLIC tools)
target_link_libraries(play PUBLIC game)

add_tool(bench)
add_tool(careers)
add_tool(mutate)
add_tool(monkey)
add_tool(elephant)

# The tests walk the same ways as shots. These register themselves, so a static library would drop them.
add_library(ways OBJECT)
batched_sources(ways tools/shots EXCEPT tools/shots/main.cpp)
target_link_libraries(ways PUBLIC play)
add_executable(shots tools/shots/main.cpp)
target_link_libraries(shots PRIVATE ways)
add_dependencies(shots media)
add_dependencies(tools shots)
