# build/compile_commands.json, where clangd and other editors look for it.
set(EDITOR_COMMANDS ${CMAKE_SOURCE_DIR}/build/compile_commands.json)
add_custom_command(
  OUTPUT ${EDITOR_COMMANDS}
  COMMAND ${CONTENT_PYTHON} ${CMAKE_SOURCE_DIR}/cmake/EditorCommands.py ${CMAKE_BINARY_DIR}/compile_commands.json ${EDITOR_COMMANDS}
  DEPENDS ${CMAKE_BINARY_DIR}/compile_commands.json ${CMAKE_SOURCE_DIR}/cmake/EditorCommands.py
  COMMENT "Compile commands for editors" VERBATIM)
add_custom_target(editor-commands DEPENDS ${EDITOR_COMMANDS})
add_dependencies(engine editor-commands)  # so that every build makes it
