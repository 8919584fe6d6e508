#pragma once
#include <filesystem>
#include <string>
#include <string_view>

#include "tools/levels/Layout.h"

/// Levels as text, for designers and for tests. All but the first grid may be left out:
///
///     level 430 "Cellar"  colours 1 2 3 5  goals 3:20 snow  moves 25
///     .ooooo.  .......  .......       things, floor, covers
///     oSoooSo  ..pp1..  ..121..
///     WCW_WCW  ..pp2..  .......
///     S = sock 12
///
/// Things   . hole   _ empty   o any colour   1-7 that colour   9 cup   * area, + cross, @ colour bomb
///          V W X Y Z walls of 1 to 5   C chest   I candle   A cone place   D item   E second item
///          S sock 9   T bigSock 18   U tallSock 27   B basket 9   P pie   (large ones in each of their
///          cells) < ^ > v firecrackers, open to that side   M snowman 3   m his empty place   k K cookies of
///          1, 2 Q propagator 0   x minion   0 the invisible piece G garland 4 (any colour)   l r u d its
///          rope, by the way it runs from the head: Grrd
/// Floor    1 2 snow   g generator   c chocolate   h inner chimney
///          i-z a gift under snow, I-Z under deep snow: a block of one letter is one gift
/// Covers   1 2 3 locks   b bubble   x y z a bubble under locks of 1 to 3
/// Legend   gives a sign another count, or makes a new one:  S = sock 4   s = sock 12   H = garland 2
/// Head     level N   "Title"   colours … (1 to 5)   moves N (30)   stars A B C (scores)   percents A B C
///          goals KIND:COUNT … snow ice walls cookies pie garlands   (a level has three colours at least)
///          falling item|item2|bubbles|cookies COUNT LEAST-GAP GREATEST-GAP MOST-AT-ONCE
/// A line that starts with # is a comment.
namespace levels {

/// Each of these throws for a broken text, and names file and line.
LevelData readLevel(std::string_view text, const std::string& file = "text");

/// Head line, grids and legend.
std::string toText(const LevelData& level);
/// Grids and legend, each line ended; blank grids at the end are left out. So boards are compared as
///     EXPECT_EQ(toText(layout), tidy("1_2 \n 331"));
std::string toText(const Layout& layout);
std::string tidy(std::string_view text);

/// A head line and the lines up to the next one.
struct Passage {
    struct Line {
        int number;
        std::vector<std::string> words;
    };

    std::string file;
    Line head;
    std::vector<Line> rows, legend;

    /// What stands in quotes in the head.
    std::string title() const;
    [[noreturn]] void fail(const Line& line, const std::string& what) const;
    int numberAt(const Line& line, std::string_view word) const;
};

std::vector<Passage> readPassages(std::string_view text, const std::string& file);
/// Of all text files in a folder, by their names.
std::vector<Passage> readPassages(const std::filesystem::path& folder);
Layout readLayout(const Passage& passage);
LevelData readLevel(const Passage& passage);

}  // namespace levels
