#include <map>

#include "benchmarks/RunningGame.h"
#include "core/DateText.h"
#include "game/app/AppData.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/kit/texts/Language.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/map/LevelPack.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "platform/desktop/ScratchFolder.h"

namespace bench {

namespace {

constexpr int LATE = 12000;

/// Whatever greets the player opens, and he closes it.
void lookAround(player::Player& you) {
    you.wait(5);
    for (int tries = 0; tries < 20 && LevelPack::current()->isHaveActiveDialogs(); ++tries) {
        LevelPack::current()->dialogs().back()->forceClose();
        you.wait(2);
    }
}

/// A player who has come far, and has been on the map today: all that the events download is here.
void comeFar(const std::string& folder, double day) {
    RunningGame game(folder, day);
    game.waitForScreen();
    game.agreeToPrivacyNotice();
    game.play([](player::Player& you) {
        appData()->needShowStory = false;
        winLevels({.first = 1, .last = LATE, .haveScores = true});
        for (int visit = 0; visit < 3; ++visit) {
            app()->changeScreen(make<LevelPack>());
            you.wait(30);
            lookAround(you);
        }
    });
}

using Frames = std::map<std::string, double>;

/// From the start to the map, through a won level, and back: the longest frame of each part.
Frames playEvening(const std::string& folder, double day) {
    RunningGame game(folder, day);
    game.countsCurtains = false;
    Frames longest;
    const auto play = [&](const std::string& part, const std::function<void(player::Player&)>& act) {
        longest[part] = game.longestFrameOf([&] {
            game.waitForScreen();
            game.play(act);
        });
    };
    play("menu", [](player::Player& you) { you.wait(5); });
    play("map", [](player::Player& you) {
        you.tap("btn_play_main_menu");
        you.wait(10);
        lookAround(you);
    });
    play("level", [](player::Player& you) {
        showDialog<PreLevelDialog>(LevelPack::current(),
                                   PreLevelData{.levelNum = appData()->maxDoneLevel() + 1});
        you.wait(2);
        you.tap(getText("play_button"));
        you.wait(8);
    });
    play("win", [](player::Player& you) {
        cheats::winLevel();
        you.wait(12);
    });
    play("back", [](player::Player& you) {
        app()->goToMap();
        you.wait(10);
        lookAround(you);
    });
    return longest;
}

/// Of several evenings the best: a busy machine lengthens some frame of each.
void measureDay(const std::string& name, const std::string& date) {
    constexpr int EVENINGS = 3;
    constexpr double HOUR = 3'600'000;
    const double day = parseDateText(date).milliseconds;
    const platform::ScratchFolder folder;
    comeFar(folder.path(), day);
    Frames best;
    for (int evening = 1; evening <= EVENINGS; ++evening)
        for (const auto& [part, longest] : playEvening(folder.path(), day + evening * HOUR)) {
            const auto known = best.try_emplace(part, longest).first;
            known->second = std::min(known->second, longest);
        }
    for (const auto& [part, longest] : best) print(join("frames.", name, ".", part), longest, "ms");
}

}  // namespace

void frames() {
    measureDay("race", "2026-12-10T20:00");
    measureDay("streak", "2026-12-17T20:00");
}

}  // namespace bench
