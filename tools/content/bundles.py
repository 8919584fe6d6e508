"""Where the art and the files of events go, as content/live/bundles.json says: into the game, into bundles that it downloads when
it needs them, or onto our server alone."""
import functools
import json
import os
import re
import zipfile
from pathlib import Path

import sources

SERVED = "live/static/"         # what the stand-ins for our server hand out


@functools.cache
def plan():
    return json.loads((sources.ROOT / "content" / "live" / "bundles.json").read_text())


def folder_of(bundle):
    return f"{SERVED}bundles/{bundle['name']}/"


def names_of(bundle):
    """Of "music/*" there is one for each piece."""
    if not bundle["name"].endswith("/*"):
        return [bundle["name"]]
    pieces = (piece for folder in bundle["files"] for piece in sources.those_in(sources.EVENTS / folder, ".score"))
    return [bundle["name"].replace("*", piece.stem) for piece in pieces]


@functools.cache
def places():
    """For each source that the plan names what its files are called, with "{0}" for the size; of a set its atlas and its library."""
    parts = [("assets/", plan()["installed"]), (SERVED, plan()["served"]),
             *((folder_of(bundle), bundle["files"]) for bundle in plan()["bundles"])]
    return {source: [folder + name for name in (names if isinstance(names, list) else [names, f"{Path(names).name}.json"])]
            for folder, files in parts for source, names in files.items()}


def places_of(path, *usual):
    """The same of any folder of art/. One that the plan doesn't name goes where its like usually do."""
    return places().get("/".join(path.parts[-2:]) if sources.event_of(path) else "", usual)


def packed(folder):
    """The files of a bundle as they travel, each with what is to be taken out of it. The sets of all states of a place's things go
    with the place's own in one archive, since players wait a second between two downloads; its own comes last out of it, so that
    whoever finds that has all of them."""
    travelling = {}
    for file in sorted(path for path in folder.rglob("*") if path.is_file() and ".zip" not in path.name):
        travelling.setdefault(file.with_name(re.sub(r"_\d+_\d+$", "", file.stem) + ".zip"), []).append(file)
    for archive, files in travelling.items():
        if len({file.stem for file in files}) == 1:
            yield from ((file, []) for file in files)
            continue
        files.sort(key=lambda file: (file.stem == archive.stem, file))
        if not archive.exists() or archive.stat().st_mtime < max(file.stat().st_mtime for file in files):
            new = Path(f"{archive}.{os.getpid()}")
            with zipfile.ZipFile(new, "w") as target:
                for file in files:
                    target.writestr(zipfile.ZipInfo(file.name), file.read_bytes(), zipfile.ZIP_DEFLATED)
            new.replace(archive)
        yield archive, [file.name for file in files]


def published(content):
    """The configuration "assetsBundles": what the game finds on our server, from a folder of finished files."""
    def describe(bundle, name):
        folder = content / SERVED / "bundles" / name
        resources = [{"path": f"PARSE_SERVER_URL/bundles/{name}/{file.relative_to(folder)}",
                      "localPath": str(file.parent.relative_to(folder)).strip("."), "fileSize": file.stat().st_size,
                      **({"files": members} if members else {})} for file, members in packed(folder)]
        return {"name": name, "level": bundle["level"], "minAndroid": 1, "minIos": 1,
                "assets": [{"version": bundle["version"], "resources": resources}]}
    return {"bundles": [describe(bundle, name) for bundle in plan()["bundles"] for name in names_of(bundle)]}
