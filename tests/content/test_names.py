"""What the code asks for by its name has been drawn, written or played by somebody."""
import subprocess
import tempfile
import unittest
from pathlib import Path

ROOT = Path(__file__).parents[2]

CARELESS_HOUSE = {
    "src/game/names/story.h": """
        constexpr std::string_view LABELS[] = {"start_s01ep01",
                                               "encore"};
        constexpr MovieName Story_2_mc{"Story_2_mc", LABELS};
        constexpr std::array<std::string_view, 1> MORE{"finale"};
        constexpr MovieName Story_2_mc_long{"Story_2_mc_long", MORE}, Story_1_mc{"Story_1_mc", far::AWAY};
        constexpr PictureName story_panel1{"story_panel1"}, snowflake{"snowflake"};
        constexpr MovieName story_next_btn_new{"story_next_btn_new"};
        constexpr FontName score{"score"};""",
    "src/game/Screen.cpp": """
        /// PictureName{"only_an_example"}
        draw(PictureName{"snowflake"}, PictureName("raindrop"), SoundClass{"ThunderS"});
        load("assets/{0}x/gate", "assets/{0}x/moon/", "assets/moon.json");
        comic->goTo("end_s01ep02")->playTo("curtain_call");
        constexpr TextKey TITLES[] = {"loading"_text, "moon"_text};
        show(getText("loading"), getText("never_written"), getText(TextKey::composed("half_of_one_")));""",
    "src/game/Dialog.h": """///     showDialog<Dialog>(getText("copied_from_a_comment"));""",
    "tests/game/ScreenTest.cpp": """expectText(getText("copied_from_a_test"));""",
    "ARCHITECTURE.md": """Then `"copied_from_a_paper"_text`.""",
}


def search(*house):
    return subprocess.run([ROOT / "tools" / "content" / "missing", *house], stdout=subprocess.PIPE, text=True)


class NamesTest(unittest.TestCase):
    def test_every_name_in_the_code_has_a_source(self):
        found = search()
        self.assertEqual(0, found.returncode, found.stdout)

    def test_every_kind_of_gap_is_found(self):
        with tempfile.TemporaryDirectory() as folder:
            for name, code in CARELESS_HOUSE.items():
                Path(folder, name).parent.mkdir(parents=True, exist_ok=True)
                Path(folder, name).write_text(code)
            found = search(folder)
        self.assertEqual(1, found.returncode)
        self.assertEqual(["-: no File assets/2x/moon.png", "-: no File assets/4x/moon.png", "-: no File assets/moon.json",
                          "-: no Label curtain_call", "-: no Picture raindrop", "-: no Sound ThunderS", "story: no Font score",
                          "story: no Label Story_1_mc:far::AWAY", "story: no Label Story_2_mc:encore",
                          "story: no Label Story_2_mc_long:finale", "story: no Movie story_next_btn_new, but a StaticMovie",
                          "story: no Picture snowflake", "texts: no Text copied_from_a_comment", "texts: no Text copied_from_a_paper",
                          "texts: no Text copied_from_a_test", "texts: no Text moon", "texts: no Text never_written"],
                         found.stdout.splitlines()[:-2])


if __name__ == "__main__":
    unittest.main()
