"""Packs the pictures of a set into one big picture, in full and in half size, with a list of where each lies."""
import itertools
import math
from xml.sax.saxutils import quoteattr

from PIL import Image

LARGEST = 4096      # what every phone can show
BORDER = 4          # around each picture its edge is repeated, so that nothing else shines in where it is stretched or shrunk


# Which of two boxes goes first that fit a gap equally well. No answer is the best for all sets.
LIKINGS = math.prod, max, lambda box: box[::-1], lambda box: box


def place(boxes, width, liking):
    """Fills the lowest gap with the box that fits it best, again and again. Gives their corners and the height of it all."""
    left, corners, lowest = dict(sorted(boxes.items())), {}, 0
    steps = [(0, 0, width)]             # the edge of what is full, from left to right: (x, y, width)
    while left:
        x, y, room = gap = min(steps, key=lambda step: step[1])
        n = steps.index(gap)
        walls = [steps[n - 1][1] if n else math.inf, steps[n + 1][1] if steps[n + 1:] else math.inf]
        fitting = [name for name, (w, _) in left.items() if w <= room]
        if fitting:
            name = max(fitting, key=lambda name: (left[name][0] == room, y + left[name][1] in walls, liking(left[name])))
            w, h = left.pop(name)
            corner = x if walls[0] >= walls[1] else x + room - w
            corners[name], lowest = (corner, y), max(lowest, y + h)
            parts = (x, y, corner - x), (corner, y + h, w), (corner + w, y, x + room - corner - w)
        else:
            parts = [(x, min(walls), room)]
        steps[n:n + 1] = [part for part in parts if part[2]]
        levels = [list(level) for _, level in itertools.groupby(steps, key=lambda step: step[1])]
        steps = [(level[0][0], level[0][1], sum(w for _, _, w in level)) for level in levels]
    return corners, lowest


def pack(boxes, largest=LARGEST):
    """The corners of all boxes, and the size of the smallest sheet among a few that hold them."""
    area = sum(w * h for w, h in boxes.values())
    widest, best = max(w for w, _ in boxes.values()), (math.inf,)
    for share, liking in itertools.product(range(14, 33), LIKINGS):
        width = min(largest, max(widest, round(math.sqrt(area) * share / 20 / 4) * 4))
        corners, height = place(boxes, width, liking)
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
