# The folder "content" beside the program: the files of content/, and the pictures that its scripts draw.
file(GLOB_RECURSE CONTENT_FILES CONFIGURE_DEPENDS content/* tools/content/*.py localserver/data/*.json)
list(FILTER CONTENT_FILES EXCLUDE REGEX "__pycache__")
file(CONFIGURE OUTPUT content.list CONTENT "${CONTENT_FILES}")  # changes when a file goes
find_package(Python3 REQUIRED COMPONENTS Interpreter)
add_custom_command(
  OUTPUT content.stamp
  COMMAND Python3::Interpreter ${CMAKE_SOURCE_DIR}/tools/content/build.py ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
  COMMAND ${CMAKE_COMMAND} -E touch content.stamp
  DEPENDS ${CONTENT_FILES} ${CMAKE_CURRENT_BINARY_DIR}/content.list
  COMMENT "Content" VERBATIM)
add_custom_target(content ALL DEPENDS content.stamp)
