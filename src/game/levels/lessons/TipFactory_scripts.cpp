/*
 * Holds the lessons as one table, looked up by level number. No field names the sort of a step;
 * TipScript::fits() tells it from the shape of the data. A step with a booster number hands that
 * booster out, a one-tap step without a number spends it on its lit cell, and a step without
 * moving cells only explains. With as many lit cells as moving ones it is about a bomb, and
 * otherwise two cells are swapped into a line. cells() makes both lists from short texts, so
 * adding or dropping one cell there can turn a step into another sort.
 */
#include "game/board/TileKind.h"
#include "game/levels/lessons/TipFactory.h"

namespace game {
namespace {

/// "32 23": row 3, column 2, and row 2, column 3.
std::vector<Cell> cells(std::string_view pairs) {
    // Both lists of a step are written this way, and they work together. Level 1 first lights "32
    // 23 33 34" and swaps "23 33": the piece of row 2, column 3 moves to row 3, column 3, and 32,
    // 33 and 34 become the line that fits() looks for. The three cells of the line must all be
    // lit, since an unlit one counts as no match. Lighting the cell that the piece comes from is
    // for the player's eye and takes no part in that line.
    std::vector<Cell> result;
    // A pair takes two digits and one separator, hence the stride of 3. "32 23" has 5 characters:
    // at 0 gives {3, 2}, at 3 gives {2, 3}, and 6 ends the loop. The last pair needs no separator
    // after it. Nothing checks the text, so a pair must be whole, as a lone digit at the end would
    // make the second index run past the view, and two separators in a row would shift what
    // follows. With one digit for each, rows and columns can only go from 0 to 9.
    for (size_t at = 0; at < pairs.size(); at += 3) result.push_back({pairs[at] - '0', pairs[at + 1] - '0'});
    // Order and repeats are kept, and both matter to fits(). It takes the first lit cell as the
    // place for a booster, and compares the lengths of the two lists to know a bomb step. A double
    // tap must therefore light exactly the cell that it taps, as level 3 does with "33" in both
    // lists. Were a second cell lit there, the lengths would be 2 and 1, the step would pass for a
    // line, and the check would read a second moving cell that the list doesn't have.
    return result;
}

}  // namespace

// The table is built on the first call and stays until the program ends, so the span and the
// pointers from scriptOf() remain valid. A level may have one entry only, as the search stops at
// the first. The steps must keep their order, because fits() looks at neighbours: on level 7 the
// first hands out booster 1, the second puts it on cell 34, and the third swaps 34 with 44. So a
// booster's step can't be the last one. Fields left out keep the defaults of TipData, among them
// blockBooster, which is true.
std::span<const TipScript> TipFactory::scripts() {
    using enum CornerPlace;
    using enum HeroName;
    // clang-format off
    static const TipScript SCRIPTS[] = {
    // Swapping
    {1, {4, 3, 1, 2, 3, 1}, {
        {.text = "tip_2"_text, .topVerticalPosition = 2, .canSkip = true,
         .ablePoints = cells("32 23 33 34"), .movingPoints = cells("23 33")},
        {.text = "tip_3"_text, .topVerticalPosition = 2, .canSkip = true, .moveNum = 1,
         .ablePoints = cells("40 41 42 52"), .movingPoints = cells("52 42"), .taskNum = TipData::TASK_HL_ALL},
    }},
    // A gift under snow
    {2, {4, 2, 3}, {
        {.text = "tip_4"_text, .topVerticalPosition = 2, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("22 32 42 52"), .movingPoints = cells("52 42")},
        {.text = "tip_5"_text, .topVerticalPosition = 3, .moveNum = 1, .ablePoints = cells("32 42 33 43"),
         .isBigButton = true, .disableHints = true},
    }},
    // The area bomb
    {3, {2, 1, 6, 6, 1, 5, 2, 2, 1, 2, 1, 3}, {
        {.text = "tip_6"_text, .topVerticalPosition = 2, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("32 23 33 34 35"), .movingPoints = cells("23 33")},
        {.text = "tip_7"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 2,
         .canSkip = true, .moveNum = 1, .ablePoints = cells("33"),
         .movingPoints = cells("33")},
        {.text = "tip_8"_text, .topVerticalPosition = 2, .moveNum = 2,
         .ablePoints = cells("21 31 22 32 33 43 34 44 35 45 36 46"), .isBigButton = true,
         .disableHints = true},
    }},
    // The cross bomb
    {4, {2, 6, 3, 4}, {
        {.text = "tip_9"_text, .topVerticalPosition = 2, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("32 23 33 43 53 34"), .movingPoints = cells("23 33")},
        {.text = "tip_10"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 4,
         .canSkip = true, .moveNum = 1, .ablePoints = cells("53"),
         .movingPoints = cells("53")},
    }},
    // Items that go down the chimney
    {5, {}, {
        {.text = "tip_11"_text, .topVerticalPosition = 5, .canSkip = true,
         .ablePoints = cells("53 55 63 72 73 83"), .movingPoints = cells("72 73"),
         .shadowBottomOffset = 100},
    }},
    // The colour bomb
    {6, {2, 4, 3, 4, 3}, {
        {.text = "tip_12"_text, .topVerticalPosition = 3, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("42 43 34 44 54 64 45"), .movingPoints = cells("34 44")},
        {.text = "tip_13"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 5,
         .canSkip = true, .moveNum = 1, .ablePoints = cells("54 64"),
         .movingPoints = cells("64 54")},
    }},
    // The area bomb as a booster
    {7, {}, {
        {.text = "tip_14"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .bottomMargin = 1260,
         .canSkip = true, .delay = 1.5, .ableBonusNum = 1, .isOneTap = true,
         .disableHints = true},
        {.text = "tip_15"_text, .topVerticalPosition = 2, .ablePoints = cells("34"), .isOneTap = true,
         .disableHints = true},
        {.text = "tip_16"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 3,
         .canSkip = true, .delay = 0.1, .ablePoints = cells("34 44"),
         .movingPoints = cells("34 44")},
    }},
    // The cross bomb as a booster
    {8, {}, {
        {.text = "tip_17"_text, .bottomMargin = 1260, .canSkip = true, .delay = 1.5,
         .ableBonusNum = 2, .isOneTap = true, .disableHints = true},
        {.text = "tip_18"_text, .topVerticalPosition = 2, .ablePoints = cells("34"), .isOneTap = true,
         .disableHints = true},
        {.text = "tip_19"_text, .topVerticalPosition = 2, .canSkip = true,
         .ablePoints = cells("34"), .movingPoints = cells("34")},
    }},
    // Area and cross bomb together
    {9, {}, {
        {.text = "tip_20"_text, .topVerticalPosition = 3, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("34 44"), .movingPoints = cells("34 44")},
    }},
    // Ice walls
    {10, {2, 4, 1, 4, 3, 1}, {
        {.text = "tip_21"_text, .topVerticalPosition = 3, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("32 33 43 53 34 44 54"), .movingPoints = cells("32 33")},
        {.text = "tip_22"_text, .topVerticalPosition = 3, .canSkip = true, .moveNum = 1,
         .ablePoints = cells("34 44 54 35 45 55 36"), .movingPoints = cells("36 35")},
        {.text = "tip_23"_text, .topVerticalPosition = 3, .moveNum = 2, .ablePoints = cells("34 44 54"),
         .isBigButton = true, .disableHints = true, .blockBooster = false},
    }},
    // The colour bomb as a booster
    {11, {}, {
        {.text = "tip_24"_text, .bottomMargin = 1260, .canSkip = true, .delay = 1.5,
         .ableBonusNum = 3, .isOneTap = true, .disableHints = true},
        {.text = "tip_25"_text, .topVerticalPosition = 5, .ablePoints = cells("64"), .isOneTap = true,
         .disableHints = true},
        {.text = "tip_26"_text, .topVerticalPosition = 6, .canSkip = true,
         .ablePoints = cells("64 65"), .movingPoints = cells("64 65")},
    }},
    // Colour and cross bomb together
    {12, {}, {
        {.text = "tip_27"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 3,
         .canSkip = true, .delay = 1.5, .ablePoints = cells("34 44"),
         .movingPoints = cells("34 44")},
    }},
    // The mitten
    {13, {}, {
        {.text = "tip_28"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .bottomMargin = 1260,
         .canSkip = true, .delay = 1.5, .ableBonusNum = 4, .isOneTap = true,
         .disableHints = true},
        {.text = "tip_29"_text, .topVerticalPosition = 4, .ablePoints = cells("64"), .isOneTap = true,
         .disableHints = true},
    }},
    // Candles
    {14, {2, 4, 1, 4, 3, 1}, {
        {.text = "tip_30"_text, .topVerticalPosition = 3, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("31 32 42 52 33 64 37"), .movingPoints = cells("33 32"), .taskNum = 3},
        {.text = "tip_30.1"_text, .cornerPlace = BOTTOM_LEFT, .topVerticalPosition = 10,
         .canSkip = true, .moveNum = 1, .ablePoints = cells("17 27 26 28 31 37 64"),
         .movingPoints = cells("17 27"), .taskNum = 3},
        {.text = "tip_30.2"_text, .topVerticalPosition = 3, .moveNum = 2, .ablePoints = cells("64"),
         .isBigButton = true, .disableHints = true, .blockBooster = false, .taskNum = 3},
    }},
    // Pieces in ice
    {17, {2, 4, 1}, {
        {.text = "tip_31"_text, .cornerPlace = BOTTOM_RIGHT, .bottomMargin = 680,
         .canSkip = true, .delay = 1.5, .ablePoints = cells("22 13 23 14 24 34 44 54"),
         .movingPoints = cells("13 23")},
        {.text = "tip_32"_text, .cornerPlace = BOTTOM_RIGHT, .bottomMargin = 680,
         .canSkip = true, .moveNum = 1, .ablePoints = cells("14 24 34 44 54 15 25 26"),
         .movingPoints = cells("15 25")},
    }},
    // Chests
    {21, {1, 2, 3, 1, 1, 4}, {
        {.text = "tip_33"_text, .topVerticalPosition = 3, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("32 33 43 53 34"), .movingPoints = cells("34 33")},
        {.text = "tip_34"_text, .topVerticalPosition = 2, .canSkip = true, .moveNum = 1,
         .ablePoints = cells("22 32 23 33 24"), .movingPoints = cells("33 23")},
        {.text = "tip_35"_text, .topVerticalPosition = 3, .moveNum = 2, .ablePoints = cells("32"),
         .isBigButton = true, .disableHints = true, .blockBooster = false},
    }},
    // Socks
    {31, {1, 3, 1, 1, 1, 3}, {
        {.text = "tip_36"_text, .heroName = SANTA, .cornerPlace = BOTTOM_LEFT, .bottomMargin = 1060,
         .canSkip = true, .delay = 1.5, .ablePoints = cells("14 24 34 25 26"),
         .movingPoints = cells("14 24")},
        {.text = "tip_37"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 3,
         .canSkip = true, .moveNum = 1, .ablePoints = cells("32 33 43 53 34"),
         .movingPoints = cells("32 33")},
        {.text = "tip_38"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 3,
         .moveNum = 2, .ablePoints = cells("34"), .isBigButton = true, .disableHints = true,
         .blockBooster = false},
        {.text = "tip_38.1"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 3,
         .moveNum = TipData::BY_GOAL, .delay = 0.6, .isBigButton = true, .disableHints = true,
         .taskNum = TipData::TASK_HL_ALL, .taskType = TileSock1, .taskCollectedCount = 1},
    }},
    // Firecrackers
    {41, {2, 1, 5, 3, 4, 6}, {
        {.text = "tip_39"_text, .topVerticalPosition = 3, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("35 36 46 56 47"), .movingPoints = cells("35 36")},
        {.text = "tip_40"_text, .topVerticalPosition = 3, .canSkip = true, .moveNum = 1,
         .ablePoints = cells("34 44 45 46 47"), .movingPoints = cells("34 44")},
        {.text = "tip_41"_text, .topVerticalPosition = 3, .canSkip = true, .moveNum = 2,
         .ablePoints = cells("44 45 36 46 47"), .movingPoints = cells("36 46")},
    }},
    // The snowman
    {51, {1, 2, 3}, {
        {.text = "tip_42"_text, .topVerticalPosition = 2, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("24 25 26 36 27"), .movingPoints = cells("36 26")},
        {.text = "tip_43"_text, .topVerticalPosition = 6, .canSkip = true, .moveNum = 1,
         .ablePoints = cells("62 63 73 83 64"), .movingPoints = cells("62 63")},
    }},
    // The propagator
    {61, {}, {
        {.text = "tip_44"_text, .topVerticalPosition = 4, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("44"), .isBigButton = true, .disableHints = true},
        {.text = "tip_45"_text, .topVerticalPosition = 3, .canSkip = true,
         .ablePoints = cells("34 44 35 45 36"), .movingPoints = cells("45 35")},
    }},
    // The pie
    {71, {}, {
        {.text = "tip_46"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 3,
         .delay = 1.5, .ablePoints = cells("33 43 34 44"), .isBigButton = true, .disableHints = true,
         .blockBooster = false},
    }},
    // Thick walls
    {81, {1, 2, 3, 1, 2, 3}, {
        {.text = "tip_47"_text, .topVerticalPosition = 3, .canSkip = true, .delay = 1.5,
         .ablePoints = cells("33 43 53 44 54 45 55"), .movingPoints = cells("33 43")},
        {.text = "tip_48"_text, .topVerticalPosition = 3, .canSkip = true, .moveNum = 1,
         .ablePoints = cells("33 43 53 44 54 45 55"), .movingPoints = cells("33 43")},
        {.text = "tip_49"_text, .topVerticalPosition = 4, .moveNum = 2, .ablePoints = cells("53 54 55"),
         .isBigButton = true, .disableHints = true, .blockBooster = false},
    }},
    // Garlands
    {131, {}, {
        {.text = "tip_131_1"_text, .cornerPlace = BOTTOM_RIGHT, .topVerticalPosition = 10,
         .canSkip = true,
         .ablePoints = cells("21 22 23 31 32 33 41 42 43 51 52 53 61 62 63"),
         .movingPoints = cells("22 32")},
        {.text = "tip_131_2"_text, .cornerPlace = BOTTOM_RIGHT, .topVerticalPosition = 3,
         .canSkip = true, .moveNum = 1,
         .ablePoints = cells("53 54 55 63 64 65 73 74 75 83 84 85"), .movingPoints = cells("54 64")},
    }},
    // Bombs as a goal
    {1031, {}, {
        {.text = "tip_50"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 3,
         .canSkip = true, .delay = 1, .isBigButton = true, .disableHints = true,
         .taskNum = 2},
        {.text = "tip_51"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 5,
         .canSkip = true, .ablePoints = cells("13"), .movingPoints = cells("13"),
         .disableHints = true},
    }},
    // Cups and chocolate
    {1091, {}, {
        {.text = "tip_52"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 6,
         .canSkip = true, .delay = 1, .ablePoints = cells("21 22 23 24 13"),
         .movingPoints = cells("13 23"), .taskNum = 0},
        {.text = "tip_53"_text, .topVerticalPosition = 2, .canSkip = true, .moveNum = 1,
         .ablePoints = cells("31 32 33 42"), .movingPoints = cells("42 32"), .disableHints = true},
    }},
    // Cones
    {1151, {}, {
        {.text = "tip_54"_text, .topVerticalPosition = 2, .canSkip = true, .delay = 1,
         .ablePoints = cells("32 43 44 42 33"), .movingPoints = cells("32 42"), .taskNum = 1},
    }},
    // A chimney inside the board
    {1211, {}, {
        {.text = "tip_58"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 7,
         .canSkip = true, .delay = 1, .ablePoints = cells("33"), .isBigButton = true,
         .disableHints = true},
        {.text = "tip_59"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 7,
         .canSkip = true, .ablePoints = cells("03 13 23 33 34"),
         .movingPoints = cells("34 33"), .taskNum = 2},
    }},
    // The basket
    {1271, {}, {
        {.text = "tip_55"_text, .topVerticalPosition = 2, .canSkip = true, .delay = 1,
         .ablePoints = cells("32 43 44 42 33"), .movingPoints = cells("32 42"), .taskNum = 2},
    }},
    // Bubbles and their generators
    {1331, {}, {
        {.text = "tip_56"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 6,
         .canSkip = true, .delay = 1, .ablePoints = cells("12 13 14 15"),
         .movingPoints = cells("12 13"), .taskNum = 2},
        {.text = "tip_57"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 2,
         .canSkip = true, .moveNum = 1, .ablePoints = cells("23 24 25 26"),
         .movingPoints = cells("26 25")},
        {.text = "tip_57.1"_text, .heroName = SANTA, .cornerPlace = TOP_LEFT, .topVerticalPosition = 2,
         .moveNum = 1, .ablePoints = cells("23 24 33 34"), .isBigButton = true, .disableHints = true},
    }},
    };
    // clang-format on
    return SCRIPTS;
}

}  // namespace game
