/*
 * Lists the places of the journey as one constant table, twelve countries and then two hills, and
 * looks them up. A country's row goes through `country`, which adds five pictures at fixed
 * heights, while a hill spells out its own. `find` and `all` hand out views into that table, so a
 * `Place` pointer or reference stays good for the whole run and nobody frees it. `Haze::filter`
 * turns a row's colour and amount into the filter for sleep.
 */
#include "game/events/travel/place/Places.h"

#include "game/events/travel/names/Places.h"
#include "game/events/travel/names/Sounds.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

using namespace travel;

constexpr PlaceSounds GBR_SOUNDS{TravelLocationS_GBR_0, TravelLocationS_GBR_1, TravelLocationS_GBR_2,
                                 TravelLocationS_GBR_3, TravelLocationS_GBR_4, TravelLocationS_GBR_5};
constexpr PlaceSounds EGY_SOUNDS{TravelLocationS_EGY_0, TravelLocationS_EGY_1, TravelLocationS_EGY_2,
                                 TravelLocationS_EGY_3, TravelLocationS_EGY_4, TravelLocationS_EGY_5};
constexpr PlaceSounds JPN_SOUNDS{TravelLocationS_JPN_0, TravelLocationS_JPN_1, TravelLocationS_JPN_2,
                                 TravelLocationS_JPN_3, TravelLocationS_JPN_4, TravelLocationS_JPN_5};
constexpr PlaceSounds AUS_SOUNDS{TravelLocationS_AUS_0, TravelLocationS_AUS_1, TravelLocationS_AUS_2,
                                 TravelLocationS_AUS_3, TravelLocationS_AUS_4, TravelLocationS_AUS_5};
constexpr PlaceSounds COL_SOUNDS{TravelLocationS_COL_0, TravelLocationS_COL_1, TravelLocationS_COL_2,
                                 TravelLocationS_COL_3, TravelLocationS_COL_4, TravelLocationS_COL_5};
constexpr PlaceSounds MEX_SOUNDS{TravelLocationS_MEX_0, TravelLocationS_MEX_1, TravelLocationS_MEX_2,
                                 TravelLocationS_MEX_3, TravelLocationS_MEX_4, TravelLocationS_MEX_5};
// The slot for arriving holds a default `SoundClass`, and the five wakings share one sound.
constexpr PlaceSounds FANFARES{SoundClass(), FortuneWinS, FortuneWinS, FortuneWinS, FortuneWinS, FortuneWinS};
constexpr PlaceSounds CHIMES{SoundClass(), Show_pop_upS, Show_pop_upS,
                             Show_pop_upS, Show_pop_upS, Show_pop_upS};

/// Two stand in front, two behind them, and the landmark in the middle.
constexpr Place country(Place place, const std::array<double, 5>& x) {
    // Paired by index with the x values of a row: the last picture of GBR stands at 768 from the
    // left and 430 above the panel.
    constexpr double HEIGHTS[] = {104, 116, 352, 352, 430};
    constexpr MovieName PICTURES[] = {world_level1_end, world_level2_end, world_level3_end, world_level4_end,
                                      world_level5_end};
    // Asleep and awake are the same movie here, so a country's sleep can't show by a change of
    // movie, as it can on a hill. `scale` and `lampX` keep their defaults, 1 and 0.
    for (size_t i = 0; i < x.size(); ++i)
        place.pictures[i] = {.asleep = PICTURES[i], .awake = PICTURES[i], .foot = {x[i], HEIGHTS[i]}};
    return place;
}

// Country rows are filled by position: code, level mode, title, music, sounds, flag, haze. A new
// field in the middle of `Place` would shift them, while the hills name their fields. A hill must
// leave `flag` out, because the default -1 is what `isHill` tests. A haze with a colour alone
// keeps the amount 0.84; SGP sets 0.89. On a hill a positive y lies below the middle of the
// screen.
constexpr Place PLACES[] = {
    country({"GBR", 104, "travel_map_title_GBR"_text, MenuS, GBR_SOUNDS, 0, {0x508AED}},
            {1090, 457.5, 1304, 232, 768}),
    country({"EGY", 103, "travel_map_title_EGY"_text, MenuS, EGY_SOUNDS, 1, {0xCDAD63}},
            {1116, 443.6, 1304, 227.8, 808.8}),
    country({"JPN", 105, "travel_map_title_JPN"_text, MenuS, JPN_SOUNDS, 2, {0xA57F9A}},
            {1090, 466, 1305.7, 232, 768}),
    country({"AUS", 101, "travel_map_title_AUS"_text, MenuS, AUS_SOUNDS, 3, {0x4E9997}},
            {1090, 437.8, 1304, 226.3, 763}),
    country({"COL", 102, "travel_map_title_COL"_text, MenuS, COL_SOUNDS, 4, {0x4E9997}},
            {1086.8, 463.9, 1304, 241.4, 768}),
    country({"MEX", 106, "travel_map_title_MEX"_text, MenuS, MEX_SOUNDS, 5, {0x5AA47C}},
            {1111.5, 471.3, 1304, 234, 768}),
    country({"BRA", 107, "travel_map_title_BRA"_text, BrazilS, FANFARES, 6, {0xA57F9A}},
            {1094, 466, 1314.2, 234.1, 772.8}),
    country({"IND", 109, "travel_map_title_IND"_text, IndiaS, FANFARES, 7, {0x784CD2}},
            {1084.8, 468, 1316.9, 232, 768}),
    country({"USA", 108, "travel_map_title_USA"_text, USAS, FANFARES, 8, {0x627EBD}},
            {1090, 463.9, 1304, 232, 769.9}),
    country({"SGP", 111, "travel_map_title_SGP"_text, SGP_S, FANFARES, 9, {0x926CCE, 0.89}},
            {1090, 504.2, 1308, 232, 758}),
    country({"TZA", 112, "travel_map_title_TZA"_text, TZA_S, FANFARES, 10, {0x4E9997}},
            {1085.8, 468, 1313.9, 233.8, 768}),
    country({"DEU", 110, "travel_map_title_DEU"_text, DEU_S, FANFARES, 11, {0x4E9997}},
            {1090, 466, 1304, 232, 764.5}),

    {.code = "GRH",
     .levelMode = 113,
     .title = "travel_title"_text,
     .music = PatrickGamePlayS,
     .sounds = CHIMES,
     .pictures = {{{cat_idle_a1, cat_idle_a2, {-190, 952}, 1.033, 205},
                   {bear_idle_a1, bear_idle_a2, {-540, 580}, 1.017, -183},
                   {penguin_idle_a1, penguin_idle_a2, {536, 200}, 1, -187},
                   {snowman_idle_a1, snowman_idle_a2, {-566, -50}, 0.95, 171},
                   {grump_idle_a1, grump_idle_a2, {446, -300}, 1.167, 246}}}},
    {.code = "GRH_2",
     .levelMode = 114,
     .title = "travel_title"_text,
     .music = PatrickGamePlayS,
     .sounds = CHIMES,
     .pictures = {{{deer_idle_a1, deer_idle_a2, {-220, 960}, 1, 211},
                   {beaver_idle_a1, beaver_idle_a2, {-530, 600}, 1.017, 232},
                   {cookies_idle_a1, cookies_idle_a2, {520, 290}, 1, -192},
                   {bigfoot_idle_a1, bigfoot_idle_a2, {-530, 20}, 1, 211},
                   {grump_idle_a1, grump_idle_a2, {480, -250}, 1.167, 246}}},
     .isDusty = true},
};

}  // namespace

/// The steps have an order.
ColorMatrix Haze::filter() const {
    // Red, green and blue each become the mean of the three: 90, 120, 150 gives 120 in all of
    // them.
    constexpr float THIRD = 1 / 3.F;
    constexpr std::array<float, 4> GREY{THIRD, THIRD, THIRD, 0};
    // Grey comes first, so that no hue of the drawing mixes with the tint. The tint comes last, so
    // that contrast and brightness don't change its colour.
    return ColorMatrix({GREY, GREY, GREY}).adjustContrast(-0.7).adjustBrightness(0.5).tint(color, amount);
}

// In the order of the table, countries before hills.
std::span<const Place> Place::all() { return PLACES; }

const Place* Place::find(std::string_view code) {
    // Compares the whole code and minds the case: "gbr" finds nothing.
    const auto* found = std::ranges::find(PLACES, code, &Place::code);
    // The end of the table isn't a row, so it becomes null before it leaves; callers must expect
    // that for a code from elsewhere.
    return found == std::end(PLACES) ? nullptr : found;
}

}  // namespace game
