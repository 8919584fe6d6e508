#pragma once
#include "tools/levels/Play.h"

namespace levels {

/// The bot's plays of one board. It doesn't know how many moves are left, so each play tells the result for
/// every limit.
class Trial {
public:
    static constexpr int FEWEST_MOVES = 15, MOST_MOVES = 35, LONGEST_PLAY = 45;

    /// The aim is a win rate in percent.
    Trial(LevelData level, int aim) : _level(std::move(level)), _aim(aim) {}

    /// Until there are so many plays.
    void playUpTo(int count);
    int playCount() const { return static_cast<int>(_plays.size()); }

    /// The number of moves that comes nearest to the aim, whether it is sensible or not.
    int limit() const;
    /// It runs out of moves so often that it is no fun.
    bool isCramped() const;

    /// With moves, stars and grade. It plays on until there are wins enough to tell the stars, and throws if
    /// none come.
    LevelData finish(std::optional<int> givenMoves = {});
    double rateAt(int moves) const;
    /// To the median winner.
    int movesLeftOf(int moves) const;

private:
    void playOnce(int moves);
    int winsWithin(int moves) const;
    std::vector<double> estimatedScores(int moves) const;
    std::optional<double> playedOutScore(int tryNum, int moves) const;
    std::vector<double> playedOutScores(int moves) const;
    double lowestScoreAt(int moves) const;
    std::array<int, 3> starsAt(int moves) const;

    LevelData _level;
    int _aim;
    int _horizon = LONGEST_PLAY;  // the moves that a play is allowed
    std::vector<Play> _plays;
};

}  // namespace levels
