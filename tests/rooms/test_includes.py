"""The order of the rooms of src/game, and who may include whom. Between the floors below, the build sees to that."""
import re
import unittest
from pathlib import Path

SOURCES = Path(__file__).parents[2] / "src"

# From the top down: a room includes only what stands below it. Those in one line know nothing of each other.
ORDER = [line.split() for line in """\
start
cheats editor
events/*
menu
map
events/common
play
levels
shop
rewards
profile
mobile
cloud
analytics
wallet
board
calendar
""".splitlines()]
GROUND = "kit", "app", "names"      # on which they all stand

# What still runs upwards. No row is added: the lower room says what it needs, and the higher one supplies it.
UPWARDS = """\
analytics/ABTestManager.cpp cloud/logs/LogColumn.h
analytics/ABTestManager.cpp cloud/server/Parse.h
analytics/LogHelper.cpp levels/booking/LevelModes.h
analytics/LogHelper.cpp levels/booking/LevelReport.h
cloud/BoostersManager.cpp rewards/Bonus.h
cloud/BoostersManager.cpp rewards/FreeGifts.h
cloud/player/AccountDeletionManager.cpp profile/deletion/PlayerEraseManager.h
cloud/player/PlayerMerge.cpp profile/avatars/AvatarsCloudService.h
map/hud/LevelPackUIElementsContainer.cpp cheats/ReviewIAPsCheatDialog.h
mobile/ads/RewardedAdsManager.cpp rewards/BatchDialog.h
mobile/ads/RewardedAdsManager.cpp rewards/Bonus.h
wallet/DiamondsProcessor.cpp cloud/CloudManager.h
"""


def rows(text):
    return {tuple(line.split()) for line in text.splitlines()}


def height(room):
    """The number of the line in which a room stands."""
    name = "events/*" if room.startswith("events/") and room != "events/common" else room
    return next((number for number, line in enumerate(ORDER) if name in line), None)


def room_of(path):
    """The room of game/board/pieces/Gem.h is board, that of game/events/streak/Streak.h is events/streak."""
    found = re.match(r"game/((events/)?\w+)/", path)
    return found[1] if found else None


def objection(file, included):
    """Why the file must not include that, if so."""
    home, room = room_of(file), room_of(included)
    if ".." in included or "/" not in included:
        return "an include names the whole path from src"
    if room in (None, home, *GROUND):
        return None
    if home in GROUND:
        return "the ground knows no feature: it declares what it needs, and the feature supplies it"
    if room.startswith("events/") and Path(included).parent != Path("game", room):
        return "only the headers at the top of an event's room are its door"
    if None in (height(home), height(room)):
        return "the room has no place in ORDER yet"
    if height(home) >= height(room):
        return f"{home} doesn't stand above {room}: it declares what it needs, and {room} or the start supplies it"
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
        known = rows(UPWARDS)
        complaints = [f"src/{file}:{line}: {included}: {why}" for file, line, included in found
                      if (file[5:], included[5:]) not in known and (why := objection(file, included))]
        if complaints:
            self.fail("\n".join(["Includes that run the wrong way:", *complaints]))

    def test_the_list_of_exceptions_only_gets_shorter(self):
        there = {(file[5:], included[5:]) for file, _, included in includes()}
        self.assertEqual(set(), rows(UPWARDS) - there, "Done: take them off the list")
        for file, _ in rows(UPWARDS):
            self.assertTrue(file.endswith(".cpp") and not file.startswith(("board/", "levels/", "kit/", "app/")), file)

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
            ("start/Main.cpp", "game/events/streak/Streak.h", True),
            ("map/Map.cpp", "game/events/streak/Streak.h", False),
            ("events/streak/Streak.cpp", "game/map/Map.h", True),
            ("play/Level.cpp", "game/events/streak/Streak.h", False),
            ("play/Level.cpp", "game/calendar/Events.h", True),
            ("events/travel/Travel.cpp", "game/events/streak/Streak.h", False),
            ("events/travel/Travel.cpp", "game/events/common/Icon.h", True),
            ("cheats/Cheats.cpp", "game/editor/Editor.h", False),
            ("garden/Tree.cpp", "game/board/Board.h", False),
            ("start/Main.cpp", "game/events/streak/dialogs/Lost.h", False),
            ("events/travel/Travel.cpp", "game/events/streak/dialogs/Lost.h", False),
            ("events/streak/icons/Icon.cpp", "game/events/streak/dialogs/Lost.h", True),
        ]:
            with self.subTest(file=file, included=included):
                self.assertEqual(is_allowed, objection(f"game/{file}", included) is None)


class StandInsTest(unittest.TestCase):
    def test_nothing_stands_in_for_what_is_still_to_come(self):
        root = SOURCES.parent
        marks = [f"{path.relative_to(root)}:{number}"
                 for folder in ("src", "tools", "tests") for kind in ("*.h", "*.cpp")
                 for path in sorted((root / folder).rglob(kind))
                 for number, line in enumerate(path.read_text().splitlines(), 1)
                 if re.search(r"[Nn]ot built yet|\b(SOON|TODO|FIXME)\b", line)]
        self.assertEqual([], marks)


if __name__ == "__main__":
    unittest.main()
