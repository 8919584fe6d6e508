#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/events/Events.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/screens/Screen.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/levels/booking/LevelModes.h"
#include "game/play/LevelScreen.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/game/events/common/FairLook.h"

namespace game {

/// An event with ten levels of its own, as small as one can be: each that is won lights lamps, and a try
/// costs one of two lives unless it is won. They bear the numbers 41 to 50.
class TenLevels : public SavedSlice<TenLevels> {
public:
    static constexpr int COUNT = 10, FIRST = 41, MOST_LIVES = 2;
    static constexpr auto MODE = static_cast<GameMode::Mode>(3);  // no real event has it

    TenLevels()
        : SavedSlice({field<&TenLevels::done>(), field<&TenLevels::lamps>(),
                      field<&TenLevels::lives>(MOST_LIVES, MOST_LIVES)}) {}
    static TenLevels* getInstance() { return singleton<TenLevels>(); }
    static Event card();

    void refill() {
        lives = MOST_LIVES;
        data().write();
    }
    Ref<Screen> start() {
        if (lives == 0) return nullptr;
        --lives;
        data().write();
        return make<LevelScreen>(MODE);
    }

    int done = 0, lamps = 0, lives = 0;
};

/// Where they are played.
class LampPlace : public Screen {
public:
    LampPlace() : Screen(ScreenNames::BUILD_EVENT) {}
    GameMode::Mode gameMode() const override { return TenLevels::MODE; }
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override {
        std::vector sets{ResourceMapper::createCommonLibrary(), createResourceForBack()};
        std::ranges::copy(levelLook(gameMode()).art, std::back_inserter(sets));
        return sets;
    }
    void add() override {
        Screen::add();
        createBackGround();
        TouchButton* play = makeUnseenButton({400, 400}, on<&LampPlace::play>(this));
        play->setName("play");
        addChild(play)->setPosition(568, 900);
    }

private:
    void play() {
        showDialog<PreLevelDialog>(
            this, PreLevelData{.levelNum = TenLevels::FIRST + TenLevels::getInstance()->done});
    }
};

inline Event TenLevels::card() {
    return {
        .name = "tenLevels",
        .saved = {the<TenLevels>},
        .win = {.note =
                    [](bool) {
                        return GameMode::GetMode() == MODE
                                   ? Value::record({{"done", appData()->levelNum - FIRST + 1}, {"lamps", 5}})
                                   : Value();
                    },
                .book =
                    [](const Value& note) {
                        TenLevels* event = getInstance();
                        event->done = std::max(event->done, static_cast<int>(note["done"].integer()));
                        event->lamps += static_cast<int>(note["lamps"].integer());
                        event->lives = std::min(event->lives + 1, MOST_LIVES);
                    }},
        .levels = OwnLevels{.modes = {MODE},
                            .pack = [] { return std::string("LampLevels"); },
                            .offset = [] { return 1 - FIRST; },
                            .loggedMode = []() -> int { return LevelModes::BUILD_EVENT; },
                            .next =
                                [] {
                                    const int done = getInstance()->done;
                                    return done < COUNT ? FIRST + done : 0;
                                },
                            .open = [](OwnLevels::Visit) { app()->changeScreen(make<LampPlace>()); },
                            .start = [](int) { return getInstance()->start(); },
                            .look = fairLook}};
}

}  // namespace game
