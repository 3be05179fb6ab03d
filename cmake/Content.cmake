# The folder "content" beside the program: the files of content/, and the pictures that its scripts draw.
file(GLOB_RECURSE CONTENT_FILES CONFIGURE_DEPENDS content/* tools/content/*.py localserver/data/*.json)
list(FILTER CONTENT_FILES EXCLUDE REGEX "__pycache__")
file(CONFIGURE OUTPUT content.list CONTENT "${CONTENT_FILES}")  # changes when a file goes
find_program(CONTENT_PYTHON python3 PATHS /usr/bin NO_DEFAULT_PATH REQUIRED)  # Debian's, which has numpy
add_executable(film-maker tools/FilmMaker.cpp)
target_link_libraries(film-maker PRIVATE PkgConfig::ENGINE_LIBS)
# A tool of the build that paints every pixel of every frame, and ends without tidying up.
target_compile_options(film-maker PRIVATE -O2 -fno-sanitize=all)
target_link_options(film-maker PRIVATE -fno-sanitize=all)
add_custom_command(
  OUTPUT content.stamp
  COMMAND ${CONTENT_PYTHON} ${CMAKE_SOURCE_DIR}/tools/content/build.py ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
          $<TARGET_FILE:film-maker>
  COMMAND ${CMAKE_COMMAND} -E touch content.stamp
  DEPENDS ${CONTENT_FILES} ${CMAKE_CURRENT_BINARY_DIR}/content.list film-maker
  COMMENT "Pictures, music and sounds" USES_TERMINAL VERBATIM)  # it tells how far it is
add_custom_target(content ALL DEPENDS content.stamp)
