# The local server packs the bundles itself, when they are first asked for, from content/bundles beside the programs.
# For what nobody has drawn yet it looks into the sample data: the folder "data" there.
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/localserver/data ${CMAKE_BINARY_DIR}/data SYMBOLIC)
