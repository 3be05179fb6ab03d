"""Writes the compile commands that editors read:  EditorCommands.py BUILD/compile_commands.json OUTPUT

The build's own name the files that are compiled as one. Here each source file has an entry with its flags, and needs
nothing that the build has made but the list of its precompiled headers."""
import json
import pathlib
import re
import shlex
import sys


def sources_of(file):
    """The files that a merged one includes; else itself."""
    return re.findall(r'^#include "(.+)"', file.read_text(), re.M) if file.parent.name == "Unity" else [str(file)]


built, output = map(pathlib.Path, sys.argv[1:])
entries = {}
for command in json.loads(built.read_text()):
    flags = shlex.split(command["command"])
    flags = flags[:flags.index("-o")]
    if "-emit-pch" in flags:
        continue
    if "-Winvalid-pch" in flags:  # an editor's clang may be another version, which can't read the binary form
        flags[flags.index("-Winvalid-pch"):] = ["-include", flags[-1]]
    for source in sources_of(pathlib.Path(command["file"])):
        # Of several targets the first counts: the later ones are fuzzers and benchmarks.
        entries.setdefault(source, {"directory": command["directory"], "file": source, "arguments": [*flags, source]})
output.parent.mkdir(exist_ok=True)
output.write_text(json.dumps(list(entries.values()), indent=0))
