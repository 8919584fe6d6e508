#include "game/events/expedition/house/HouseArt.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/names/expedition_ui.h"
#include "game/events/expedition/names/location.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr const char* UI_SET = "expedition_ui";

std::string houseSet() { return theExpedition()->houseName() + "_location"; }

struct BlockMovies {
    MovieName waiting, breaking;
};

/// In the order of the kinds.
constexpr BlockMovies BLOCKS[] = {
    {expedition::tile1_f1_static_animation, expedition::tile1_f1_animation},
    {expedition::tile2_f1_static_animation, expedition::tile2_f1_animation},
    {expedition::tile4_f1_static_animation, expedition::tile4_f1_animation},
    {expedition::tile3_f1_static_animation, expedition::tile3_f1_animation},
    {expedition::tile6_f1_static_animation, expedition::tile6_f1_animation},
    {expedition::tile5_f1_static_animation, expedition::tile5_f1_animation},
    {expedition::game_el4, expedition::game_el4_hit},
};

}  // namespace

Atlas* expeditionAtlas() { return app()->assets->atlas(UI_SET); }
LibraryFrondel* expeditionLibrary() { return app()->resourceManager->getFrondelLibrary(UI_SET); }
Atlas* houseAtlas() { return app()->assets->atlas(houseSet()); }
LibraryFrondel* houseLibrary() { return app()->resourceManager->getFrondelLibrary(houseSet()); }

MovieName waitingBlock(BlockFace::Kind kind) { return BLOCKS[kind].waiting; }
MovieName breakingBlock(BlockFace::Kind kind) { return BLOCKS[kind].breaking; }

Group* drawChosenBlock(Point middle) {
    constexpr double HALF_A_CELL = 126;
    Group* picture = make<Group>();
    const auto add = [picture](MovieName name, const LibraryFrondel* library, Point place) {
        Movie* movie = ImageUtil::createLoopPlayMovie(name, library, {.x = place.x, .y = place.y});
        globalClock()->add(picture->addChild(movie));
    };
    add(expedition::tiles_shine_for_dialoges, expeditionLibrary(), middle);
    add(waitingBlock(theExpedition()->faceOf(theExpedition()->chosenBlock).kind), houseLibrary(),
        middle - Point{HALF_A_CELL, HALF_A_CELL});
    return picture;
}

}  // namespace game
