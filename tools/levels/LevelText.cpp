/*
 * Turns level text into boards and levels, and writes them back as text. readPassages cuts a text
 * into passages of head, rows and legend; readLayout builds a board from the rows, and readLevel
 * runs a HeadReader over the head before it lays that board into the level. Errors found in a line
 * go through Passage::fail, which puts the file and line before the message. The toText functions
 * go the other way and share the sign tables with the readers, so a change to a table alters both
 * what is read and what is written.
 */
#include "tools/levels/LevelText.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <iomanip>
#include <set>
#include <sstream>
#include <utility>

#include "core/Error.h"
#include "core/Text.h"

namespace levels {

namespace {

using core::join;
using Line = Passage::Line;

// Ties a letter to a kind and a count. Signs may share a kind, as m and M do with counts 0 and 3,
// and a name lets a legend give that kind another count.
struct Sign {
    char letter;
    int kind, count = 0;
    std::string_view name = {};  // of those whose count a legend may tell
};

// clang-format off
const std::vector<Sign> SIGNS = {
    {'.', HOLE}, {'_', NO_PIECE}, {'o', ANY_COLOR}, {'0', TileEmpty},
    {'1', 1}, {'2', 2}, {'3', 3}, {'4', 4}, {'5', 5}, {'6', 6}, {'7', 7}, {'9', TileCup},
    {'*', TileBomb1}, {'+', TileBomb2}, {'@', TileBomb3},
    {'V', TileIceWall1}, {'W', TileIceWall2}, {'X', TileIceWall3}, {'Y', TileIceWall4}, {'Z', TileIceWall5},
    {'C', TileBag}, {'I', TileCandle}, {'A', TileConePlace}, {'D', TileDropDown1}, {'E', TileDropDown2},
    {'S', TileSock1, 9, "sock"}, {'T', TileSock2, 18, "bigSock"}, {'U', TileSock3, 27, "tallSock"},
    {'B', TileBasket, 9, "basket"}, {'P', TileApplePie},
    {'<', TileFirecracker1}, {'^', TileFirecracker2}, {'>', TileFirecracker3}, {'v', TileFirecracker4},
    {'m', TileSnowmanPlace}, {'M', TileSnowmanPlace, 3, "snowman"},
    {'k', TileFirstCookiesId}, {'K', TileSecondCookiesId},
    {'Q', TilePropagator, 0, "propagator"}, {'x', TileMinion}, {'G', TileGarlandHead, 4, "garland"},
    {'u', TileGarlandTail, 0}, {'r', TileGarlandTail, 1}, {'d', TileGarlandTail, 2}, {'l', TileGarlandTail, 3}};
// clang-format on
const std::string SPARE_SIGNS = [] {
    // Built from SIGNS, which therefore has to be defined above it in the same file. The letters
    // left over begin a, b, c, e, because d is already a rope.
    std::string letters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    for (const Sign& sign : SIGNS) std::erase(letters, sign.letter);
    return letters;
}();
// The index is the meaning. In FLOOR_SIGNS it is the value of Floor, so the order must follow that
// enum; in COVER_SIGNS it is the lock plus 4 for a bubble, so y at index 6 is lock 2 with a
// bubble.
constexpr std::string_view FLOOR_SIGNS = ".12gch", COVER_SIGNS = ".123bxyz";

// HeadReader and toText both walk this table, so one entry here makes a flag readable and
// writable.
constexpr std::pair<std::string_view, bool LevelData::*> GOAL_FLAGS[] = {
    {"snow", &LevelData::snowTask},     {"ice", &LevelData::iceTask},
    {"walls", &LevelData::iceWallTask}, {"cookies", &LevelData::cookiesAtTask},
    {"pie", &LevelData::applePieTask},  {"garlands", &LevelData::garlandTask}};
constexpr std::pair<std::string_view, SpawnerData LevelData::*> SPAWNERS[] = {
    {"item", &LevelData::dropDown},
    {"item2", &LevelData::dropDown2},
    {"bubbles", &LevelData::bubble},
    {"cookies", &LevelData::cookies}};
// Words that make a line a head line. HeadReader refuses shape and motif, so a passage with them
// can be split and its board read, but readLevel fails on it.
const std::set<std::string_view> HEAD_WORDS = {"level",    "colours", "goals", "moves", "stars",
                                               "percents", "falling", "shape", "motif"};

// Splits at blanks but keeps a quoted text whole, with its opening quote left on as a mark: level
// 430 "Cellar" gives level, 430 and "Cellar. The mark tells a title from a keyword spelt the same.
std::vector<std::string> wordsOf(std::string_view line) {
    std::vector<std::string> words;
    std::istringstream stream{std::string(line)};
    // Blanks are skipped before the test, so those after the last word lead to the end of the
    // stream and not to an empty word. Other code reads word[0] and relies on that.
    for (std::string word; stream >> std::ws, stream.good();) {
        const bool isQuoted = stream.peek() == '"';
        stream >> std::quoted(word);
        words.push_back(isQuoted ? '"' + word : word);
    }
    return words;
}

/// The signs of a passage: its own before the standard ones.
std::vector<Sign> signsOf(const Passage& passage) {
    std::vector<Sign> signs;
    for (const Line& line : passage.legend) {
        // A legend line may hold several groups of four words: S = sock 4 s = sock 12 makes two
        // signs, from words 0 and 4.
        for (size_t at = 0; at < line.words.size(); at += 4) {
            if (at + 4 > line.words.size() || line.words[at].size() != 1 || line.words[at + 1] != "=")
                passage.fail(line, "a legend reads like S = sock 12");
            const auto named = std::ranges::find(SIGNS, line.words[at + 2], &Sign::name);
            if (named == SIGNS.end()) passage.fail(line, join("no piece is called ", line.words[at + 2]));
            signs.push_back({line.words[at][0], named->kind, passage.numberAt(line, line.words[at + 3])});
        }
    }
    // readThing takes the first sign that matches, so a legend's S replaces the standard one just
    // because it stands earlier.
    signs.insert(signs.end(), SIGNS.begin(), SIGNS.end());
    return signs;
}

// Replaces the whole square, floor and cover included, so it must run before readFloor and
// readCover. An unknown letter leaves the square as it was.
bool readThing(Square& square, char letter, const std::vector<Sign>& signs) {
    const auto sign = std::ranges::find(signs, letter, &Sign::letter);
    if (sign != signs.end()) square = {sign->kind, sign->count};
    return sign != signs.end();
}

// Letters from i to z in either case are gifts: p is gift p under snow, P the same gift under deep
// snow. A hole takes nothing but a dot, which is why the kind must be known by now.
bool readFloor(Square& square, char letter) {
    const size_t place = FLOOR_SIGNS.find(letter);
    const char small = static_cast<char>(std::tolower(letter));
    if (place != FLOOR_SIGNS.npos) {
        square.floor = Floor(place);
    } else if (small >= 'i' && small <= 'z') {
        square.gift = small;
        square.floor = letter == small ? Floor::SNOW : Floor::DEEP_SNOW;
    } else {
        return false;
    }
    return letter == '.' || !square.isHole();
}

// Splits the index into lock and bubble: x at 5 gives lock 1 and a bubble. For an unknown letter
// the values mean nothing, but readLayout throws on the false that comes back.
bool readCover(Square& square, char letter) {
    const size_t place = COVER_SIGNS.find(letter);
    square.lock = static_cast<int>(place % 4);
    square.hasBubble = place >= 4;
    return place != COVER_SIGNS.npos && (letter == '.' || !square.isHole());
}

/// Reads the words of a head line from left to right.
class HeadReader {
public:
    HeadReader(const Passage& passage, LevelData& level) : _passage(passage), _level(level) {}

    // Words that are left out keep what the level held before. Goals are peeked at and stepped
    // over one by one, so the first word that is no goal stays for the next round. Quoted words
    // are passed over, since a LevelData gets no title here.
    void read() {
        while (!next().empty()) {
            const std::string word = take();
            if (word == "level")
                _level.num = number();
            else if (word == "moves")
                _level.moves = number();
            else if (word == "colours")
                readColors();
            else if (word == "goals")
                while (readGoal()) ++_at;
            else if (word == "stars" || word == "percents")
                readStars(word == "stars");
            else if (word == "falling")
                readSpawner();
            else if (word[0] != '"')
                _passage.fail(_passage.head, join("unknown word ", word));
        }
    }

private:
    // Past the end it gives an empty string, whose first character is a zero, so the loops over
    // colours and goals stop without a check of their own.
    std::string next() const { return _at < _passage.head.words.size() ? _passage.head.words[_at] : ""; }
    // At the end it gives an empty word, which number() then reports as a missing number.
    std::string take() {
        std::string word = next();
        ++_at;
        return word;
    }
    int number(std::string_view word) const { return _passage.numberAt(_passage.head, word); }
    int number() { return number(take()); }

    // The list replaces the default colours and ends at the first word without a leading digit:
    // colours 1 2 3 5 goals gives four.
    void readColors() {
        _level.colors.clear();
        while (std::isdigit(next()[0])) _level.colors.push_back(number());
    }

    // Leaves the word in place and tells whether it was a goal; the caller steps on. 3:20 adds a
    // task for kind 3 with count 20, while a word such as moves has no colon and ends the list.
    bool readGoal() {
        const std::string word = next();
        for (auto [name, flag] : GOAL_FLAGS)
            if (word == name) return _level.*flag = true;
        const auto parts = core::split(word, ":");
        if (parts.size() == 2) _level.elementTasks.push_back({number(parts[0]), number(parts[1])});
        return parts.size() == 2;
    }

    // Scores and percents share the same three thresholds; the flag alone tells how they are
    // meant.
    void readStars(bool areScores) {
        _level.starsScoreLevel = areScores;
        for (int& threshold : _level.percents) threshold = number();
    }

    void readSpawner() {
        const std::string word = take();
        for (auto [name, spawner] : SPAWNERS) {
            if (word != name) continue;
            // Braces evaluate from left to right, so the four numbers are taken in the order of
            // the text. As arguments in a call their order would be open.
            _level.*spawner = {number(), number(), number(), number()};
            return;
        }
        _passage.fail(_passage.head, join("nothing falls that is called ", word));
    }

    const Passage& _passage;
    LevelData& _level;
    size_t _at = 0;
};

/// The standard sign of a kind serves the first count that needs a legend, unless its own is on the board.
char signFor(const Square& square, const Layout& layout, std::vector<Sign>& legend) {
    // The count belongs to the comparison: a sock of 12 doesn't fit the standard S, which means 9.
    const auto fits = [](const Sign& sign, const Square& other) {
        return sign.kind == other.kind && sign.count == other.count;
    };
    for (const auto* signs : {&SIGNS, &std::as_const(legend)})
        for (const Sign& sign : *signs)
            if (fits(sign, square)) return sign.letter;
    for (Sign sign : SIGNS) {
        if (sign.kind != square.kind || sign.name.empty()) continue;
        // The whole board is searched, not just the cells already written, since a standard count
        // further down still needs its own letter. With socks of 9, 12 and 4, the 9 keeps S, 12
        // becomes a and 4 becomes b.
        const bool isTaken =
            std::ranges::count(legend, sign.letter, &Sign::letter) ||
            std::ranges::any_of(layout.cells(), [&](Cell at) { return fits(sign, layout.at(at)); });
        if (isTaken) sign.letter = SPARE_SIGNS[legend.size() % SPARE_SIGNS.size()];
        sign.count = square.count;
        return legend.emplace_back(sign).letter;
    }
    // Kinds without a name can't have a legend, so a count that fits no sign is dropped. A kind
    // with no sign at all shows as a question mark, which readLayout refuses.
    const auto plain = std::ranges::find(SIGNS, square.kind, &Sign::kind);
    return plain == SIGNS.end() ? '?' : plain->letter;
}

// The reverse of readFloor. A gift letter also says how deep the snow is, so a gift on any other
// floor can't be shown and the floor's own sign is written.
char floorSignFor(const Square& square) {
    if (!square.gift || !square.hasSnow()) return FLOOR_SIGNS[static_cast<int>(square.floor)];
    return square.floor == Floor::SNOW ? square.gift : static_cast<char>(std::toupper(square.gift));
}

Passage onlyPassageOf(std::string_view text, const std::string& file) {
    std::vector<Passage> passages = readPassages(text, file);
    if (passages.empty()) throw core::ArgumentError(file + ":1: no board");
    if (passages.size() > 1) passages[1].fail(passages[1].head, "a second level");
    return passages[0];
}

}  // namespace

// The closing quote went when the line was split, so cutting the mark in front leaves the bare
// title. The first quoted word counts; without one the title is empty.
std::string Passage::title() const {
    for (const std::string& word : head.words)
        if (word[0] == '"') return word.substr(1);
    return "";
}

void Passage::fail(const Line& line, const std::string& what) const {
    throw core::ArgumentError(join(file, ':', line.number, ": ", what));
}

// The whole word must be a number that fits an int: 12a, +5 and an empty word fail, while -3
// passes.
int Passage::numberAt(const Line& line, std::string_view word) const {
    int number = 0;
    const auto [end, error] = std::from_chars(word.begin(), word.end(), number);
    if (error != std::errc() || end != word.end()) fail(line, join("a number is expected, not '", word, "'"));
    return number;
}

std::vector<Passage> readPassages(std::string_view text, const std::string& file) {
    std::vector<Passage> passages;
    int number = 0;
    for (std::string_view written : core::split(text, "\n")) {
        // Blank lines and comments are counted too, so that messages point at the right place in
        // the file.
        const Line line{++number, wordsOf(written)};
        if (line.words.empty() || line.words[0] == "#") continue;
        // A head line opens a new passage only when the current one has rows; before that it
        // continues the head. A text without any head still gets a passage, with an empty head.
        const bool isHead = HEAD_WORDS.contains(line.words[0]);
        // A head may go on over several lines.
        if (passages.empty() || (isHead && !passages.back().rows.empty()))
            passages.push_back({file, {number, {}}, {}, {}});
        Passage& passage = passages.back();
        if (isHead)
            passage.head.words.insert(passage.head.words.end(), line.words.begin(), line.words.end());
        else
            (line.words.size() > 1 && line.words[1] == "=" ? passage.legend : passage.rows).push_back(line);
    }
    return passages;
}

std::vector<Passage> readPassages(const std::filesystem::path& folder) {
    std::vector<Passage> passages;
    // A directory is listed in no particular order, so the set sorts the paths first.
    for (const auto& path :
         std::set<std::filesystem::path>(std::filesystem::directory_iterator(folder), {})) {
        if (path.extension() != ".txt") continue;
        // The temporary stream lives until the string is built. A file that can't be opened reads
        // as empty and adds no passage.
        const std::string text(std::istreambuf_iterator<char>(std::ifstream(path).rdbuf()), {});
        std::ranges::move(readPassages(text, path.string()), std::back_inserter(passages));
    }
    return passages;
}

Layout readLayout(const Passage& passage) {
    if (passage.rows.empty()) passage.fail(passage.head, "no board");
    const std::vector<Sign> signs = signsOf(passage);
    // The first word of the first row sets the width, and the rows set the height: 1_2 above 331
    // is a board of 2 by 3.
    Layout layout(static_cast<int>(passage.rows.size()), static_cast<int>(passage.rows[0].words[0].size()));
    for (Cell cell : layout.cells()) {
        const Line& row = passage.rows[cell.i];
        if (row.words.size() > 3) passage.fail(row, "more than three grids");
        // The order of the words decides what they are: things, floor, covers. Grids that are left
        // out keep the defaults of Square.
        for (int grid = 0; const std::string& word : row.words) {
            // Must come before word[cell.j], which would otherwise run past the end of a short
            // word.
            if (std::ssize(word) != layout.colCount())
                passage.fail(row, join(word, " isn't ", layout.colCount(), " cells wide"));
            const char letter = word[cell.j];
            const bool isKnown = grid == 0   ? readThing(layout[cell], letter, signs)
                                 : grid == 1 ? readFloor(layout[cell], letter)
                                             : readCover(layout[cell], letter);
            if (!isKnown) passage.fail(row, join("the sign ", letter, " can't stand in ", word));
            ++grid;
        }
    }
    return layout;
}

LevelData readLevel(const Passage& passage) {
    LevelData level;
    level.moves = 30;
    level.colors = {1, 2, 3, 4, 5};
    HeadReader(passage, level).read();
    // Stays outside the try, because its errors already name their place. Those of layInto know
    // only the board, so they are given the line of its first row.
    const Layout layout = readLayout(passage);
    try {
        layout.layInto(level);
    } catch (const core::ArgumentError& error) {
        passage.fail(passage.rows[0], error.what());
    }
    return level;
}

LevelData readLevel(std::string_view text, const std::string& file) {
    const Passage passage = onlyPassageOf(text, file);
    const LevelData level = readLevel(passage);
    // The set drops repeats, so colours 1 1 2 counts as two and fails. The overload for a Passage
    // doesn't check this.
    if (std::set(level.colors.begin(), level.colors.end()).size() < 3)
        passage.fail(passage.head, "fewer than three colours fall into lines nearly for ever");
    return level;
}

std::string toText(const Layout& layout) {
    std::vector<Sign> legend;
    // Each grid is one long string for the whole board and is cut into rows at the end. Blank ones
    // are dropped from the back only: a blank floor before covers must stay, or the covers would
    // be read as floor.
    std::vector<std::string> grids(3);
    for (Cell cell : layout.cells()) {
        const Square square = layout.at(cell);
        grids[0] += signFor(square, layout, legend);
        grids[1] += floorSignFor(square);
        // Needs a lock from 0 to 3; with 4 a bare lock would turn into a bubble.
        grids[2] += COVER_SIGNS[square.lock + 4 * square.hasBubble];
    }
    while (grids.size() > 1 && grids.back().find_first_not_of('.') == std::string::npos) grids.pop_back();

    std::string text;
    for (int row = 0; row < layout.rowCount(); ++row)
        for (const std::string& grid : grids)
            text += grid.substr(row * layout.colCount(), layout.colCount()) +
                    (&grid == &grids.back() ? "\n" : "  ");
    for (const Sign& sign : legend) text += join(sign.letter, " = ", sign.name, ' ', sign.count, '\n');
    return text;
}

std::string toText(const LevelData& level) {
    std::string head = join("level ", level.num, "  colours"), goals;
    for (int color : level.colors) head += join(' ', color);
    for (const ElementTask& task : level.elementTasks) goals += join(' ', task.colorNum, ':', task.count);
    for (auto [name, flag] : GOAL_FLAGS)
        if (level.*flag) goals += join(' ', name);
    if (!goals.empty()) head += "  goals" + goals;
    // A spawner equal to the default is left out, and reading the text back gives the same
    // default.
    for (auto [name, spawner] : SPAWNERS)
        if (const SpawnerData& data = level.*spawner; data != LevelData().*spawner)
            head += join("  falling ", name, ' ', data.count, ' ', data.minMoves, ' ', data.maxMoves, ' ',
                         data.maxOnStage);
    const auto [one, two, three] = level.percents;
    return join(head, "  moves ", level.moves, level.starsScoreLevel ? "  stars " : "  percents ", one, ' ',
                two, ' ', three, '\n', toText(Layout(level)));
}

// The text goes through a Layout and back, so spacing, blank grids and the choice of letters no
// longer matter when two boards are compared. Head words are split off but not interpreted.
std::string tidy(std::string_view text) { return toText(readLayout(onlyPassageOf(text, "text"))); }

}  // namespace levels
