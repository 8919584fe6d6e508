"""Faults in the texts that a player would see and their writer would not."""
import collections
import pathlib
import re
import unittest
import xml.etree.ElementTree as ElementTree

TEXTS = pathlib.Path(__file__).parents[2] / "content" / "localization.xml"
FONT = TEXTS.parents[1] / "art" / "fonts" / "du_dud_main.xml"
LANGUAGES = ["eng", "ger", "fra", "esp", "por", "ita", "dut", "ukr"]
PLACE_HOLDER = r"\[.*?\]|\{.*?\}"
# From a text's comment: its lines or its height if it wraps, its width, and the size of the letters.
ROOM = r'identifier="(\w+)"><!--.*?(?:(two|three) lines(?:,| of) )?(\d+)(?: x (\d+))? (?:with it )?at (\d+)'
LINES = {"": 1, "two": 2, "three": 3}
LIST = r'identifier="(\w+)"><!--.*?\beach in '        # with commas between its words
# A word keeps to one alphabet: a Cyrillic "о" in a Latin word looks right in an editor, and wrong in the game's font.
LATIN = r"[!-~\u00a0-\u017f’–—]*"
UKRAINIAN = r"[!-@«»–—абвгґдеєжзиіїйклмнопрстуфхцчшщьюяАБВГҐДЕЄЖЗИІЇЙКЛМНОПРСТУФХЦЧШЩЬЮЯ]*"


class TextsTest(unittest.TestCase):
    @classmethod
    def setUpClass(cls):
        cls.items = ElementTree.parse(TEXTS).getroot().findall("textItem")
        cls.texts = [(item.get("identifier"), text.tag, text.text or "") for item in cls.items for text in item]

    def test_every_key_stands_once(self):
        keys = collections.Counter(item.get("identifier") for item in self.items)
        self.assertTrue(keys)
        self.assertEqual([], [key for key, count in keys.items() if count > 1 or not key])

    def test_every_text_speaks_all_languages(self):
        spoken = {item.get("identifier"): [text.tag for text in item if (text.text or "").strip()] for item in self.items}
        self.assertEqual({}, {key: languages for key, languages in spoken.items() if languages != LANGUAGES})

    def test_place_holders_are_the_same_in_all_languages(self):
        english = {key: place_holders(text) for key, language, text in self.texts if language == "eng"}
        self.assertEqual([], [entry for entry in self.texts if place_holders(entry[2]) != english.get(entry[0])])

    def test_lists_are_as_long_in_all_languages(self):
        lists = re.findall(LIST, TEXTS.read_text())
        lengths = {key: text.count(",") for key, language, text in self.texts if language == "eng"}
        self.assertTrue(lists)
        self.assertEqual([], [entry for entry in self.texts if entry[0] in lists and entry[2].count(",") != lengths[entry[0]]])

    def test_words_keep_to_their_alphabet(self):
        for key, language, text in self.texts:
            alphabet = f"{LATIN}|{UKRAINIAN}" if language == "ukr" else LATIN
            words = re.sub(PLACE_HOLDER, "", text).split()
            self.assertEqual([], [word for word in words if not re.fullmatch(alphabet, word)], f"{key}, {language}")

    def test_no_text_is_squeezed_so_that_it_shows(self):
        font = ElementTree.parse(FONT).getroot()
        advances = {chr(int(glyph.get("id"))): float(glyph.get("xadvance")) / float(font.find("info").get("size"))
                    for glyph in font.iter("char")}
        rooms = {key: int(width) / int(size) * max(LINES[lines], int(height or 0) // int(size))
                 for key, lines, width, height, size in re.findall(ROOM, TEXTS.read_text())}
        self.assertTrue(rooms)
        lists = re.findall(LIST, TEXTS.read_text())
        rows = [(key, row.strip()) for key, _, text in self.texts if key in rooms
                for row in re.split("," if key in lists else PLACE_HOLDER, text)]
        self.assertEqual([], [(key, row) for key, row in rows if sum(map(advances.get, row)) * 3 / 4 > rooms[key]])


def place_holders(text):
    return set(re.findall(PLACE_HOLDER, text))


if __name__ == "__main__":
    unittest.main()
