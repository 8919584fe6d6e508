#pragma once
#include <string>
#include <vector>

#include "game/board/GameLocation.h"

namespace game {

/// Plays the running board to its end, or until he leaves, without sense or patience: he swaps and uses
/// boosters while pieces fall, pauses at any moment, and buys continues. He stands in for the level's screen
/// too. Whenever the board is still he audits it, and throws at the first fault.
class RandomPlayer : public Object, public IBoardPanels {
public:
    /// Only a board with the show can be touched.
    enum class Hands { ACTS, ACTS_AND_FINGERS };

    RandomPlayer(uint64_t seed, Hands hands) : _chance(seed), _hands(hands) {}

    /// How the board stood each time it had come to rest.
    std::vector<std::string> play();

    std::optional<Point> getElementTaskPosByColor(int) const override { return Point{700, 150}; }
    Node* movesCounter() const override { return nullptr; }

private:
    static constexpr double NEVER = 1e9;

    bool by(double probability) { return _chance.real() < probability; }
    Cell anyCell();

    void listenToBoard();
    void playFrame();
    void auditEnd();
    void passFrame();
    void wait(double seconds);
    void pause();
    void win();
    void onRest();
    void answerOutcome();
    void makeMove();
    void poke();
    void moveFinger();
    std::string look() const;

    Chance _chance;
    Hands _hands;
    GameLocation& _board = *loc();
    std::vector<std::string> _diary;

    double _frameTime = 0;  // 0: uneven
    double _time = 0, _unsteppedTime = 0, _lastRest = 0;
    std::optional<double> _answerTime;  // of the greeting, or of the offer to go on
    double _leavingTime = NEVER, _winningTime = NEVER;
    Hold _pause;
    bool _isFingerDown = false;
    int _greetings = 0, _offers = 0, _answeredOffers = 0, _wins = 0, _losses = 0;
};

}  // namespace game
