"""Packs the pictures of a set into one big picture, in full and in half size, with a list of where each lies."""
import itertools
import math
from xml.sax.saxutils import quoteattr

from PIL import Image

LARGEST = 4096      # what every phone can show
BORDER = 4          # around each picture its edge is repeated, so that nothing else shines in where it is stretched or shrunk


def place(boxes, width):
    """Puts boxes, the highest first, where they come to lie highest. Gives their corners and the height of it all."""
    skyline, corners, lowest = [(0, 0), (width, math.inf)], {}, 0      # (x, y) where each step begins
    for name, (w, h) in sorted(boxes.items(), key=lambda box: (-box[1][1], -box[1][0], box[0])):
        y, x = min((max(y for left, y in skyline[n:] if left < x + w), x) for n, (x, _) in enumerate(skyline[:-1]))
        if y == math.inf:
            return None, math.inf
        reached = [step for step in skyline if step[0] <= x + w][-1][1]
        skyline = [*(step for step in skyline if step[0] < x), (x, y + h), (x + w, reached),
                   *(step for step in skyline if step[0] > x + w)]
        corners[name], lowest = (x, y), max(lowest, y + h)
    return corners, lowest


def pack(boxes, largest=LARGEST):
    """The corners of all boxes, and the size of the smallest sheet among a few that hold them."""
    area = sum(w * h for w, h in boxes.values())
    widest, best = max(w for w, _ in boxes.values()), (math.inf,)
    for share in range(14, 33):
        width = min(largest, max(widest, round(math.sqrt(area) * share / 20 / 4) * 4))
        corners, height = place(boxes, width)
        if height <= largest:
            best = min(best, (width * height, width, height, corners), key=lambda sheet: sheet[0])
    if best[0] == math.inf:
        raise SystemExit(f"{len(boxes)} pictures don't fit on one sheet, the largest: "
                         + ", ".join(sorted(boxes, key=lambda name: -math.prod(boxes[name]))[:9]))
    return best[1:]


def compose(pictures, share=1):
    """A sheet of these pictures (files by name), perhaps at half their size, and the corner and size of each on it."""
    sizes = {}
    for name, file in pictures.items():
        with Image.open(file) as picture:
            sizes[name] = tuple(side // share // 2 * 2 for side in picture.size)
    width, height, corners = pack({name: (w + 2 * BORDER, h + 2 * BORDER) for name, (w, h) in sizes.items()})
    sheet, regions = Image.new("RGBA", (width, height)), {}
    for name, file in sorted(pictures.items()):
        (w, h), x, y = sizes[name], corners[name][0] + BORDER, corners[name][1] + BORDER
        picture = Image.open(file).convert("RGBA").reduce(share).crop((0, 0, w, h))
        for step in range(BORDER, -1, -1):
            for shift in sorted(itertools.product((-step, 0, step), repeat=2), key=lambda shift: shift.count(0)):
                sheet.paste(picture, (x + shift[0], y + shift[1]))
        regions[name] = x, y, w, h
    return sheet, regions


def describe(image, regions, share=1):
    """The list of regions as the game reads it."""
    lines = (f'  <SubTexture name={quoteattr(name)} x="{x // share}" y="{y // share}" width="{w // share}" height="{h // share}"/>\n'
             for name, (x, y, w, h) in sorted(regions.items()))
    return f'<TextureAtlas imagePath="{image}">\n{"".join(lines)}</TextureAtlas>\n'
