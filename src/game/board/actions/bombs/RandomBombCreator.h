#pragma once
#include <vector>

#include "game/board/Grid.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Puts a bomb on any free colour piece: one that came with a continue, or with a streak of wins.
class RandomBombCreator : public Controller {
public:
    /// Whether a place beside another bomb will do.
    enum class Neighbours { ANY, NO_BOMBS };

    /// Nothing when no colour piece is free.
    static Tile* getRandomTile(Neighbours neighbours);
    static int freePlacesForTheBoosters();

    explicit RandomBombCreator(int bombNum, Neighbours neighbours = Neighbours::ANY)
        : _bombNum(bombNum), _neighbours(neighbours) {}

    void init();
    /// Half a second after the bomb has come; at once when it has found no place, and is lost.
    EventSender<> finishedEvent{this};

private:
    static std::vector<Tile*> freePlaces(Neighbours neighbours);

    int _bombNum;
    Neighbours _neighbours;
};

}  // namespace game
