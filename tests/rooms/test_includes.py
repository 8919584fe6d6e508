"""Who may include whom among the rooms of src/game. Between the floors below, the build sees to that."""
import re
import unittest
from pathlib import Path

SOURCES = Path(__file__).parents[2] / "src"
GROUND = "app", "names"
UNFINISHED = "src/game/events/", "src/game/editor/", "src/game/cheats/"


def room_of(path):
    """The room of game/board/pieces/Gem.h is board, that of game/events/streak/Streak.h is events/streak."""
    found = re.match(r"game/((events/)?\w+)/", path)
    return found[1] if found else None


def objection(file, included):
    """Why the file must not include that, if so."""
    home, room = room_of(file), room_of(included)
    if ".." in included or "/" not in included:
        return "an include names the whole path from src"
    if room in (None, home):
        return None
    if room == "start":
        return "start knows everybody, and nobody knows it"
    if home == "kit" and room not in GROUND:
        return "the kit knows no feature: it declares what it needs, and the feature supplies it"
    if home == "board" and room in ("play", "map"):
        return "the board plays as well without a screen: it tells by signals, and asks through IBoardPanels"
    if room.startswith("events/") and Path(included).parent != Path("game", room):
        return "only the headers at the top of an event's room are its door"
    return None


def includes():
    for path in sorted((SOURCES / "game").rglob("*.*")):
        for number, line in enumerate(path.read_text().splitlines(), 1):
            if found := re.match(r'\s*#\s*include\s*(?:"|<(?=game/))(.+?)[">]', line):
                yield str(path.relative_to(SOURCES)), number, found[1]


class IncludesTest(unittest.TestCase):
    def test_every_room_keeps_to_its_place(self):
        found = [*includes()]
        self.assertTrue(found)
        complaints = [f"src/{file}:{line}: {included}: {why}"
                      for file, line, included in found if (why := objection(file, included))]
        if complaints:
            self.fail("\n".join(["Includes that run the wrong way:", *complaints]))

    def test_what_is_allowed(self):
        for file, included, is_allowed in [
            ("kit/views/View.cpp", "game/app/Application.h", True),
            ("kit/views/View.cpp", "game/kit/tools/Pool.h", True),
            ("kit/views/View.cpp", "engine/scene/Node.h", True),
            ("kit/views/View.cpp", "game/shop/Wallet.h", False),
            ("kit/views/View.cpp", "game/events/common/Gifts.h", False),
            ("kit/views/View.cpp", "../../shop/Wallet.h", False),
            ("start/Main.cpp", "game/start/AppStart.h", True),
            ("app/Game.cpp", "game/start/AppStart.h", False),
            ("map/Map.cpp", "game/play/hud/Moves.h", True),
            ("board/turn/Swap.cpp", "game/play/hud/Moves.h", False),
            ("map/Map.cpp", "game/events/streak/Streak.h", True),
            ("start/Main.cpp", "game/events/streak/dialogs/Lost.h", False),
            ("events/travel/Travel.cpp", "game/events/streak/dialogs/Lost.h", False),
            ("events/streak/icons/Icon.cpp", "game/events/streak/dialogs/Lost.h", True),
        ]:
            with self.subTest(file=file, included=included):
                self.assertEqual(is_allowed, objection(f"game/{file}", included) is None)


class StandInsTest(unittest.TestCase):
    def test_what_is_not_built_lies_in_its_own_room(self):
        root = SOURCES.parent
        marks = [f"{path.relative_to(root)}:{number}"
                 for folder in ("src", "tools", "tests") for kind in ("*.h", "*.cpp")
                 for path in sorted((root / folder).rglob(kind))
                 for number, line in enumerate(path.read_text().splitlines(), 1)
                 if re.search(r"[Nn]ot built yet|\b(SOON|TODO|FIXME)\b", line)]
        self.assertEqual([], [mark for mark in marks if not mark.startswith(UNFINISHED)],
                         "Join it up, or move it into the room of its event")


if __name__ == "__main__":
    unittest.main()
