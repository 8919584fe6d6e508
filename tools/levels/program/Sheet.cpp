#include <fstream>

#include "core/Error.h"
#include "core/Text.h"
#include "game/board/GameLocation.h"
#include "game/board/Goals.h"
#include "game/levels/lessons/TipFactory.h"
#include "tests/game/play/LevelPlayer.h"
#include "tools/levels/maker/Shelf.h"
#include "tools/levels/program/Commands.h"
#include "tools/player/ContactSheet.h"

namespace levels {

namespace {

constexpr double STAGE_WIDTH = 1536;

/// The part of the screen around the board.
engine::Bitmap pictureOfBoard() {
    const engine::Bitmap screen = global<engine::Display>()->picture();
    const Point first = loc()->toScreen(loc()->centerOf({0, 0}));
    const Point last = loc()->toScreen(loc()->centerOf({loc()->levelData.rowCount() - 1, 0}));
    const int middle = static_cast<int>((first.y + last.y) / 2 * screen.width / STAGE_WIDTH);
    engine::Bitmap part(screen.width, screen.width * 5 / 4);
    const int top = std::clamp(middle - part.height / 2, 0, screen.height - part.height);
    std::copy_n(screen.at(0, top), part.pixels.size(), part.pixels.begin());
    return part;
}

std::string captionOf(const MadeLevel& made) {
    return core::join(made.level.num, ' ', made.motif, made.support.empty() ? "" : " + ", made.support, ", ",
                      made.level.moves, " moves, ", made.rate, '%');
}

void addBoards(player::ContactSheet& sheet, TestGame& game, const Order& order) {
    const Shelf shelf(order.folder, order.pack);
    for (const auto& [num, made] : shelf.levels) {
        if (num < order.from || num > order.to) continue;
        LevelData level = made.level;
        level.num = 0;  // without its lesson
        game.startLevel(level);
        game.wait(5);
        game.play([&, &made = made] { sheet.add(pictureOfBoard(), captionOf(made)); });
    }
}

void addLessons(player::ContactSheet& sheet, TestGame& game, const Order& order) {
    LevelPlayer pupil{game};
    for (const TipScript& script : TipFactory::scripts()) {
        if (script.levelNum < order.from || script.levelNum > order.to) continue;
        game.startLevel(script.levelNum);
        game.playThrough([&] {
            for (int stepNum = 0; const TipData& step : script.steps) {
                if (step.moveNum == TipData::BY_GOAL)  // it would wait for the player
                    loc()->goals->addCountToOtherTask(step.taskType, step.taskCollectedCount, Goals::BOTH);
                pupil.waitForTip();
                sheet.add(global<engine::Display>()->picture(),
                          core::join(script.levelNum, ", step ", ++stepNum));
                pupil.followTip();
                pupil.settle();
            }
        });
    }
}

}  // namespace

bool drawSheet(TestGame& game, const Order& order) {
    if (order.out.empty()) throw core::Error("FROM TO OUT.png");
    player::ContactSheet sheet;
    (order.showsLessons ? addLessons : addBoards)(sheet, game, order);
    if (sheet.count() == 0) throw core::Error("There is nothing to show of these levels");
    return static_cast<bool>(std::ofstream(order.out, std::ios::binary)
                             << game.play([&] { return engine::encodePng(sheet.draw()); }));
}

}  // namespace levels
