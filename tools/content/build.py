"""Fills the folder that the game loads its content from:  build.py CONTENT OUTPUT FILM_MAKER

Files are copied. Scripts with a list DRAWINGS, made with the kit beside this file, are rendered to PNG; those with a
list SOUNDS become sound files, those with a list FILMS films; those with a table FILES (name -> text or bytes) write
these, and may read the sample data.
Only what has changed is touched, and what went from the source goes from the output.
"""
import collections
import concurrent.futures
import contextlib
import functools
import hashlib
import json
import multiprocessing
import os
import pathlib
import re
import runpy
import shutil
import signal
import subprocess
import sys
import threading
import time
import traceback

TOOLS = pathlib.Path(__file__).resolve().parent
SAMPLE_DATA = TOOLS.parents[1] / "localserver" / "data"
FILM_MAKER = TOOLS.parent / "FilmMaker.cpp"
DOWNLOADED_TONES = 128  # of each colour, for smaller files
SOURCES = {".svg", ".md"}  # stay behind, as scripts do
CACHE = pathlib.Path(os.environ.get("XDG_CACHE_HOME") or pathlib.Path.home() / ".cache") / "tessmoor-rix-content"
# What is made, by the ending of its file. What takes longest comes first.
KINDS = {".bytes": "films", ".mp3": "tunes", ".wav": "sounds", ".png": "pictures"}
# In what rsvg-convert tells: newer ones also tell of each element that they draw.
COMPLAINT = re.compile(r"^.*\b(?:not|invalid|ignoring|circular|error|nonexistent)\b.*(?:\n .*)*", re.M | re.I)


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
    told = (run.stdout + run.stderr).decode(errors="replace")
    complaints = [told or f"rsvg-convert ended with {run.returncode}"] if run.returncode else COMPLAINT.findall(told)
    if complaints:
        unfinished.unlink(missing_ok=True)
        return " ".join(" ".join(complaints).split())
    unfinished.replace(target)
    return None


def play(players, work, *what):
    """Makes a sound or a film in another process, which keeps the instruments at hand for the next one."""
    try:
        return players.submit(work, *what).result()
    except concurrent.futures.BrokenExecutor:
        raise
    except Exception as error:
        return f"{type(error).__name__}: {error}"


def become_player():
    """A player ends with the build, however that ends. Else it would wait for work, and the build tool for it."""
    sys.dont_write_bytecode = True
    threading.Thread(target=lambda: (multiprocessing.parent_process().join(), os._exit(1)), daemon=True).start()


def film_here(script, name, target, film_maker):
    film = next(film for film in runpy.run_path(script)["FILMS"] if film.name == name)
    return film.make(film_maker, render, target)


def sound_here(script, name, target):
    sound = next(sound for sound in runpy.run_path(script)["SOUNDS"] if sound.name == name)
    target.parent.mkdir(parents=True, exist_ok=True)
    for ending, data in sound.files().items():
        write_whole(target.with_name(target.name + ending), data)


def write_whole(target, data):
    """Also when it is broken off, or others write the same, nobody meets a half."""
    unfinished = target.with_name(f"{target.name}.{os.getpid()}-{threading.get_ident()}")
    try:
        unfinished.write_bytes(data)
        unfinished.replace(target)
    finally:
        unfinished.unlink(missing_ok=True)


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
        with contextlib.suppress(OSError):  # a home that takes nothing only costs the next one's time
            CACHE.mkdir(parents=True, exist_ok=True)
            for file, target in zip(kept, targets):
                write_whole(file, target.read_bytes())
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

    def put(path, origin, data):
        take(path, origin)
        write(output / path, data)

    def order(paths, origin, mark, make, *what, kept_as=None):
        """What takes long is made only if it isn't there with this mark."""
        for path in paths:
            take(path, origin, mark)
        if any(before["files"].get(path) != mark or not (output / path).exists() for path in paths):
            targets = [output / path for path in paths]
            jobs[paths[0]] = (origin, functools.partial(cached, kept_as or mark, targets, functools.partial(make, *what)))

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
            known = len(files)
            for name, (svg, notes) in read_script(file, place.parent).items():
                target = output / name
                if hasattr(svg, "recipe"):
                    shot = digest(shoots.encode(), svg.recipe())
                    order([name], file, shot, play, players, film_here, str(file), svg.name, target, film_maker)
                elif notes is None:
                    put(name, file, svg)
                elif svg is None:
                    sound = pathlib.PurePath(name).relative_to(place.parent).as_posix()
                    own = [name + ending for ending in notes]
                    order(own, file, mark, play, players, sound_here, str(file), sound, target, kept_as=mark + name)
                else:
                    drawn = digest(svg.encode())
                    order([name + ".png"], file, drawn, render, svg, output / (name + ".png"))
                    for ending, text in notes.items():
                        put(name + ending, file, text.encode())
            made = list(files)[known:]
        scripts[place.as_posix()] = (mark, made)
    return {"files": files, "scripts": scripts}, jobs, copied


def kind(path):
    return KINDS[pathlib.PurePath(path).suffix]


class Progress:
    """Tells how far it is: in a terminal in one line that changes, in a log twice a minute."""

    def __init__(self, paths):
        self.wanted, self.made = collections.Counter(map(kind, paths)), collections.Counter()
        self.in_terminal = bool(paths) and sys.stdout.isatty() and os.environ.get("TERM") != "dumb"
        self.told = time.monotonic()
        self.tell()

    def tell(self):
        text = "content: " + ", ".join(f"{self.made[what]} of {count} {what}" for what, count in self.wanted.items())
        if self.in_terminal:
            print("\r" + text[:shutil.get_terminal_size().columns - 1] + "\x1b[K", end="", flush=True)
        elif time.monotonic() > self.told + 30:
            self.told = time.monotonic()
            print(text, flush=True)

    def note(self, path):
        self.made[kind(path)] += 1
        self.tell()

    def end(self):
        if self.in_terminal:
            print("\r\x1b[K", end="", flush=True)


def tidy(output, files):
    """Takes away what went from the source, and halves that a build left when it was broken off."""
    for path in sorted(output.rglob("*"), reverse=True):  # a folder comes behind what is in it
        if not path.is_dir():
            if path.relative_to(output).as_posix() not in files:
                path.unlink()
        elif not any(path.iterdir()):
            path.rmdir()


def main(content, output, film_maker):
    sys.path.insert(0, str(TOOLS))
    sys.dont_write_bytecode = True
    signal.signal(signal.SIGINT, signal.SIG_DFL)  # ends it at once, without a word
    output.mkdir(parents=True, exist_ok=True)
    # Beside the output stands what is in it: path -> hash of its drawing, script -> its hash and what it draws.
    place = output.with_name(output.name + ".json")
    before = {"files": {}, "scripts": {}}
    with contextlib.suppress(OSError, ValueError):  # none yet, or half of one
        before = json.loads(place.read_text())
    # What only a film or a tune needs while it is made. A build that is broken off leaves it to the next one.
    scraps = output.with_name(output.name + ".part")
    shutil.rmtree(scraps, ignore_errors=True)
    scraps.mkdir(exist_ok=True)
    os.environ["TMPDIR"] = str(scraps)
    at_once = int(subprocess.check_output([TOOLS.parent / "jobs", "400"]))
    # Its threads start all other processes, which so leave SIGINT to this one.
    deaf = functools.partial(signal.pthread_sigmask, signal.SIG_BLOCK, {signal.SIGINT})
    with (concurrent.futures.ProcessPoolExecutor(at_once, multiprocessing.get_context("spawn"), become_player) as players,
          concurrent.futures.ThreadPoolExecutor(at_once, initializer=deaf) as pool):
        record, jobs, copied = gather(content, output, before, film_maker, players)
        # What is to be made isn't there, until it is: a build that is broken off goes on from here.
        marks = {path: record["files"].pop(path) for path in jobs}
        tidy(output, record["files"])
        write_whole(place, json.dumps(record, indent=0, sort_keys=True).encode())
        longest_first = sorted(jobs, key=lambda path: list(KINDS.values()).index(kind(path)))
        progress = Progress(longest_first)
        runs = {pool.submit(jobs[path][1]): path for path in longest_first}
        faults = []
        try:
            for run in concurrent.futures.as_completed(runs):
                path = runs[run]
                if run.result():
                    faults.append(f"{jobs[path][0]}: {path}: {run.result()}")
                else:
                    record["files"][path] = marks[path]
                progress.note(path)
        finally:
            pool.shutdown(cancel_futures=True)
            progress.end()
            write_whole(place, json.dumps(record, indent=0, sort_keys=True).encode())
    shutil.rmtree(scraps)
    if faults:
        more = f"\nand {len(faults) - 20} more" if len(faults) > 20 else ""
        fail("\n".join(sorted(faults)[:20]) + more)
    if copied or jobs:
        print(f"content: {copied} files copied, {len(jobs)} pictures and sounds made")


if __name__ == "__main__":
    try:
        main(*map(pathlib.Path, sys.argv[1:3]), os.path.abspath(sys.argv[3] if sys.argv[3:] else "film-maker"))
    except concurrent.futures.BrokenExecutor:
        fail("the system has ended a process that made sounds, as it does when the memory runs out")
    except OSError as error:  # a full disk, or a program that is missing
        fail(error)
