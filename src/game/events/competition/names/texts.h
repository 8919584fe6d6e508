/*
 * Gives names to the seven texts for the snail's goals, as constants whose strings equal their
 * identifiers and whose numbers run from 1 to 7 without a gap, so an eighth goal needs its own
 * line.
 */
#pragma once
#include "game/names/ArtName.h"

/// What the snail can be after.
namespace game::competition {

inline constexpr TextName competition_welcom_goal_1{"competition_welcom_goal_1"};
inline constexpr TextName competition_welcom_goal_2{"competition_welcom_goal_2"};
inline constexpr TextName competition_welcom_goal_3{"competition_welcom_goal_3"};
inline constexpr TextName competition_welcom_goal_4{"competition_welcom_goal_4"};
inline constexpr TextName competition_welcom_goal_5{"competition_welcom_goal_5"};
inline constexpr TextName competition_welcom_goal_6{"competition_welcom_goal_6"};
inline constexpr TextName competition_welcom_goal_7{"competition_welcom_goal_7"};

}  // namespace game::competition
