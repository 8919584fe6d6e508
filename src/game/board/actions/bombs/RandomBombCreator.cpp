#include "game/board/actions/bombs/RandomBombCreator.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/bombs/BombAction.h"
#include "game/board/turn/TileChanger.h"

namespace game {

std::vector<Tile*> RandomBombCreator::freePlaces(Neighbours neighbours) {
    const auto isBesideBomb = [](const Tile* tile) {
        return std::ranges::any_of(loc()->tileMatrix.getTileNeighbours(tile->cell), isBomb, &Tile::tileNum);
    };
    std::vector<Tile*> places = loc()->tileMatrix.tiles();
    std::erase_if(places, [&](const Tile* tile) {
        return !isColor(tile->tileNum) || !tile->isTileUnlocked() ||
               (neighbours == Neighbours::NO_BOMBS && isBesideBomb(tile));
    });
    return places;
}

/// The first and the last place are half as likely as the others.
Tile* RandomBombCreator::getRandomTile(Neighbours neighbours) {
    const std::vector<Tile*> places = freePlaces(neighbours);
    if (places.empty()) return nullptr;
    return places[std::lround(loc()->chance.real() * static_cast<double>(places.size() - 1))];
}

int RandomBombCreator::freePlacesForTheBoosters() {
    return static_cast<int>(freePlaces(Neighbours::NO_BOMBS).size());
}

void RandomBombCreator::init() {
    Tile* tile = getRandomTile(_neighbours);
    if (!tile) return finishedEvent.dispatch();
    turnIntoBomb(tile, _bombNum);
    loc()->sounds->play(PutBonusS);
    loc()->tileChanger->nullFirstTile();
    after(
        TileAction::FINISH_DELAY, [this] { finishedEvent.dispatch(); }, levelClock());
}

}  // namespace game
