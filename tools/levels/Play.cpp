/*
 * Plays levels on the real board without a screen and tells how each play went. A Table creates
 * the board and steps it until it waits for the player or the level is decided; play() asks a Bot
 * for moves until then, and may run the end phase after a win. Both random seeds come from the
 * pack, the level number and the try, so a play can be repeated.
 */
#include "tools/levels/Play.h"

#include "core/Error.h"
#include "core/Text.h"
#include "game/board/GameLocation.h"
#include "game/board/building/LevelLayout.h"
#include "game/levels/lessons/TipFactory.h"
#include "tools/levels/LevelText.h"

namespace levels {

namespace {

// A limit for each wait, not for the whole play, so that a board that doesn't come to rest ends in
// an error and not in an endless loop.
constexpr int LONGEST_TURN = 60 * 600;  // steps

}  // namespace

// The board gets its own copy of the level, so later changes to the caller's don't reach it.
Table::Table(const LevelData& level, uint64_t seed, std::vector<int> fallingColors, bool isCardEvent)
    : _board(GameLocation::createInstance({.level = std::make_shared<LevelData>(level),
                                           .seed = seed,
                                           .hasShow = false,
                                           .fallingColors = std::move(fallingColors),
                                           .isCardEvent = isCardEvent})) {}

Table::~Table() {
    GameLocation::destroyInstance();
    core::emptyBin();
}

// The condition is tested before the first step, so a board already at rest isn't advanced.
void Table::advanceUntil(const auto& isSo) {
    for (int steps = 0; !isSo(); ++steps) {
        if (steps > LONGEST_TURN) throw core::Error("The board hangs:\n" + toText(levelOf(*_board)));
        _board->advance();
    }
    core::emptyBin();
}

void Table::settle() {
    advanceUntil([this] { return _board->outcome.isDecided() || _board->isWaitingForPlayer(); });
}

// Equal cells mean a piece set off where it stands. The result tells whether the move was counted,
// which is read after the board has settled.
bool Table::makeMove(const Move& move) {
    const int before = _board->moves->moveNum;
    if (move.from == move.to ? _board->setOff(move.from) : _board->swap(move.from, move.to)) settle();
    return _board->moves->moveNum > before;
}

void Table::runEndPhase() {
    bool isOver = false;
    // Listens before the phase starts, so that an end during the start isn't missed.
    _board->completedEvent.addListener(always([&isOver] { isOver = true; }));
    _board->startEndPhase();
    advanceUntil([&] { return isOver; });
}

// FNV-1a in 64 bits: overflow simply wraps, and unsigned letters give the same value whether char
// is signed or not. std::hash promises no such agreement between libraries.
uint64_t hashOf(std::string_view text) {
    uint64_t hash = 0xCBF29CE484222325;
    for (unsigned char letter : text) hash = (hash ^ letter) * 0x100000001B3;
    return hash;
}

bool hasEndPhase(const LevelData& level) {
    constexpr std::string_view HOUSES_AND_JOURNEYS[] = {"Treasures", "TravelLevels", "GrinchLevels"};
    const std::string& pack = level.levelPackName;
    if (pack == CAMPAIGN) return level.num >= GamePlayConfig::MOVES_TO_BOMBS_FROM_LEVEL;
    return std::ranges::none_of(HOUSES_AND_JOURNEYS,
                                [&](std::string_view name) { return pack.find(name) != std::string::npos; });
}

Play play(const LevelData& level, int tryNum, const PlayRules& rules) {
    const std::string name = core::join(level.levelPackName, ' ', level.num, ", try ", tryNum);
    // Moves that were added later would count as not done yet, and snow machines would rest until they are.
    LevelData given = level;
    given.moves = rules.moves;
    Table table(
        given, hashOf(name),
        level.levelPackName == CAMPAIGN ? TipFactory::getTipDataByLevelNum(level.num) : std::vector<int>{},
        rules.isCardEvent);
    table.settle();

    // The suffix gives the bot a seed of its own, apart from the board's.
    Bot bot(hashOf(name + " bot"), rules.habits);
    for (int idle = 0; !table->outcome.isDecided();) {
        if (const auto move = bot.choose(*table)) {
            if (!table.makeMove(*move))
                throw core::Error(name + ": a move is refused\n" + toText(levelOf(*table)));
        } else {
            // Without a move the board is stepped on until a shuffle brings one or the level is
            // decided. The count isn't reset between such waits.
            if (++idle > LONGEST_TURN)
                throw core::Error(name + ": no shuffle comes\n" + toText(levelOf(*table)));
            table->advance();
            table.settle();
        }
    }

    // Taken before the end phase, whose score is then the difference.
    Play play{.isWon = table->outcome.isCompleted,
              .isStuck = table->outcome.noPossibleMoves,
              .moves = table->moves->moveNum,
              .shuffles = table->statistics.shuffleCount,
              .score = table->levelScore()};
    if (play.isWon && rules.endPhaseMoves && hasEndPhase(level)) {
        // Adds the difference: with 5 left and 8 wanted it adds 3, with 10 left it adds -2.
        if (*rules.endPhaseMoves != PlayRules::THOSE_LEFT)
            table->moves->add(*rules.endPhaseMoves - table->moves->leftMoves());
        const int bombs = table->statistics.bombCount;
        table.runEndPhase();
        play.endPhaseScore = table->levelScore() - play.score;
        if (rules.isCardEvent) play.earnings = table->statistics.bombCount - bombs;
    }
    // A goal in the event's currency replaces what the bombs earned.
    if (const Goal* paid = table->goals->find(rules.currency)) play.earnings = paid->grabbedDataCount;
    return play;
}

}  // namespace levels
