"""Fills the folder that the game loads its content from:  build.py CONTENT OUTPUT FILM_MAKER

Files are copied. Scripts with a list DRAWINGS, made with the kit beside this file, are rendered to PNG; those with a
list SOUNDS become sound files, those with a list FILMS films; those with a table FILES (name -> text or bytes) write
these, and may read the sample data.
Only what has changed is touched, and what went from the source goes from the output.
"""
import concurrent.futures
import functools
import hashlib
import json
import multiprocessing
import os
import pathlib
import re
import runpy
import shutil
import subprocess
import sys
import tempfile
import traceback

TOOLS = pathlib.Path(__file__).resolve().parent
SAMPLE_DATA = TOOLS.parents[1] / "localserver" / "data"
FILM_MAKER = TOOLS.parent / "FilmMaker.cpp"
DOWNLOADED_TONES = 128  # of each colour, for smaller files
SOURCES = {".svg", ".md"}  # stay behind, as scripts do
CACHE = pathlib.Path(os.environ.get("XDG_CACHE_HOME") or pathlib.Path.home() / ".cache") / "tessmoor-rix-content"


def fail(message):
    sys.exit(f"content: error: {message}")


def read_script(script, folder):
    """What one script makes: path of the picture or sound without its ending -> its SVG, or None, and the files beside
    it, of which those of sounds aren't written yet. A finished file stands there with its whole path and its bytes,
    a film with itself."""
    out = {}
    tones = DOWNLOADED_TONES if "bundles" in folder.parts else 0
    try:
        made = runpy.run_path(str(script))
        for name, data in made.get("FILES", {}).items():
            out[(folder / name).as_posix()] = (data.encode() if isinstance(data, str) else data, None)
        for film in made.get("FILMS", []):
            out[(folder / film.name).as_posix()] = (film, None)
        for item in made.get("DRAWINGS", []) + made.get("SOUNDS", []):
            name = (folder / item.name).as_posix()
            if name in out:
                raise ValueError(f"{item.name} is made twice")
            out[name] = (None, item.endings()) if "SOUNDS" in made else (item.svg(tones), item.notes())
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
    told = re.sub(r"\(rendered filter primitive [^)]*\)", "", (run.stdout + run.stderr).decode(errors="replace"))
    complaints = " ".join(told.split())
    if run.returncode or complaints:
        unfinished.unlink(missing_ok=True)
        return complaints or "rsvg-convert failed"
    unfinished.replace(target)
    return None


def play(players, script, name, target):
    """Renders one sound in another process, which keeps the instruments at hand for the next one."""
    try:
        players.submit(play_here, script, name, target).result()
    except Exception as error:
        return f"{type(error).__name__}: {error}"


def play_here(script, name, target):
    """What that process does."""
    sys.dont_write_bytecode = True
    sound = next(sound for sound in runpy.run_path(script)["SOUNDS"] if sound.name == name)
    target.parent.mkdir(parents=True, exist_ok=True)
    for ending, data in sound.files().items():
        unfinished = target.with_name(target.name + ".part")
        unfinished.write_bytes(data)
        unfinished.replace(target.with_name(target.name + ending))


def write(target, data):
    if not target.exists() or target.read_bytes() != data:
        target.parent.mkdir(parents=True, exist_ok=True)
        target.write_bytes(data)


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


def cached(mark, targets, make):
    """What one build folder has rendered, every other one copies."""
    kept = [CACHE / (digest(mark.encode(), target.name.encode()) + target.suffix) for target in targets]
    if all(file.exists() for file in kept):
        for file, target in zip(kept, targets):
            target.parent.mkdir(parents=True, exist_ok=True)
            shutil.copyfile(file, target)
        return None
    fault = make()
    if not fault:
        CACHE.mkdir(parents=True, exist_ok=True)
        for file, target in zip(kept, targets):
            with tempfile.NamedTemporaryFile(dir=CACHE, delete=False) as unfinished:
                unfinished.write(target.read_bytes())
            os.replace(unfinished.name, file)
    return fault


def gather(content, output, before, film_maker, players):
    """Copies files and runs changed scripts. Gives the new record, what is to be rendered, and the number of copies."""
    # Sounds take longest: a new brush doesn't play them all again.
    tools = {file: file.read_bytes() for file in sorted(TOOLS.rglob("*.py"))}
    draws = digest(*(code for file, code in tools.items() if file.parent.name not in ("sound", "battle")))
    plays = digest(*(code for file, code in tools.items() if file.parent.name == "sound"))
    stages = digest(draws.encode(), *(code for file, code in tools.items() if file.parent.name == "battle"))
    shoots = digest(plays.encode(), tools[TOOLS / "kit" / "film.py"], FILM_MAKER.read_bytes())
    sample = digest(*(file.read_bytes() for file in sorted(SAMPLE_DATA.rglob("*.json"))))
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
            if file.suffix == ".opus":
                place = place.with_suffix(".wav")  # so the game calls all but music; the file itself says what it is
            take(place.as_posix(), file)
            copied += copy(file, output / place)
            continue
        code = file.read_bytes()
        needs = plays if b"SOUNDS =" in code else stages if b"from battle" in code else draws
        needs += shoots if b"FILMS =" in code else ""
        mark = digest((needs + sample if b"FILES =" in code else needs).encode(), code)
        old_mark, made = before["scripts"].get(place.as_posix(), ("", []))
        if mark == old_mark and all(path in before["files"] and (output / path).exists() for path in made):
            for path in made:
                take(path, file, before["files"][path])
        else:
            made = []
            for name, (svg, notes) in read_script(file, place.parent).items():
                if hasattr(svg, "recipe"):
                    shot = digest(shoots.encode(), svg.recipe())
                    take(name, file, shot)
                    if before["files"].get(name) != shot or not (output / name).exists():
                        make = functools.partial(svg.make, film_maker, render, output / name)
                        jobs[name] = (file, functools.partial(cached, shot, [output / name], make))
                    made.append(name)
                    continue
                if notes is None:
                    take(name, file)
                    write(output / name, svg)
                    made.append(name)
                    continue
                if svg is None:
                    own = [name + ending for ending in notes]
                    for path in own:
                        take(path, file, mark)
                    if any(before["files"].get(path) != mark or not (output / path).exists() for path in own):
                        sound = pathlib.PurePath(name).relative_to(place.parent).as_posix()
                        make = functools.partial(play, players, str(file), sound, output / name)
                        jobs[own[0]] = (file, functools.partial(cached, mark + name, [output / p for p in own], make))
                    made += own
                    continue
                picture, drawn = name + ".png", digest(svg.encode())
                take(picture, file, drawn)
                if before["files"].get(picture) != drawn or not (output / picture).exists():
                    make = functools.partial(render, svg, output / picture)
                    jobs[picture] = (file, functools.partial(cached, drawn, [output / picture], make))
                for ending, text in notes.items():
                    take(name + ending, file)
                    write(output / (name + ending), text.encode())
                made += [picture, *(name + ending for ending in notes)]
        scripts[place.as_posix()] = (mark, made)
    return {"files": files, "scripts": scripts}, jobs, copied


def main(content, output, film_maker):
    sys.path.insert(0, str(TOOLS))
    sys.dont_write_bytecode = True
    output.mkdir(parents=True, exist_ok=True)
    # Beside the output stands what is in it: path -> hash of its drawing, script -> its hash and what it draws.
    place = output.with_name(output.name + ".json")
    before = json.loads(place.read_text()) if place.exists() else {"files": {}, "scripts": {}}
    cores = len(os.sched_getaffinity(0))
    faults = []
    with (concurrent.futures.ProcessPoolExecutor(cores, multiprocessing.get_context("spawn")) as players,
          concurrent.futures.ThreadPoolExecutor(cores) as pool):
        record, jobs, copied = gather(content, output, before, film_maker, players)
        longest_first = sorted(jobs, key=lambda path: (not path.endswith(".mp3"), not path.endswith(".wav")))
        runs = {pool.submit(jobs[path][1]): path for path in longest_first}
        for run in concurrent.futures.as_completed(runs):
            if run.result():
                path = runs[run]
                faults.append(f"{jobs[path][0]}: {path}: {run.result()}")
                del record["files"][path]

    for gone in set(before["files"]) - set(record["files"]):
        (output / gone).unlink(missing_ok=True)
    for half in output.rglob(".goutputstream-*"):  # left by a build that was broken off
        half.unlink()
    for folder in sorted((path for path in output.rglob("*") if path.is_dir()), reverse=True):
        if not any(folder.iterdir()):
            folder.rmdir()
    place.write_text(json.dumps(record, indent=0, sort_keys=True))
    if faults:
        fail("\n".join(sorted(faults)))
    if copied or jobs:
        print(f"content: {copied} files copied, {len(jobs)} pictures and sounds made")


if __name__ == "__main__":
    main(pathlib.Path(sys.argv[1]), pathlib.Path(sys.argv[2]), os.path.abspath(sys.argv[3] if sys.argv[3:] else "film-maker"))
