/*
 * Gives names to the artwork that both races share: the table with its medals and arrows, the
 * backgrounds and prizes of the leagues, and the chests. Each constant holds its own identifier as
 * a string, and its type separates movies, static movies and pictures. The names are plain data
 * without any order of calls, and being inline they can be included from many sources. Art that
 * only one race has belongs in Looks.h, which uses the same namespace, so a name can't be defined
 * in both headers where they are included together.
 */
#pragma once
#include "game/names/ArtName.h"

/// The table of a race and all its dialogs: what both races have.
namespace game::competition {

// The table
inline constexpr PictureName btn_collect_fq{"btn_collect_fq"};
// A league has four chests, and getIndexByPlace() counts them from 0 for the golden one.
inline constexpr PictureName chest_gold{"chest_gold"};
inline constexpr PictureName chest_silver{"chest_silver"};
inline constexpr PictureName chest_bronze{"chest_bronze"};
inline constexpr PictureName chest_copper{"chest_copper"};
inline constexpr PictureName arrow_green_up{"arrow_green_up"};
inline constexpr PictureName arrow_red_down{"arrow_red_down"};
inline constexpr PictureName pencil_name{"pencil_name"};
inline constexpr StaticMovieName icon_base{"icon_base"};
// The medal sockets exist twice: these three are pictures ending in s1, the next three static
// movies ending in c1.
inline constexpr PictureName medal_socket_b_s1{"medal_socket_b_s1"};
inline constexpr PictureName medal_socket_s_s1{"medal_socket_s_s1"};
inline constexpr PictureName medal_socket_g_s1{"medal_socket_g_s1"};
inline constexpr StaticMovieName medal_socket_b_c1{"medal_socket_b_c1"};
inline constexpr StaticMovieName medal_socket_s_c1{"medal_socket_s_c1"};
inline constexpr StaticMovieName medal_socket_g_c1{"medal_socket_g_c1"};
inline constexpr StaticMovieName shop_titleMc{"shop_titleMc"};

// Leagues 1 to 6: bronze, silver, gold, emerald, garnet, sapphire
inline constexpr StaticMovieName league_b_bg2{"league_b_bg2"};
// Six leagues share names in bronze, silver and gold: emerald, garnet and sapphire have no
// constant called after them, so a league's number alone doesn't lead to a name of its own.
inline constexpr StaticMovieName league_s_bg2{"league_s_bg2"};
inline constexpr StaticMovieName league_g_bg2{"league_g_bg2"};
inline constexpr StaticMovieName league_b_bg1{"league_b_bg1"};
inline constexpr StaticMovieName league_s_bg1{"league_s_bg1"};
inline constexpr StaticMovieName league_g_bg1{"league_g_bg1"};
inline constexpr StaticMovieName bronze_prize_step1{"bronze_prize_step1"};
inline constexpr StaticMovieName silver_prize_step1{"silver_prize_step1"};
inline constexpr StaticMovieName gold_prize_step1{"gold_prize_step1"};
inline constexpr StaticMovieName bronze_prize_step2{"bronze_prize_step2"};
inline constexpr StaticMovieName silver_prize_step2{"silver_prize_step2"};
inline constexpr StaticMovieName gold_prize_step2{"gold_prize_step2"};
inline constexpr StaticMovieName bronze_league1_bg1{"bronze_league1_bg1"};
inline constexpr StaticMovieName silver_league1_bg1{"silver_league1_bg1"};
inline constexpr StaticMovieName gold_league1_bg1{"gold_league1_bg1"};
inline constexpr StaticMovieName bronze_league1_bg2{"bronze_league1_bg2"};
inline constexpr StaticMovieName silver_league1_bg2{"silver_league1_bg2"};
inline constexpr StaticMovieName gold_league1_bg2{"gold_league1_bg2"};
inline constexpr MovieName leagues_animation_shine_mc1{"leagues_animation_shine_mc1"};
inline constexpr MovieName repeat_effect{"repeat_effect"};

// Chests: they appear, open, wait and close
inline constexpr MovieName gold_chest_animation_mc1{"gold_chest_animation_mc1"};
inline constexpr MovieName silver_chest_animation_mc1{"silver_chest_animation_mc1"};
inline constexpr MovieName bronze_chest_animation_mc1{"bronze_chest_animation_mc1"};
inline constexpr MovieName copper_chest_animation_mc1{"copper_chest_animation_mc1"};
// From here on the names stand together by chest, with mc2 to mc4 for each, while the mc1 of all
// four chests come first. Another chest would thus need one line above and three below.
inline constexpr MovieName gold_chest_animation_mc2{"gold_chest_animation_mc2"};
inline constexpr MovieName gold_chest_animation_mc3{"gold_chest_animation_mc3"};
inline constexpr MovieName gold_chest_animation_mc4{"gold_chest_animation_mc4"};
inline constexpr MovieName silver_chest_animation_mc2{"silver_chest_animation_mc2"};
inline constexpr MovieName silver_chest_animation_mc3{"silver_chest_animation_mc3"};
inline constexpr MovieName silver_chest_animation_mc4{"silver_chest_animation_mc4"};
inline constexpr MovieName bronze_chest_animation_mc2{"bronze_chest_animation_mc2"};
inline constexpr MovieName bronze_chest_animation_mc3{"bronze_chest_animation_mc3"};
inline constexpr MovieName bronze_chest_animation_mc4{"bronze_chest_animation_mc4"};
inline constexpr MovieName copper_chest_animation_mc2{"copper_chest_animation_mc2"};
inline constexpr MovieName copper_chest_animation_mc3{"copper_chest_animation_mc3"};
inline constexpr MovieName copper_chest_animation_mc4{"copper_chest_animation_mc4"};

}  // namespace game::competition
