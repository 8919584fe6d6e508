#include "tools/levels/Touches.h"

#include "game/board/GameLocation.h"
#include "game/play/LevelScreen.h"
#include "game/play/tips/TipManager.h"

namespace levels {

namespace {

constexpr double GLANCE = 0.3, READING = 0.9, LONGEST_DELAY = 90;  // seconds

void touch(player::Player& player, const Move& move) {
    const auto placeOf = [](Cell cell) { return loc()->toScreen(loc()->centerOf(cell)); };
    if (move.from != move.to) return player.drag(placeOf(move.from), placeOf(move.to), 0.1);
    player.tap(placeOf(move.from));
    player.tap(placeOf(move.from));
}

void follow(player::Player& player, const TipData& step) {
    player.wait(READING);
    if (step.isBigButton)
        player.tap("tipContinue");
    else if (step.ableBonusNum > 0)
        player.tap(join("booster", step.ableBonusNum));
    else if (step.isOneTap)
        player.tap(loc()->toScreen(loc()->centerOf(step.ablePoints[0])));
    else
        touch(player, {step.movingPoints.front(), step.movingPoints.back()});
}

}  // namespace

void playByTouches(player::Player& player, Bot bot, int mostMoves) {
    const Weak<GameLocation> board = loc();
    if (!board || !LevelScreen::current()) throw Error("No level is being played");
    const int firstMove = board->moves->moveNum;
    int lastMove = firstMove;
    for (double delay = 0; board && loc() == board && !board->outcome.isDecided(); player.wait(GLANCE)) {
        delay = std::exchange(lastMove, board->moves->moveNum) == board->moves->moveNum ? delay + GLANCE : 0;
        if (delay > LONGEST_DELAY) {
            const auto dialogs = LevelScreen::current()->getDialogClassesNames();
            throw Error(join("The bot can't make its next move: ",
                             dialogs.empty() ? "something else" : dialogs.back(), " waits for a tap"));
        }
        if (!board->isWaitingForPlayer()) continue;
        if (lastMove - firstMove >= mostMoves) return;

        const TipManager* tips = LevelScreen::current()->tips();
        if (tips && tips->tipData()) {
            if (tips->isShown()) follow(player, *tips->tipData());
        } else if (const auto move = bot.choose(*board)) {
            touch(player, *move);
        }
    }
}

}  // namespace levels
