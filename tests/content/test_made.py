"""What is made of art and content must fit together, since the game finds everything by name."""
import itertools
import json
import subprocess
import sys
import tempfile
import unittest
import xml.etree.ElementTree as ElementTree
from pathlib import Path

ROOT = Path(__file__).parents[2]
TOOLS = ROOT / "tools" / "content"
sys.path.insert(0, str(TOOLS))

import products     # noqa: E402
import sources      # noqa: E402


def make(*arguments):
    return subprocess.run([TOOLS / "make", *arguments], check=True, stdout=subprocess.PIPE, text=True).stdout


def regions(path):
    return {region.get("name"): tuple(int(region.get(side)) for side in ("x", "y", "width", "height"))
            for region in ElementTree.parse(path).getroot()}


def setUpModule():
    subprocess.run([ROOT / "tools" / "setup" / "install", "python3-pil"], check=True)


class MadeTest(unittest.TestCase):
    @classmethod
    def setUpClass(cls):
        folder = tempfile.TemporaryDirectory()
        cls.addClassCleanup(folder.cleanup)
        cls.out = Path(folder.name)
        make("--out", cls.out)
        cls.atlases = {name: [cls.out / file for file in products.atlas_of(name).files] for name in sources.sets()}

    def test_small_atlases_are_half_of_the_big_ones(self):
        for name, files in self.atlases.items():
            big, small = map(regions, files[1:4:2])
            self.assertTrue(big, name)
            self.assertEqual(big, {region: tuple(2 * side for side in sides) for region, sides in small.items()}, name)

    def test_each_picture_has_its_place(self):
        for name, files in self.atlases.items():
            big = regions(files[1])
            for (one, (x, y, w, h)), (two, (left, top, wide, high)) in itertools.combinations(big.items(), 2):
                apart = x + w <= left or left + wide <= x or y + h <= top or top + high <= y
                self.assertTrue(apart, f"{name}: {one} lies over {two}")

    def test_each_picture_can_be_seen(self):
        from PIL import Image
        faint = 40  # of 255; a rainbow in the fog has 48
        for name, files in self.atlases.items():
            with Image.open(files[2]) as sheet:
                alpha = sheet.convert("RGBA").getchannel("A")
            for picture, (x, y, w, h) in regions(files[3]).items():
                _, most = alpha.crop((x, y, x + w, y + h)).getextrema()
                self.assertGreater(most, faint, f"{name}: {picture}")

    def test_libraries_show_what_there_is(self):
        for name, files in self.atlases.items():
            library = json.loads(files[-1].read_text())
            pictures = {texture["symbol"] for group in library["textureGroups"] for atlas in group["atlases"]
                        for texture in atlas["textures"]}
            movies = {movie["id"] for movie in library["movies"]}
            shown = {key["ref"] for movie in library["movies"] for layer in movie["layers"] for key in layer["keyframes"]
                     if "ref" in key}
            self.assertEqual(set(), pictures - regions(files[1]).keys(), name)
            self.assertEqual(set(), shown - pictures - movies, name)
            self.assertEqual(set(), pictures & movies, f"{name}: one name for a picture and a movie")

    def test_bundles_are_complete(self):
        published = json.loads((self.out / "remote-values.json").read_text())["assetsBundles"]["bundles"]
        self.assertTrue(published)
        for bundle in published:
            for file in bundle["assets"][0]["resources"]:
                path = self.out / file["path"].replace("PARSE_SERVER_URL", "live/static")
                self.assertEqual(file["fileSize"], path.stat().st_size)
                self.assertEqual(f"bundles/{bundle['name']}/{file['localPath']}".rstrip("/"),
                                 str(path.parent.relative_to(self.out / "live" / "static")))

    def test_letters_of_all_texts_have_glyphs(self):
        texts = ElementTree.parse(self.out / "assets" / "localization.xml").getroot()
        used = {letter for text in texts.itertext() for letter in text if letter not in "\r\n"}
        for name in "du_dud_main", "gameplay":
            font = ElementTree.parse(self.out / "assets" / "fonts" / f"{name}.xml").getroot()
            self.assertEqual(set(), used - {chr(int(glyph.get("id"))) for glyph in font.iter("char")}, name)

    def test_what_is_there_is_not_made_again(self):
        file = self.out / "assets" / "4x" / "ui.png"
        before = file.stat()
        self.assertEqual("", make("--out", self.out))
        self.assertEqual(before, file.stat())
        file.unlink()
        make("--out", self.out)
        self.assertTrue(file.exists())


class AtlasTest(unittest.TestCase):
    def test_pictures_lie_as_they_are_with_their_edges_repeated(self):
        import atlas
        from PIL import Image
        with tempfile.TemporaryDirectory() as folder:
            files = {}
            for number in range(12):
                size = 2 + 14 * number % 36, 2 + 10 * number % 28
                picture = Image.effect_noise(size, 90).convert("RGBA")
                files[f"picture{number}"] = Path(folder, f"{number}.png")
                picture.save(files[f"picture{number}"])
            sheet, placed = atlas.compose(files)
            for name, (x, y, w, h) in placed.items():
                with Image.open(files[name]) as picture:
                    self.assertEqual(picture.tobytes(), sheet.crop((x, y, x + w, y + h)).tobytes(), name)
                    column = picture.crop((0, 0, 1, h)).tobytes()
                for border in range(1, atlas.BORDER + 1):
                    self.assertEqual(column, sheet.crop((x - border, y, x - border + 1, y + h)).tobytes(), name)


if __name__ == "__main__":
    unittest.main()
