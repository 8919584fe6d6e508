"""Where the art and the files of events go, as content/live/bundles.json says: into the game, into bundles that it downloads when
it needs them, or onto our server alone."""
import functools
import json
from pathlib import Path

import sources

SERVED = "live/static/"         # what the stand-ins for our server hand out


@functools.cache
def plan():
    return json.loads((sources.ROOT / "content" / "live" / "bundles.json").read_text())


def folder_of(bundle):
    return f"{SERVED}bundles/{bundle['name']}/"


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


def published(content):
    """The configuration "assetsBundles": what the game finds on our server, from a folder of finished files."""
    def describe(bundle):
        folder = content / folder_of(bundle)
        files = sorted(path.relative_to(folder) for path in folder.rglob("*") if path.is_file())
        resources = [{"path": f"PARSE_SERVER_URL/bundles/{bundle['name']}/{file}", "localPath": str(file.parent).strip("."),
                      "fileSize": (folder / file).stat().st_size} for file in files]
        return {"name": bundle["name"], "level": bundle["level"], "minAndroid": 1, "minIos": 1,
                "assets": [{"version": bundle["version"], "resources": resources}]}
    return {"bundles": [*map(describe, plan()["bundles"])]}
