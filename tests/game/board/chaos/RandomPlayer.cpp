/*
 * Plays a board frame by frame with random acts, and audits it whenever it comes to rest. play()
 * draws the pace and the times to leave or to win, and runs playFrame until an end is told or he
 * leaves. The board's events only count and set _answerTime; answerOutcome replies later, as a
 * dialog would. Time moves in passFrame alone, so everything that waits goes through it. The diary
 * of looks is the result, by which two games can be compared.
 */
#include "tests/game/board/chaos/RandomPlayer.h"

#include "engine/Display.h"
#include "game/board/Engine.h"
#include "game/board/pieces/Tile.h"
#include "game/board/turn/PossibleMoves.h"
#include "tests/game/board/chaos/BoardAudit.h"

namespace game {

std::vector<std::string> RandomPlayer::play() {
    constexpr double FRAME_TIMES[] = {1 / 30.0, 1 / 60.0, 1 / 120.0, 0};
    _frameTime = _chance.oneOf(FRAME_TIMES);
    if (by(0.2)) _leavingTime = 40 * _chance.real();
    if (by(0.3)) _winningTime = 40 * _chance.real();
    listenToBoard();

    while (_wins + _losses == 0 && _time < _leavingTime) playFrame();
    if (_wins + _losses > 0)
        auditEnd();
    else if (by(0.5))
        _pause = _board.pause.hold();  // he leaves by the pause's dialog
    _diary.push_back(look());
    return _diary;
}

void RandomPlayer::playFrame() {
    // Both limits are in the game's own seconds, not in those of the test run. The first is
    // counted from the last rest, the second from the start.
    constexpr double LONGEST_TURN = 600, LONGEST_LEVEL = 7200;
    if (_time - _lastRest > LONGEST_TURN) throw Error("It hangs");
    if (_time > LONGEST_LEVEL) throw Error("It never ends");
    if (_answerTime && _time > *_answerTime) answerOutcome();
    if (_board.isStill() && _board.turn.burstCount == 0 && !_board.outcome.isDecided()) onRest();
    if (by(0.02)) poke();
    if (by(0.002)) pause();
    // Once the time has come this is tried in every frame, and win() returns at once if the
    // outcome is decided.
    if (_time > _winningTime) win();
    passFrame();
}

void RandomPlayer::auditEnd() {
    // This belongs to the moment when the win is told, so it comes before the wait. The five
    // seconds after it let the last flights land, and would bring out an end that is told twice.
    if (_wins > 0) auditEndPhase(_board);
    wait(5);
    if (_wins + _losses > 1 || _greetings != _wins || _offers != _answeredOffers)
        throw Error("The end isn't told exactly once");
    if (!_board.isStill()) throw Error("It goes on after its end");
    auditRules(_board);
    auditPicture(_board);
}

// ---- in place of the screen

void RandomPlayer::listenToBoard() {
    // The answer comes up to two seconds after the event, so the board has to bear the time in
    // between.
    const auto answerSoon = on(this, [this] { _answerTime = _time + 2 * _chance.real(); });
    _board.panels = this;
    _board.preCompletedEvent.addListener(answerSoon);
    _board.preDefeatedEvent.addListener(answerSoon);
    _board.preCompletedEvent.addListener(on(this, [this] { ++_greetings; }));
    _board.preDefeatedEvent.addListener(on(this, [this] { ++_offers; }));
    _board.completedEvent.addListener(on(this, [this] { ++_wins; }));
    _board.defeatEvent.addListener(on(this, [this] { ++_losses; }));
}

void RandomPlayer::answerOutcome() {
    _answerTime.reset();
    if (_board.outcome.isCompleted) {
        // He stands in for the screen, so he marks the greeting as shown and closed himself before
        // the end phase starts.
        _board.outcome.isPreCompleted = _board.outcome.isPreCompleteClosed = true;
        return _board.startEndPhase();
    }
    // Each offer has to be answered before the next is made. If a second came too early, there
    // would be 2 offers at the first answer, and 1 isn't 2.
    if (++_answeredOffers != _offers) throw Error("A continue is offered twice");
    auditRules(_board);
    if (_board.goals->allTasksFinished()) throw Error("Out of moves, though the goals are met");
    if (by(0.5)) return _board.defeat();
    _board.continueLevel({_chance.between(0, 2), _chance.between(0, 1), _chance.between(0, 1)});
}

void RandomPlayer::passFrame() {
    // An uneven player has frames of 2 to 42 milliseconds, and one in fifty takes a quarter of a
    // second.
    const double seconds = _frameTime > 0 ? _frameTime : by(0.02) ? 0.25 : 0.002 + 0.04 * _chance.real();
    _time += seconds;
    // The engine takes steps of a fixed length whatever the frame takes, and the rest is kept for
    // the next frame. At 1/120 it steps about every second frame; a frame of 0.25 seconds brings
    // about 15 steps.
    for (_unsteppedTime += seconds; _unsteppedTime >= 1 / 60.0; _unsteppedTime -= 1 / 60.0)
        _board.engine->step();
    globalClock()->advanceTime(seconds);
    emptyBin();
}

void RandomPlayer::wait(double seconds) {
    for (const double end = _time + seconds; _time < end;) passFrame();
}

// ---- the player

void RandomPlayer::pause() {
    const std::string before = look();
    // The hold lasts until this method returns, so score, moves, goals and pieces must all look
    // the same after the wait.
    const Hold hold = _board.pause.hold();
    wait(0.3 * _chance.real());
    if (look() != before) throw Error("It goes on in a pause");
}

/// Few random levels can be won honestly, and the end phase should meet all obstacles.
void RandomPlayer::win() {
    if (_board.outcome.isDecided()) return;
    _board.outcome.isCheatedCompleted = true;
    _board.checkOnComplete();
}

void RandomPlayer::onRest() {
    _lastRest = _time;
    _diary.push_back(join(_time, " s: ", look()));
    auditRules(_board);
    // Now and then he keeps his hands off for three seconds. A board at rest has to stay in order
    // by itself, and only after such a wait can the picture be judged.
    if (by(0.15)) {
        wait(3);
        auditRules(_board);
        auditPicture(_board);
    }
    makeMove();
}

/// Any line, or what can be done with any bomb.
void RandomPlayer::makeMove() {
    std::vector<PossibleMove> moves = findPossibleMoves(_board.tileMatrix);
    for (const Tile* tile : _board.tileMatrix.tiles())
        if (isBomb(tile->tileNum))
            moves.push_back({tile->cell, tile->cell.towards(static_cast<Direction>(_chance.between(0, 4)))});
    if (moves.empty() || by(0.1)) return poke();
    const auto [from, to] = _chance.oneOf(moves);
    from == to ? _board.setOff(from) : _board.swap(from, to);
}

/// Whether the board is ready for it or not.
void RandomPlayer::poke() {
    if (_hands == Hands::ACTS_AND_FINGERS && by(0.7)) return moveFinger();
    const Cell cell = anyCell();
    // The second chance is taken from what the first leaves: 40 in 100 pokes put a bomb, 36 use
    // the mitten and 24 swap.
    if (by(0.4))
        _board.putBomb(cell, _chance.between(TileBomb1, TileBomb3));
    else if (by(0.6))
        _board.strikeWithMitten(cell);
    else
        _board.swap(cell, cell.towards(static_cast<Direction>(_chance.between(0, 3))));
}

/// It comes down, wanders and lifts, and may stay down through many turns.
void RandomPlayer::moveFinger() {
    do {
        const TouchPhase phase = !_isFingerDown ? TouchPhase::BEGAN
                                 : by(0.5)      ? TouchPhase::MOVED
                                                : TouchPhase::ENDED;
        _isFingerDown = phase != TouchPhase::ENDED;
        global<Display>()->touches().touch(0, phase, _board.toScreen(_board.centerOf(anyCell())));
    } while (by(0.6));
}

Cell RandomPlayer::anyCell() { return _chance.oneOf(_board.tileMatrix.cells()); }

std::string RandomPlayer::look() const {
    std::string text = join("score ", _board.levelScore(), ", moves ", _board.moves->leftMoves(), ", goals");
    for (const Goal& goal : _board.goals->all()) text += join(" ", goal.grabbedDataCount);
    text += ", pieces ";
    for (const Cell cell : _board.tileMatrix.cells()) {
        const Tile* tile = _board.tileMatrix.getValue(cell);
        const TileSetup piece = tile ? tile->describe() : TileSetup();
        // Numbers above 9 run on into the signs after the digits, so each kind keeps its own sign.
        // A piece of kind 3 with a lock of 2 and a bubble reads 3##'.
        text += tile ? static_cast<char>('0' + piece.tileNum) : '.';
        text.append(piece.lockNum, '#').append(piece.hasBubble, '\'');
        if (piece.sockCount > 0) text += join("(", piece.sockCount, ")");
    }
    return text;
}

}  // namespace game
