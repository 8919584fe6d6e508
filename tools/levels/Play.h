#pragma once
#include <string_view>

#include "tools/levels/Bot.h"

namespace levels {

/// The real board without a screen, for as long as this lives. The game must have started.
class Table {
public:
    Table(const LevelData& level, uint64_t seed, std::vector<int> fallingColors = {},
          bool isCardEvent = false);
    ~Table();
    Table(const Table&) = delete;

    GameLocation* operator->() const { return _board; }
    GameLocation& operator*() const { return *_board; }

    /// Each waits until the player may move again or the level is decided, and throws when that never comes.
    bool makeMove(const Move& move);
    void settle();
    void runEndPhase();

private:
    void advanceUntil(const auto& isSo);

    GameLocation* _board;
};

/// What came of one play of a level.
struct Play {
    bool isWon = false;
    bool isStuck = false;  // lost for lack of a move
    int moves = 0, shuffles = 0;
    int score = 0;
    int endPhaseScore = 0;  // on top of it
    /// What an event would pay for it: pieces of its colour, or the bombs of the end phase.
    int earnings = 0;
};

struct PlayRules {
    int moves;
    /// After a win the end phase runs with so many moves: those that are left, some other number, or not at
    /// all.
    static constexpr int THOSE_LEFT = -1;
    std::optional<int> endPhaseMoves = {};
    Bot::Habits habits = Bot::FAIR;
    int currency = 0;  // a colour
    bool isCardEvent = false;
};

constexpr std::string_view CAMPAIGN = "MLP";

/// The same on every machine.
uint64_t hashOf(std::string_view text);

/// The first levels of the campaign end with their last goal, and so do those of houses and journeys.
bool hasEndPhase(const LevelData& level);
/// Lets the bot play. The level's pack and number and the number of the try decide all that happens.
Play play(const LevelData& level, int tryNum, const PlayRules& rules);

}  // namespace levels
