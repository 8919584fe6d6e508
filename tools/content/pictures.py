"""Draws pictures, and parts of them, as the big atlases hold them: a pixel for each design unit, on even numbers.

What was drawn once is kept for all checkouts, under a hash of what was there to draw and of this program. So a new part of
a figure costs one drawing, not all."""
import hashlib
import math
import os
import re
import subprocess
import tempfile
import xml.etree.ElementTree as ET
from pathlib import Path
from types import SimpleNamespace as Record

from PIL import Image, PngImagePlugin

import sources

PROGRAM = Path(__file__).read_bytes()
SVG = "{http://www.w3.org/2000/svg}"
UNSEEN = [SVG + tag for tag in ("defs", "style", "clipPath", "mask", "linearGradient", "radialGradient", "filter")]
SMALL = 600         # up to this width pictures are drawn at double size and averaged, as parts are: fine lines stay fat
ET.register_namespace("", SVG[1:-1])


def cut(path, part="", name=""):
    """PICTURE, PICTURE/PART or PICTURE/PART-LESS-LESS, without the air around a part. Points are x + yj, in design
    units: "joint" is where it turns, as seen from the picture's 0 0, and "pivot" as seen from the corner of the cut."""
    root = ET.fromstring(sources.read(path))
    left, top, width, height = map(float, root.get("viewBox").split())
    zoom, joint = float(root.get("width")) / width, complex(left + width / 2, top + height / 2)
    part, *less = part.split("-")
    parents = {child: parent for parent in root.iter() for child in parent}
    parts = {node.get("id"): node for node in root.iter()}
    if unknown := [one for one in [part, *less] if one and one not in parts]:
        raise SystemExit(f"{path.name} has no part {unknown[0]}")
    for one in less:
        parents[parts[one]].remove(parts[one])
    if part:
        joint = single_out(parts[part], parents)
    take_in_images(root, path.parent)
    file = drawn(root, trimmed=bool(part or less))
    with Image.open(file) as picture:
        (width, height), corner = picture.size, complex(picture.text["corner"])
    corner += complex(left, top) * zoom
    joint = corner + complex(width, height) / 2 if joint is None else joint * zoom
    return Record(name=name, file=file, width=width, height=height, pivot=joint - corner, joint=joint, zoom=zoom, layers=None)


def take_in_images(root, folder):
    """Puts each picture that this one shows whole in the place of its <image>."""
    for image in root.findall(f".//{SVG}image"):
        path = sources.find(folder, image.attrib.pop("href"))
        other = ET.fromstring(sources.read(path))
        take_in_images(other, path.parent)
        image.tag, image.attrib, image[:] = other.tag, other.attrib | image.attrib, other


def single_out(node, parents):
    """Leaves nothing else to be seen. Gives the joint: a part that was moved into its place turns about that place."""
    node.attrib.pop("display", None)
    shifts = []
    while node in parents:
        shifts.append(re.findall(r"translate\((\S+?)[ ,](\S+?)\)", node.get("transform", "")))
        parent = parents[node]
        for other in [*parent]:
            if other is not node and other.tag not in UNSEEN:
                parent.remove(other)
        if shifts[1:] and parent not in parents:        # the outline around the whole isn't one of the part
            node.attrib.pop("filter", None)
        node = parent
    return sum(complex(float(x), float(y)) for [(x, y)] in filter(None, shifts)) if shifts[0] else None


def drawn(root, trimmed):
    """The PNG file of a picture. The text "corner" in it tells where it lay before it was trimmed."""
    svg = ET.tostring(root)
    file = sources.CACHE / "drawn" / f"{hashlib.sha1(PROGRAM + svg + bytes([trimmed])).hexdigest()}.png"
    if file.exists():
        os.utime(file)
        return file
    file.parent.mkdir(parents=True, exist_ok=True)
    with tempfile.TemporaryDirectory(dir=file.parent) as folder:
        big, small = Path(folder, "big.png"), Path(folder, "small.png")
        size = [math.ceil(float(root.get(side))) for side in ("width", "height")]
        sharp = 2 if trimmed or size[0] <= SMALL else max(1, float(root.get("viewBox").split()[2]) / size[0])
        subprocess.run(["rsvg-convert", f"--zoom={sharp}", f"--output={big}"], input=svg, check=True)
        picture = Image.open(big).convert("RGBA").resize(size, Image.BOX)
        box = picture.getchannel("A").getbbox() if trimmed else (0, 0, *size)
        if not box:
            raise SystemExit("nothing is left of " + svg[-300:].decode())
        x, y = (max(0, edge - 1) // 2 * 2 for edge in box[:2])      # a pixel of air, unless the canvas ends there
        right, bottom = ((min(edge + 1, end) + 1) // 2 * 2 for edge, end in zip(box[2:], size))
        note = PngImagePlugin.PngInfo()
        note.add_text("corner", str(complex(x, y)))
        picture.crop((x, y, right, bottom)).save(small, pnginfo=note, compress_level=1)
        small.rename(file)
    return file
