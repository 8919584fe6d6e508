/*
 * Gives the rows of the bonus table their looks: a function that creates the picture, and one pose
 * each for a reward and for a bubble. Everything is constexpr, as the table itself is built at
 * compile time. The functions are templates over the picture's name, which turns each picture into
 * a plain function pointer, and they touch the atlas or the library only when an icon is created.
 */
#pragma once
#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"
#include "game/names/ui_2.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/names/ui.h"

/// How the rows of the table of bonuses look.
namespace game::bonusLooks {

// The atlas is given as a pointer to a member of Application and read at each call, so no look
// holds on to an atlas.
template <const PictureName& NAME, Ref<Atlas> Application::*ATLAS = &Application::uiAtlas>
Node* picture() {
    return ImageUtil::createNewImage(app()->*ATLAS, NAME);
}

template <const StaticMovieName& NAME>
Node* baked() {
    return ImageUtil::createStaticMovie(NAME, app()->uiLib);
}

// The tickets differ in their picture alone and share these poses.
template <const PictureName& NAME>
constexpr BonusLook TICKET{picture<NAME, &Application::ui2Atlas>, {1.25, -41.5, 0, 24}, {1.02, -30, 24, 40}};

// clang-format off
//                                                                                as a reward         in a bubble
inline constexpr BonusLook BOMB1{picture<ui::bomb1>,                              {1.27},             {0.98}};
// The numbers are scale, degrees, x and y, and those left out stay 0. As a reward this one is only
// scaled by 1.35; in a bubble it is scaled by 1.02, not turned, and moved by 8 and 4.
inline constexpr BonusLook BOMB2{picture<ui::bomb2>,                              {1.35},             {1.02, 0, 8, 4}};
inline constexpr BonusLook BOMB3{picture<ui::bomb3>,                              {1.35},             {0.98, 0, 2}};
inline constexpr BonusLook MITTEN{picture<ui::mitten>,                            {1.6},              {1.06, 0, -4}};
inline constexpr BonusLook DIAMONDS{picture<ui::diamonds>,                        {1.7},              {1.31, 0, 4}};
inline constexpr BonusLook CANDY{picture<ui::candyIcon>,                          {1.8},              {1.25, 0, 6, -4}};
inline constexpr BonusLook MOVES{baked<ui::new_movement_yellow_arrow_mc2>,        {1.14},             {0.94, 0, 10}};
inline constexpr BonusLook HORIZONTAL{baked<ui::new_red_bomb_horizontal_mc2>,     {1.2},              {1, 0, 0, -6}};
inline constexpr BonusLook VERTICAL{baked<ui::new_red_bomb_vertical_mc2>,         {1.2},              {0.97, 0, 30}};
inline constexpr BonusLook SEASON_COINS{picture<ui::SeasonPassIcon>,              {1.2, -21.5, 0, 14}, {1.1, 0, -2, 4}};
// Their events have the pictures.
inline constexpr BonusLook COLLECTION_ITEM{nullptr,                               {1.32},             {1, 0, 10}};
inline constexpr BonusLook BUILD_LIVES{nullptr,                                   {1},                {1.06}};
// Without a second pose the default of BonusLook applies, a scale of 0.9 in a bubble. The same
// goes for the avatar below.
inline constexpr BonusLook EXPEDITION_LIVES{nullptr,                              {1.25}};
inline constexpr BonusLook AVATAR{nullptr,                                        {1.05}};
// clang-format on

}  // namespace game::bonusLooks
