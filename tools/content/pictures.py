"""Draws pictures, and parts of them, as the big atlases hold them: a pixel for each design unit, on even numbers.

They are drawn at double size and averaged, which keeps outlines fat and edges smooth. What was drawn once is kept for
all checkouts, under a hash of the picture and of this program."""
import hashlib
import os
import re
import subprocess
import tempfile
import xml.etree.ElementTree as ET
from pathlib import Path
from types import SimpleNamespace as Record

from PIL import Image, PngImagePlugin

from sources import CACHE

PROGRAM = Path(__file__).read_bytes()


def cut(path, part="", name=""):
    """PICTURE, PICTURE/PART or PICTURE/PART-LESS-LESS, without the air around a part. Points are x + yj, in design
    units: "joint" is where it turns, as seen from the picture's 0 0, and "pivot" as seen from the corner of the cut."""
    root = ET.parse(path).getroot()
    left, top, width, height = map(float, root.get("viewBox").split())
    zoom, joint = float(root.get("width")) / width, complex(left + width / 2, top + height / 2)
    part, *less = part.split("-")
    style = "".join(f"#{other} {{display: none}} " for other in less)
    if part:
        style += f"svg {{visibility: hidden}} #{part} {{visibility: visible; display: inline}} svg > :not(#{part}) {{filter: none}}"
        joint = joint_of(root, part, path)
    file = drawn(path.read_bytes(), style)
    with Image.open(file) as picture:
        (width, height), corner = picture.size, complex(picture.text["corner"])
    corner += complex(left, top) * zoom
    joint = corner + complex(width, height) / 2 if joint is None else joint * zoom
    return Record(name=name, file=file, width=width, height=height, pivot=joint - corner, joint=joint, zoom=zoom, layers=None)


def joint_of(root, part, path):
    """A part that was moved into its place turns about that place."""
    shifts, place = [], f".//*[@id='{part}']"
    if root.find(place) is None:
        raise SystemExit(f"{path.name} has no part {part}")
    while root.find(place) is not root:
        shifts.append(re.findall(r"translate\((\S+?)[ ,](\S+?)\)", root.find(place).get("transform", "")))
        place += "/.."
    return sum(complex(float(x), float(y)) for [(x, y)] in filter(None, shifts)) if shifts[0] else None


def drawn(svg, style=""):
    """The PNG file of a picture. What a style sheet leaves of it is trimmed; the text "corner" tells where that lay."""
    file = CACHE / "drawn" / f"{hashlib.sha1(PROGRAM + svg + style.encode()).hexdigest()}.png"
    if file.exists():
        os.utime(file)
        return file
    file.parent.mkdir(parents=True, exist_ok=True)
    with tempfile.TemporaryDirectory(dir=file.parent) as folder:
        sheet, big, small = (Path(folder, name) for name in ("part.css", "big.png", "small.png"))
        sheet.write_text(style)
        subprocess.run(["rsvg-convert", "--zoom=2", f"--stylesheet={sheet}", f"--output={big}"], input=svg, check=True)
        picture = Image.open(big).convert("RGBA").reduce(2)
        box = picture.getchannel("A").getbbox() if style else (0, 0, *picture.size)
        if not box:
            raise SystemExit(f"nothing is left of a picture with the style {style}")
        x, y = (max(0, edge - 1) // 2 * 2 for edge in box[:2])      # a pixel of air, unless the canvas ends there
        right, bottom = ((min(edge + 1, end) + 1) // 2 * 2 for edge, end in zip(box[2:], picture.size))
        about = PngImagePlugin.PngInfo()
        about.add_text("corner", str(complex(x, y)))
        picture.crop((x, y, right, bottom)).save(small, pnginfo=about, compress_level=1)
        small.rename(file)
    return file
