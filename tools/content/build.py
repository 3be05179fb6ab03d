"""Fills the folder that the game loads its content from:  build.py CONTENT OUTPUT

Files are copied. Scripts with a list DRAWINGS, made with the kit beside this file, are rendered to PNG. Only what has
changed is touched, and what went from the source goes from the output.
"""
import concurrent.futures
import hashlib
import json
import os
import pathlib
import runpy
import shutil
import subprocess
import sys
import traceback

TOOLS = pathlib.Path(__file__).resolve().parent
SOURCES = {".svg", ".md"}  # stay behind, as scripts do


def fail(message):
    sys.exit(f"content: error: {message}")


def read_drawings(script, folder):
    """What one script draws: path of the picture without ".png" -> its SVG and the files beside it."""
    out = {}
    try:
        for drawing in runpy.run_path(str(script))["DRAWINGS"]:
            name = (folder / drawing.name).as_posix()
            if name in out:
                raise ValueError(f"{drawing.name} is drawn twice")
            out[name] = (drawing.svg(), drawing.notes())
    except Exception as error:  # whatever a drawing does wrong is told with its place
        spot = [f for f in traceback.extract_tb(error.__traceback__) if not f.filename.startswith("<")][-1]
        fail(f"{script}: {type(error).__name__}: {error} ({os.path.relpath(spot.filename)}:{spot.lineno})")
    return out


def render(svg, target):
    """Writes the PNG; gives what is wrong with the drawing."""
    target.parent.mkdir(parents=True, exist_ok=True)
    unfinished = target.with_suffix(".part")
    talkative = {**os.environ, "RSVG_LOG": "1"}  # else damaged paths are drawn up to the fault, silently
    run = subprocess.run(["rsvg-convert", "-o", unfinished], input=svg.encode(), capture_output=True, env=talkative)
    complaints = " ".join((run.stdout + run.stderr).decode(errors="replace").split())
    if run.returncode or complaints:
        unfinished.unlink(missing_ok=True)
        return complaints or "rsvg-convert failed"
    unfinished.replace(target)
    return None


def write(target, text):
    if not target.exists() or target.read_text() != text:
        target.parent.mkdir(parents=True, exist_ok=True)
        target.write_text(text)


def copy(source, target):
    """True when the file was new or changed."""
    now = source.stat()
    if target.exists():
        there = target.stat()
        if (there.st_size, there.st_mtime_ns) == (now.st_size, now.st_mtime_ns):
            return False
    target.parent.mkdir(parents=True, exist_ok=True)
    shutil.copy2(source, target)
    return True


def digest(*texts):
    return hashlib.sha256(b"\0".join(texts)).hexdigest()


def gather(content, output, before):
    """Copies files and runs changed scripts. Gives the new record, what is to be rendered, and the number of copies."""
    kit = digest(*(file.read_bytes() for file in sorted(TOOLS.rglob("*.py"))))
    files, scripts, jobs, copied = {}, {}, {}, 0

    def take(path, origin, mark=""):
        if path in files:
            fail(f"{origin}: {path} comes from two places")
        files[path] = mark

    for file in sorted(path for path in content.rglob("*") if path.is_file() and "__pycache__" not in path.parts):
        place = file.relative_to(content)
        if file.suffix in SOURCES:
            continue
        if file.suffix != ".py":
            take(place.as_posix(), file)
            copied += copy(file, output / place)
            continue
        mark = digest(kit.encode(), file.read_bytes())
        old_mark, made = before["scripts"].get(place.as_posix(), ("", []))
        if mark == old_mark and all(path in before["files"] and (output / path).exists() for path in made):
            for path in made:
                take(path, file, before["files"][path])
        else:
            made = []
            for name, (svg, notes) in read_drawings(file, place.parent).items():
                picture, drawn = name + ".png", digest(svg.encode())
                take(picture, file, drawn)
                if before["files"].get(picture) != drawn or not (output / picture).exists():
                    jobs[picture] = (file, svg)
                for ending, text in notes.items():
                    take(name + ending, file)
                    write(output / (name + ending), text)
                made += [picture, *(name + ending for ending in notes)]
        scripts[place.as_posix()] = (mark, made)
    return {"files": files, "scripts": scripts}, jobs, copied


def main(content, output):
    sys.path.insert(0, str(TOOLS))
    sys.dont_write_bytecode = True
    output.mkdir(parents=True, exist_ok=True)
    # Beside the output stands what is in it: path -> hash of its drawing, script -> its hash and what it draws.
    place = output.with_name(output.name + ".json")
    before = json.loads(place.read_text()) if place.exists() else {"files": {}, "scripts": {}}
    record, jobs, copied = gather(content, output, before)

    faults = []
    with concurrent.futures.ThreadPoolExecutor(len(os.sched_getaffinity(0))) as pool:
        largest_first = sorted(jobs, key=lambda path: -len(jobs[path][1]))
        runs = {pool.submit(render, jobs[path][1], output / path): path for path in largest_first}
        for run in concurrent.futures.as_completed(runs):
            if run.result():
                path = runs[run]
                faults.append(f"{jobs[path][0]}: {path}: {run.result()}")
                del record["files"][path]

    for gone in set(before["files"]) - set(record["files"]):
        (output / gone).unlink(missing_ok=True)
    for folder in sorted((path for path in output.rglob("*") if path.is_dir()), reverse=True):
        if not any(folder.iterdir()):
            folder.rmdir()
    place.write_text(json.dumps(record, indent=0, sort_keys=True))
    if faults:
        fail("\n".join(sorted(faults)))
    if copied or jobs:
        print(f"content: {copied} files copied, {len(jobs)} pictures drawn")


if __name__ == "__main__":
    main(pathlib.Path(sys.argv[1]), pathlib.Path(sys.argv[2]))
