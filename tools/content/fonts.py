#!/usr/bin/python3
"""Makes the glyph sheets of the game's texts in art/fonts/, white on nothing: tools/content/fonts.py Nunito_900Black.ttf

Needed only when a text has a letter that the sheets lack. The typeface is in the npm package @expo-google-fonts/nunito;
"npm pack" fetches it, and its folder 900Black holds the file."""
import itertools
import sys
import xml.etree.ElementTree as ET
from collections import namedtuple

import sources

sources.install("python3-pil")

from PIL import Image, ImageChops, ImageDraw, ImageFont     # noqa: E402

import atlas        # noqa: E402

SIZE = 92               # the largest usual size of texts: smaller ones are drawn from the same letters
CAPITALS = .12          # from the top of a line to the top of its capitals, in sizes: puts them amid buttons and plates
LINE = 1.1              # from line to line
DIGITS = "0123456789+-−×xX/:.,%$€*=() "
LETTERS = "".join(map(chr, [*range(32, 127), *range(160, 173), *range(174, 256), *range(0x410, 0x450)])) + \
    "ŒœŸЁЄІЇҐёєіїґ€₴№™–—‘’‚“”„…•‹›−"
# Numbers fly over snow and explosions: small letters of pale gold, and a thin rim that one sees through
Style = namedtuple("Style", "share color rim rim_color rim_alpha", defaults=(1, "white", 0, "white", 1))
STYLES = dict(score=Style(2 / 3, "#FFF0A0", 4, "#6B3510", .6))
SPACES = "\u00a0\u2009\u202f"


def texts():
    """All letters of all texts."""
    path = sources.ROOT / "content" / "localization.xml"
    return "".join(ET.parse(path).getroot().itertext()) if path.exists() else ""


def box(font, letter, rim=0):
    """The left, top, right and bottom of what is seen of a letter that begins at 0 0 on the line."""
    canvas = Image.new("L", (3 * SIZE, 3 * SIZE))
    ImageDraw.Draw(canvas).text((SIZE, 2 * SIZE), letter, 255, font, "ls", stroke_width=rim)
    left, top, right, bottom = canvas.getbbox() or (SIZE, 2 * SIZE) * 2
    return left - SIZE, top - 2 * SIZE, right - SIZE, bottom - 2 * SIZE


def sheet(whole, letters, style):
    """The picture of these letters, and their description in the usual layout of bitmap fonts."""
    font, rim = whole.font_variant(size=round(SIZE * style.share)), style.rim
    boxes = {letter: box(font, letter, rim) for letter in letters}
    sizes = {letter: tuple(-(-length // 2) * 2 + 4 for length in (right - left, bottom - top))
             for letter, (left, top, right, bottom) in boxes.items()}
    width, height, corners = atlas.pack({letter: size for letter, size in sizes.items() if not letter.isspace()})
    picture = Image.new("L", (width, height))
    base = round(SIZE * CAPITALS - (box(whole, "H")[1] + box(font, "H")[1]) / 2)        # small letters keep the line's middle
    rims = picture.copy()
    about = ET.Element("font")
    ET.SubElement(about, "info", face="Nunito Black", size=str(SIZE))
    ET.SubElement(about, "common", lineHeight=str(round(SIZE * LINE)), base=str(base), scaleW=str(width), scaleH=str(height))
    chars = ET.SubElement(about, "chars", count=str(len(letters)))
    for letter, (left, top, *_) in boxes.items():
        (w, h), (x, y) = sizes[letter], corners.get(letter, (0, 0))
        if letter.isspace():
            left, top, w, h = 0, 0, 0, 0
        else:
            for layer, stroke in (picture, 0), (rims, rim):
                ImageDraw.Draw(layer).text((x + 2 - left, y + 2 - top), letter, 255, font, "ls", stroke_width=stroke)
            left, top = left - 2 + rim // 2, base + top - 2
        values = dict(id=ord(letter), x=x, y=y, width=w, height=h, xoffset=left, yoffset=top,
                      xadvance=round(font.getlength(letter) + rim, 1))
        ET.SubElement(chars, "char", {name: f"{value:g}" for name, value in values.items()})
    pairs = ET.SubElement(about, "kernings")
    beside = [letter for letter in letters if letter.isalnum() or letter in ".,-’"]
    for one, two in itertools.product(filter(str.isalnum, letters), beside):
        amount = round(font.getlength(one + two) - font.getlength(one) - font.getlength(two))
        if abs(amount) >= 4:                                    # less is not seen
            ET.SubElement(pairs, "kerning", first=str(ord(one)), second=str(ord(two)), amount=str(amount))
    ET.indent(about, "")
    painted = Image.new("RGB" if rim else "L", picture.size, style.rim_color)
    painted.paste(style.color, mask=picture)
    painted.putalpha(ImageChops.lighter(picture, rims.point(lambda alpha: round(alpha * style.rim_alpha))))
    return painted, ET.tostring(about, "unicode") + "\n"


def main(typeface):
    font = ImageFont.truetype(typeface, SIZE)
    unknown = font.getmask("\uffff").getbbox(), bytes(font.getmask("\uffff"))
    letters = sorted({letter for letter in LETTERS + texts() if letter in SPACES or letter >= " " and (
        font.getmask(letter).getbbox(), bytes(font.getmask(letter))) != unknown})
    for name in sources.FONTS:
        own = letters if name in ("du_dud_main", "gameplay") else sorted(set(DIGITS))
        picture, about = sheet(font, own, STYLES.get(name, Style()))
        picture.save(sources.ART / "fonts" / f"{name}.png", optimize=True)
        (sources.ART / "fonts" / f"{name}.xml").write_text(about)
        print(name, *picture.size, about.count("<char "), "letters", about.count("<kerning "), "pairs")


if __name__ == "__main__":
    main(*sys.argv[1:]) if len(sys.argv) == 2 else sys.exit(__doc__)
