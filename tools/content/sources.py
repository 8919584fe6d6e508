"""Where the sources of all that one sees and hears lie, and which set holds what."""
import functools
import importlib
import json
import os
import re
import subprocess
import sys
from collections import Counter
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
CACHE = Path(os.environ.get("XDG_CACHE_HOME") or Path.home() / ".cache") / "winterglow"      # for all checkouts
ART = ROOT / "art"
EVENTS = ART / "events"          # a folder for each event, with sets, sounds and parts of its own
# All folders of art/ and of events become atlases, but for those that end like this:
NO_SETS = "parts", "bg", "start", "share", "people", "notifications", "fonts", "sounds", "music", "events"
LIBRARIES = dict(gate="gate/gate", common="game/library")           # where they aren't called like their set
FONTS = dict(du_dud_main="ui", big_digits="ui", score="common", gameplay="common")      # and the set that has their letters
WHOLE = "nine_windows_location",        # places whose own movies show all their things at once
PACKAGES = {"librsvg2-bin": "bin/rsvg-convert", "python3-pil": "lib/python3/dist-packages/PIL", "ffmpeg": "bin/ffmpeg",
            "fluidsynth": "bin/fluidsynth", "fluid-soundfont-gm": "share/sounds/sf2/FluidR3_GM.sf2"}    # and a file of each
TO_DRAW = "librsvg2-bin", "python3-pil"
TO_PLAY = "ffmpeg", "fluidsynth", "fluid-soundfont-gm"


def install(*packages):
    """Sees to it that the machine has them."""
    if lacking := [package for package in packages if not Path("/usr", PACKAGES[package]).exists()]:
        subprocess.run([ROOT / "tools" / "setup" / "install", *lacking], check=True)
        importlib.invalidate_caches()


@functools.cache
def sets():
    """The folder of each set by name. A place of the build event has others beside its own, one for each state of its things."""
    folders = {path.name: path for path in sorted([*ART.iterdir(), *EVENTS.glob("*/*")])
               if path.is_dir() and not path.name.endswith(NO_SETS)}
    return folders | {name + state: folder for name, folder in folders.items() for state in states(folder)}


@functools.cache
def states(folder):
    """What only one state of one thing shows in a place, as its configuration tells: {"_1_2": {"Object_1_stage_2", ...}, ...}. The
    movie that makes room for the next state still shows the old one."""
    place = folder.name.removesuffix("_location")
    config = ROOT / "content" / "events" / folder.parent.name / place / f"{place}_upgrades_config_ab_test.json"
    if folder.name in WHOLE or folder.name == place or not config.exists():
        return {}
    shown = {}
    for thing in json.loads(read(config))["upgrades"]:
        for state in thing["statesResources"]:
            for movies, number in (state.pop("transitionOut", {}), state["id"] - 1), (state, state["id"]):
                names = re.findall(r'"resource": "(\w+)"', json.dumps(movies))
                shown.setdefault(f"_{thing['id']}_{number}", set()).update(names)
    often = {name for name, times in Counter(name for names in shown.values() for name in names).items() if times > 1}
    return {state: names - often for state, names in shown.items() if names - often}


def event_of(folder):
    """The event that a folder of art/ belongs to, if any."""
    return folder.parent if folder.parent.parent == EVENTS else None


def those_in(folder, *kinds):
    return sorted(path for path in (ART / folder).glob("*") if path.suffix in kinds)


def letters(name):
    """The glyph sheets in the atlas of a set."""
    return [ART / "fonts" / f"{font}.png" for font, atlas in FONTS.items() if atlas == name]


@functools.cache
def places(event):
    """All pictures and movies that an event may show, by file name: places(None)["bomb1.svg"] are those that all may show."""
    found = {}
    for path in sorted([*ART.glob("*/*"), *(event.glob("*/*") if event else ())]):
        if path.suffix in (".svg", ".movie"):
            found.setdefault(path.name, []).append(path)
    return found


def find(folder, file):
    """The source that a movie in this folder means by a file name: its neighbour, else one of its event, of the parts, or any other."""
    event = event_of(folder)
    return min(places(event).get(file, ()), default=None,
               key=lambda path: (path.parent != folder, path.parent.parent != event, path.parent.name != "parts"))


def members(name):
    """The pictures and movies of a set by name, with those that it borrows. A picture that is called like a movie isn't
    among them: it only holds the parts of that movie."""
    folder = sets()[name]
    paths = those_in(folder, ".svg", ".movie")
    if things := states(folder):
        movies = [path for path in paths if path.suffix == ".movie" and path.stem in set.union(*things.values())]
        if name != folder.name:
            return {path.stem: path for path in movies if path.stem in things[name.removeprefix(folder.name)]}
        theirs = {*needed(movies)}      # also what only they show
        paths = [path for path in paths if path not in theirs]
    borrowed = folder / "borrowed.txt"
    for line in borrowed.read_text().split() if borrowed.exists() else ():
        found = [path for kind in (".movie", ".svg") for path in ART.glob(line + kind)]
        if not found:
            raise SystemExit(f"{borrowed.relative_to(ROOT)}: there is no {line}")
        paths += [path for path in found if path.suffix == ".movie" or path.with_suffix(".movie") not in found]
    return {path.stem: path for path in sorted(paths, key=lambda path: path.suffix, reverse=True)}


@functools.cache
def read(path):
    return path.read_bytes()


def named_in(path):
    """The sources that one may show: in a movie any word that is the name of one counts, whatever it means there."""
    if path.suffix == ".movie":
        words = sorted({*re.findall(r"\w+", re.sub(r"#.*|guide .*", "", read(path).decode()))})
        return [found for word in words for kind in (".movie", ".svg") if (found := find(path.parent, word + kind))]
    if path.suffix == ".fx":
        return [path.with_name(f"{name.decode()}.fx") for name in re.findall(rb"^like (\w+)", read(path), re.M)]
    return [find(path.parent, name.decode()) or sys.exit(f"{path.name}: there is no {name.decode()}")
            for name in re.findall(rb'href="(\w+\.svg)"', read(path))]


def needed(paths):
    """These sources, and then all that they may show."""
    found = [*paths]
    seen = {*found}
    for path in found:      # which grows meanwhile
        new = [other for other in named_in(path) if other not in seen]
        found += new
        seen.update(new)
    return found
