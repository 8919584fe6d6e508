"""All that the game installs: which files there are, which sources they are made of, and how."""
from collections import namedtuple
from pathlib import Path

import bundles
import sources
from sources import ART, EVENTS, ROOT

# Files that are made together. "build" gets the product and an empty folder; "by" are the programs that decide about it.
Product = namedtuple("Product", "set files sources build by")
PHOTOGRAPHERS = "pictures", "products"
# Every fourth step of light is enough for the eye, and takes a third off the files that players download.
COARSE = [min(255, round(step / 4) * 4) for step in range(256)] * 4


def products():
    for name in sources.sets():
        yield atlas_of(name)
    for path in sources.those_in("bg", ".svg"):
        yield Product("bg", ["assets/4x/bg.jpg", "assets/2x/bg.jpg"], sources.needed([path]), photograph, PHOTOGRAPHERS)
    for path in sources.those_in("start", ".svg"):
        yield Product("start", [f"assets/start/{path.stem}.jpg"], sources.needed([path]), photograph, PHOTOGRAPHERS)
    for path in sources.those_in("share", ".svg"):
        yield Product("share", [f"assets/{size}x/events/{path.stem}.png" for size in (4, 2)], sources.needed([path]), photograph,
                      PHOTOGRAPHERS)
    for path in sources.those_in("people", ".svg"):
        yield Product("people", [f"stand-ins/people/{path.stem}.jpg"], sources.needed([path]), photograph, PHOTOGRAPHERS)
    for path in sources.those_in("notifications", ".svg"):
        yield Product("notifications", [f"assets/notifications/{path.stem}.png"], sources.needed([path]), photograph,
                      PHOTOGRAPHERS)
    for path in sources.those_in("fonts", ".xml"):
        yield Product("fonts", [f"assets/fonts/{path.name}"], [path], copy, [])
    for folder, target in ("sounds", "assets/sounds/"), ("music", "assets_android_only/ogg/"), ("notifications", "assets/notifications/"):
        for path in sorted([ART / folder, *EVENTS.glob(f"*/*{folder}")]):
            yield from heard_in(path, bundles.places_of(path, target)[0])
    yield from of_events()
    for path in filter(Path.exists, [ROOT / "content" / "localization.xml"]):
        yield Product("texts", ["assets/localization.xml"], [path], copy, [])


def atlas_of(name):
    folder = sources.sets()[name]
    atlas, library = bundles.places_of(folder, f"assets/{{0}}x/{folder.name}", f"assets/{sources.LIBRARIES.get(name, folder.name)}.json")
    state = name.removeprefix(folder.name)      # of a thing in a place, or ""
    files = [f"{atlas.format(size)}{state}.{kind}" for size in (4, 2) for kind in ("png", "xml")]
    library = library.removesuffix(".json") + f"{state}.json"
    used = sources.needed(sources.members(name).values()) + sources.letters(name) + sources.those_in(folder, ".txt")
    return Product(name, [*files, library], used, pack, ["atlas", "motion", "pictures", "products", "sources"])


def heard_in(folder, target):
    for path in sources.those_in(folder, ".fx", ".score"):
        yield Product(folder.name, [f"{target.replace('*', path.stem)}{path.stem}.ogg"], sources.needed([path]), play, ["sound"])


def of_events():
    """The lone pictures of events, and their files that are no art."""
    for source, [target, *_] in bundles.places().items():
        if source.endswith(".svg"):
            files = [target.format(size) for size in (4, 2)]
            yield Product(Path(source).parent.name, files, sources.needed([EVENTS / source]), photograph, PHOTOGRAPHERS)
        for path in sorted((ROOT / "content" / "events" / source).glob("*")):
            yield Product(Path(source).name, [target + path.name], [path], copy, [])


def drawings(product):
    """The pictures and parts of pictures in an atlas, as (file, part): the long work, which all cores share."""
    import motion
    members = sources.members(product.set).values()
    whole = {(path, "") for path in members if path.suffix == ".svg"}
    return whole | motion.contents(path for path in members if path.suffix == ".movie")[1]


def pack(product, folder):
    """The atlas of a set in both sizes, and its library."""
    import atlas
    import motion
    import pictures
    members = sources.members(product.set)
    image = Path(product.files[0]).name
    library, parts = motion.library(image, [path for path in members.values() if path.suffix == ".movie"])
    shown = {part.name: part.file for part in parts}
    shown |= {name: pictures.cut(path).file for name, path in members.items() if path.suffix == ".svg"}
    shown |= {path.stem: path for path in sources.letters(product.set)}
    sheet, regions = atlas.compose(shown, 2 if product.set.endswith("_half") else 1)
    for file, list_, share in zip(product.files[0:4:2], product.files[1:4:2], (1, 2)):
        picture = sheet.reduce(share)
        (picture.point(COARSE) if sources.event_of(sources.sets()[product.set]) else picture).save(folder / file, optimize=True)
        (folder / list_).write_text(atlas.describe(image, regions, share))
    (folder / product.files[-1]).write_text(library)


def photograph(product, folder):
    """A picture as a file of its own, in full and perhaps in half size. Only a PNG has holes."""
    import pictures
    from PIL import Image
    picture = Image.open(pictures.cut(product.sources[0]).file).convert("RGBA" if product.files[0].endswith(".png") else "RGB")
    for share, file in enumerate(product.files, 1):
        picture.reduce(share).save(folder / file, quality=90, optimize=True)


def play(product, folder):
    import sound
    sound.make(product.sources[0], (folder / product.files[0]).parent)


def copy(product, folder):
    (folder / product.files[0]).write_bytes(product.sources[0].read_bytes())
