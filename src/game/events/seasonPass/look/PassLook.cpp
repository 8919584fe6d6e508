/*
 * Keeps the two looks of the pass as a constant table and picks from it, a look by its type id and
 * a badge by its points. The rows last as long as the program, so a pointer from find can be kept
 * and nobody has to free it.
 */
#include "game/events/seasonPass/look/PassLook.h"

#include "game/events/seasonPass/names/Looks.h"

namespace game {

namespace {

using namespace seasonPass;

// The type ids have to differ, since find stops at the first match. The first badge of a row also
// serves for points that have none, so its place matters.
constexpr PassLook PASS_LOOKS[] = {
    {.typeId = "spring",
     .avatar = SEASON_PASS,
     .icon = season_pass_icon_a1,
     .badges = {{1, icon_season_p_first_try_c1},
                {2, icon_season_p_first_try_c2},
                {3, icon_season_p_first_try_c3},
                {5, icon_season_p_first_try_c5}},
     .name = "season_name_title"_text,
     .welcome = "season_welcom_descr"_text,
     .firstLesson = "season_tut_step_1"_text,
     .notYet = "season_hint2"_text,
     .completed = "season_completed_descr"_text,
     .finished = "season_finished_descr"_text,
     .unclaimed = "season_ended_reward_title"_text,
     .shade = 0x7D1450,
     .titleEdge = 0x7D1450,
     .hasLanterns = false,
     .isBarHasty = false},
    {.typeId = "chinese",
     .avatar = CHINESE_SEASON_PASS,
     .icon = season_pass_icon_a2,
     .badges = {{1, icon_season_p2_first_try_c1},
                {2, icon_season_p2_first_try_c2},
                {3, icon_season_p2_first_try_c3},
                {5, icon_season_p2_first_try_c5}},
     .name = "season_2_name_title"_text,
     .welcome = "season_2_welcom_descr"_text,
     .firstLesson = "season_2_tut_step_1"_text,
     .notYet = "season_2_hint2"_text,
     .completed = "season_2_completed_descr"_text,
     .finished = "season_2_finished_descr"_text,
     .unclaimed = "season_2_ended_reward_title"_text,
     .shade = 0x5A0520,
     .titleEdge = 0x054A46,
     .hasLanterns = true,
     .isBarHasty = true},
};

}  // namespace

// "chinese" gives the second row. An id without a row gives null, which the caller has to check
// before use.
const PassLook* PassLook::find(std::string_view typeId) {
    const auto* found = std::ranges::find(PASS_LOOKS, typeId, &PassLook::typeId);
    return found == std::end(PASS_LOOKS) ? nullptr : found;
}

// 3 points give the badge listed for 3; 4 points have none and get the first, the one for 1.
StaticMovieName PassLook::badgeFor(int points) const {
    const auto* found = std::ranges::find(badges, points, &Badge::points);
    return (found == std::end(badges) ? badges : found)->picture;
}

}  // namespace game
