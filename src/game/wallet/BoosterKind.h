#pragma once
#include <span>

#include "core/EventSender.h"
#include "game/app/Framework.h"
#include "game/names/ArtName.h"

namespace game {

struct LevelStatistics;

/// One of the four boosters below the board: a row of their table.
struct BoosterKind {
    int number;  // from 1, left to right
    std::string_view name;
    int bombNum;  // the piece that it puts on the board; the mitten puts none
    int startLevel;
    PictureName picture;
    MovieName animation;

    int (AppData::*savedCount)() const;
    void (AppData::*setSavedCount)(int);
    EventSender<> AppData::*countChanged;
    int LevelStatistics::*usedCount;

    static std::span<const BoosterKind> all();
    static const BoosterKind& of(int number) { return all()[number - 1]; }
    /// Nothing for a name that isn't a booster's.
    static const BoosterKind* find(std::string_view name);

    bool isMitten() const { return bombNum == 0; }
    /// The levels of events have all of them.
    bool isUnlocked() const;
    int owned() const;
};

}  // namespace game
