"""What the code asks for by its name has been drawn, written or played by somebody."""
import subprocess
import unittest
from pathlib import Path

ROOT = Path(__file__).parents[2]


class NamesTest(unittest.TestCase):
    def test_every_name_in_the_code_has_a_source(self):
        search = subprocess.run([ROOT / "tools" / "content" / "missing"], stdout=subprocess.PIPE, text=True)
        self.assertEqual(0, search.returncode, search.stdout)


if __name__ == "__main__":
    unittest.main()
